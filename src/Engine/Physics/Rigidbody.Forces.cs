using Jitter2.LinearMath;

namespace Morvane.Engine;

/// <summary>What a force or torque means.</summary>
public enum ForceMode
{
    /// <summary>Newtons over the next step.</summary>
    Force,

    /// <summary>A blow, divided by the mass.</summary>
    Impulse,

    /// <summary>As <see cref="Force"/>, whatever the mass.</summary>
    Acceleration,

    /// <summary>As <see cref="Impulse"/>, whatever the mass.</summary>
    VelocityChange,
}

public sealed partial class Rigidbody
{
    private Push push;
    private Push twist;
    private bool isPushed;

    public void AddForce(Vector3 force, ForceMode mode = ForceMode.Force)
    {
        push.Add(force, mode);
        isPushed |= force != default;
    }

    public void AddTorque(Vector3 torque, ForceMode mode = ForceMode.Force)
    {
        twist.Add(torque, mode);
        isPushed |= torque != default;
    }

    public void AddForceAt(Vector3 force, Vector3 position, ForceMode mode = ForceMode.Force)
    {
        AddForce(force, mode);
        Vector3 moment = Vector3.Cross(position - WorldCenterOfMass, force);
        switch (mode)
        {
            case ForceMode.Acceleration: AddTorque(moment * Mass); break;
            case ForceMode.VelocityChange: AddTorque(moment * Mass, ForceMode.Impulse); break;
            default: AddTorque(moment, mode); break;
        }
    }

    /// <summary>As <see cref="AddForce"/>, in the body's own frame.</summary>
    public void AddLocalForce(Vector3 force, ForceMode mode = ForceMode.Force) =>
        AddForce(Vector3.Transform(force, Rotation), mode);

    /// <summary>As <see cref="AddTorque"/>, in the body's own frame.</summary>
    public void AddLocalTorque(Vector3 torque, ForceMode mode = ForceMode.Force) =>
        AddTorque(Vector3.Transform(torque, Rotation), mode);

    /// <summary>The torque that gives the body this angular acceleration.</summary>
    public Vector3 InertiaTimes(Vector3 acceleration) =>
        solid is not null && JSymmetricMatrix.Inverse(solid.Body.Data.InverseInertiaWorld, out JSymmetricMatrix inertia)
            ? JVector.Transform(acceleration, inertia)
            : default(JVector);

    private void ForgetPushes()
    {
        (push, twist, withheld) = (default, default, default);
        isPushed = false;
    }

    /// <summary>All that was added since the last step, kept apart because mass and inertia may still change.</summary>
    private struct Push
    {
        public Vector3 Force;
        public Vector3 Impulse;
        public Vector3 Acceleration;
        public Vector3 Change;

        public void Add(Vector3 value, ForceMode mode)
        {
            switch (mode)
            {
                case ForceMode.Force: Force += value; break;
                case ForceMode.Impulse: Impulse += value; break;
                case ForceMode.Acceleration: Acceleration += value; break;
                case ForceMode.VelocityChange: Change += value; break;
            }
        }
    }
}
