namespace Morvane;

public sealed partial class PhysGrabObject
{
    // While it is frozen: where it stays, and what it gets when it is let go.
    public bool frozen;
    public float frozenTimer;
    public Vector3 frozenPosition;
    public Quaternion frozenRotation = Quaternion.Identity;
    public Vector3 frozenVelocity;
    public Vector3 frozenAngularVelocity;
    public Vector3 frozenForce;
    public Vector3 frozenTorque;

    /// <summary>Holds the object still for a moment, and pushes it when that is over.</summary>
    public void FreezeForces(float time, Vector3 force, Vector3 torque) { }

    /// <summary>Gives it the speed with which a player lets go of it.</summary>
    public void Throw(PhysGrabber player) => rbVelocity += player.Transform.Forward * player.throwStrength;

    /// <summary>Asks for a pose before the eyes of whoever holds it. Repeated every frame.</summary>
    public void TurnXYZ(Quaternion turnX, Quaternion turnY, Quaternion turnZ) { }

    /// <summary>One push towards a rotation.</summary>
    public void TorqueToTarget(PhysGrabber player, Quaternion target, float strength, float dampen) { }
}
