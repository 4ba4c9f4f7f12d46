namespace Morvane;

/// <summary>Darkens the upper part of the view, so that what is held before it can be read.</summary>
public sealed class CameraTopFade : Component
{
    public static CameraTopFade Instance => World.Find<CameraTopFade>();

    [Authored] public SceneObject MeshTransform = null!;

    /// <summary>Its opacity is the fade.</summary>
    [Authored] public Painted Mesh = null!;
    [Authored] public Curve Curve = null!;
    public float Speed = 1f;

    public bool Fading;
    public bool Active;
    public float ActiveTimer;
    public float AmountCurrent;
    public float AmountStart;
    public float AmountEnd;
    public float LerpAmount;

    /// <summary>Darkens up to an amount and holds it for some seconds. Repeating it only holds it longer.</summary>
    public void Set(float amount, float time)
    {
        ActiveTimer = time;
        if (!Active)
        {
            Active = true;
            Blend(amount);
        }

        if (Fading)
            return;

        Mesh.Color = Mesh.Color.WithAlpha(0f);
        Fading = MeshTransform.IsActive = true;
    }

    protected override void FirstFrame() => MeshTransform.IsActive = Fading;

    protected override void Update()
    {
        if (!Fading)
            return;

        AmountCurrent = Easing.Lerp(AmountStart, AmountEnd, Curve.At(LerpAmount));
        LerpAmount = Math.Clamp(LerpAmount + Speed * Delta, 0f, 1f);
        if (Active)
        {
            Active = !CountDown(ref ActiveTimer);
            if (!Active)
                Blend(0f);
        }
        else if (LerpAmount >= 1f)
        {
            Fading = MeshTransform.IsActive = false;
        }

        Mesh.Color = Mesh.Color.WithAlpha(AmountCurrent);
    }

    private void Blend(float amount) => (AmountStart, AmountEnd, LerpAmount) = (AmountCurrent, amount, 0f);
}
