namespace Morvane;

/// <summary>What stands in his way: he steps over what is low, and finds the way beside the rest.</summary>
public sealed partial class PlayerController
{
    /// <summary>Metres. What is lower holds nobody.</summary>
    private const float KneeHeight = 0.45f;

    /// <summary>Of his speed, along a wall that he runs at aslant. Who glides more slowly is stuck.</summary>
    private const float GlidingShare = 0.6f;

    /// <summary>Metres to the side, and into the wall, from which on he has already pushed his load into a gap.</summary>
    private const float LoadAside = 0.2f, LoadThrough = 0.6f;
    private const float ObstacleInterval = 0.1f;

    /// <summary>Metres: how deep a gap must be, and how far a body could move across it.</summary>
    private const float GapDepth = 0.45f, GapWidth = 0.65f;

    /// <summary>Of his speed. An end from which he moves away faster is no way on: it would lead him back out of a doorway.</summary>
    private const float TurnedBack = 0.35f;
    private const int Fixed = 1 << Layers.Default | 1 << Layers.PlayerOnlyCollision;
    private const int Steps = Fixed | 1 << Layers.PhysGrabObject;

    private readonly List<Collider> inTheWay = [];
    private Vector3 wayToGap;

    /// <summary>Metres above his feet up to which he lifts them now.</summary>
    private float stepTop = float.MinValue;

    /// <summary>From there his knee counts: a step that he has just taken doesn't make the next one lower.</summary>
    private float footing;
    private float footingTimer;
    private float obstacleTimer;

    /// <summary>From his chest to the middle of what he carries or pushes.</summary>
    private Vector3? WayToLoad =>
        PhysGrabber.instance is { grabbed: true, grabbedPhysGrabObject: { } load } && (load.IsLoad || load.isCart)
            ? load.midPoint - Transform.Position - Vector3.UnitY : null;

    /// <summary>His load has come through a gap already, and stands behind the wall.</summary>
    private bool IsParted =>
        WayToLoad is { } way && World.Physics.Ray(Transform.Position + Vector3.UnitY, way, way.Length(), out _, Fixed);

    /// <summary>He looks at nothing but the way, and may be out of breath.</summary>
    private bool Flees => !Crouching && (sprinting || HudVoices.IsHunted);

    /// <summary>Who gets on, be it along a wall, is left alone, but for who would glide away from what he leads.</summary>
    private Vector3 FindWayPast(Vector3 wanted)
    {
        float speed = wanted.Length();
        float progress = Vector3.Dot(Transform.DirectionToLocal(rb.Velocity), wanted);
        bool getsOn = speed <= StandingSpeed || (progress > speed * speed * GlidingShare * GlidingShare && !IsParted);
        if (getsOn)
        {
            wayToGap = Vector3.Zero;
        }
        else if (CountDown(ref obstacleTimer))
        {
            obstacleTimer = ObstacleInterval;
            Vector3 ahead = Transform.DirectionToWorld(wanted / speed);
            if (CollisionController.Grounded)
                stepTop = FindStep(ahead);

            wayToGap = stepTop > Transform.Position.Y ? Vector3.Zero : FindWayToGap(ahead);
        }

        LiftFeet(getsOn);
        return wayToGap == Vector3.Zero ? wanted : Transform.DirectionToLocal(wayToGap) * speed;
    }

    /// <summary>Just as high as the step: its edge would throw up who runs, on to what is behind it.</summary>
    private void LiftFeet(bool getsOn)
    {
        const float Fastest = 2.2f, Slowest = 0.3f, PerMetre = 10f, FindsFooting = 1f;
        float rise = stepTop - Transform.Position.Y;
        if (getsOn && rise > KneeHeight / 2f)
            stepTop = float.MinValue; // he has come down behind it

        bool isLifted = !getsOn && rise > 0f;
        if (isLifted)
            footingTimer = FindsFooting;

        if (CountDown(ref footingTimer))
        {
            (footing, stepTop) = getsOn ? (Transform.Position.Y, float.MinValue) : (footing, stepTop);
            return;
        }

        float lift = Math.Clamp(rise * PerMetre, isLifted ? Slowest : 0f, Fastest);
        rb.Velocity = rb.Velocity with { Y = isLifted ? lift : MathF.Min(rb.Velocity.Y, lift) };
    }

