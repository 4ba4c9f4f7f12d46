namespace Morvane.Tests;

public sealed class LobbyTests
{
    private static bool IsPlaying =>
        GameDirector.instance is { currentState: GameDirector.gameState.Main } && LevelGenerator.Instance.Generated;

    public enum Place { OneProcess, HostsComputer, Server }

    [Theory]
    [InlineData(Place.OneProcess)]
    [InlineData(Place.HostsComputer)]
    [InlineData(Place.Server)]
    public void AFriendJoinsByCode_AndIsToldWhenTheHostGoes(Place place)
    {
        bool isReal = place != Place.OneProcess;
        var yard = new LocalLobbies();
        using var hosting = new NetworkLobbies(firstPort: 0, lastPort: 0);
        using var joining = new NetworkLobbies(firstPort: 0, lastPort: 0);
        using var server = new RoomPort("Anna's cellar", 0, 0);
        server.Serve(rooms: 2, "tea");
        using var friends = new Friends(isReal ? hosting : yard, isReal ? joining : yard) { Pause = isReal ? 5 : 0 };
        friends.Expect("both are in the main menu", () => IsPlaying && VexoFunc.IsMainMenu(), 60f, 0, 1);
        if (place == Place.Server)
            (SteamManager.instance.Server, SteamManager.instance.ServerPassword) = ($"127.0.0.1:{server.Port}", "tea");

        VexoFunc.MenuActionHostGame("");
        friends.Expect("the host waits with others' room open", () => IsPlaying && GameManager.Multiplayer(), 60f, 0);
        string code = SteamManager.instance.Invitation;
        string host = SteamManager.instance.SteamId;
        Assert.Equal(place == Place.Server ? "Anna's cellar" : "YARD", SteamManager.instance.GetLobbyData("Region"));

        friends.As(1);
        SteamManager.instance.JoinLobbyWithCode(code.ToLowerInvariant().Replace("-", " "));
        friends.Expect(
            "both are in one level", () => IsPlaying && GameDirector.instance.PlayerList.Count == 2, 60f, 0, 1);
        Assert.Equal(
            [host, SteamManager.instance.SteamId],
            GameDirector.instance.PlayerList.OrderBy(player => player.View.Owner).Select(player => player.steamID));

        friends.As(0).Quit();
        friends.Expect("the guest is alone", () => IsPlaying && VexoFunc.IsMainMenu(), 60f, 1);
        friends.As(1);
        Assert.Equal("Cause: Host disconnected", MenuManager.instance.pagePopUpScheduledBodyText);
        Assert.Equal((0, null), (GameManager.instance.gameMode, SteamManager.instance.currentLobby));
    }

    [Theory]
    [InlineData("v9.0.0 <b>", "Wrong Game Version", "v9.0.0 <")]
    [InlineData("", "Lobby Closed", "The lobby has closed.")]
    public void WhoFindsAnotherBuildOrAClosedLobby_IsBackInTheMenu(string build, string header, string body)
    {
        var yard = new LocalLobbies();
        using var friends = new Friends(yard, yard);
        friends.Expect("both are in the main menu", () => IsPlaying && VexoFunc.IsMainMenu(), 60f, 0, 1);
        VexoFunc.MenuActionHostGame("");
        friends.Expect("the host waits", () => IsPlaying && GameManager.Multiplayer(), 60f, 0);
        TolvarRelayManager.Instance.UpdateLobbyData(new() { ["BuildName"] = build });
        string code = SteamManager.instance.Invitation;

        friends.As(1);
        SteamManager.instance.JoinLobbyWithCode(code);
        friends.Expect("he has left the menu", static () => !VexoFunc.IsMainMenu(), 20f, 1);
        friends.Expect("he is back", () => IsPlaying && VexoFunc.IsMainMenu(), 60f, 1);
        friends.As(1);
        Assert.Equal(header, MenuManager.instance.pagePopUpScheduledHeaderText);
        Assert.Contains(body, MenuManager.instance.pagePopUpScheduledBodyText);
        Assert.Equal((0, null), (GameManager.instance.gameMode, SteamManager.instance.currentLobby));
        Assert.Equal(code, SteamManager.instance.LastCode);
    }

    /// <summary>The id came from a file once, and comes from a key now.</summary>
    [Fact]
    public void WhatAPlayerHasMovesToHisNewId()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
        var before = new World(new WorldSetup { DataPath = folder.FullName });
        before.Preferences.Set("player id", "old");
        before.Preferences.Flush();
        using (var game = new TestGame(dataPath: folder.FullName))
        {
            StatsManager.instance.playerUpgradeStrength["old"] = 3;
            game.Run(0.1f);
            Assert.Equal(3, StatsManager.instance.playerUpgradeStrength[SteamManager.instance.SteamId]);
            Assert.DoesNotContain("old", StatsManager.instance.playerUpgradeStrength.Keys);
        }

        folder.Delete(recursive: true);
    }
}
