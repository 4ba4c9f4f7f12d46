namespace Morvane.Tests;

/// <summary>A valuable that the player has just thrown.</summary>
internal static class Thrown
{
    public static ValuableObject At(HuntStage stage, string kind, float speed) =>
        Towards(stage, stage.Enemy.CenterTransform.Position, kind, speed);

    public static ValuableObject Towards(HuntStage stage, Vector3 place, string kind, float speed)
    {
        Vector3 eyes = TestGame.Eyes.Position;
        Vector3 way = Rotations.Direction(place - eyes);
        var valuable = stage.Game.World.Room.Create("Valuables/" + kind, eyes + way).Get<ValuableObject>();
        PhysGrabObjectImpactDetector detector = valuable.Object.Get<PhysGrabObject>().impactDetector!;
        (detector.indestructibleSpawnTimer, detector.impulseTimerDeactivateImpacts) = (0f, 0f);
        stage.Expect("it is let go", () => valuable.Object.Get<Rigidbody>().Velocity.Y < -0.1f, 1f); // what is new hangs in the air
        valuable.Object.Get<Rigidbody>().Velocity = (way * speed) + Vector3.UnitY;
        return valuable;
    }
}
