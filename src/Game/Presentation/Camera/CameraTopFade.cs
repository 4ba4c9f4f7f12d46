namespace Morvane;

/// <summary>Darkens the upper part of the view, so that what is held before it can be read.</summary>
[Pending]
public sealed class CameraTopFade : Component
{
    public static CameraTopFade Instance => World.Find<CameraTopFade>();

    public Transform MeshTransform = null!;
    public Model Mesh = null!;
    public Curve Curve = Curve.EaseInOut;
    public float Speed = 1f;

    public bool Fading;
    public bool Active;
    public float ActiveTimer;
    public float AmountCurrent;
    public float AmountStart;
    public float AmountEnd;
    public float LerpAmount;

    /// <summary>Darkens up to an amount and holds it for some seconds.</summary>
    public void Set(float amount, float time) { }
}
