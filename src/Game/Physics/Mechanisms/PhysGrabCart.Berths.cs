namespace Morvane;

/// <summary>Where in the cart a thing finds room, and how it comes there.</summary>
public sealed partial class PhysGrabCart
{
    /// <summary>Metres between the rim and what hangs over it.</summary>
    private const float Clearance = 0.08f;

    /// <summary>Metres that a thing keeps from walls and other things; and from the wall outside, until it is above the rim.</summary>
    private const float Gap = 0.02f, RunUp = 0.25f;

    /// <summary>Metres beside its place at which a thing begins to sink.</summary>
    private const float Aim = 0.04f;

    /// <summary>Metres between two places that are tried for a thing.</summary>
    private const float BerthStep = 0.12f;

    /// <summary>How many metres aside it goes to lie a metre lower.</summary>
    private const float HeightCost = 20f;

    /// <summary>Metres by which a thing may be too large: it slips in.</summary>
    private const float Slack = 0.05f;

    /// <summary>A place for a thing in the load: its middle, how it is turned, and how high it has to come over the cart.</summary>
    public readonly record struct Berth(Vector3 Place, Quaternion Pose, float Passage);

    /// <summary>
    /// Where a thing that comes into the cart will lie: straight, as low as the load allows, and in a corner far from the bar, so that the
    /// next one finds room beside it. Null if it is too large, or the cart full.
    /// </summary>
    public Berth? FindBerth(PhysGrabObject thing)
    {
        if (FindPose(thing, out Vector3 reach) is not { } pose)
            return null;

        (Vector3 best, float least) = (default, float.MaxValue);
        Vector3 room = Vector3.Max(inCart.WorldScale / 2f - reach - new Vector3(Gap), default);
        (int across, int along) = ((int)MathF.Ceiling(room.X / BerthStep), (int)MathF.Ceiling(room.Z / BerthStep));
        for (int x = -across; x <= across; x++)
        {
            for (int z = -along; z <= along; z++)
            {
                var place = new Vector3(x * room.X / Math.Max(across, 1), 0f, z * room.Z / Math.Max(along, 1));
                place.Y = FindGround(thing, place, reach) + reach.Y;
                float cost = place.Y * HeightCost - place.Z - MathF.Abs(place.X);
                if (cost < least)
                    (best, least) = (place, cost);
            }
        }

        if (best.Y > inCart.WorldScale.Y / 2f + HighestSeat)
            return null;

        return new Berth(best, Quaternion.Conjugate(inCart.Rotation) * pose, FindPassage(thing, best, reach));
    }

    /// <summary>Where the middle of a thing goes next on its way into the cart: over the wall, and then down.</summary>
    /// <param name="thing">It hangs anywhere.</param>
    /// <param name="berth">Where it shall lie.</param>
    /// <param name="depth">The height in the world to which it may sink.</param>
    public Vector3 FindWayIn(PhysGrabObject thing, in Berth berth, float depth)
    {
        float rim = inCart.WorldScale.Y / 2f;
        Vector3 now = ToLoad(thing.midPoint), reach = ReachOf(thing, thing.Transform.Rotation);
        float lowest = berth.Place.Y + Gap;
        Vector3 goal = berth.Place with { Y = MathF.Max(berth.Passage + reach.Y + Clearance, lowest) };
        Vector3 outside = Vector3.Abs(now) - inCart.WorldScale / 2f;
        bool isLow = now.Y - reach.Y < rim;
        bool isWithin = MathF.Max(outside.X + reach.X, outside.Z + reach.Z) < Slack;
        if ((isLow && isWithin) || ((goal - now) with { Y = 0f }).Length() < Aim)
            goal.Y = Math.Clamp(depth - inCart.Position.Y, lowest, goal.Y);
        else if (isLow)
            (goal.X, goal.Z) = StopBefore(MathF.Max(outside.X - reach.X, outside.Z - reach.Z) - RunUp, now, goal);

        return inCart.Position + Vector3.Transform(goal, inCart.Rotation);
    }

    /// <summary>First up: it would push against the wall.</summary>
    private static (float X, float Z) StopBefore(float distance, Vector3 now, Vector3 goal)
    {
        Vector3 way = (goal - now) with { Y = 0f };
        Vector3 stop = now + way * Math.Clamp(distance / way.Length(), -1f, 1f);
        return (stop.X, stop.Z);
    }

    public Quaternion PoseOf(in Berth berth) => inCart.Rotation * berth.Pose;

    /// <summary>The height of what a thing would stand on, from the middle of the load space.</summary>
    private float FindGround(PhysGrabObject thing, Vector3 place, Vector3 reach)
    {
        const float Highest = 1f; // above the rim
        float rim = inCart.WorldScale.Y / 2f;
        place.Y = rim + Highest + reach.Y;
        return rim + Highest - FreeWay(thing, place, reach, -Vector3.UnitY, Highest + 2f * rim);
    }

    /// <summary>How high a thing has to go over the cart: above the rim, or above all that lies there and is in its way.</summary>
    private float FindPassage(PhysGrabObject thing, Vector3 place, Vector3 reach)
    {
        float rim = inCart.WorldScale.Y / 2f;
        Vector3 from = ToLoad(thing.midPoint) with { Y = rim + reach.Y + Clearance };
        Vector3 way = (place - from) with { Y = 0f };
        bool isFree = FreeWay(thing, from, reach, way, way.Length()) >= way.Length();
        return isFree ? rim : MathF.Max(rim, FindGround(thing, default, inCart.WorldScale / 2f));
    }

