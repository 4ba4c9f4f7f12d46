using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Morvane.Engine;

/// <summary>Hangs a body on a pivot that may be a moving body itself. The pose at creation is angle 0.</summary>
public sealed class HingeJoint : Component
{
    /// <summary>The solver's joints are soft by themselves: a door of 20 kg would sag by 16 mm.</summary>
    private const float Softness = 1e-6f;

    private Rigidbody? body;
    private BallSocket? pivot;
    private HingeAngle? hinge;
    private Quaternion? rest;
    private Vector3 force;
    private Vector3 torque;

    /// <summary>The body that carries the pivot; null for the world.</summary>
    public Rigidbody? Connected { get; set; }

    /// <summary>The pivot in this object's space.</summary>
    public Vector3 Anchor { get; set; }

    /// <summary>The axis in this object's space.</summary>
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>Degrees from the pose at creation.</summary>
    public float Angle => hinge?.Angle.Degree ?? 0f;

    public bool HasLimits { get; set => SetLimit(ref field, value); }

    public float MinAngle { get; set => SetLimit(ref field, value); }

    public float MaxAngle { get; set => SetLimit(ref field, value); }

    /// <summary>Newtons that the joint bears; 0 breaks it at once.</summary>
    public float BreakForce { get; set; } = float.PositiveInfinity;

    /// <summary>Newton metres that the joint bears.</summary>
    public float BreakTorque { get; set; } = float.PositiveInfinity;

    /// <summary>Raised when the joint breaks. The component is gone after this frame.</summary>
    public Signal onBreak = new();

    private AngularLimit Limit => HasLimits ? AngularLimit.FromDegree(MinAngle, MaxAngle) : AngularLimit.Full;

    protected internal override void Enabled() => World.Physics.Add(this);

    protected internal override void Disabled()
    {
        Disconnect();
        World.Physics.Remove(this);
    }

    internal bool Joins(Rigidbody a, Rigidbody b) =>
        hinge is not null && (body == a && Connected == b || body == b && Connected == a);

    /// <summary>Ties the two bodies together as soon as both are there.</summary>
    internal void Connect()
    {
        if (hinge is not null || BreakForce <= 0f)
            return;

        body = Object.FindAbove<Rigidbody>();
        if (body?.Solid is not { } own || Connected is { Solid: null })
            return;

        Jitter2.World solver = World.Physics.Solver;
        Jitter2.Dynamics.RigidBody carrier = Connected?.Solid!.Body ?? solver.NullBody;
        Vector3 axis = Transform.DirectionToWorld(Rotations.Direction(Axis));
        pivot = solver.CreateConstraint<BallSocket>(carrier, own.Body);
        pivot.Initialize(Transform.PointToWorld(Anchor));

        // One that was switched off meanwhile still counts its angle from the first pose.
        JQuaternion present = own.Body.Orientation;
        rest ??= Quaternion.Conjugate(carrier.Orientation) * (Quaternion)present;
        JQuaternion atRest = (Quaternion)carrier.Orientation * rest.Value;
        Vector3 axisAtRest = Vector3.Transform(
            Vector3.Transform(axis, Quaternion.Conjugate(present)), (Quaternion)atRest);
        own.Body.Data.Orientation = atRest;
        hinge = solver.CreateConstraint<HingeAngle>(carrier, own.Body);
        hinge.Initialize(axisAtRest, Limit);
        own.Body.Data.Orientation = present;
        (hinge.Softness, hinge.LimitSoftness) = (Softness, Softness);
    }

    /// <summary>Lets go of a body that leaves the solver.</summary>
    internal void Release(Rigidbody gone)
    {
        if (gone == body || gone == Connected)
            Disconnect();
    }

    /// <summary>The solver measures from the centre of mass.</summary>
    internal void CenterMoved(Rigidbody moved, Vector3 shift)
    {
        if (pivot is null)
            return;

        if (moved == body)
            pivot.Data.LocalAnchor2 -= shift;
        else if (moved == Connected)
            pivot.Data.LocalAnchor1 -= shift;
    }

    /// <summary>After each part of a step, since the solver keeps the latest impulses only.</summary>
    internal void Measure()
    {
        if (pivot is null || hinge is null)
            return;

        force += pivot.Impulse;
        torque += hinge.Impulse;
    }

    /// <summary>Breaks under the load of the last step, if that was too much.</summary>
    internal void BreakUnderLoad()
    {
        bool isTooMuch = BreakForce <= 0f || BreakTorque <= 0f
            || force.Length() / Clock.StepTime > BreakForce
            || torque.Length() / Clock.StepTime > BreakTorque;
        (force, torque) = (default, default);
        if (!isTooMuch)
            return;

        IsEnabled = false;
        onBreak.Raise();
        Object.Remove(this);
    }

    private void Disconnect()
    {
        if (pivot is null || hinge is null)
            return;

        World.Physics.Solver.Remove(pivot);
        World.Physics.Solver.Remove(hinge);
        (pivot, hinge) = (null, null);
        body?.WakeUp();
    }

    private void SetLimit<T>(ref T limit, T value) where T : IEquatable<T>
    {
        if (limit.Equals(value))
            return;

        limit = value;
        if (hinge is null)
            return;

        hinge.Limit = Limit;
        body!.WakeUp();
    }
}
