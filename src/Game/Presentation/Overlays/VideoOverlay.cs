namespace Morvane;

/// <summary>The noise of an old tape, which flickers now and then and covers changes of scene.</summary>
[Pending]
public sealed class VideoOverlay : Component
{
    public static VideoOverlay Instance => World.Find<VideoOverlay>();

    public Picture rawImage = null!;
    public Curve IntroCurve = Curve.EaseInOut;
    public float IdleAlpha = 0.04f;
    public float IdleCooldownMin = 8f;
    public float IdleCooldownMax = 25f;
    public float IdleTimeMin = 0.1f;
    public float IdleTimeMax = 0.4f;

    public float IntroLerp;
    public float IdleCooldown;
    public float IdleTimer = 0.1f;
    public float OverrideTimer;
    public float OverrideAmount;
    public float OverrideSpeed;

    /// <summary>Raises the noise toward an amount (in 255ths) for some seconds.</summary>
    public void Override(float time, float amount, float speed) { }
}
