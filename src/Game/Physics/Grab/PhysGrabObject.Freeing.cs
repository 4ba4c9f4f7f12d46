namespace Morvane;

/// <summary>
/// A held thing that catches on furniture or a door frame slips along it, and gives up its pose. Pressed into a corner
/// with the full strength of beam and pose it would jam there, and no pull could free it.
/// </summary>
public sealed partial class PhysGrabObject
{
    /// <summary>The pull of a thing that lags a third of a metre behind the hand.</summary>
    private const float CaughtPull = 3f;
    private const float CaughtSpeed = 0.5f;
    private const float CaughtTime = 0.15f;
    private const float SlipTime = 0.3f;

    /// <summary>How squarely something stands in the way of the pull: the cosine between them.</summary>
    private const float InTheWay = 0.2f;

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

    /// <summary>A thing that jams rattles to and fro, so only its way towards the hand counts, and not each moment.</summary>
    private void SlipFree()
    {
        float strength = grabDisplacementCurrent.Length();
        bool isCaught = Take(ref isBlocked) && Vector3.Dot(rb.Velocity, grabDisplacementCurrent) < CaughtSpeed * strength;
        caughtTime = Math.Clamp(caughtTime + (isCaught ? Delta : -Delta / 4f), 0f, CaughtTime * 2f);
        if (caughtTime < CaughtTime)
            return;

        OverrideMaterial(VexoFunc.PhysicMaterialSlipperyPlus(), SlipTime);
        OverrideTorqueStrength(0f, SlipTime);
    }
}
