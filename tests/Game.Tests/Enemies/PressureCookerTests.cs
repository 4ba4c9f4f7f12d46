namespace Morvane.Tests;

/// <summary>The cookers give everybody fifteen seconds. Who stands still has nothing of them.</summary>
public sealed class PressureCookerTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoStaysIsBlownUp_ButHearsItComing(int seed)
    {
        using HuntStage stage = Meet(seed);
        stage.Expect("one is lit", static () => Pack.Exists(static unit => unit.fuseActive), 8f);
        float time = stage.Expect("it bursts", static () => HuntStage.Health < 100, 20f);
        Assert.InRange(time, 14f, 18f);
        stage.Expect("its neighbours follow", static () => Pack.TrueForAll(static unit => !unit.enemy.EnemyParent.Spawned || !unit.fuseActive), 20f);
        Assert.Empty(EnemyDirector.instance.enemyValuables);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoRunsIsUnhurt(int seed)
    {
        using HuntStage stage = Meet(seed);
        stage.Expect("one is lit", static () => Pack.Exists(static unit => unit.fuseActive), 8f);
        stage.Game.Run(3f);
        stage.Game.Press(DeviceKey.LeftShift);
        Vector3 pack = stage.Body;
        Vector3 refuge = LevelGenerator.Instance.LevelPathPoints
            .Where(static point => !point.ModuleConnect).MaxBy(point => Vector3.Distance(point.Transform.Position, pack))!.Transform.Position;
        Assert.True(stage.Game.WalkTo(refuge));
        stage.Expect("they burst", static () => Pack.Exists(static unit => !unit.enemy.EnemyParent.Spawned), 20f);
        stage.Game.Run(2f);
        Assert.Equal(100, HuntStage.Health);
    }

    /// <summary>One that is thrown among others takes them along, and them alone.</summary>
    [Fact]
    public void OneSetsOffTheNext()
    {
        using HuntStage stage = Meet(1);
        PlayerController.instance.Transform.Position = stage.BehindADoor();
        EnemyDirector.instance.debugNoVision = true;
        stage.PutPack(0f, 0f);
        Pack[0].FuseSet(true, 0.98f);
        stage.Expect("all go off", static () => Pack.TrueForAll(static unit => !unit.enemy.EnemyParent.Spawned), 5f);
        Assert.Equal(100, HuntStage.Health);
    }

    /// <summary>Most of them look elsewhere.</summary>
    [Fact]
    public void WhatOneSeesThoseBesideItSeeToo()
    {
        using HuntStage stage = Meet(1);
        EnemyDirector.instance.debugNoVision = true;
        Pack.ForEach(static unit => unit.enemy.Vision.onVisionTriggeredPlayer = null);
        Pack[0].enemy.Vision.onVisionTriggeredPlayer = PlayerAvatar.instance;
        Pack[0].OnVision();
        stage.Expect("all are lit", static () => Pack.TrueForAll(static unit => unit.fuseActive), 2f);
    }

    /// <summary>Or they would trail after the steps of whoever has got away.</summary>
    [Fact]
    public void WhistlingTheyHearNothing()
    {
        using HuntStage stage = Meet(1);
        EnemyDirector.instance.debugNoVision = true;
        PlayerController.instance.Transform.Position = stage.BehindADoor();
        Transform center = EnemyBangDirector.instance!.Transform;
        Pack[0].FuseSet(true, 0.1f);
        Assert.False(Follows(stage.Place(3f, -4f)));
        Pack[0].FuseSet(false, 0f);
        Assert.True(Follows(stage.Place(3f, -4f)));
        Pack[0].FuseSet(true, 0.1f);
        Pack[0].enemy.EnemyParent.Despawn(); // as when it has burst
        Assert.True(Follows(stage.Place(-3f, 4f)));

        bool Follows(Vector3 noise)
        {
            stage.Game.Run(0.1f);
            EnemyDirector.instance.SetInvestigate(noise, 25f);
            return Vector3.Distance(center.Position, noise) < 1f;
        }
    }

    private static List<EnemyBang> Pack => EnemyBangDirector.instance!.units;

    private static HuntStage Meet(int seed)
    {
        var stage = new HuntStage("PressureCooker", seed);
        stage.PutPlayer(0f, 5f);
        stage.PutPack(-0.7f, -1.5f);
        EnemyBangDirector.instance!.Investigate(stage.Place(0f, 1.5f)); // or they would set out for where they belong
        return stage;
    }
}