    /// <summary>The height of what he runs against, if he can get up there; else nothing above him.</summary>
    private float FindStep(Vector3 ahead)
    {
        const float Foot = 0.1f, Reach = 0.4f, Lowest = 0.05f, Flat = 0.7f;
        Vector3 feet = Transform.Position;
        Vector3 above = feet + (ahead * Reach) + ((KneeHeight + (2f * Foot)) * Vector3.UnitY);
        if (!World.Physics.SphereCast(above, Foot, -Vector3.UnitY, KneeHeight + Foot - Lowest, out RayHit top, Steps)
            || top.Normal.Y < Flat || top.Point.Y > MathF.Min(footing, feet.Y) + KneeHeight || IsInHand(top))
        {
            return float.MinValue;
        }

        Vector3 rise = (top.Point.Y - feet.Y) * Vector3.UnitY;
        return HasRoom(rise) && HasRoom(rise + (ahead * Reach)) ? top.Point.Y : float.MinValue;
    }

    private static bool IsInHand(in RayHit hit) =>
        PhysGrabber.instance is { grabbed: true } beam && hit.Body is { } body && body == beam.grabbedObject;

    /// <summary>
    /// Who runs head-on against the edge of a doorway, or of another way as narrow, glides into it as if he had come aslant. Who
    /// flees wants to get on: he also comes round whatever has an end. So does who backs off, and can't see what is behind him.
    /// </summary>
    private Vector3 FindWayToGap(Vector3 ahead)
    {
        Vector3 chest = Transform.Position + Vector3.UnitY, way = Vector3.Zero;
        if (World.Physics.SphereCast(chest, 0.2f, ahead, 0.3f, out RayHit wall, Fixed))
            way = FindWayBeside(Rotations.Direction(-wall.Normal with { Y = 0f }), ahead, Fixed);

        bool backsOff = BacksOff(ahead), isLaden = PhysGrabber.instance is { grabbed: true };
        bool isFree = !isLaden || PhysGrabber.instance is { grabbedPhysGrabObject.IsLoad: true };
        int solids = isLaden && !backsOff ? Fixed : Steps; // what he carries ahead of him is not in his way
        bool isHeld = way == Vector3.Zero && (backsOff || (Flees && isFree)) && !HasRoom(ahead * GapDepth, solids);
        return isHeld ? FindWayBeside(ahead, ahead, solids) : way;
    }

    /// <summary>Also aside, but for who only aims with what he holds. Who crouches may be hiding, and stays where he is.</summary>
    private bool BacksOff(Vector3 ahead)
    {
        const float Back = -0.5f, Aside = 0.1f;
        return !Crouching && Vector3.Dot(ahead, Transform.Forward) < (PhysGrabber.instance is { grabbed: true } ? Back : Aside);
    }

    private Vector3 FindWayBeside(Vector3 inward, Vector3 ahead, int solids)
    {
        // Metres aside, to where his load has gone through; and who moves away from a gap by more than this share of his speed doesn't
        // mean it. Who has only missed it, and meets its far post aslant, does.
        const float Farthest = 1.8f, TurnedAway = 0.75f;
        float reach = Flees ? 1.05f : 0.75f;
        bool wantsToGetOn = Flees || BacksOff(ahead);
        var right = new Vector3(inward.Z, 0f, -inward.X);
        ReadOnlySpan<(Vector3, bool)> sides = [(right, HasLoadIn(right, inward)), (-right, HasLoadIn(-right, inward))];
        for (float way = 0.15f; way <= Farthest; way += 0.15f)
        {
            foreach ((Vector3 side, bool hasLoad) in sides)
            {
                float share = Vector3.Dot(ahead, side);
                bool isMeant = (way <= reach && share > -TurnedAway) || hasLoad;
                bool hasEnd = wantsToGetOn && share > -TurnedBack;
                if (isMeant && HasRoom(side * way, solids) && IsGap((side * way) + (inward * GapDepth), side, hasEnd, solids))
                    return (side * GlidingShare) + (inward * MathF.Sqrt(1f - (GlidingShare * GlidingShare)));
            }
        }

        return Vector3.Zero;
    }

    /// <summary>What he carries or pushes is in that gap, or has come through already.</summary>
    private bool HasLoadIn(Vector3 side, Vector3 inward) =>
        WayToLoad is { } way && Vector3.Dot(way, inward) > LoadThrough && (Vector3.Dot(way, side) > LoadAside || IsParted);

    /// <summary>A body fits in, but has no room to move on to that side; or an end will do.</summary>
    private bool IsGap(Vector3 offset, Vector3 side, bool hasEnd, int solids) =>
        HasRoom(offset, solids) && (hasEnd || !HasRoom(offset + (side * GapWidth), solids));

    private bool HasRoom(Vector3 offset, int solids = Fixed)
    {
        const float Thin = 0.27f;
        Vector3 feet = Transform.Position + offset;
        World.Physics.OverlapCapsule(feet + (0.5f * Vector3.UnitY), feet + (1.4f * Vector3.UnitY), Thin, inTheWay, solids);
        return inTheWay.Count == 0;
    }
}
