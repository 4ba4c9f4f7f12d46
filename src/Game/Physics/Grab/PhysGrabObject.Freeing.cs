namespace Morvane;

/// <summary>
/// A beam pulls straight, also when its holder has gone round a corner. So a thing that is caught behind him, or out of
/// his sight, is pulled along the way that he took. Whatever is caught also slips and gives up its pose: pressed into a
/// corner with the full strength of beam and pose it would jam there, and no pull could free it.
/// </summary>
public sealed partial class PhysGrabObject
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

    private bool isBlocked;
    private float caughtTime;

    /// <summary>Whatever keeps the thing from where its holders want it. What is only set down stays as it is.</summary>
    private void NoteBlock(in Contact contact)
    {
        Vector3 pull = grabDisplacementCurrent;
        float strength = pull.Length();
        bool isSetDown = contact.Normal.Y > 0.7f && (pull with { Y = 0f }).Length() < 0.5f * strength;
        isBlocked |= strength > CaughtPull && !isSetDown && Vector3.Dot(contact.Normal, pull) < -InTheWay * strength;
    }

    private void ComeFree()
    {
        bool isCaught = IsCaught();
        bool isOnDetour = false;
        foreach (PhysGrabber holder in playerGrabbing)
        {
            holder.Trail.Extend(holder.Eyes.Position);
            if (IsLeftBehind(holder, isCaught))
                holder.detourTimer = FreeingTime;

            isOnDetour |= !CountDown(ref holder.detourTimer);
        }

        if (isOnDetour)
            OverrideBreakEffects(FreeingTime); // nobody can mind what it strikes there

        if (!isCaught && !isOnDetour)
            return;

        OverrideMaterial(VexoFunc.PhysicMaterialSlipperyPlus(), FreeingTime);
        OverrideTorqueStrength(0f, FreeingTime);
    }

    /// <summary>What a holder presses away from himself, against a wall for instance, is where he wants it.</summary>
    private bool IsLeftBehind(PhysGrabber holder, bool isCaught)
    {
        Vector3 toEyes = holder.Eyes.Position - midPoint;
        Vector3 toHand = holder.physGrabPointPullerPosition - holder.physGrabPoint.Position;
        return toHand.Length() > LeastLag && Vector3.Dot(toHand, toEyes) > 0f
            && (isCaught || World.Physics.Ray(midPoint, toEyes, toEyes.Length(), out _, 1 << Layers.Default));
    }

    /// <summary>A thing that jams rattles to and fro, so only its way towards the hand counts, and not each moment.</summary>
    private bool IsCaught()
    {
        float strength = grabDisplacementCurrent.Length();
        bool isStuck = Take(ref isBlocked) && Vector3.Dot(rb.Velocity, grabDisplacementCurrent) < CaughtSpeed * strength;
        caughtTime = Math.Clamp(caughtTime + (isStuck ? Delta : -Delta / 4f), 0f, CaughtTime * 2f);
        return caughtTime >= CaughtTime;
    }

    /// <summary>The middle follows the trail, wherever the thing is held.</summary>
    private Vector3 DetourTarget(PhysGrabber holder) =>
        holder.physGrabPoint.Position + holder.Trail.NextFrom(midPoint) - midPoint;
}
