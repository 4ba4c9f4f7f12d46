namespace Morvane;

/// <summary>Knows whether the local player stands on something, and how far the player has fallen.</summary>
public sealed class PlayerCollisionController : Component
{
    /// <summary>A tumbling body makes the wind howl from this speed on; above the second one at once.</summary>
    private const float FallLoopSpeed = 6f;
    private const float FallLoopSpeedAtOnce = 8f;
    private const float FallLoopSpeedAlways = 15f;

    [Authored] public Transform FollowTarget = null!;
    public Vector3 Offset;
    [Authored] public PlayerCollisionGrounded CollisionGrounded = null!;

    /// <summary>The ground counts for nothing while this is above 0.</summary>
    public float GroundedDisableTimer;
    public bool Grounded;

    /// <summary>Metres without ground.</summary>
    public float fallDistance;
    public float fallLastY;

    public float tumbleVelocityTime;
    public float fallLoopPitch;
    public float fallLoopStopTimer;
    public float volume;
    public Sound soundFallLoop = new();

    public void ResetFalling()
    {
        StopFallLoop();
        fallDistance = 0f;
    }

    public void StopFallLoop() => fallLoopStopTimer = 1f;

    protected override void Update()
    {
        if (!LevelGenerator.Instance.Generated || !PlayerAvatar.instance.IsAlive())
            return;

        PlayerAvatar player = PlayerAvatar.instance;
        CountDown(ref GroundedDisableTimer);
        Transform.SetPose(FollowTarget.Position + Offset, FollowTarget.Rotation);
        if (player.fallDamageResetState || MenuManager.IsMenuScene)
            ResetFalling();

        MeasureFall(player.tumble);
        player.isGrounded = Grounded;
        PlayFallLoop(player.isTumbling && HowlsAt(player.tumble.physGrabObject.rbVelocity.Length()), player);
    }

    /// <summary>
    /// Rising counts against the fall: when the master lets a guest tumble, his body jumps back up by the delay of the line.
    /// </summary>
    private void MeasureFall(PlayerTumble tumble)
    {
        float height = FollowTarget.Position.Y;
        bool isCarried = tumble.IsAlive() && tumble.isTumbling && tumble.IsHeld;
        if (!tumble.IsAlive() || Grounded || isCarried)
            fallDistance = 0f;
        else if (GameDirector.IsPlaying)
            fallDistance = MathF.Max(fallDistance + fallLastY - height, 0f);

        fallLastY = height;
        if (PlayerController.instance is { featherTimer: > 0f } or { antiGravityTimer: > 0f })
            fallDistance = 0f;
    }

    private bool HowlsAt(float speed)
    {
        if (speed <= FallLoopSpeed)
        {
            tumbleVelocityTime = 0f;
            return false;
        }

        tumbleVelocityTime += Delta;
        bool howls = tumbleVelocityTime > 0.5f || speed > FallLoopSpeedAtOnce;
        if (howls && speed > FallLoopSpeedAlways)
            fallLoopStopTimer = 0f;

        return howls;
    }

    private void PlayFallLoop(bool howls, PlayerAvatar player)
    {
        float pitch = player.isTumbling
            ? Math.Clamp(player.tumble.physGrabObject.rbVelocity.Length() / 20f, 0.8f, 1.25f)
            : 0f;
        fallLoopPitch = Easing.Ease(fallLoopPitch, pitch, 10f, Delta);
        if (fallLoopStopTimer > 0f)
        {
            CountDown(ref fallLoopStopTimer);
            volume = soundFallLoop.LoopVolume = 0f;
            soundFallLoop.PlayLoop(false, 2f, 20f, fallLoopPitch);
            return;
        }

        volume = soundFallLoop.LoopVolume = howls ? Easing.Ease(volume, 1f, 0.75f, Delta) : 0f;
        soundFallLoop.PlayLoop(howls, 5f, 5f, fallLoopPitch);
    }
}
