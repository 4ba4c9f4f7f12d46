namespace Morvane;

/// <summary>Knows whether the local player stands on something, and how far the player has fallen.</summary>
[Pending]
public sealed class PlayerCollisionController : Component
{
    public Transform FollowTarget = null!;
    public Vector3 Offset;
    public PlayerCollisionGrounded CollisionGrounded = null!;

    /// <summary>The ground counts for nothing while this is above 0.</summary>
    public float GroundedDisableTimer;
    public bool Grounded;

    public float fallDistance;
    public float fallLastY;
    public float tumbleVelocityTime;
    public float fallLoopPitch;
    public float fallLoopStopTimer;
    public float volume;
    public Sound soundFallLoop = new();

    public void ResetFalling() { }

    public void StopFallLoop() => fallLoopStopTimer = 1f;
}