    /// <summary>
    /// How far a thing could go between all that lies in the cart. What a friend holds there makes room: two would climb over each other.
    /// All places are those of the load space.
    /// </summary>
    private float FreeWay(PhysGrabObject thing, Vector3 from, Vector3 reach, Vector3 way, float distance)
    {
        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        Vector3 half = Vector3.Max(reach - new Vector3(Gap), new Vector3(Gap));
        World.Physics.BoxCastAll(
            inCart.Position + Vector3.Transform(from, inCart.Rotation), half, inCart.Rotation,
            Vector3.Transform(way, inCart.Rotation), distance, hits.List, 1 << Layers.PhysGrabObject);
        foreach (RayHit hit in hits.List)
        {
            if (hit.Collider.Body != thing.rb && hit.Collider.Object.FindAbove<PhysGrabObject>() is not { grabbed: true, isCart: false })
                return hit.Distance;
        }

        return distance;
    }

    /// <summary>
    /// The pose next to its present one in which a thing lies straight in the cart, or else one in which it stands there; null if
    /// it is too large. Also tells how far it then reaches from its middle.
    /// </summary>
    private Quaternion? FindPose(PhysGrabObject thing, out Vector3 reach)
    {
        Quaternion turn = Quaternion.Conjugate(inCart.Rotation) * thing.Transform.Rotation;
        Vector3 up = NearestAxis(Vector3.Transform(Vector3.UnitY, turn));
        Vector3 facing = Vector3.Transform(Vector3.UnitZ, turn);
        Vector3 forward = NearestAxis(facing - up * Vector3.Dot(facing, up));
        if (FitsAcross(thing, forward, up))
        {
            Vector3 aside = Vector3.Cross(up, forward);
            forward = Vector3.Dot(aside, facing) < 0f ? -aside : aside;
        }

        for (int attempt = 0; attempt < 4; attempt++)
        {
            if (attempt == 2)
                (forward, up) = (Vector3.UnitZ, Vector3.UnitY); // a painting fits on its edge

            Quaternion pose = inCart.Rotation * Rotations.Look(forward, up);
            reach = ReachOf(thing, pose);
            if (MathF.Max(reach.X - inCart.WorldScale.X / 2f, reach.Z - inCart.WorldScale.Z / 2f) < Slack)
                return pose;

            forward = new Vector3(forward.Z, forward.Y, -forward.X);
            up = new Vector3(up.Z, up.Y, -up.X);
        }

        reach = default;
        return null;
    }

    /// <summary>It is longer than wide, and would lie along the cart: turned, it leaves room for the next one.</summary>
    private bool FitsAcross(PhysGrabObject thing, Vector3 forward, Vector3 up)
    {
        Vector3 reach = ReachOf(thing, inCart.Rotation * Rotations.Look(forward, up));
        return reach.Z > reach.X + Gap && reach.Z < inCart.WorldScale.X / 2f;
    }

    /// <summary>
    /// Back over the bed, for what lies on a wall or slides off the heap: the next bend would throw it out. What lies above the rim comes
    /// back whole, or the next door frame would wipe it off. Zero for all else.
    /// </summary>
    public Vector3 FindWayFromRim(PhysGrabObject thing)
    {
        const float Edge = 0.05f;
        Vector3 now = ToLoad(thing.midPoint), half = inCart.WorldScale / 2f, room = half - new Vector3(Edge);
        if (now.Y > half.Y)
            room = Vector3.Clamp(half + new Vector3(Edge) - ReachOf(thing, thing.Transform.Rotation), new Vector3(Edge), room);

        Vector3 way = (Vector3.Clamp(now, -room, room) - now) with { Y = 0f };
        return Rotations.Direction(Vector3.Transform(way, inCart.Rotation));
    }

    /// <summary>Metres from the middle of the load space.</summary>
    private Vector3 ToLoad(Vector3 place) => Vector3.Transform(place - inCart.Position, Quaternion.Conjugate(inCart.Rotation));

    /// <summary>How far a thing reaches from its middle in some pose, along the axes of the cart.</summary>
    internal Vector3 ReachOf(PhysGrabObject thing, Quaternion pose)
    {
        Vector3 half = thing.boundingBox / 2f;
        Quaternion turn = Quaternion.Conjugate(inCart.Rotation) * pose;
        return Vector3.Abs(Vector3.Transform(half with { Y = 0f, Z = 0f }, turn))
            + Vector3.Abs(Vector3.Transform(half with { X = 0f, Z = 0f }, turn))
            + Vector3.Abs(Vector3.Transform(half with { X = 0f, Y = 0f }, turn));
    }

    private static Vector3 NearestAxis(Vector3 direction)
    {
        Vector3 size = Vector3.Abs(direction);
        if (size.Y >= MathF.Max(size.X, size.Z))
            return new Vector3(0f, MathF.Sign(direction.Y), 0f);

        return size.X > size.Z ? new Vector3(MathF.Sign(direction.X), 0f, 0f) : new Vector3(0f, 0f, MathF.Sign(direction.Z));
    }
}
