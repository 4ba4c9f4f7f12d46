namespace Morvane;

/// <summary>The nod that goes with crouching and standing up.</summary>
[Pending]
public sealed class CameraCrouchRotation : Component
{
    public CameraCrouchPosition CameraCrouchPosition = null!;
    public float Rotation;
    public float RotationSpeed;
    public Curve RotationCurveIntro = Curve.EaseInOut;
    public Curve RotationCurveOutro = Curve.EaseInOut;
    public float RotationLerp;
}
