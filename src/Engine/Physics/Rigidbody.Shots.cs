using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Morvane.Engine;

/// <summary>
/// A body that is squeezed from two sides can be shot away by the solver, through walls. No hit gives a thing more than
/// twice the speed of what it touches, so such a part of a step is undone, and the rest of the step, too: what the shot has struck is fast
/// by then, and would excuse the next one. Then the contacts are found anew.
/// </summary>
public sealed partial class Rigidbody
{
    private const float FreeSpeed = 4f;

    /// <summary>Newtons: more than lies on anything in a level.</summary>
    private const float OrdinarySqueeze = 2000f;

    private (JVector Position, JQuaternion Orientation, JVector Velocity, JVector Spin) beforePart;
    private float surfaceSpeed;
    private bool isShot;

    /// <summary>
    /// Newtons. The solver begins each step with the forces of the last, so those on a wedged body grow without end, and
    /// when one contact slips the others shoot it away. Above this they all begin anew.
    /// </summary>
    public float MaxSqueeze { get; set; } = OrdinarySqueeze;

    internal void BeforePart()
    {
        ref RigidBodyData data = ref solid!.Body.Data;
        beforePart = (data.Position, data.Orientation, data.Velocity, data.AngularVelocity);
        surfaceSpeed = data.Velocity.Length() + data.AngularVelocity.Length() * radius;
    }

    internal void AfterPart()
    {
        ref RigidBodyData data = ref solid!.Body.Data;
        if (StaysDown)
            UndoLift(ref data);

        float speed = data.Velocity.Length();
        if (IsKinematic || (!isShot && !IsTooFast(speed)))
            return;

        (data.Position, data.Orientation, data.Velocity, data.AngularVelocity) = beforePart;
        isShot = true;
    }

    private bool IsTooFast(float speed) =>
        speed > surfaceSpeed + FreeSpeed && speed > surfaceSpeed + FreeSpeed + 2f * FindFastestTouching();

    private float FindFastestTouching()
    {
        float fastest = 0f;
        foreach (Arbiter contact in solid!.Body.Contacts)
        {
            RigidBody other = contact.Body1 == solid.Body ? contact.Body2 : contact.Body1;
            fastest = MathF.Max(fastest, (other.Tag as Solid)?.Carrier?.surfaceSpeed ?? 0f);
        }

        foreach (Constraint joint in solid.Body.Constraints)
        {
            RigidBody other = joint.Body1 == solid.Body ? joint.Body2 : joint.Body1;
            fastest = MathF.Max(fastest, (other.Tag as Solid)?.Carrier?.surfaceSpeed ?? 0f);
        }

        return fastest;
    }

    private void RelieveSqueeze()
    {
        if (!solid!.Body.IsActive)
            return;

        float impulse = 0f;
        foreach (Arbiter contact in solid.Body.Contacts)
            impulse = MathF.Max(impulse, PhysicsWorld.ImpulseOf(contact.Handle.Data));

        if (impulse <= MaxSqueeze * Clock.StepTime / World.Physics.Solver.SubstepCount)
            return;

        foreach (Arbiter contact in solid.Body.Contacts)
            contact.Handle.Data.ResetImpulses();
    }

    private void ForgetShot()
    {
        if (isShot)
            World.Physics.ForgetContacts(solid!, null);

        isShot = false;
    }
}
