namespace Morvane;

/// <summary>How a thing comes from the hand into a cart: over the opening while it is held, and straight down when it is let go.</summary>
public sealed partial class PhysGrabObject
{
    /// <summary>Metres a second past a cart. What is faster is meant to fly.</summary>
    private const float ThrownSpeed = 2.5f;

    private const float SettleTime = 1f;
    private const float CalmingDrag = 6f;

    private Vector3? WayIntoCart(PhysGrabber holder)
    {
        if (!isValuable || PhysGrabCart.FindBefore(holder.Eyes) is not { } cart || cart.FindPose(this, out Vector3 reach) is not { } pose)
            return null;

        OverrideBreakEffects(HoldTime); // nobody sees how near the rim is
        if (!holder.isRotating)
        {
            holder.cameraRelativeGrabbedForward = holder.Eyes.DirectionToLocal(Vector3.Transform(Vector3.UnitZ, pose));
            holder.cameraRelativeGrabbedUp = holder.Eyes.DirectionToLocal(Vector3.Transform(Vector3.UnitY, pose));
        }

        Vector3 way = cart.FindWayIn(this, reach, holder.Eyes, out bool isOver);
        if (isOver)
            OverrideDrag(CalmingDrag); // or it would swing out again

        return way;
    }

    /// <summary>Lies down in the cart below, if there is one.</summary>
    private bool IsLaidIntoCart()
    {
        if (!isValuable || playerGrabbing.Count > 1 || PhysGrabCart.FindBelow(this) is not { } cart)
            return false;

        Vector3 ground = cart.VelocityAt(midPoint);
        if (((rb.Velocity - ground) with { Y = 0f }).Length() > ThrownSpeed)
            return false;

        (rb.Velocity, rb.AngularVelocity) = (ground, default);
        OverrideBreakEffects(SettleTime);
        return true;
    }
}
