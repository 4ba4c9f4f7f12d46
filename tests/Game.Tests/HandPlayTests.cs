namespace Morvane.Tests;

/// <summary>What a player does with his hands, by keys and mouse, in the hall that was built for it.</summary>
public sealed class HandPlayTests(Xunit.Abstractions.ITestOutputHelper o) : IDisposable
{
    private readonly TestGame game = new TestGame("TuningRoom").Begin();

    private Transform Hall => game.World.FindAll<Module>().Find(hall => hall.Object.Name == "Hands")!.Transform;

    private static PhysGrabber Beam => PhysGrabber.instance;

    [Fact]
    public void AllThatStandsInTheHallStandsStill()
    {
        game.Run(3f);
        Assert.Empty(game.World.FindAll<PhysGrabObject>()
            .Where(thing => thing.spawned && !thing.rb.IsSleeping && !thing.rb.IsKinematic)
            .Select(thing => thing.Object.Name));
        Assert.All(game.World.FindAll<PhysGrabHinge>(), hinge => Assert.True(hinge.closed));
    }

    [Fact]
    public void ABottleIsCarriedThroughADoorSetDownAndThrown()
    {
        PhysGrabObject bottle = Find("Bottle");
        bottle.impactDetector!.indestructibleSpawnTimer = bottle.impactDetector.impulseTimerDeactivateImpacts = 0f;
        Take(bottle);
        PhysGrabHinge door = game.World.FindAll<PhysGrabHinge>().Where(hinge => hinge.Object.Name == "Door")
            .MinBy(hinge => Vector3.Distance(hinge.physGrabObject.midPoint, Hall.Position))!;
        Vector3 middle = door.physGrabObject.midPoint with { Y = 0f };
        Vector3 through = Rotations.Direction((middle - Hall.Position) with { Y = 0f });
        o.WriteLine($"door {middle} hall {Hall.Position} feet {TestGame.Feet} bottle {bottle.midPoint} {bottle.Transform.Up}");
        Assert.True(game.WalkTo(middle - through * 1.5f), $"he stands at {TestGame.Feet}");
        Assert.True(game.WalkTo(middle + through * 2f), $"he stands at {TestGame.Feet}, the door at {door.joint!.Angle} degrees");
        Assert.True(Beam.grabbed && bottle.IsAlive(), "he lost the bottle on the way");

        // Pulled close, lowered to the floor and let go.
        game.Press(DeviceKey.WheelDown);
        game.Run(0.1f);
        game.LookAt(TestGame.Feet + through * 1.1f + new Vector3(0f, 0.12f, 0f));
        game.Run(0.5f);
        game.Release(DeviceKey.MouseLeft);
        game.Run(1.5f);
        o.WriteLine($"bottle {bottle.Transform.Position} {bottle.Transform.Up} alive {bottle.IsAlive()}");
    }

    public void Dispose() => game.Dispose();

    private PhysGrabObject Find(string name) => game.World.FindAll<PhysGrabObject>()
        .Where(thing => thing.Object.Name == name)
        .MinBy(thing => Vector3.Distance(thing.Transform.Position, Hall.Position))!;

    private void Take(PhysGrabObject thing)
    {
        Vector3 place = thing.midPoint;
        PlayerController.instance.Transform.Position = place with { Y = 0f } - Hall.Forward * 1.3f;
        game.Run(0.2f);
        game.LookAt(place);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.4f);
        List<RayHit> hits = [];
        game.World.Physics.RayAll(TestGame.Eyes.Position, TestGame.Eyes.Forward, 5f, hits, triggers: true);
        foreach (RayHit hit in hits) o.WriteLine($"{hit.Object.Name}/{hit.Collider.Object.Name} {hit.Distance} {hit.Collider.Object.Tag} {hit.Collider.Object.Layer} t {hit.Collider.IsTrigger}");
        o.WriteLine($"{TestGame.Eyes.Position} {TestGame.Eyes.Forward} {place} {thing.midPoint} {Beam.playerAvatar.isTumbling} {Beam.grabbed}");
        foreach (PhysGrabObject t in game.World.FindAll<PhysGrabObject>().Where(t => t.Transform.Up.Y > 0.99f)) o.WriteLine($"y {t.Object.Name} {t.Transform.Position.Y:0.0000}");
        Assert.Equal(thing, Beam.grabbedPhysGrabObject);
    }
}
