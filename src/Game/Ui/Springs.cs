namespace Morvane;

/// <summary>Tuning and motion of a spring for one number. SpringMotion moves it.</summary>
public sealed class SpringFloat
{
    /// <summary>0 swings for ever, 1 settles without a swing.</summary>
    public float damping = 0.5f;

    /// <summary>Radians a second.</summary>
    public float speed = 10f;

    public bool clamp;
    public float min;
    public float max = 1f;
    public float lastPosition;
    public float springVelocity;
}

/// <summary>Three springs of the same tuning.</summary>
public sealed class SpringVector3
{
    public float damping = 0.5f;
    public float speed = 10f;
    public bool clamp;

    /// <summary>How far the value may lag behind its target while it is clamped.</summary>
    public float maxDistance = 1f;

    public Vector3 lastPosition;
    public Vector3 springVelocity;
}

/// <summary>A spring for a rotation. Its first step jumps to the target.</summary>
public sealed class SpringQuaternion
{
    public float damping = 0.5f;
    public float speed = 10f;
    public bool clamp;

    /// <summary>How many degrees the value may lag behind its target while it is clamped.</summary>
    public float maxAngle = 20f;

    public Quaternion lastRotation;
    public Vector3 springVelocity;
    public bool setup;
}
