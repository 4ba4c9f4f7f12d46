namespace Morvane.Engine;

/// <summary>Hangs a body on a pivot that may be a moving body itself. The pose at creation is angle 0.</summary>
[Pending]
public sealed class HingeJoint : Component
{
    /// <summary>The body that carries the pivot; null for the world.</summary>
    public Rigidbody? Connected { get; set; }

    /// <summary>The pivot in this object's space.</summary>
    public Vector3 Anchor { get; set; }

    /// <summary>The axis in this object's space.</summary>
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>Degrees from the pose at creation.</summary>
    public float Angle { get; }

    public bool HasLimits { get; set; }

    public float MinAngle { get; set; }

    public float MaxAngle { get; set; }

    /// <summary>Newtons that the joint bears; 0 breaks it at once.</summary>
    public float BreakForce { get; set; } = float.PositiveInfinity;

    /// <summary>Newton metres that the joint bears.</summary>
    public float BreakTorque { get; set; } = float.PositiveInfinity;

    /// <summary>Raised when the joint breaks. The component is gone after this frame.</summary>
    public readonly Signal onBreak = new();
}

/// <summary>Keeps an object at its distance to another while it is enabled.</summary>
[Pending]
public sealed class FollowConstraint : Component
{
    public Transform? Source { get; set; }

    public Vector3 Offset { get; set; }
}
