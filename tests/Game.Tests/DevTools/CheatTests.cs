namespace Morvane.Tests;

public sealed class CheatTests
{
    [Fact]
    public void CheatsOfTheTuningRoomHurtHealAndPay()
    {
        using TestGame game = new TestGame("TuningRoom").Begin();
        PlayerHealth health = PlayerAvatar.instance.playerHealth;
        int before = health.health;
        game.Tap(DeviceKey.F4);
        Assert.Equal(before - 10, health.health);
        game.Run(1f);
        game.Tap(DeviceKey.F5);
        Assert.Equal(before, health.health);

        int things = game.World.FindAll<ValuableObject>().Count;
        game.Tap(DeviceKey.F7);
        Assert.Equal(things + 1, game.World.FindAll<ValuableObject>().Count);

        DebugZorbel cheat = Assert.Single(game.World.FindAll<DebugZorbel>());
        game.Tap(DeviceKey.F2);
        Assert.True(cheat.hurtCollider!.Object.IsActive);
        game.Run(0.3f);
        Assert.False(cheat.hurtCollider.Object.IsActive);
    }

    [Fact]
    public void OnlyTheMasterSpawnsAndStrikes()
    {
        using TestGame game = new TestGame(players: 2).Begin();
        game.Player = 1;
        var vorin = game.World.FindAll<GizmoSwitch>()[0].Object.Child("Vorin").Add<DebugVorin>();
        game.World.FindAll<GizmoSwitch>()[0].Object.Child("Twyll").Add<DebugTwyll>();
        int things = game.World.FindAll<ValuableObject>().Count;
        game.Tap(DeviceKey.F6);
        game.Tap(DeviceKey.F2);
        Assert.Equal(things, game.World.FindAll<ValuableObject>().Count);
        Assert.Equal(0f, vorin.hurtColliderTimer);
        Assert.Equal(0f, Vector3.Distance(TestGame.Eyes.Position, vorin.Transform.Position), 0.05f);
    }
}
