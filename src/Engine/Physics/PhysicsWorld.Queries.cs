using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Morvane.Engine;

/// <summary>What a query met.</summary>
public readonly record struct RayHit(Collider Collider, Vector3 Point, Vector3 Normal, float Distance)
{
    public Rigidbody? Body => Collider.Body;

    /// <summary>The object of the body, or the collider's own.</summary>
    public SceneObject Object => Collider.Body?.Object ?? Collider.Object;
}

public sealed partial class PhysicsWorld
{
    /// <summary>Longer ways cost the solver its precision.</summary>
    private const float Farthest = 1e4f;

    private static readonly Comparison<RayHit> inOrder = static (a, b) =>
        a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : a.Collider.Serial.CompareTo(b.Collider.Serial);

    private readonly Query query;

    /// <summary>The nearest thing on a ray. Colliders around the origin are ignored.</summary>
    public bool Ray(
        Vector3 origin, Vector3 direction, float distance, out RayHit hit, int mask = ~0, bool triggers = false)
    {
        Follow();
        direction = Rotations.Direction(direction);
        query.Begin(mask, triggers);
        bool isHit = Solver.DynamicTree.RayCast(
            origin, direction, MathF.Min(distance, Farthest), query.MayMeetRay, query.TakeRay, out IDynamicTreeProxy? proxy,
            out JVector normal, out float way);
        hit = isHit ? new RayHit(((IColliderShape)proxy!).Collider, origin + direction * way, normal, way) : default;
        return isHit;
    }

    /// <summary>All things on a ray. Colliders around the origin are ignored.</summary>
    public void RayAll(
        Vector3 origin, Vector3 direction, float distance, List<RayHit> hits, int mask = ~0, bool triggers = false)
    {
        Follow();
        hits.Clear();
        direction = Rotations.Direction(direction);
        query.Begin(mask, triggers, all: hits);
        (query.Origin, query.Direction) = (origin, direction);
        Solver.DynamicTree.RayCast(
            origin, direction, MathF.Min(distance, Farthest), query.MayMeetRay, query.TakeRay, out _, out _, out _);
        hits.Sort(inOrder);
    }

    /// <summary>The first thing that a moving ball meets. What it overlaps at the start is ignored.</summary>
    public bool SphereCast(
        Vector3 origin, float radius, Vector3 direction, float distance, out RayHit hit, int mask = ~0, bool triggers = false)
    {
        Follow();
        query.Begin(mask, triggers);
        return Cast(
            SupportPrimitives.CreateSphere(radius), origin, Quaternion.Identity, Rotations.Direction(direction), distance, out hit);
    }

    /// <summary>All that a moving ball meets. What it overlaps at the start has distance 0 and point 0.</summary>
    public void SphereCastAll(
        Vector3 origin, float radius, Vector3 direction, float distance, List<RayHit> hits, int mask = ~0, bool triggers = false)
    {
        Follow();
        hits.Clear();
        query.Begin(mask, triggers, all: hits);
        CastAll(SupportPrimitives.CreateSphere(radius), origin, Quaternion.Identity, direction, distance, hits);
        hits.Sort(inOrder);
    }

    /// <summary>All that a moving box meets. What it overlaps at the start has distance 0 and point 0.</summary>
    public void BoxCastAll(
        Vector3 center, Vector3 halfSize, Quaternion rotation, Vector3 direction, float distance, List<RayHit> hits, int mask = ~0,
        bool triggers = false)
    {
        Follow();
        hits.Clear();
        query.Begin(mask, triggers, all: hits);
        CastAll(SupportPrimitives.CreateBox(halfSize), center, rotation, direction, distance, hits);
        hits.Sort(inOrder);
    }

    public void OverlapSphere(Vector3 center, float radius, List<Collider> found, int mask = ~0, bool triggers = false) =>
        Overlap(SupportPrimitives.CreateSphere(radius), center, Quaternion.Identity, found, mask, triggers);

    public void OverlapBox(
        Vector3 center, Vector3 halfSize, Quaternion rotation, List<Collider> found, int mask = ~0, bool triggers = false) =>
        Overlap(SupportPrimitives.CreateBox(halfSize), center, rotation, found, mask, triggers);

    /// <summary>The two points are the middles of the round ends.</summary>
    public void OverlapCapsule(
        Vector3 from, Vector3 to, float radius, List<Collider> found, int mask = ~0, bool triggers = false)
    {
        Vector3 axis = to - from;
        Quaternion rotation = JQuaternion.CreateFromToRotation(
            JVector.UnitY, axis.Length() < 1e-5f ? Vector3.UnitY : Vector3.Normalize(axis));
        Overlap(
            SupportPrimitives.CreateCapsule(radius, axis.Length() / 2f), (from + to) / 2f, rotation, found, mask, triggers);
    }

