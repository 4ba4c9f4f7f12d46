namespace Morvane;

/// <summary>Finds are framed when the local player first sees them.</summary>
public sealed partial class PhysGrabber
{
    /// <summary>He sees a find sparkle, from as far as finds are framed.</summary>
    internal bool SeesFind { get; private set; }

    /// <summary>Frames valuables that the player sees for the first time, or after a long way, and what he owns but never held.</summary>
    private void Discover(Vector3 origin, Vector3 direction)
    {
        SeesFind = false;
        using Borrowed<RayHit> hits = World.Borrow<RayHit>();
        World.Physics.SphereCastAll(origin, 1f, direction, LookDistance, hits.List, Layers.Grabbable, triggers: true);
        foreach (RayHit hit in hits.List)
        {
            Vector3 place = hit.Distance > 0f ? hit.Point : hit.Collider.ClosestPoint(origin);
            if (hit.Object.Find<ItemAttributes>() is { IsUnknown: true } item && IsInClearView(item.Object, place, origin))
                item.Discover();

            if (hit.Object.Find<ValuableObject>() is not { } valuable)
                continue;

            if (!valuable.discovered && IsInClearView(valuable.Object, place, origin))
            {
                valuable.Discover(ValuableDiscoverGraphic.State.Discover);
            }
            else if (valuable is { discovered: true, discoveredReminder: true } && !HasWallBefore(place))
            {
                valuable.discoveredReminder = false;
                valuable.Discover(ValuableDiscoverGraphic.State.Reminder);
            }

            SeesFind = SeesFind || (valuable.discovered && hit.Object.Find<ValuableGlint>() is { IsInBeam: true });
        }
    }

    private bool HasWallBefore(Vector3 place) =>
        PhysQueries.HasWallBetween(Viewpoint.Position, place, Vector3.Distance(place, Viewpoint.Position), mask);

    /// <summary>A hand gets through coats that hang free, but nobody is shown what is behind them: he would reach for it in vain.</summary>
    private bool IsInClearView(SceneObject thing, Vector3 place, Vector3 origin)
    {
        const int Cloth = 1 << Layers.HideTriggers;
        using Borrowed<RayHit> between = World.Borrow<RayHit>();
        float distance = Vector3.Distance(place, origin);
        World.Physics.SphereCastAll(place, 0.01f, origin - place, distance, between.List, mask | Cloth, triggers: true);
        foreach (RayHit hit in between.List)
        {
            if (hit.Object != thing && hit.Collider.Object.Tag != Tags.Player)
                return false;
        }

        return true;
    }
}
