namespace Morvane;

/// <summary>Where the player looks. Others may turn the view to a place, or pull it there gently.</summary>
[Pending]
public sealed class CameraAim : Component
{
    public const int NoPriority = 999;

    public static CameraAim Instance => World.Find<CameraAim>();

    public float AimSpeedMouse = 1f;
    public float aimVertical;
    public float aimHorizontal;
    public float aimSmoothOriginal = 2f;
    public Quaternion playerAim = Quaternion.Identity;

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

    public float overrideAimStopTimer;
    public bool overrideAimStop;
    public float PlayerAimingTimer;
    public float overrideAimSmooth;
    public float overrideAimSmoothTimer;

    /// <summary>Turns the view to a place. A lower priority is stronger; a blend that runs is only its owner's to change.</summary>
    public void AimTargetSet(Vector3 position, float time, float speed, SceneObject obj, int priority) { }

    /// <summary>Pulls the view toward a place while the player keeps control.</summary>
    public void AimTargetSoftSet(
        Vector3 position, float time, float strength, float strengthNoAim, SceneObject obj, int priority)
    { }

    /// <summary>Faces a direction at once: for a player who appears somewhere.</summary>
    public void CameraAimSpawn(float rotation) { }

    /// <summary>Takes a rotation for what the player asked for, so that nothing jumps back to it.</summary>
    public void ResetPlayerAim(Quaternion rotation) { }

    /// <summary>Ignores the player's looking about for 0.2 seconds.</summary>
    public void OverrideAimStop() { }

    public void OverrideAimSmooth(float smooth, float time) { }
}
