namespace Morvane.Engine;

/// <summary>Lobbies among the worlds of one process. Worlds that share it find each other.</summary>
public sealed class LocalLobbies : ILobbies
{
    private readonly List<RoomDesk> desks = [];

    public IReadOnlyList<string> Servers { get; set; } = [];

    public Task<LobbyLine> HostAsync(LobbyWish wish, PlayerCard host)
    {
        var desk = new RoomDesk(Invitation.NewCode(), wish.Name, wish.IsPublic, wish.MaxPlayers);
        desks.Add(desk);
        return Join(desk, host);
    }

    public Task<LobbyLine> JoinAsync(Invitation invitation, PlayerCard player)
    {
        desks.RemoveAll(static desk => desk.HasEnded);
        return desks.Find(desk => desk.Lobby.Id == invitation.Code) is { } desk
            ? Join(desk, player)
            : Task.FromException<LobbyLine>(new LobbyException(RoomFault.UnknownCode));
    }

    public Task<IReadOnlyList<Lobby>> FindAsync(int most) => Task.FromResult<IReadOnlyList<Lobby>>(
        [.. desks.Where(static desk => desk.Refusal == RoomFault.None).Select(static desk => desk.Lobby)
            .Where(static lobby => lobby.IsPublic).Take(most)]);

    private static Task<LobbyLine> Join(RoomDesk desk, PlayerCard player)
    {
        LobbyLine line = new LocalLobbyLine(desk, LobbyLine.Yard, new Invitation(desk.Lobby.Id));
        return desk.Join(line, player.Identity.Id, player.Name) is not RoomFault.None and var fault
            ? Task.FromException<LobbyLine>(new LobbyException(fault))
            : Task.FromResult(line);
    }
}
