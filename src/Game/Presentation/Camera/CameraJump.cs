namespace Morvane;

/// <summary>The kicks of jumping off and of landing.</summary>
public sealed class CameraJump : Component
{
    public static CameraJump instance => World.Find<CameraJump>();

    [Authored] public Curve jumpCurve = Curve.EaseInOut;
    public float jumpSpeed = 1f;
    public Vector3 jumpPosition;

    /// <summary>Degrees.</summary>
    public Vector3 jumpRotation;
    [Authored] public Curve landCurve = Curve.EaseInOut;
    public float landSpeed = 1f;
    public Vector3 landPosition;

    /// <summary>Degrees.</summary>
    public Vector3 landRotation;

    public bool jumpActive;
    public float jumpLerp;
    public bool landActive;
    public float landLerp;

    public void Jump()
    {
        Kick();
        (jumpActive, jumpLerp) = (true, 0f);
    }

    public void Land()
    {
        if (landActive)
            return;

        Kick();
        (landActive, landLerp) = (true, 0f);
    }

    protected override void Update()
    {
        float jump = Step(ref jumpActive, ref jumpLerp, jumpSpeed, jumpCurve);
        float land = Step(ref landActive, ref landLerp, landSpeed, landCurve);
        float amount = GameplayManager.instance.cameraAnimation;
        Vector3 position = (jumpPosition * jump + landPosition * land) * amount;
        Vector3 rotation = (jumpRotation * jump + landRotation * land) * amount;
        Transform.LocalPosition = Easing.Ease(Transform.LocalPosition, position, 30f, Delta);
        Transform.LocalRotation = Easing.Ease(Transform.LocalRotation, Rotations.FromAngles(rotation), 30f, Delta);
    }

    private static void Kick()
    {
        GameDirector.instance.CameraImpact.Shake(1f, 0.05f);
        GameDirector.instance.CameraShake.Shake(2f, 0.1f);
    }

    private float Step(ref bool isActive, ref float lerp, float speed, Curve curve)
    {
        if (!isActive)
            return 0f;

        float share = curve.At(lerp);
        lerp += speed * Delta;
        isActive = lerp < 1f;
        return isActive ? share : 0f;
    }
}
