namespace Morvane.Tests;

public sealed class SwitchboardTests
{
    [Fact]
    public void SwitchesPrepareTheLevel()
    {
        using TestGame game = new TestGame(monsters: true, prepare: static world => Prepare(
            world, "LevelsCompleted=3", "ModuleOverride=Manor/Modules/Library", "OnlyOneModule=true", "EnemyOverride=Footstool",
            "EnemyNoVision=true", "InfiniteEnergy=true", "PowerGrabber=true", "DisableMusic=true", "Currency=77", "StartCrystals=0",
            "valuableDebug=None")).Begin();
        game.Run(1f);

        Assert.Equal(3, RunManager.instance.levelsCompleted);
        Assert.Equal("Library", Assert.Single(game.World.FindAll<Module>(), static room => !room.StartRoom).Object.Name);
        Assert.All(EnemyDirector.instance.enemiesSpawned, static enemy => Assert.StartsWith("Footstool", enemy.Object.Name));
        Assert.NotEmpty(EnemyDirector.instance.enemiesSpawned);
        Assert.True(EnemyDirector.instance.debugNoVision && PlayerController.instance.DebugEnergy);
        Assert.Equal(5f, PlayerAvatar.instance.physGrabber.grabStrength);
        Assert.False(LevelMusic.instance.Object.IsActive);
        Assert.Equal((77, 0), (VexoFunc.StatGetRunCurrency(), StatsManager.instance.itemsPurchased["Item Power Crystal"]));
        Assert.Empty(game.World.FindAll<ValuableObject>());
    }

    [Fact]
    public void SwitchesPrepareAnotherLevel()
    {
        using TestGame game = new TestGame(monsters: true, prepare: static world => Prepare(
            world, "LevelOverride=IceStation", "StartRoomOverride=Manor/Start Room/Drive", "LevelSizeMultiplier=2",
            "EnemyDisable=true", "NoTumbleMode=true", "DebugMapActive=true", "LowHaul=true", "BuyAllItems=true", "EmptyBatteries=true",
            "DisableLoadingLevelAnimation=true")).Begin();
        Assert.False(LoadingUIManager.Instance.MapInfoRoot.IsActive);
        game.Run(1f);

        Module[] rooms = [.. game.World.FindAll<Module>()];
        Assert.Equal("Drive", Assert.Single(rooms, static room => room.StartRoom).Object.Name);
        Assert.Contains(rooms, static room => room.Object.Name is "Lab" or "Mess" or "Generator" or "Store" or "Bunks" or "Infirmary");
        Assert.True(rooms.Length > 10, $"{rooms.Length} rooms");
        Assert.Empty(EnemyDirector.instance.enemiesSpawned);
        Assert.Contains(game.World.FindAll<MapToolController>(), static map => map.Active);
        Assert.Equal(1000 * RoundDirector.instance.extractionPoints, RoundDirector.instance.haulGoal);
        Assert.NotEmpty(game.World.FindAll<ItemBattery>());
        Assert.All(game.World.FindAll<ItemBattery>(), static battery => Assert.True(battery.IsEmpty));

        PlayerAvatar.instance.tumble.TumbleRequest(true, playerInput: false);
        game.Run(0.2f);
        Assert.False(PlayerAvatar.instance.tumble.isTumbling);
    }

    /// <summary>Whoever wants to try monsters doesn't want to wait for them, nor alone for friends.</summary>
    [Fact]
    public void SwitchesHurryMonstersAndLetFriendsTalk()
    {
        using TestGame game = new TestGame(monsters: true, players: 2, prepare: static world => Prepare(
            world, "EnemyOverride=Footstool", "EnemyEnableTimeOverride=2", "EnemyDisableTimeOverride=1", "EnemySpawnClose=true",
            "EnemyDespawnClose=true", "EnemyNoSpawnedPause=true", "EnemyNoSpawnIdlePause=true", "DebugVoice=true", "SimulateLag=true")).Begin();
        EnemyParent footstool = EnemyDirector.instance.enemiesSpawned.Single();
        Assert.True(game.RunUntil(() => footstool.Spawned, 5f));
        Assert.True(game.RunUntil(() => !footstool.Spawned, 20f));
        Assert.True(game.RunUntil(() => footstool.Spawned, 20f));
        Assert.All(GameDirector.instance.PlayerList, static player => Assert.True(player.voiceChat!.debug));
        Assert.True(game.World.Room.Lag > 0f);
    }

