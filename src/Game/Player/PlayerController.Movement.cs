namespace Morvane;

public sealed partial class PlayerController
{
    public float MoveSpeed = 0.5f;
    public float MoveFriction = 5f;
    public float CrouchSpeed = 1f;
    public float CrouchTimeMin = 0.2f;
    public float CrouchActiveTimer;
    public float CrouchInactiveTimer;

    public Vector3 Velocity;
    public Vector3 VelocityRelative;
    public Vector3 VelocityRelativeNew;
    public Vector3 VelocityImpulse;
    public bool VelocityIdle;
    public Vector3 positionPrevious;
    public float movingResetTimer;

    public float SprintSpeed = 1f;
    public float SprintSpeedUpgrades;
    public float SprintSpeedCurrent = 1f;
    public float SprintSpeedLerp;
    public float SprintAcceleration = 1f;
    public float SprintedTimer;
    public float SprintDrainTimer;

    public float EnergyStart = 100f;
    public float EnergyCurrent;
    public float EnergySprintDrain = 1f;
    public float sprintRechargeTimer;
    public float sprintRechargeTime = 1f;
    public float sprintRechargeAmount = 2f;

    public float SlideTime = 1f;
    public float SlideDecay = 0.1f;
    public float SlideTimer;
    public Vector3 SlideDirection;
    public Vector3 SlideDirectionCurrent;
    public bool CanSlide;
}
