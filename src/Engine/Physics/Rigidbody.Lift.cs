using Jitter2.Dynamics;

namespace Morvane.Engine;

/// <summary>What is driven against a loose thing tips it, and would climb on it, or be dragged up. This keeps it on its ground.</summary>
public sealed partial class Rigidbody
{
    /// <summary>How much a face has to look up, or it is a wall and bears nothing.</summary>
    private const float LeastLevel = 0.3f;

    /// <summary>No loose body lifts it. The ground does, and who pulls it up.</summary>
    public bool StaysDown { get; set; }

    /// <summary>Leaves it no more of its rise in this part of a step than it had begun before.</summary>
    private void UndoLift(ref RigidBodyData data)
    {
        if (data.Position.Y <= beforePart.Position.Y || IsBorneByGround())
            return;

        float speed = Math.Clamp(data.Velocity.Y, 0f, MathF.Max(beforePart.Velocity.Y, 0f));
        float highest = beforePart.Position.Y + speed * Clock.StepTime / World.Physics.Solver.SubstepCount;
        (data.Velocity.Y, data.Position.Y) = (MathF.Min(data.Velocity.Y, speed), MathF.Min(data.Position.Y, highest));
    }

    private bool IsBorneByGround()
    {
        foreach (Arbiter contact in solid!.Body.Contacts)
        {
            RigidBody other = contact.Body1 == solid.Body ? contact.Body2 : contact.Body1;
            ref ContactData touch = ref contact.Handle.Data;
            if (other.MotionType != MotionType.Dynamic && PhysicsWorld.ImpulseOf(touch) > 0f
                && MathF.Abs(PhysicsWorld.NormalOf(touch).Y) > LeastLevel)
            {
                return true;
            }
        }

        return false;
    }
}
