namespace Morvane;

/// <summary>
/// Behind its holder a thing may hang in a notch from which no pull frees it: between a post and a crate, under a table. Then
/// it slips past the furniture, along the way that he took himself.
/// </summary>
public sealed partial class ObstacleEscape
{
    /// <summary>Seconds for which it hangs before; less where its holder runs, for he would lose it.</summary>
    private const float PatientTime = 0.6f, HurriedTime = 0.2f;

    /// <summary>Seconds after which it is solid again wherever it is.</summary>
    private const float LongestSlip = 2f;

    /// <summary>Metres between a thing and a holder who runs; and metres in which it may rattle while it hangs.</summary>
    private const float FarAhead = 4f, NotchSize = 0.3f;

    /// <summary>Metres a second: faster than any runner.</summary>
    private const float SlipSpeed = 8f;

    /// <summary>Metres from corner to corner. What is larger might not have passed at all.</summary>
    private const float LargestSlip = 1.3f;

    private float hangingTime;
    private float slipTimer;
    private Vector3 notch;

    /// <param name="leader">Who draws it along his way, if anybody does.</param>
    private void SlipPast(PhysGrabber? leader)
    {
        if (slipTimer <= 0f)
        {
            if (leader is null || !HangsFor(leader))
                return;

            (hangingTime, slipTimer) = (0f, LongestSlip);
        }

        PhysGrabber? guide = leader ?? (thing.playerGrabbing.Count > 0 ? thing.playerGrabbing[0] : null);
        Vector3 way = guide is null ? default : Rotations.Direction(guide.Trail.NextFrom(thing.midPoint) - thing.midPoint);
        slipTimer -= Delta;
        bool isOver = slipTimer <= 0f || (leader is null && HasRoom()) || MeetsWall(way);
        thing.rb.DetectsCollisions = isOver;
        thing.rb.Velocity = isOver ? default : way * SlipSpeed;
        if (isOver)
            slipTimer = 0f;
    }

    private bool HangsFor(PhysGrabber leader)
    {
        bool hangs = Vector3.DistanceSquared(thing.midPoint, notch) < NotchSize * NotchSize
            && thing.boundingBox.LengthSquared() < LargestSlip * LargestSlip;
        if (!hangs)
            (hangingTime, notch) = (0f, thing.midPoint);

        hangingTime += Delta;
        return hangingTime > (Vector3.Distance(leader.Eyes.Position, thing.midPoint) > FarAhead ? HurriedTime : PatientTime);
    }

    /// <summary>Only its edges may brush past a door frame.</summary>
    private bool MeetsWall(Vector3 way)
    {
        const float Ahead = 0.2f, Core = 0.35f;
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapBox(
            thing.midPoint + way * Ahead, thing.boundingBox * Core, thing.rb.Rotation, found.List, 1 << Layers.Default);
        return found.List.Exists(static part => part.Object.Tag == Tags.Wall);
    }

    /// <summary>There is none where somebody stands, or it would strike who has let go of it.</summary>
    private bool HasRoom()
    {
        using Borrowed<Collider> found = World.Borrow<Collider>();
        World.Physics.OverlapBox(thing.midPoint, thing.boundingBox * 0.45f, thing.rb.Rotation, found.List, Layers.Solid);
        foreach (Collider part in found.List)
        {
            if (part.Body != thing.rb)
                return false;
        }

        return true;
    }
}
