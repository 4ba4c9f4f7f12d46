namespace Morvane.Engine;

/// <summary>
/// Where lobbies are opened and found. A request that fails throws a <see cref="LobbyException"/>; all run on other
/// threads, so a routine waits for them.
/// </summary>
public interface ILobbies
{
    /// <summary>The servers to ask, as ADDRESS[:PORT].</summary>
    IReadOnlyList<string> Servers { get; set; }

    /// <summary>Opens a lobby, whose first member is the host.</summary>
    Task<LobbyLine> HostAsync(LobbyWish wish, PlayerCard host);

    /// <summary>Joins the lobby of an invitation.</summary>
    Task<LobbyLine> JoinAsync(Invitation invitation, PlayerCard player);

    /// <summary>Public lobbies with a free place.</summary>
    Task<IReadOnlyList<Lobby>> FindAsync(int most);
}

/// <summary>How a player presents himself.</summary>
public sealed record PlayerCard(string Name, PlayerIdentity Identity);
