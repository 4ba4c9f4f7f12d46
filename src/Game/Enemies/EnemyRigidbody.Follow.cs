namespace Morvane;

/// <summary>How the body follows the transform that walks the level, and when it counts as stuck.</summary>
public sealed partial class EnemyRigidbody
{
    // Speeds in metres a second, and shares of the force that are reached in a second
    public float positionSpeedIdle = 1f;
    public float positionSpeedLerpIdle = 10f;
    public float positionSpeedChase = 2f;
    public float positionSpeedLerpChase = 50f;
    public float positionSpeed;
    public float positionSpeedCurrent;
    public float positionSpeedLerp = 1f;
    public float positionSpeedLerpCurrent = 1f;
    public Vector3 positionForce;

    public float rotationSpeedIdle = 1f;
    public float rotationSpeedChase = 2f;
    public float rotationSpeed;
    public float rotationSpeedCurrent;
    public float rotationSpeedLerp = 1f;

    /// <summary>Shapes the return to full speed after an interruption.</summary>
    [Authored] public Curve speedResetCurve = null!;

    public float stunResetSpeed = 10f;
    public float idleTimer;

    public float disableFollowPositionTimer;
    public float disableFollowPositionResetSpeed;
    public float disableFollowRotationTimer;
    public float disableFollowRotationResetSpeed;
    public float overrideFollowPositionTimer;
    public float overrideFollowPositionSpeed;
    public float overrideFollowPositionLerp;
    public float overrideFollowRotationTimer;
    public float overrideFollowRotationSpeed;

    /// <summary>Seconds that it has followed without interruption.</summary>
    public float timeSinceStun;

    // How far the transform may run ahead before it is pulled back
    public float distanceWarpIdle = 1f;
    public float distanceWarpChase = 2f;
    public float distanceWarp;
    public float timeSinceLastWarp;
    public float warpDisableTimer;

    /// <summary>Metres that count as moving.</summary>
    public float notMovingDistance = 1f;

    /// <summary>Seconds that it has hardly moved.</summary>
    public float notMovingTimer;

    public Vector3 lastMovingPosition;

    /// <summary>Follows at another speed for a while. A lerp of -1 keeps the present one.</summary>
    public void OverrideFollowPosition(float time, float speed, float lerp = -1f) =>
        (overrideFollowPositionTimer, overrideFollowPositionSpeed, overrideFollowPositionLerp) = (time, speed, lerp);

    public void OverrideFollowRotation(float time, float speed) =>
        (overrideFollowRotationTimer, overrideFollowRotationSpeed) = (time, speed);

    /// <summary>Leaves the body to itself for a while; then it returns to full speed at this rate a second.</summary>
    public void DisableFollowPosition(float time, float resetSpeed) =>
        (disableFollowPositionTimer, disableFollowPositionResetSpeed) = (time, resetSpeed);

    /// <inheritdoc cref="DisableFollowPosition"/>
    public void DisableFollowRotation(float time, float resetSpeed) =>
        (disableFollowRotationTimer, disableFollowRotationResetSpeed) = (time, resetSpeed);

    /// <summary>Follows at its idle speeds for a while.</summary>
    public void IdleSet(float time) => idleTimer = time;

    /// <summary>The transform may run ahead for a while.</summary>
    public void WarpDisable(float time) => warpDisableTimer = time;

    public void StuckReset() => (notMovingTimer, enemy.StuckCount) = (0f, 0);
}
