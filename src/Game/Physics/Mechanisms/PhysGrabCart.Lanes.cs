namespace Morvane;

/// <summary>
/// Nobody sees the front corners of the cart that he pushes. So where it would catch on a door frame or a post, it moves
/// aside into the opening that its driver has nearly aimed at.
/// </summary>
public sealed partial class PhysGrabCart
{
    private const float LaneInterval = 0.1f;

    /// <summary>Metres from the middle of the cart: how far ahead it has to be free, and how far aside an opening may be.</summary>
    private const float LaneLength = 1.6f, LaneReach = 0.8f;

    /// <summary>As far aside for who pushes it straight ahead: he has aimed beside the opening, and it would stop at the wall.</summary>
    private const float StraightReach = 1.2f;

    /// <summary>Metres between two places that are tried; also what a cart keeps from an edge, where there is room.</summary>
    private const float LaneStep = 0.1f;

    /// <summary>Metres by which the other side must be nearer. Between two openings it would sway for ever.</summary>
    private const float SwitchCost = 0.4f;

    /// <summary>Metres on either side in which a cart can turn.</summary>
    private const float TurningRoom = 0.3f;

    /// <summary>What is lower is a threshold or a ramp.</summary>
    private const float LowestObstacle = 0.15f;

    private readonly List<Collider> laneObstacles = [];
    private float laneTimer;
    private Lane? lane;

    /// <summary>A line along which the cart passes.</summary>
    private readonly record struct Lane(Vector3 Start, Vector3 Ahead)
    {
        public Vector3 WayFrom(Vector3 place)
        {
            Vector3 way = (Start - place) with { Y = 0f };
            return way - Vector3.Dot(way, Ahead) * Ahead;
        }
    }

    /// <param name="way">To where the cart is led.</param>
    /// <param name="forward">Where its driver looks.</param>
    private void LookForLane(Vector3 way, Vector3 forward)
    {
        if (!CountDown(ref laneTimer))
            return;

        laneTimer = LaneInterval;
        Vector3 ahead = FindBearing(way, forward);
        if (ahead == default || IsLaneFree(default, ahead, gap: TurningRoom))
            lane = null;
        else if (IsLaneFree(default, ahead))
            lane = new Lane(rb.Position, ahead); // straight on: it has no room to turn
        else
            lane = FindLane(ahead, rb.Position + way, forward);
    }

    /// <summary>
    /// Who steps aside before a doorway into which his cart nearly fits wants no other way: turned to where he steps, it would lie across.
    /// </summary>
    private Vector3 FindBearing(Vector3 way, Vector3 forward)
    {
        Vector3 ahead = Rotations.Direction(way with { Y = 0f });
        float along = Vector3.Dot(ahead, forward);
        if (MathF.Abs(along) > Along)
            return ahead;

        Vector3 straight = along < -MostAslant ? -forward : forward;
        Vector3 right = new Vector3(straight.Z, 0f, -straight.X) * LaneStep;
        bool fits = IsLaneFree(default, straight) || IsLaneFree(right, straight) || IsLaneFree(-right, straight);
        return fits ? straight : ahead;
    }

    /// <summary>
    /// The one that passes nearest to the goal: another would lead along the wall, past the doorway. None across its driver's view: it
    /// would turn that way in the very doorway.
    /// </summary>
    private Lane? FindLane(Vector3 forward, Vector3 goal, Vector3 view)
    {
        const float Across = 0.5f; // the cosine of 60 degrees
        (Lane? best, float least) = (null, float.MaxValue);
        float reach = Vector3.Dot(Transform.Forward, view) > Along ? StraightReach : LaneReach;
        foreach (float degrees in (ReadOnlySpan<float>)[0f, 15f, -15f, 30f, -30f, 45f, -45f])
        {
            Vector3 ahead = Vector3.Transform(forward, Rotations.FromAngles(new Vector3(0f, degrees, 0f)));
            if (MathF.Abs(Vector3.Dot(ahead, view)) < Across)
                continue;

            var right = new Vector3(ahead.Z, 0f, -ahead.X);
            foreach (float side in (ReadOnlySpan<float>)[1f, -1f])
            {
                if (FindOpening(right * side, ahead, forward, reach) is not { } aside)
                    continue;

                var found = new Lane(rb.Position + right * (side * aside), ahead);
                float cost = aside + found.WayFrom(goal).Length();
                if (lane is { } before && Vector3.Dot(before.WayFrom(rb.Position), right * side) < 0f)
                    cost += SwitchCost;

                if (cost < least)
                    (best, least) = (found, cost);
            }
        }

        return best;
    }

    /// <summary>How far aside the nearest free way is. It keeps off the edge if it is wide enough.</summary>
    private float? FindOpening(Vector3 aside, Vector3 ahead, Vector3 forward, float reach)
    {
        for (float way = 0f; way <= reach; way += LaneStep)
        {
            if (LeadsOn(aside * way, ahead, forward))
                return LeadsOn(aside * (way + LaneStep), ahead, forward) ? way + LaneStep : way;
        }

        return null;
    }

    /// <summary>As far as the way itself, also if it begins farther back: the cart would swing to and fro before a wall.</summary>
    private bool LeadsOn(Vector3 offset, Vector3 ahead, Vector3 forward)
    {
        float back = MathF.Max(0f, -Vector3.Dot(offset, forward));
        return IsLaneFree(offset, ahead, (LaneLength + back) / Vector3.Dot(ahead, forward));
    }

    /// <summary>It can turn here or a step aside: in a corridor it stands close to a wall.</summary>
    private bool HasRoomNearby(Vector3 ahead)
    {
        Vector3 step = new Vector3(ahead.Z, 0f, -ahead.X) * 0.5f;
        return HasRoomToTurn(ahead) || HasRoomToTurn(ahead, step) || HasRoomToTurn(ahead, -step);
    }

    /// <summary>On the spot, or on another.</summary>
    private bool HasRoomToTurn(Vector3 ahead, Vector3 offset = default)
    {
        (float width, float length) = (physGrabObject.boundingBox.X, physGrabObject.boundingBox.Z);
        float across = MathF.Sqrt(width * width + length * length);
        return IsLaneFree(offset - (ahead * (across / 2f)), ahead, across, (across - width) / 2f);
    }

    private bool IsLaneFree(Vector3 offset, Vector3 ahead, float length = LaneLength, float gap = 0.02f)
    {
        float height = (physGrabObject.boundingBox.Y - LowestObstacle) / 2f;
        Vector3 middle = rb.Position + offset + ahead * (length / 2f) + Vector3.UnitY * (LowestObstacle + height);
        var half = new Vector3(physGrabObject.boundingBox.X / 2f + gap, height, length / 2f);
        World.Physics.OverlapBox(middle, half, Rotations.Look(ahead, Vector3.UnitY), laneObstacles, 1 << Layers.Default);
        return laneObstacles.Count == 0;
    }
}
