namespace Morvane.Tests;

public sealed class LobbyTests
{
    private static bool IsPlaying =>
        GameDirector.instance is { currentState: GameDirector.gameState.Main } && LevelGenerator.Instance.Generated;

    /// <summary>In one process, and over real sockets.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AFriendJoinsByCode_AndIsToldWhenTheHostGoes(bool isReal)
    {
        var yard = new LocalLobbies();
        using var hosting = new NetworkLobbies(firstPort: 0, lastPort: 0);
        using var joining = new NetworkLobbies(firstPort: 0, lastPort: 0);
        using var friends = new Friends(isReal ? hosting : yard, isReal ? joining : yard) { Pause = isReal ? 5 : 0 };
        friends.Expect("both stand in a level of their own", () => IsPlaying, 60f, 0, 1);
        friends.Host(0);
        friends.Expect("the host waits with others' room open", () => IsPlaying && GameManager.Multiplayer(), 60f, 0);
        friends.As(0);
        string code = SteamManager.instance.Invitation;
        string host = SteamManager.instance.SteamId;

        friends.As(1);
        SteamManager.instance.JoinLobbyWithCode(code.ToLowerInvariant().Replace("-", " "));
        friends.Expect(
            "both are in one level", () => IsPlaying && GameDirector.instance.PlayerList.Count == 2, 60f, 0, 1);
        Assert.Equal(
            [host, SteamManager.instance.SteamId],
            GameDirector.instance.PlayerList.OrderBy(player => player.View.Owner).Select(player => player.steamID));

        friends.As(0).Quit();
        friends.Expect("the guest is alone", () => IsPlaying && !GameManager.Multiplayer(), 60f, 1);
        friends.As(1);
        Assert.Equal("Cause: Host disconnected", MenuManager.instance.pagePopUpScheduledBodyText);
        Assert.Null(SteamManager.instance.currentLobby);
    }
}
