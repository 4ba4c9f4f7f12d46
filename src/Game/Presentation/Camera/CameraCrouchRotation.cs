namespace Morvane;

/// <summary>The nod that goes with crouching and standing up.</summary>
public sealed class CameraCrouchRotation : Component
{
    [Authored] public CameraCrouchPosition CameraCrouchPosition = null!;

    /// <summary>Degrees; positive looks down.</summary>
    public float Rotation;
    public float RotationSpeed;
    [Authored] public Curve RotationCurveIntro = Curve.EaseInOut;
    [Authored] public Curve RotationCurveOutro = Curve.EaseInOut;
    public float RotationLerp;

    protected override void FirstFrame() => RotationLerp = 1f;

    protected override void Update()
    {
        RotationLerp = MathF.Min(RotationLerp + RotationSpeed * Delta, 1f);
        Curve curve = CameraCrouchPosition.Active ? RotationCurveIntro : RotationCurveOutro;
        float pitch = curve.At(RotationLerp) * Rotation * GameplayManager.instance.cameraAnimation;
        Transform.LocalAngles = new Vector3(pitch, 0f, 0f);
    }
}