    /// <summary>All that a body would meet on its way.</summary>
    internal void SweepAll(
        Rigidbody body, Vector3 direction, float distance, List<RayHit> hits, int mask, bool triggers)
    {
        Follow();
        hits.Clear();
        query.Begin(mask, triggers, body, hits);
        foreach (Collider collider in body.Solid?.Colliders ?? [])
        {
            if (collider.IsTrigger)
                continue;

            foreach (RigidBodyShape shape in collider.Shapes)
                CastAll(shape, body.WorldCenterOfMass, body.Rotation, direction, distance, hits);
        }

        hits.Sort(inOrder);
    }

    /// <summary>
    /// Where a contact will begin: only with what collides with the body, does not touch it yet and would be entered
    /// deeper than is safe. Looks from a little behind.
    /// </summary>
    internal bool SweepForContact(
        Rigidbody body, Vector3 direction, out RayHit hit, float distance, float behind, float safeWay)
    {
        hit = default;
        float way = distance + behind;
        Vector3 start = (Vector3)body.Solid!.Body.Position - direction * behind;
        foreach (Collider collider in body.Solid.Colliders)
        {
            if (collider.IsTrigger)
                continue;

            foreach (RigidBodyShape shape in collider.Shapes)
            {
                query.Begin(~0, triggers: false, body);
                query.SeekContact(collider, direction * distance, safeWay);
                Solver.DynamicTree.SweepCast(
                    shape, body.Solid.Body.Orientation, start, direction, way, query.MayMeet, query.TakeSweep, out _, out _, out _, out _,
                    out _);
                if (query.Nearest is { Entity: IColliderShape met } found)
                {
                    way = found.Lambda;
                    hit = new RayHit(met.Collider, found.PointB, -(Vector3)found.Normal, way - behind);
                }
            }
        }

        return hit.Collider is not null;
    }

    private bool Cast<T>(
        in T shape, Vector3 position, Quaternion rotation, Vector3 direction, float distance, out RayHit hit)
        where T : ISupportMappable
    {
        bool isHit = Solver.DynamicTree.SweepCast(
            shape, rotation, position, direction, MathF.Min(distance, Farthest), query.MayMeet, query.TakeSweep,
            out IDynamicTreeProxy? proxy, out _, out JVector point, out JVector normal, out float way);
        hit = isHit ? new RayHit(((IColliderShape)proxy!).Collider, point, -(Vector3)normal, way) : default;
        return isHit;
    }

    private void CastAll<T>(
        in T shape, Vector3 position, Quaternion rotation, Vector3 direction, float distance, List<RayHit> hits)
        where T : ISupportMappable
    {
        direction = Rotations.Direction(direction);
        FindOverlaps(shape, position, rotation);
        foreach (Collider collider in query.Found)
            Query.Note(hits, new RayHit(collider, default, -direction, 0f));

        Solver.DynamicTree.SweepCast(
            shape, rotation, position, direction, MathF.Min(distance, Farthest), query.MayMeet, query.TakeSweep, out _, out _, out _, out _,
            out _);
    }

    private void Overlap<T>(
        in T shape, Vector3 position, Quaternion rotation, List<Collider> found, int mask, bool triggers)
        where T : ISupportMappable
    {
        Follow();
        query.Begin(mask, triggers);
        FindOverlaps(shape, position, rotation);
        found.Clear();
        found.AddRange(query.Found);
    }

    private void FindOverlaps<T>(in T shape, Vector3 position, Quaternion rotation) where T : ISupportMappable
    {
        ShapeHelper.CalculateBoundingBox(shape, rotation, position, out JBoundingBox box);
        Query sink = query;
        query.Near.Clear();
        query.Found.Clear();
        Solver.DynamicTree.Query(ref sink, box);
        foreach (IDynamicTreeProxy proxy in query.Near)
        {
            var other = (RigidBodyShape)proxy;
            Collider collider = ((IColliderShape)proxy).Collider;
            ref Jitter2.Dynamics.RigidBodyData body = ref other.RigidBody.Data;
            if (NarrowPhase.Overlap(shape, other, rotation, body.Orientation, position, body.Position)
                && !query.Found.Contains(collider))
            {
                query.Found.Add(collider);
            }
        }

        query.Found.Sort(static (a, b) => a.Serial.CompareTo(b.Serial));
    }
}
