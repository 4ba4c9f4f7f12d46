namespace Morvane.Tests;

/// <summary>Heavy work in real levels, by keys and mouse.</summary>
public sealed class HeavyWorkTests
{
    private static PhysGrabber Beam => PhysGrabber.instance;

    /// <summary>From the truck through two doorways.</summary>
    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    public void ACartGoesThroughDoors(string level)
    {
        using TestGame game = new TestGame(level).Begin();
        PhysGrabCart cart = Nearest<PhysGrabCart>(game, TestGame.Feet);
        game.Run(2f);
        Assert.True(cart.rb.IsSleeping && cart.Transform.Up.Y > 0.9999f, $"it does not stand still at {cart.rb.Position}");

        Vector3 start = cart.rb.Position;
        game.TakeHandle(cart);

        foreach (ModuleConnectObject doorway in game.World.FindAll<ModuleConnectObject>()
            .OrderBy(static doorway => Vector3.Distance(doorway.Transform.Position, TestGame.Feet)).Take(2).ToArray())
        {
            // Straight through: the cart is nearly as wide as a door.
            Vector3 place = doorway.Transform.Position;
            Vector3 ahead = doorway.Transform.Forward * MathF.Sign(Vector3.Dot(doorway.Transform.Forward, place - TestGame.Feet));
            foreach (float distance in (ReadOnlySpan<float>)[-4f, -2.5f, 3f])
            {
                Assert.True(
                    game.WalkTo(place + ahead * distance),
                    $"he stands at {TestGame.Feet}, the cart at {cart.rb.Position}, the doorway is at {place}");
            }
        }

        Assert.True(cart.cartBeingPulled, $"he lost the handle; the cart is at {cart.rb.Position}");
        Assert.True(Vector3.Distance(cart.rb.Position, start) > 10f);
    }

    [Fact]
    public void ACabinetIsDraggedAndACanisterBesideACartLeavesTheCartWhole()
    {
        using TestGame game = new TestGame("TuningRoom").Begin();
        Transform hall = game.World.FindAll<Module>().Find(static room => room.Object.Name == "Hands")!.Transform;
        PhysGrabObject cabinet = Nearest(game, "Cabinet", hall.Position);
        Vector3 before = cabinet.rb.Position;
        PlayerController.instance.Transform.Position = before with { Y = 0.05f } + hall.Forward * 1.8f;
        game.Run(0.5f);
        game.LookAt(cabinet.midPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.3f);
        Assert.Equal(cabinet, Beam.grabbedPhysGrabObject);
        game.Hold(DeviceKey.S, 2.5f);
        game.Release(DeviceKey.MouseLeft);
        Assert.True(Vector3.Distance(before, cabinet.rb.Position) > 0.5f, "it cannot be dragged");

        PhysGrabCart cart = game.World.FindAll<PhysGrabCart>().MinBy(cart => Vector3.Distance(cart.Transform.Position, hall.Position))!;
        Vector3 beside = cart.Transform.Position + cart.Transform.Right * 1.2f;
        PhysGrabObject canister = Nearest(game, "Fuel Canister", hall.Position);
        canister.Teleport(beside + Vector3.UnitY * 0.05f, Quaternion.Identity);
        game.Run(1f);
        Vector3 quiet = cart.rb.Position;
        canister.impactDetector!.DestroyObject();
        game.Run(0.5f);
        Assert.True(Vector3.Distance(quiet, cart.rb.Position) > 0.05f, "the blast does not reach it");
        game.Run(4f);
        Assert.False(canister.IsAlive());
        Assert.True(cart.IsAlive() && cart.rb.Position.Y is > -0.1f and < 1f, $"the cart lies at {cart.rb.Position}");
    }

