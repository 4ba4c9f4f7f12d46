namespace Morvane;

/// <summary>
/// A beam pulls straight, also when its holder has gone round a corner. So a thing that is caught behind him, or out of
/// his sight, is pulled along the way that he took. Whatever is caught also slips and gives up its pose: pressed into a
/// corner with the full strength of beam and pose it would jam there, and no pull could free it.
/// </summary>
public sealed partial class ObstacleEscape(PhysGrabObject thing)
{
    /// <summary>The pull of a thing that lags a third of a metre behind the hand.</summary>
    private const float CaughtPull = 3f;
    private const float CaughtSpeed = 0.5f;
    private const float CaughtTime = 0.15f;

    /// <summary>How squarely something stands in the way of the pull: the cosine between them.</summary>
    private const float InTheWay = 0.2f;

    /// <summary>Metres from the hand. Nothing that one player lifts hangs as low.</summary>
    private const float LeastLag = 0.5f;

    /// <summary>Slipping and detours outlast their cause, to bring the whole thing round the corner.</summary>
    private const float FreeingTime = 0.3f;

    /// <summary>Metres from corner to corner up to which a thing passes a doorway in any pose.</summary>
    private const float HandySize = 1.1f;

    /// <summary>What is taller has to tilt under a lintel.</summary>
    private const float UprightHeight = 2.1f;

    /// <summary>Radians a second.</summary>
    private const float ThreadingSpin = 2.5f;

    /// <summary>Metres a second at which a wedged thing backs out, to have room to turn or to move aside.</summary>
    private const float BackingSpeed = 0.3f;

    /// <summary>Metres from its holder's way. What is caught there leans on the frame, and not in the opening.</summary>
    private const float BesideDoorway = 0.4f;

    /// <summary>Kilograms, and metres a second.</summary>
    private const float DraggedMass = 3f, DraggedSpeed = 0.4f;

    private bool isBlocked;
    private float caughtTime;

    /// <summary>It hangs behind something, and so does its holder's hand: for how long, and where he saw it last, from where.</summary>
    private float unseenTime;
    private Vector3 seenPlace, seenFrom;

    /// <summary>It has come back from behind something, where his hand still is: it would go there again.</summary>
    private bool staysBefore;

    private static World World => World.Current;

    private static float Delta => World.Delta;

    private bool IsBulky => thing.boundingBox.LengthSquared() > HandySize * HandySize;

    /// <summary>Once a step, before its holders pull at it.</summary>
    public void Step()
    {
        staysBefore &= thing.grabbed;
        if (thing is { grabbed: true, isMelee: true })
            KeepInHand(thing.playerGrabbing[0]);
        else if (Slips && slipTimer <= 0f)
            LandSafely(); // a weapon, which may have broken meanwhile
        else if (thing is { grabbed: true, IsLoad: true })
            ComeFree();
        else if (slipTimer > 0f)
            SlipPast(null);
    }

    /// <summary>Where a holder pulls it on a detour. Its middle follows his trail, wherever he holds it.</summary>
    public Vector3 TargetOf(PhysGrabber holder) =>
        holder.physGrabPoint.Position + holder.Trail.NextFrom(thing.midPoint) - thing.midPoint;

    /// <summary>His hand; for what has come back from behind something, the near side of that.</summary>
    public Vector3 KeepBefore(PhysGrabber holder, Vector3 hand)
    {
        Vector3 eyes = holder.Eyes.Position, view = hand - eyes;
        if (!staysBefore || !World.Physics.Ray(eyes, view, view.Length(), out RayHit edge, 1 << Layers.Default))
            return hand;

        Vector3 ahead = Rotations.Direction(view);
        return eyes + (ahead * MathF.Max(edge.Distance - thing.ReachAlong(ahead), holder.minDistanceFromPlayer / 2f));
    }

