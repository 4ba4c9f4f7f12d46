namespace Morvane.Tests;

public sealed class SessionTests
{
    [Fact]
    public void HostAndGuestsPlayTheSameLevels()
    {
        using var game = new TestGame(players: 3);
        (game.Line.Delay, game.Line.Jitter, game.Line.Loss) = (4, 2, 0.03f);
        game.Begin();
        AssertSame(game, TellLevel);

        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal);
        Assert.True(game.RunUntil(() => game.World.Scene == "Reload", 20f));
        Assert.True(game.RunUntil(() => game.World.Scene == "Main", 20f));
        game.Begin();

        AssertSame(game, TellLevel);
        AssertSame(game, () => RunManager.instance.levelsCompleted.ToString());
    }

    [Fact]
    public void WhenTheHostQuits_HisGuestsGoHome()
    {
        using TestGame game = new TestGame(players: 2).Begin();
        PunManager.instance.SetRunStatSet("lives", 1);
        game.Player = 1;
        PlayerAvatar.instance.PlayerDeath(-1);
        game.Run(4f);
        game.Tap(DeviceKey.T);
        game.Run(0.1f);
        Assert.True(ChatManager.instance.chatActive);
        game.Player = 0;
        game.World.Quit();
        game.Player = 1;
        Assert.Equal(1, StatsManager.instance.GetRunStatLives());

        Assert.True(game.RunUntil(() =>
        {
            Assert.False(World.Find<NewRunShortcut>().hint.IsEnabled, "as if he had lost alone");
            return game.World.Scene == "Reload";
        }));
        game.Begin();

        Assert.Equal((0, false), (GameManager.instance.gameMode, game.World.Room.IsMultiplayer));
        Assert.Single(GameDirector.instance.PlayerList);
        Assert.Equal(3, StatsManager.instance.GetRunStatLives()); // his own run again
        Assert.False(ChatManager.instance.chatActive, "Escape would open no page any more");
    }

    /// <summary>A guest who waits for rooms that the host will never send must not wait for ever.</summary>
    [Theory]
    [InlineData(LevelGenerator.LevelState.Load)]
    [InlineData(LevelGenerator.LevelState.ModuleSpawnLocal)]
    public void WhenTheHostQuitsWhileTheLevelLoads_HisGuestsGoHomeToo(LevelGenerator.LevelState state)
    {
        using var game = new TestGame(players: 2) { Player = 1 };
        game.Line.Delay = 25;
        Assert.True(game.RunUntil(() => LevelGenerator.Instance?.State == state));
        AssertGuestGoesHome(game);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhenTheHostQuitsBetweenTwoLevels_HisGuestsGoHomeToo(bool hasLeftTheLevel)
    {
        using TestGame game = new TestGame(players: 2).Begin();
        game.Line.Delay = 25;
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal);
        game.Player = 1;
        Assert.True(game.RunUntil(
            () => hasLeftTheLevel ? game.World.Scene == "Reload" : TestGame.State == GameDirector.gameState.EndWait, 20f));
        AssertGuestGoesHome(game);
    }

    /// <summary>A disk hangs, or somebody drags his window. The others once saw the loading picture for as long.</summary>
    [Theory]
    [InlineData("Reload")]
    [InlineData("Main")]
    public void WhoseGameStandsStillWhileALevelLoadsIsNamed_AndComesWhenHeCan(string scene)
    {
        using TestGame game = new TestGame(players: 3).Begin();
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.Normal);
        game.Player = 2;
        Assert.True(game.RunUntil(() => game.World.Scene == scene && !LevelGenerator.IsDone, 20f));

        game.Player = 0;
        World host = game.World;
        game.Player = 1;
        HashSet<string> shown = [];
        for (double end = host.RealTime + 45.0; !GameDirector.IsPlaying || !LevelGenerator.IsDone; game.World.Tick(0.02f))
        {
            Assert.True(host.RealTime < end, $"they wait in {host.Scene}");
            host.Tick(0.02f);
            shown.Add(LoadingUIManager.Instance.Text_LoadingPercent!.Text);
        }

        Assert.Equal("Waiting for Player 3", Assert.Single(shown, static text => text.StartsWith("Waiting", StringComparison.Ordinal)));
        game.Begin();
    }

    /// <summary>His line lives, so nothing else tells that he won't come to anybody's help.</summary>
    [Fact]
    public void WhenAllOthersAreDead_NobodyWaitsForAGameThatHangs()
    {
        using TestGame game = new TestGame(players: 3).Begin();
        for (int player = 0; player < 2; player++)
        {
            game.Player = player;
            PlayerAvatar.instance.PlayerDeath(-1);
        }

        game.Run(40f);
        game.Player = 0;
        Assert.False(RunManager.AreAllPlayersDead(), "who only stands still is given up");

        World host = game.World;
        game.Player = 1;
        Assert.False(RunUntilTheSinkWithoutTheThird(25.0));
        Assert.True(RunUntilTheSinkWithoutTheThird(60.0), "they wait for ever");

        bool RunUntilTheSinkWithoutTheThird(double seconds)
        {
            for (double end = host.RealTime + seconds; host.RealTime < end && !RunManager.IsInArena; game.World.Tick(0.02f))
                host.Tick(0.02f);

            return RunManager.IsInArena;
        }
    }

    [Fact]
    public void WhoComesLateIsPlacedToo_AndMovesNobody()
    {
        using TestGame game = new TestGame(players: 2).Begin();
        GameDirector.instance.PlayerList.Find(static player => !player.isLocal)!.Object.Parent!.Destroy();
        Vector3 host = TestGame.Feet;
        game.Player = 1;
        PlayerAvatar.instance.Object.Parent!.Destroy();
        game.Run(0.1f);
        game.World.Room.Create("Player/Avatar", isPersonal: true);

        Assert.True(game.RunUntil(static () => PlayerAvatar.instance is { spawned: true } player && player.tumble.IsAlive()));
        Assert.Contains(
            game.World.FindAll<SpawnPoint>(),
            static point => Vector3.Distance(point.Transform.Position, TestGame.Feet) < 0.5f);
        game.Player = 0;
        Assert.Equal(0f, Vector3.Distance(host, TestGame.Feet), 0.1f);
    }

    private static void AssertGuestGoesHome(TestGame game)
    {
        game.Player = 0;
        game.World.Quit();
        game.Player = 1;
        Assert.True(game.RunUntil(static () => !GameManager.Multiplayer()), "he waits");
        Assert.True(MenuManager.instance.pagePopUpScheduled, "nobody tells him why");
        Assert.True(game.RunUntil(() => game.World.Scene == "Main" && LevelGenerator.Instance is { Generated: true }, 30f));
        Assert.Single(GameDirector.instance.PlayerList);
    }

    private static string TellLevel() => string.Join(
        '\n', World.Current.FindAll<Module>().Select(room => $"{room.Object.Name} {room.Transform.Position:0}").Order());

    private static void AssertSame(TestGame game, Func<string> tell)
    {
        List<string> told = [];
        for (int player = 0; player < game.Players; player++)
        {
            game.Player = player;
            told.Add(tell());
        }

        game.Player = 0;
        Assert.Single(told.Distinct());
    }
}
