namespace Morvane.Tests;

/// <summary>Plays with items in the hall where one of each stands, by keys and mouse.</summary>
public sealed class PocketTests
{
    [Fact]
    public void AnItemGoesIntoAPocketAndComesBackIntoTheHand()
    {
        using TestGame game = Open();
        ItemAttributes drone = Take(game, "Item Drone Feather");
        game.Tap(DeviceKey.Digit2);
        game.Run(1f);
        ItemEquippable pocketed = drone.Object.Get<ItemEquippable>();
        Assert.True(pocketed.IsEquipped());
        Assert.Equal(pocketed, Inventory.instance.ItemAt(1));
        Assert.False(PhysGrabber.instance.grabbed, "it is still in the hand");
        Assert.True(drone.Transform.Position.Y > 1000f, "it is still there");

        game.Tap(DeviceKey.Digit2);
        game.Run(1f);
        Assert.Equal(0, Inventory.instance.InventorySpotsOccupied());
        Assert.Equal(drone.physGrabObject, PhysGrabber.instance.grabbedPhysGrabObject);
        Assert.Equal(1f, drone.Transform.LocalScale.X, 0.001f);
        Assert.True(Vector3.Distance(drone.Transform.Position, TestGame.Eyes.Position) < 2.5f);
    }

    internal static TestGame Open(int players = 1)
    {
        var game = new TestGame("ItemHall", players: players);
        game.Begin();
        game.Run(3f);
        return game;
    }

    /// <summary>Walks to an item and picks it up.</summary>
    internal static ItemAttributes Take(TestGame game, string name)
    {
        ItemAttributes item = game.World.FindAll<ItemAttributes>().Find(item => item.itemAssetName == name)!;
        Vector3 before = item.Transform.Position + item.Transform.Forward * 1.3f;
        PlayerController.instance.Transform.Position = before with { Y = 0.1f };
        game.Run(0.5f);
        Assert.True(game.LookAt(item.physGrabObject.midPoint), "it can't be looked at");
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.5f);
        Assert.Equal(item.physGrabObject, PhysGrabber.instance.grabbedPhysGrabObject);
        return item;
    }
}
