namespace Morvane;

/// <summary>What the local player means with what he looks at: hands are less steady than a ray, and a cart is crowded.</summary>
public sealed partial class PhysGrabber
{
    /// <summary>
    /// A ring is smaller than a hand is steady: loose things are also met a little beside the middle of the view. Those in a cart
    /// lie close together; who looks into it means the one whose middle is nearest.
    /// </summary>
    private bool FindBeside(Vector3 origin, Vector3 direction, PhysGrabCart? cart, float unsteadiness, out RayHit hit)
    {
        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        World.Physics.SphereCastAll(origin, unsteadiness, direction, grabRange, hits.List, 1 << Layers.PhysGrabObject);
        (hit, float least) = (default, float.MaxValue);
        foreach (RayHit near in hits.List)
        {
            if (near.Collider.Object.Tag != Tags.PhysGrabObject
                || near.Object.Find<PhysGrabObject>() is not { isEnemy: false, isPlayer: false } thing
                || (cart is not null && !cart.IsInside(thing.midPoint)))
            {
                continue;
            }

            Vector3 way = thing.midPoint - origin;
            float off = Vector3.Cross(way, direction).Length() / way.Length();
            Vector3 top = thing.midPoint + Vector3.UnitY * thing.ReachAlong(Vector3.UnitY);
            if (off < least && (IsInSight(near, origin) || (cart is not null && IsInSight(near with { Point = top }, origin))))
                (hit, least) = (near, off);
        }

        return least < float.MaxValue;
    }

    private bool IsInSight(in RayHit hit, Vector3 origin)
    {
        Vector3 inside = Vector3.Lerp(hit.Point, hit.Collider.Bounds.Center, 0.2f); // the edge itself is easily missed
        return World.Physics.Ray(origin, inside - origin, grabRange, out RayHit seen, mask) && seen.Object == hit.Object;
    }

    /// <summary>
    /// What he means who looks at or into a cart, or just past something: its bar, or what lies in it, whichever is nearer to the
    /// middle of his view. False if he means what he looks at, such as the boards of a cart: they hide what is behind them.
    /// </summary>
    private bool FindMeant(Vector3 origin, Vector3 direction, float distance, PhysGrabCart? cart, float unsteadiness, out RayHit hit)
    {
        const float Before = 0.01f, AtBar = 0.08f, NearBar = 0.2f;
        float besideBar = FindBar(origin, direction, distance, NearBar, out RayHit bar);
        if (besideBar < AtBar && bar.Object.Get<PhysGrabCart>().IsBehind(origin))
        {
            hit = bar; // from there the load shows right behind it, and who looks closely by it wants to push
            return true;
        }

        Vector3 place = origin + (direction * distance);
        bool looksIn = cart is not null && !cart.IsBehind(origin);
        if (looksIn ? cart!.IsOverBoards(place - (direction * Before)) : unsteadiness > 0f)
        {
            bool isBeside = FindBeside(origin, direction, looksIn ? cart : null, looksIn ? NearBar : unsteadiness, out hit);
            if (besideBar < float.MaxValue && (!isBeside || besideBar <= MeasureAside(hit.Collider, origin, direction, out _)))
                hit = bar;

            if (hit.Collider is not null)
                return true;
        }

        hit = default;
        if (cart?.MeansBar(origin, place) != true || Vector3.Distance(origin, cart.cartGrabPoint.Position) > grabRange)
            return false;

        hit = new RayHit(cart.bar, cart.bar.ClosestPoint(place), -direction, distance);
        return true;
    }

    /// <summary>How far the bar of a cart is beside the middle of his view; <see cref="float.MaxValue"/> if nobody could mean it.</summary>
    private float FindBar(Vector3 origin, Vector3 direction, float distance, float unsteadiness, out RayHit hit)
    {
        hit = default;
        if (!World.Physics.SphereCast(origin, unsteadiness, direction, distance, out RayHit part, 1 << Layers.PhysGrabObjectCart)
            || part.Object.Find<PhysGrabCart>() is not { } cart)
        {
            return float.MaxValue;
        }

        float aside = MeasureAside(cart.bar, origin, direction, out Vector3 grip);
        float way = Vector3.Distance(origin, grip);
        hit = new RayHit(cart.bar, grip, -direction, way);
        bool isMeant = aside < unsteadiness && way < MathF.Min(distance + unsteadiness, grabRange) && IsInSight(hit, origin);
        return isMeant ? aside : float.MaxValue;
    }

    /// <summary>Metres from the middle of his view to the nearest part of something.</summary>
    private static float MeasureAside(Collider part, Vector3 origin, Vector3 direction, out Vector3 nearest)
    {
        Vector3 passed = origin + (direction * Vector3.Dot(part.Bounds.Center - origin, direction));
        nearest = part.ClosestPoint(passed);
        return Vector3.Distance(nearest, passed);
    }
}
