namespace Morvane.Tests;

public sealed class GunTests
{
    /// <summary>One bar a shot, and then it clicks. What it hits is knocked about.</summary>
    [Fact]
    public void AGunFiresOnceAPress_UntilItIsEmpty()
    {
        using TestGame game = PocketTests.Open();
        ItemAttributes gun = PocketTests.Take(game, "Item Gun Handgun");
        ItemBattery battery = gun.Object.Get<ItemBattery>();
        for (int left = 5; left >= 0; left--)
        {
            game.Tap(DeviceKey.E);
            Assert.Single(game.World.FindAll<ItemGunBullet>());
            Assert.Equal(left, battery.batteryLifeInt);
            game.Run(1.5f);
            Assert.Empty(game.World.FindAll<ItemGunBullet>());
        }

        game.Tap(DeviceKey.E);
        Assert.Empty(game.World.FindAll<ItemGunBullet>());
        Assert.Equal(gun.physGrabObject, PhysGrabber.instance.grabbedPhysGrabObject);
    }

    [Fact]
    public void AGunHitsWhatItIsPointedAt()
    {
        using TestGame game = PocketTests.Open();
        ItemAttributes gun = PocketTests.Take(game, "Item Gun Handgun");
        PhysGrabObject crate = game.World.FindAll<PhysGrabObject>().Find(thing => thing.Object.Name.Contains("Crate"))!;
        crate.Teleport(TestGame.Feet - gun.Transform.Forward with { Y = 0f } * 3.5f, Quaternion.Identity);
        game.Run(1f);
        game.LookAt(crate.centerPoint);
        game.Run(2f);
        game.Tap(DeviceKey.E);
        ItemGunBullet shot = Assert.Single(game.World.FindAll<ItemGunBullet>());
        Assert.True(Vector3.Distance(shot.hitPosition, crate.centerPoint) < 0.6f, $"it hit {shot.hitPosition - crate.centerPoint} beside");
    }
}
