namespace Morvane;

/// <summary>The sway of walking, which also times the footsteps.</summary>
[Pending]
public sealed class CameraBob : Component
{
    public static CameraBob Instance => World.Find<CameraBob>();

    public CameraTarget camController = null!;
    public PlayerController playerController = null!;

    public Curve bobUpCurve = Curve.EaseInOut;
    public float bobUpLerpSpeed;
    public float bobUpLerpStrength;
    public float bobUpActiveLerpSpeedIn = 1f;
    public float bobUpActiveLerpSpeedOut = 1f;
    public Curve bobUpActiveCurve = Curve.EaseInOut;

    public Curve bobSideCurve = Curve.EaseInOut;
    public float bobSideLerpSpeed;
    public float bobSideLerpStrength;
    public float bobSideActiveLerpSpeedIn = 1f;
    public float bobSideActiveLerpSpeedOut = 1f;
    public Curve bobSideActiveCurve = Curve.EaseInOut;

    public float SprintSpeedMultiplier = 1f;
    public float CrouchSpeedMultiplier = 1f;
    public float CrouchAmountMultiplier = 1f;

    public float bobUpLerpStrengthCurrent;
    public float bobUpLerpAmount;
    public float bobUpActiveLerp;
    public float bobSideLerpStrengthCurrent;
    public float bobSideLerpAmount;
    public bool bobSideRev;
    public float bobSideActiveLerp;
    public float Multiplier = 1f;
    public float MultiplierTarget = 1f;
    public float MultiplierTimer;

    /// <summary>What held things move along with.</summary>
    public Vector3 positionResult;
    public Quaternion rotationResult = Quaternion.Identity;

    /// <summary>Calms or strengthens the sway for some seconds.</summary>
    public void SetMultiplier(float multiplier, float time) { }
}
