namespace Morvane;

/// <summary>Turns the view into a steady one that aims, and back.</summary>
[Pending]
public sealed class CameraTarget : Component
{
    public bool targetActiveImpulse;
    public bool targetActive;
    public float targetLerpAmount;
    public float targetLerpSpeed = 0.01f;
    public Curve targetLerpCurve = Curve.EaseInOut;
    public AnimNoise camNoise = null!;
    public AudioPlay targetToggleAudio = null!;
}
