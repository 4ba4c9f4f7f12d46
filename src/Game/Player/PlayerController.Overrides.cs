namespace Morvane;

/// <summary>What others do to the player's body for a while. They ask again as long as it shall last.</summary>
public sealed partial class PlayerController
{
    private const float AntiGravityDrag = 2f;
    private const float FeatherForce = 15f;

    public Vector3 MoveForceDirection;
    public float MoveForceAmount;
    public float MoveForceTimer;
    public float MoveMultiplier = 1f;
    public float MoveMultiplierTimer;
    public float kinematicTimer;
    public float antiGravityTimer;
    public float featherTimer;

    public float overrideSpeedTimer;
    public float overrideSpeedMultiplier = 1f;
    public float overrideTimeScaleTimer;
    public float overrideTimeScaleMultiplier = 1f;
    public float overrideLookSpeedTimer;
    public float overrideLookSpeedTarget = 1f;
    public float overrideLookSpeedTimeIn = 15f;
    public float overrideLookSpeedTimeOut = 0.3f;
    public float overrideLookSpeedLerp;
    public float overrideLookSpeedProgress;

    // With all upgrades.
    public float playerOriginalMoveSpeed;
    public float playerOriginalSprintSpeed;
    public float playerOriginalCrouchSpeed;
    public float playerOriginalCustomGravity;

    /// <summary>Pulls the player along, whatever the input.</summary>
    public void MoveForce(Vector3 direction, float amount, float time) =>
        (MoveForceDirection, MoveForceAmount, MoveForceTimer) = (Rotations.Direction(direction), amount, time);

    public void InputDisable(float time) => InputDisableTimer = time;

    /// <summary>Scales the movement input.</summary>
    public void MoveMult(float multiplier, float time) => (MoveMultiplier, MoveMultiplierTimer) = (multiplier, time);

    public void CrouchDisable(float time) => CrouchInactiveTimer = MathF.Max(CrouchInactiveTimer, time);

    /// <summary>Pushes the player, in the world, with the next step.</summary>
    public void ForceImpulse(Vector3 force) => VelocityImpulse += Transform.DirectionToLocal(force);

    public void AntiGravity(float time) => antiGravityTimer = time;

    public void Feather(float time) => featherTimer = time;

    /// <summary>Physics leaves the body alone.</summary>
    public void Kinematic(float time)
    {
        kinematicTimer = time;
        rb.IsKinematic = true;
    }

    public void OverrideSpeed(float multiplier, float time) =>
        (overrideSpeedMultiplier, overrideSpeedTimer) = (multiplier, time);

    /// <summary>The player's body moves as if time ran slower.</summary>
    public void OverrideTimeScale(float multiplier, float time) =>
        (overrideTimeScaleMultiplier, overrideTimeScaleTimer) = (multiplier, time);

    /// <summary>Makes the view follow the mouse faster or slower.</summary>
    public void OverrideLookSpeed(float target, float timeIn, float timeOut, float time)
    {
        (overrideLookSpeedTarget, overrideLookSpeedTimer) = (target, time);
        (overrideLookSpeedTimeIn, overrideLookSpeedTimeOut) = (timeIn, timeOut);
    }

    public void OverrideAnimationSpeed(float multiplier, float speedIn, float speedOut, float time) =>
        playerAvatarScript.OverrideAnimationSpeed(multiplier, speedIn, speedOut, time);

    public void OverrideVoicePitch(float multiplier, float timeIn, float timeOut, float time) =>
        playerAvatarScript.voiceChat?.OverridePitch(multiplier, timeIn, timeOut, time);

    /// <summary>Puts the player back on the feet, crawling.</summary>
    public void Revive(Vector3 angles)
    {
        Transform.Angles = new Vector3(0f, angles.Y, 0f);
        InputDisableTimer = 0.5f;
        Kinematic(0.2f);
        SetCrawl();
        CollisionController.ResetFalling();
        VelocityIdle = true;
        col.Material = PhysicMaterialIdle;
        VelocityRelative = Velocity = Vector3.Zero;
        EnergyCurrent = EnergyStart;
    }

