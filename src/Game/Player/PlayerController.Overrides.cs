namespace Morvane;

public sealed partial class PlayerController
{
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

    /// <summary>Pulls the player along, whatever the input.</summary>
    public void MoveForce(Vector3 direction, float amount, float time) { }

    public void InputDisable(float time) => InputDisableTimer = time;

    /// <summary>Scales the movement input for a while.</summary>
    public void MoveMult(float multiplier, float time) { }

    public void CrouchDisable(float time) { }

    /// <summary>Pushes the player, in the world, with the next step.</summary>
    public void ForceImpulse(Vector3 force) { }

    public void AntiGravity(float time) => antiGravityTimer = time;

    public void Feather(float time) => featherTimer = time;

    /// <summary>Physics leaves the body alone for a while.</summary>
    public void Kinematic(float time) => kinematicTimer = time;

    public void SetCrawl() { }

    public void OverrideSpeed(float multiplier, float time) { }

    /// <summary>The player's body moves as if time ran slower.</summary>
    public void OverrideTimeScale(float multiplier, float time) { }

    public void OverrideLookSpeed(float target, float timeIn, float timeOut, float time) { }

    public void OverrideAnimationSpeed(float multiplier, float speedIn, float speedOut, float time) { }

    public void OverrideVoicePitch(float multiplier, float timeIn, float timeOut, float time) { }
}