    /// <summary>Whatever keeps the thing from where its holders want it. What is only set down stays as it is.</summary>
    public void NoteBlock(in Contact contact)
    {
        Vector3 pull = thing.grabDisplacementCurrent;
        float strength = pull.Length();
        bool isSetDown = contact.Normal.Y > 0.7f && (pull with { Y = 0f }).Length() < 0.5f * strength;
        bool isScraping = IsBulky && MathF.Abs(contact.Normal.Y) < 0.3f; // friction alone holds what is heavy
        isBlocked |= strength > CaughtPull && !isSetDown
            && (isScraping || Vector3.Dot(contact.Normal, pull) < -InTheWay * strength);
    }

    private void ComeFree()
    {
        bool isCaught = IsCaught();
        PhysGrabber? leader = null;
        foreach (PhysGrabber holder in thing.playerGrabbing)
        {
            holder.Trail.Extend(holder.Eyes.Position);
            if (IsLeftBehind(holder, isCaught))
                holder.detourTimer = FreeingTime;

            holder.detourTimer -= Delta;
            if (holder.detourTimer > 0f)
                leader = holder;
        }

        SlipPast(leader);
        if (leader is not null)
        {
            thing.OverrideBreakEffects(FreeingTime); // nobody can mind what it strikes there
            if (IsBulky)
            {
                TurnLengthwise(leader.Trail.Heading, isCaught);
                if (isCaught && leader.Trail.DistanceAside(thing.midPoint) > BesideDoorway)
                    BackOut(leader.Trail.Heading);
            }
        }

        bool isDragged = leader is null && IsDragged();
        if (isDragged)
            TurnLengthwise(Rotations.Direction(thing.rb.Velocity with { Y = 0f }), isCaught);

        if (!isCaught && leader is null && !isDragged)
            return;

        thing.OverrideMaterial(AssetManager.instance.physicMaterialSlipperyPlus, FreeingTime);
        thing.OverrideTorqueStrength(0f, FreeingTime);
    }

    /// <summary>What nobody lifts follows with its narrow side ahead, unless somebody turns it.</summary>
    private bool IsDragged()
    {
        float speed = (thing.rb.Velocity with { Y = 0f }).Length();
        if (thing.massOriginal < DraggedMass || !IsBulky || speed < DraggedSpeed)
            return false;

        foreach (PhysGrabber holder in thing.playerGrabbing)
        {
            if (holder.isRotating)
                return false;
        }

        return true;
    }

    /// <summary>Pulled by its middle, a long thing would lie across a doorway for ever. So one end is turned ahead.</summary>
    private void TurnLengthwise(Vector3 ahead, bool isCaught)
    {
        (Transform pose, Vector3 size) = (thing.Transform, thing.boundingBox);
        Vector3 length = default, righting = default;
        foreach (Vector3 edge in (ReadOnlySpan<Vector3>)[pose.Right * size.X, pose.Up * size.Y, pose.Forward * size.Z])
        {
            if (MathF.Abs(edge.Y) > 0.7f * edge.Length() && edge.Length() < UprightHeight)
                righting = Vector3.Cross(Rotations.Direction(edge), Vector3.UnitY * MathF.Sign(edge.Y));
            else if (edge.Length() > length.Length())
                length = edge;
        }

        // The end that is nearer leads; of what stands, the foot.
        Vector3 end = Rotations.Direction(length);
        end *= Vector3.Dot(end, ahead - Vector3.UnitY) < 0f ? -1f : 1f;
        Vector3 turn = Steering.Shorten((Vector3.Cross(end, ahead) + righting) * 3f, 1f);
        thing.rb.AngularVelocity = Vector3.Lerp(thing.rb.AngularVelocity, turn * ThreadingSpin, 0.5f);
        if (isCaught && turn.Length() > 0.9f)
            BackOut(ahead);
    }

    private void BackOut(Vector3 ahead) =>
        thing.rb.Velocity -= ahead * MathF.Max(0f, Vector3.Dot(thing.rb.Velocity, ahead) + BackingSpeed);

