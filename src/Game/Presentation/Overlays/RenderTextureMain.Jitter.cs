namespace Morvane;

public sealed partial class RenderTextureMain
{
    [Authored] public Curve shakeCurve = Curve.EaseInOut;
    public float shakeTimer;
    public bool shakeActive;
    public float shakeX;
    public float shakeXOld;
    public float shakeXNew;
    public float shakeXLerp = 1f;
    public float shakeY;
    public float shakeYOld;
    public float shakeYNew;
    public float shakeYLerp = 1f;

    private const float JitterSpeed = 100f;
    private const float JitterRange = 5f;

    /// <summary>Jitters the shown picture for some seconds.</summary>
    public void Shake(float time) => (shakeActive, shakeTimer) = (true, time);

    private void Jitter()
    {
        if (!shakeActive)
            return;

        shakeX = Step(ref shakeXOld, ref shakeXNew, ref shakeXLerp);
        shakeY = Step(ref shakeYOld, ref shakeYNew, ref shakeYLerp);
        shakeActive = !CountDown(ref shakeTimer);
        overlayPlace.Position = shakeActive ? new Vector2(shakeX, shakeY) : Vector2.Zero;
    }

    private float Step(ref float old, ref float next, ref float lerp)
    {
        lerp += JitterSpeed * Delta;
        float offset = Easing.Lerp(old, next, shakeCurve.At(lerp));
        if (lerp >= 1f)
            (old, next, lerp) = (next, World.EffectRandom.Range(-JitterRange, JitterRange), 0f);

        return offset;
    }
}
