namespace Morvane.Engine;

/// <summary>What is known of a lobby at one moment. Every change makes another one.</summary>
/// <param name="Id">The code by which friends find it.</param>
/// <param name="Name">As the host chose it: escape it before it goes into a rich text.</param>
/// <param name="PlayerCount">Players in it, also of a lobby that was only found.</param>
/// <param name="MaxPlayers">Its places.</param>
public sealed record Lobby(string Id, string Name, int PlayerCount, int MaxPlayers)
{
    public bool IsPublic { get; init; } = true;

    /// <summary>The lasting id of the host.</summary>
    public string HostId { get; init; } = "";

    /// <summary>Who is in it, in the order of joining; empty until one has joined.</summary>
    public IReadOnlyList<RoomPlayer> Players { get; init; } = [];

    /// <summary>What the host tells those who join.</summary>
    public IReadOnlyDictionary<string, string> Data { get; init; } = new Dictionary<string, string>();
}

/// <summary>The lobby that a host wishes for.</summary>
public sealed record LobbyWish(string Name, int MaxPlayers, bool IsPublic)
{
    /// <summary>The server that is to hold it; empty for this computer.</summary>
    public string Server { get; init; } = "";

    public string Password { get; init; } = "";
}