    /// <summary>
    /// What a holder presses away from himself, against a wall for instance, is where he wants it; but not in the next room, where it went
    /// through the doorway that he has missed.
    /// </summary>
    private bool IsLeftBehind(PhysGrabber holder, bool isCaught)
    {
        if (HangsUnseen(holder))
            return true;

        Vector3 toEyes = holder.Eyes.Position - thing.midPoint;
        Vector3 toHand = holder.physGrabPointPullerPosition - holder.physGrabPoint.Position;
        return toHand.Length() > LeastLag && Vector3.Dot(toHand, toEyes) > 0f
            && (isCaught || World.Physics.Ray(thing.midPoint, toEyes, toEyes.Length(), out _, 1 << Layers.Default));
    }

    /// <summary>
    /// His hand points through a wall or a cupboard, and what he holds comes back the way that it went; from behind a cupboard only if it
    /// doesn't soon come out on the other side.
    /// </summary>
    private bool HangsUnseen(PhysGrabber holder)
    {
        bool isNextDoor = PhysQueries.HasWallBetween(
            holder.Eyes.Position, thing.midPoint, Vector3.Distance(thing.midPoint, holder.Eyes.Position), 1 << Layers.Default);
        bool isHidden = isNextDoor || IsHidden(holder);
        bool pointsBehind = (isHidden || staysBefore) && thing.playerGrabbing.Count == 1
            && IsBehind(holder.physGrabPointPullerPosition, holder);
        staysBefore &= pointsBehind;
        if (!isHidden || !pointsBehind)
        {
            unseenTime = 0f;
        }
        else
        {
            if (unseenTime == 0f)
                JoinTrail(holder);

            unseenTime += Delta;
        }

        if (!isHidden)
            (seenPlace, seenFrom) = (thing.midPoint, holder.Eyes.Position);

        bool comesBack = unseenTime > (isNextDoor ? 0f : PatientTime);
        staysBefore |= comesBack;
        return comesBack;
    }

    private void JoinTrail(PhysGrabber holder)
    {
        Vector3 view = thing.midPoint - holder.Eyes.Position;
        World.Physics.Ray(holder.Eyes.Position, view, view.Length(), out RayHit edge, 1 << Layers.Default);
        Vector3 opening = seenFrom + Rotations.Direction(seenPlace - seenFrom) * edge.Distance;
        holder.Trail.Join(thing.midPoint, seenPlace, opening, seenFrom);
    }

    /// <summary>All but its edges: he sees what hangs behind a post.</summary>
    private bool IsHidden(PhysGrabber holder)
    {
        const float Edge = 0.6f;
        Vector3 aside = Rotations.Direction(Vector3.Cross(thing.midPoint - holder.Eyes.Position, Vector3.UnitY));
        aside *= thing.ReachAlong(aside) * Edge;
        return IsBehind(thing.midPoint, holder) && IsBehind(thing.midPoint + aside, holder) && IsBehind(thing.midPoint - aside, holder)
            && IsBehind(thing.midPoint + Vector3.UnitY * thing.ReachAlong(Vector3.UnitY), holder);
    }

    private static bool IsBehind(Vector3 place, PhysGrabber holder)
    {
        Vector3 view = place - holder.Eyes.Position;
        return World.Physics.Ray(holder.Eyes.Position, view, view.Length(), out _, 1 << Layers.Default);
    }

    /// <summary>A thing that jams rattles to and fro, so only its way towards the hand counts, and not each moment.</summary>
    private bool IsCaught()
    {
        float strength = thing.grabDisplacementCurrent.Length();
        bool isStuck = isBlocked && Vector3.Dot(thing.rb.Velocity, thing.grabDisplacementCurrent) < CaughtSpeed * strength;
        isBlocked = false;
        caughtTime = Math.Clamp(caughtTime + (isStuck ? Delta : -Delta / 4f), 0f, CaughtTime * 2f);
        return caughtTime >= CaughtTime;
    }
}
