namespace Morvane;

public sealed partial class CameraAim
{
    public Vector3 AimTargetPosition;
    public Curve AimTargetCurve = Curve.EaseInOut;
    public bool AimTargetActive;
    public float AimTargetTimer;
    public float AimTargetSpeed;
    public float AimTargetLerp;
    public SceneObject? AimTargetObject;
    public int AimTargetPriority = NoPriority;

    public float AimTargetSoftTimer;
    public float AimTargetSoftStrength;
    public float AimTargetSoftStrengthNoAim;
    public Vector3 AimTargetSoftPosition;
    public SceneObject? AimTargetSoftObject;
    public int AimTargetSoftPriority = NoPriority;

    /// <summary>Turns the view to a place. A lower priority is stronger; nobody cuts into another's turn.</summary>
    public void AimTargetSet(Vector3 position, float time, float speed, SceneObject obj, int priority)
    {
        if (priority > AimTargetPriority || (obj != AimTargetObject && AimTargetLerp != 0f))
            return;

        (AimTargetPosition, AimTargetTimer, AimTargetSpeed) = (position, time, speed);
        (AimTargetObject, AimTargetPriority, AimTargetActive) = (obj, priority, true);
    }

    /// <summary>Pulls the view toward a place while the player keeps control.</summary>
    public void AimTargetSoftSet(
        Vector3 position, float time, float strength, float strengthNoAim, SceneObject obj, int priority)
    {
        if (priority > AimTargetSoftPriority || (AimTargetSoftObject is not null && obj != AimTargetSoftObject))
            return;

        if (obj != AimTargetSoftObject)
            PlayerAimingTimer = 0f;

        (AimTargetSoftPosition, AimTargetSoftTimer) = (position, time);
        (AimTargetSoftStrength, AimTargetSoftStrengthNoAim) = (strength, strengthNoAim);
        (AimTargetSoftObject, AimTargetSoftPriority) = (obj, priority);
    }

    /// <summary>The player's aim, as far as nobody turns it elsewhere.</summary>
    private Quaternion TurnToTarget()
    {
        if (AimTargetTimer > 0f)
        {
            AimTargetTimer -= Delta;
            AimTargetLerp = Math.Clamp(AimTargetLerp + Delta * AimTargetSpeed, 0f, 1f);
        }
        else if (AimTargetLerp > 0f)
        {
            ResetPlayerAim(Transform.LocalRotation);
            (AimTargetLerp, AimTargetPriority, AimTargetActive) = (0f, NoPriority, false);
        }

        return AimTargetLerp > 0f
            ? Quaternion.Slerp(playerAim, LookingAt(AimTargetPosition), AimTargetCurve.At(AimTargetLerp))
            : playerAim;
    }

    private Quaternion PullSoftly(Quaternion aim)
    {
        if (AimTargetSoftTimer <= 0f || AimTargetTimer > 0f)
            return aim;

        float strength = PlayerAimingTimer > 0f ? AimTargetSoftStrength : AimTargetSoftStrengthNoAim;
        if (CountDown(ref AimTargetSoftTimer))
            (AimTargetSoftObject, AimTargetSoftPriority) = (null, NoPriority);

        return Easing.Ease(aim, LookingAt(AimTargetSoftPosition), strength, Delta);
    }

    private Quaternion LookingAt(Vector3 place) => Rotations.Look(place - Transform.Position, Vector3.UnitY);
}