    /// <summary>Whoever wants to look at a monster from near stands before it, or holds it as long as he likes.</summary>
    [Fact]
    public void SwitchesTameMonsters()
    {
        using var stage = new HuntStage("Footstool");
        EnemyDirector director = EnemyDirector.instance;
        (director.debugNoVision, director.debugEasyGrab, director.debugNoGrabMaxTime) = (true, true, true);
        stage.PutPlayer(0f, -1.5f);
        stage.PutMonster(0f, 0f, stage.Place(0f, -1.5f));
        Assert.False(stage.Game.RunUntil(() => stage.IsHunting, 4f), stage.Trace);

        PhysGrabObject body = stage.Enemy.Rigidbody.physGrabObject;
        stage.Expect("it is held", Holds, 5f);
        Assert.False(stage.Game.RunUntil(() => !Holds(), 12f), stage.Trace);
        director.debugNoGrabMaxTime = false;
        stage.Expect("it shakes him off", () => !Holds(), 12f);

        bool Holds()
        {
            stage.Game.Steer(body.centerPoint, andUp: true);
            stage.Game.Press(DeviceKey.MouseLeft);
            return body.grabbed;
        }
    }

    [Fact]
    public void ASwitchLeadsFromTheMenuStraightIntoARun()
    {
        using TestGame game = new TestGame("MainMenu", prepare: static world => Prepare(world, "Mode=SinglePlayer")).Begin();
        Assert.True(VexoFunc.RunIsLevel());
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void NothingHappensUnlessTheComputerIsListedAndSwitchesAreOn(bool isListed, bool isDisabled)
    {
        using TestGame game = new TestGame(prepare: world =>
        {
            Switchboard.Set(world, ["InfiniteEnergy=true", "Currency=77", $"DebugDisable={isDisabled}"]);
            if (isListed)
                List(world);
        }).Begin();
        game.Run(0.5f);

        Assert.Equal(isListed, DebugComputerCheck.instance.IsAlive());
        Assert.False(PlayerController.instance.DebugEnergy);
        Assert.NotEqual(77, VexoFunc.StatGetRunCurrency());
    }

    [Theory]
    [InlineData("Speed=1", "There is no switch Speed. There are: Active, DebugDisable, ")]
    [InlineData("LowHaul", "LowHaul needs true or false")]
    [InlineData("LevelOverride=Moon", "LevelOverride needs one of ")]
    [InlineData("EnemyOverride=Footstool,Moth", "EnemyOverride needs monsters such as ")]
    [InlineData("ModuleType=7", "ModuleType needs one of Normal, Passage, DeadEnd, Extraction")]
    public void AWrongSwitchIsExplained(string setting, string answer)
    {
        using var game = new TestGame();
        Assert.StartsWith(answer, Switchboard.Set(game.World, [setting]));
    }

    [Fact]
    public void AnAlarmShowsHowFarItIsHeardAndGoesAway()
    {
        using TestGame game = new TestGame(prepare: static world => Prepare(world, "EnemyInvestigates=true")).Begin();
        EnemyDirector.instance.SetInvestigate(new Vector3(1f, 0f, 2f), 7f);
        DebugEnemyInvestigate marker = game.World.FindAll<DebugEnemyInvestigate>().Single(static found => found.radius == 7f);
        game.Run(1.1f);
        Assert.Equal((new Vector3(1f, 0f, 2f), 7f), (marker.Transform.Position, marker.radiusCurrent));
        game.Run(1.1f);
        Assert.False(marker.IsAlive());
    }

    private static void Prepare(World world, params string[] settings)
    {
        Assert.Null(Switchboard.Set(world, settings));
        List(world);
    }

    /// <summary>Test worlds are those of players.</summary>
    private static void List(World world) => world.Templates["Scenes/Main"].Extend(static main =>
        main.Child("Debug Computer Check").Get<DebugComputerCheck>().computerNames.Add(Environment.MachineName));
}
