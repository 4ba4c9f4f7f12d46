namespace Morvane;

/// <summary>Shows the player where the thing that he holds would land: in the cart, or beside it.</summary>
[Order(20)] // after the beam
public sealed class LandingSpot : Component
{
    private const float DeepestFall = 4f;
    private const float LeastHeight = 0.08f;
    private const float SmallestRadius = 0.14f, LargestRadius = 0.6f;

    /// <summary>Metres by which a surface may rise or sink under the spot.</summary>
    private const float Unevenness = 0.05f;

    private static readonly Vector2[] sides = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    [Authored] public PhysGrabber beam = null!;
    [Authored] public GroundShadow shadow = null!;

    protected override void AfterFrame()
    {
        PhysGrabObject? thing = beam is { isLocal: true, grabbed: true } ? beam.grabbedPhysGrabObject : null;
        bool isLoose = thing.IsAlive() && thing is { hasHinge: false, isCart: false, isEnemy: false };
        float radius = isLoose && FindFloor(thing!, thing!.midPoint, out Vector3 floor) ? Show(thing, floor) : 0f;
        shadow.Radius = radius == 0f ? 0f : Easing.Ease(shadow.Radius, radius, 18f, Delta);
    }

    /// <summary>Moves the spot there and answers how large it may be: it doesn't hang over an edge.</summary>
    private float Show(PhysGrabObject thing, Vector3 floor)
    {
        shadow.Transform.Position = floor;
        float halfHeight = thing.boundingBox.Y * 0.5f;
        if (thing.midPoint.Y - floor.Y < halfHeight + LeastHeight)
            return 0f; // it lies there already

        float radius = Math.Clamp(new Vector2(thing.boundingBox.X, thing.boundingBox.Z).Length() * 0.65f, 0.26f, LargestRadius);
        foreach (Vector2 side in sides)
        {
            Vector3 above = thing.midPoint + new Vector3(side.X, 0f, side.Y) * (radius * 0.8f);
            if (!FindFloor(thing, above, out Vector3 beside) || MathF.Abs(beside.Y - floor.Y) > Unevenness)
                radius = MathF.Max(radius * 0.8f, SmallestRadius);
        }

        return radius;
    }

    /// <summary>What lies below a thing, other than itself.</summary>
    internal static bool FindFloor(PhysGrabObject thing, Vector3 from, out Vector3 floor)
    {
        (floor, float nearest) = (default, DeepestFall);
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.RayAll(from, -Vector3.UnitY, DeepestFall, hits.List, Layers.Solid & ~(1 << Layers.Player));
        foreach (RayHit hit in hits.List)
        {
            if (hit.Distance < nearest && hit.Collider.Body != thing.rb)
                (nearest, floor) = (hit.Distance, hit.Point);
        }

        return nearest < DeepestFall;
    }
}
