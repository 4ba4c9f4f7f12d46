namespace Morvane;

/// <summary>Holds the body still for a moment, so that a blow is felt. What pushes it meanwhile acts afterwards.</summary>
public sealed partial class PhysGrabObject
{
    public bool frozen;
    public float frozenTimer;
    public Vector3 frozenPosition;
    public Quaternion frozenRotation = Quaternion.Identity;
    public Vector3 frozenVelocity;
    public Vector3 frozenAngularVelocity;
    public Vector3 frozenForce;
    public Vector3 frozenTorque;

    /// <summary>Holds the object still for some seconds, and pushes it when that is over.</summary>
    public void FreezeForces(float time, Vector3 force, Vector3 torque)
    {
        if (rb.IsKinematic)
            return;

        frozenTimer = time;
        if (!frozen)
        {
            (frozenPosition, frozenRotation) = (rb.Position, rb.Rotation);
            (frozenVelocity, frozenAngularVelocity) = (rb.Velocity, rb.AngularVelocity);
            (frozenForce, frozenTorque) = (default, default);
            frozen = true;
        }

        frozenForce += force;
        frozenTorque += torque;
        (rb.Velocity, rb.AngularVelocity) = (default, default);
    }

    /// <summary>It is put somewhere else: nothing holds it where it was, and no cart draws it back there.</summary>
    private void LeavePlace()
    {
        (frozen, frozenTimer) = (false, 0f);
        CartLoader.Forget();
    }

    /// <summary>True while the body stays, and in the step in which it is let go.</summary>
    private bool StaysFrozen()
    {
        if (frozenTimer > 0f)
        {
            frozenTimer -= Delta;
            rb.MovePosition(frozenPosition);
            rb.MoveRotation(frozenRotation);
            if (!rb.IsKinematic)
            {
                (rb.Velocity, rb.AngularVelocity) = (default, default);
                (rbVelocity, rbAngularVelocity) = (default, default);
            }

            return true;
        }

        if (!Take(ref frozen))
            return false;

        rb.AddForce(frozenVelocity, ForceMode.VelocityChange);
        rb.AddTorque(frozenAngularVelocity, ForceMode.VelocityChange);
        rb.AddForce(frozenForce, ForceMode.Impulse);
        rb.AddTorque(frozenTorque, ForceMode.Impulse);
        (frozenForce, frozenTorque) = (default, default);
        return true;
    }
}
