namespace Morvane.Tests;

/// <summary>What all traps have in common, and which trap spots stay armed.</summary>
public sealed class TrapTests
{
    private sealed class QuietTrap : Trap;

    [Theory]
    [InlineData(Trap.TrapActivateRarityLevel.level1, true, true)]
    [InlineData(Trap.TrapActivateRarityLevel.level1, false, false)]
    [InlineData(Trap.TrapActivateRarityLevel.no_rarity, true, false)]
    public void TheDiceRollOnlyWhileItIsHeld(Trap.TrapActivateRarityLevel odds, bool isHeld, bool starts)
    {
        var stage = new HandStage();
        using World.Scope scope = stage.World.Enter();
        PhysGrabObject thing = stage.Box(new Vector3(0f, 1f, 1.5f), new Vector3(0.3f), 0.5f);
        var trap = thing.Object.Add<QuietTrap>();
        (trap.triggerOnTimer, trap.trapActivateRarityLevel) = (true, odds);
        if (isHeld)
            stage.Hold(thing);

        stage.Run(120f);
        Assert.Equal((isHeld, starts), (thing.grabbed, trap.trapStart));
    }

    [Fact]
    public void OneSpotOfATypeAndTwoInAllStayArmed()
    {
        var stage = new HandStage();
        using World.Scope scope = stage.World.Enter();
        List<TrapTypeIdentifier> spots = [];
        for (int i = 0; i < 6; i++)
        {
            SceneObject spot = stage.Build(new Vector3(i, 0f, 5f), item => item.Add<TrapTypeIdentifier>().Trigger = item.Child("String"));
            spots.Add(spot.Get<TrapTypeIdentifier>());
            (spots[i].trapType, spots[i].OnlyRemoveTrigger) = ($"Type {i % 3}", i < 3);
        }

        stage.Run(0.1f);
        TrapDirector.instance.UpdateTrapList();
        stage.Run(0.1f);
        List<TrapTypeIdentifier> armed = spots.FindAll(static spot => spot.IsAlive() && spot.Trigger.IsAlive());
        Assert.Equal(2, armed.Count);
        Assert.NotEqual(armed[0].trapType, armed[1].trapType);
        Assert.All(spots[..3], static spot => Assert.True(spot.IsAlive())); // they may only lose their string
    }
}
