namespace Morvane.Tests;

/// <summary>The dummy creeps while nobody looks, and runs when somebody does.</summary>
public sealed class TailorsDummyTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoTurnsRoundIsCut_AndCanStillRun(int seed)
    {
        using HuntStage stage = BehindHisBack(seed, 5f);
        stage.Expect("it creeps up", () => stage.State == "Sneak", 4f);
        stage.Game.Run(1f);
        Assert.Equal("Sneak", stage.State);
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        stage.Expect("it takes his measure", () => stage.State == "Notice", 1f);
        Assert.InRange(stage.Expect("it cuts him", static () => HuntStage.Health < 100, 6f), 1.2f, 5f);
        Assert.Equal(75, HuntStage.Health);
        stage.Game.Run(1.5f); // it takes his measure again: enough time for a fright
        stage.Game.Press(DeviceKey.LeftShift);
        Assert.True(stage.Game.WalkTo(stage.BehindADoor()));
        Assert.Equal(75, HuntStage.Health);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoWalksOnLosesIt(int seed)
    {
        using HuntStage stage = BehindHisBack(seed, 3.5f);
        stage.Expect("it creeps up", () => stage.State == "Sneak", 4f);
        stage.Game.WalkTo(stage.BehindADoor());
        stage.Expect("it gives up", () => !stage.IsHunting, 12f);
        Assert.Equal(100, HuntStage.Health);
    }

    [Fact]
    public void ALedgeIsNoRefuge()
    {
        using HuntStage stage = Attacked(1);
        PlayerController.instance.Transform.Position = stage.Place(4.5f, 4.5f, 0.9f);
        stage.Expect("it climbs up", static () => HuntStage.Health < 100, 15f);
    }

    [Fact]
    public void ItLooksUnderATable()
    {
        using HuntStage stage = Attacked(1);
        stage.CrawlTo(stage.Place(HuntStage.Table.X, HuntStage.Table.Z));
        stage.Expect("it looks under it", () => stage.State == "LookUnder", 15f);
        stage.Expect("it has looked for long enough", () => stage.State == "LookUnderStop", 6f);
        Assert.InRange(HuntStage.Health, 1, 100);
    }

    private static HuntStage BehindHisBack(int seed, float distance)
    {
        var stage = new HuntStage("TailorsDummy", seed);
        stage.PutPlayer(0f, 0f);
        Vector3 door = stage.BehindADoor();
        stage.Game.LookAt(door + Vector3.UnitY);
        Vector3 behind = stage.Place(0f, 0f) - (distance * Rotations.Direction((door - stage.Place(0f, 0f)) with { Y = 0f }));
        stage.Enemy.Controller.Face(Rotations.Look(TestGame.Feet - behind, Vector3.UnitY));
        stage.Enemy.EnemyTeleported(behind);
        stage.Game.Run(0.04f);
        stage.Enemy.Vision.VisionTrigger(PlayerAvatar.instance.View.Id, PlayerAvatar.instance, culled: true, playerNear: false);
        return stage;
    }

    private static HuntStage Attacked(int seed)
    {
        var stage = new HuntStage("TailorsDummy", seed);
        stage.PutPlayer(-2.5f, -4f);
        stage.PutMonster(5f, -5f, TestGame.Feet);
        stage.Enemy.Controller.Attack(PlayerAvatar.instance);
        return stage;
    }
}
