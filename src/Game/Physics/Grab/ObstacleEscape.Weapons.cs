namespace Morvane;

/// <summary>A long weapon would wedge behind a cupboard in the middle of a fight. What keeps it from the hand lets it pass.</summary>
public sealed partial class ObstacleEscape
{
    /// <summary>Metres from the hand at which a weapon hangs behind something, and at which it is back.</summary>
    private const float WedgedLag = 0.4f, InHand = 0.25f;

    /// <summary>Seconds: one shall still feel that there is something.</summary>
    private const float FeltTime = 0.1f;

    private bool passesFurniture;

    private void KeepInHand(PhysGrabber holder)
    {
        float lag = Vector3.Distance(holder.physGrabPointPullerPosition, holder.physGrabPoint.Position);
        hangingTime = isBlocked && lag > WedgedLag ? hangingTime + Delta : MathF.Max(hangingTime - Delta / 2f, 0f);
        isBlocked = false;
        if (passesFurniture ? lag < InHand && HasRoom() : hangingTime > FeltTime)
            (passesFurniture, thing.rb.DetectsCollisions, hangingTime) = (!passesFurniture, passesFurniture, 0f);
    }

    /// <summary>Where its holder stands there is room, if it was let go inside something. A pocket has room as well.</summary>
    private void LandSafely()
    {
        bool isPocketed = thing.Object.Find<ItemEquippable>() is { isEquipped: true };
        if (!isPocketed && !HasRoom() && thing.lastPlayerGrabbing is { } player && player.IsAlive())
            thing.SetPositionLogic(player.Transform.Position + Vector3.UnitY, thing.Transform.Rotation);

        (passesFurniture, thing.rb.DetectsCollisions) = (false, true);
    }
}