    /// <summary>Nobody lifts it alone, but he sees what he pushes along: its upper part, low in the picture.</summary>
    [Theory]
    [InlineData("Safe", 1.2f)]
    [InlineData("Marble Bust", 2f)]
    public void HeavyLootStaysInTheViewOfWhoWalksWithIt(string name, float distance)
    {
        using TestGame game = new TestGame().Begin();
        Vector3 start = new(200f, 0f, 0f);
        game.World.Templates.Add("Yard", static yard => yard.Add<BoxCollider>().Size = new Vector3(60f, 1f, 60f));
        game.World.Create("Yard", start - Vector3.UnitY * 0.5f);
        PlayerController.instance.Transform.Position = start;
        PhysGrabObject loot = game.World.Room.Create("Valuables/04 Big/" + name, start + Vector3.UnitZ * distance).Get<PhysGrabObject>();
        game.Run(1f);
        game.LookAt(loot.midPoint);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.4f);
        Assert.Equal(loot, Beam.grabbedPhysGrabObject);

        game.LookAt(TestGame.Eyes.Position + Vector3.UnitZ * 10f);
        game.Press(DeviceKey.W);
        for (int step = 0; step < 6; step++)
        {
            game.Run(0.5f);
            Vector3 top = loot.midPoint + Vector3.UnitY * loot.boundingBox.Y / 2f;
            Assert.InRange(AssetManager.instance.mainCamera.Project(top).Y, 0.15f, 0.45f);
        }

        Assert.True(loot.midPoint.Z > start.Z + 6f, "it was left behind");
    }

    /// <summary>Whatever is thrown stays within the rooms. The long run takes ten minutes.</summary>
    [Theory]
    [InlineData("TuningRoom")]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    public void NothingThrownLeavesTheLevel(string level)
    {
        using TestGame game = new TestGame(level).Begin();
        PhysGrabObject[] things = [.. game.World.FindAll<PhysGrabObject>().Where(static thing => thing.spawned && !thing.rb.IsKinematic)];
        foreach (PhysGrabObject thing in things)
            thing.impactDetector!.destroyDisable = true;

        var chance = new Random(1);
        for (int second = 0; second < (TestGame.IsLong ? 600 : 8); second++)
        {
            foreach (PhysGrabObject thing in things.Where(thing => thing.IsAlive() && chance.Next(4) == 0))
            {
                Vector3 way = new(chance.NextSingle() - 0.5f, chance.NextSingle() * 0.6f, chance.NextSingle() - 0.5f);
                thing.rb.Velocity = Rotations.Direction(way) * (FastestThrow(thing) * chance.NextSingle());
            }

            game.Run(1f);
            Assert.All(things.Where(static thing => thing.IsAlive()), thing => Assert.True(
                thing.rb.WorldCenterOfMass.Y > -0.5f && IsInARoom(game, thing.rb.WorldCenterOfMass),
                $"After {second} s {thing.Object.Name} is at {thing.rb.Position}."));
        }
    }

    /// <summary>Heavy things fly slower. Lids and wings of furniture are torn along.</summary>
    private static float FastestThrow(PhysGrabObject thing) => 18f / MathF.Max(1f, MathF.Sqrt(thing.rb.Mass));

    private static bool IsInARoom(TestGame game, Vector3 place) => game.World.FindAll<Module>().Exists(room =>
    {
        Vector3 inside = room.Transform.PointToLocal(place) + (room.StartRoom ? new Vector3(0f, 0f, RoomKit.Size / 2f) : default);
        return MathF.Max(MathF.Abs(inside.X), MathF.Abs(inside.Z)) < RoomKit.Size / 2f + 0.05f;
    });

    private static PhysGrabObject Nearest(TestGame game, string name, Vector3 place) => game.World.FindAll<PhysGrabObject>()
        .Where(thing => thing.Object.Name == name)
        .MinBy(thing => Vector3.Distance(thing.Transform.Position, place))!;

    private static T Nearest<T>(TestGame game, Vector3 place) where T : Component =>
        game.World.FindAll<T>().MinBy(item => Vector3.Distance(item.Transform.Position, place))!;
}