    private void CountOverrides()
    {
        if (RunsOut(ref overrideSpeedTimer))
        {
            overrideSpeedMultiplier = 1f;
            ScaleSpeeds(1f);
        }

        if (RunsOut(ref overrideTimeScaleTimer))
        {
            overrideTimeScaleMultiplier = 1f;
            (rb.Mass, rb.Drag, rb.UseGravity) = (rbOriginalMass, rbOriginalDrag, true);
            CustomGravity = playerOriginalCustomGravity;
            ScaleSpeeds(1f);
        }

        if (RunsOut(ref overrideLookSpeedTimer)) // a slowed view stays where it is, and doesn't swing after the hand
            cameraAim.ResetPlayerAim(cameraAim.Transform.LocalRotation);
    }

    private void ApplyOverrides()
    {
        if (overrideTimeScaleTimer > 0f)
            SlowDown(Math.Clamp(overrideTimeScaleMultiplier, 0f, 1f));

        if (overrideSpeedTimer > 0f)
            ScaleSpeeds(overrideSpeedMultiplier);

        if (overrideLookSpeedTimer > 0f || overrideLookSpeedProgress > 0f)
            SmoothLook();
    }

    private void ScaleSpeeds(float multiplier)
    {
        MoveSpeed = playerOriginalMoveSpeed * multiplier;
        SprintSpeed = playerOriginalSprintSpeed * multiplier;
        CrouchSpeed = playerOriginalCrouchSpeed * multiplier;
    }

    private void SlowDown(float share)
    {
        Vector3 velocity = rb.Velocity;
        rb.Velocity = new Vector3(velocity.X * share, velocity.Y, velocity.Z * share);
        rb.AngularVelocity *= share;
        rb.Mass = float.Lerp(0.01f, rbOriginalMass, share);
        rb.Drag = float.Lerp((overrideTimeScaleMultiplier + 1f) * 10f, rbOriginalDrag, share);
        rb.UseGravity = false;
        CustomGravity = float.Lerp(0.1f, playerOriginalCustomGravity, share);
        MoveSpeed = float.Lerp(0.1f, playerOriginalMoveSpeed, share);
        SprintSpeed = float.Lerp(0.1f, playerOriginalSprintSpeed, share);
        CrouchSpeed = float.Lerp(0.1f, playerOriginalCrouchSpeed, share);
    }

    private void SmoothLook()
    {
        float change = overrideLookSpeedTimer > 0f ? Delta / overrideLookSpeedTimeIn : -Delta / overrideLookSpeedTimeOut;
        overrideLookSpeedProgress = Math.Clamp(overrideLookSpeedProgress + change, 0f, 1f);
        overrideLookSpeedLerp = Easing.Smooth(overrideLookSpeedProgress);
        float smooth = Easing.Lerp(cameraAim.aimSmoothOriginal, overrideLookSpeedTarget, overrideLookSpeedLerp);
        cameraAim.OverrideAimSmooth(smooth, 0.1f);
    }

    private void ApplyAntiGravity()
    {
        if (antiGravityTimer > 0f)
        {
            if (rb.UseGravity || featherTimer > 0f)
                (rb.Drag, rb.UseGravity) = (AntiGravityDrag, false);

            CountDown(ref antiGravityTimer);
        }
        else if (!rb.UseGravity && featherTimer <= 0f && overrideTimeScaleTimer <= 0f)
        {
            (rb.Drag, rb.UseGravity) = (rbOriginalDrag, true);
        }
    }

    /// <summary>Falls like a feather. <see cref="ApplyAntiGravity"/> gives gravity and drag back, once nobody lifts him any more.</summary>
    private void Float()
    {
        if (featherTimer <= 0f)
            return;

        rb.UseGravity = false;
        if (antiGravityTimer <= 0f)
            rb.AddForce(-FeatherForce * Vector3.UnitY);

        CountDown(ref featherTimer);
    }
}
