namespace Morvane;

/// <summary>The noise of an old tape, which flickers now and then and covers changes of scene.</summary>
public sealed class VideoOverlay : Component
{
    public static VideoOverlay Instance => World.Find<VideoOverlay>();

    [Authored] public Painted rawImage = null!;
    [Authored] public Curve IntroCurve = null!;
    public float IdleAlpha;
    public float IdleCooldownMin;
    public float IdleCooldownMax;
    public float IdleTimeMin;
    public float IdleTimeMax;

    public float IntroLerp;
    public float IdleCooldown;
    public float IdleTimer = 0.1f;
    public float OverrideTimer;
    public float OverrideAmount;
    public float OverrideSpeed;

    private const float Step = 1f / 255f;
    private const float Faint = 5f;
    private const float Strong = 50f;

    private float alpha;

    /// <summary>Raises the noise toward an amount (in 255ths) for some seconds.</summary>
    public void Override(float time, float amount, float speed) =>
        (OverrideTimer, OverrideAmount, OverrideSpeed) = (time, amount, speed);

    protected override void Update()
    {
        alpha = NextAlpha();
        rawImage.Color = Color.White.WithAlpha(alpha);
    }

    private float NextAlpha()
    {
        switch (GameDirector.instance.currentState)
        {
            case GameDirector.gameState.Load or GameDirector.gameState.End or GameDirector.gameState.EndWait:
                return Faint * Step;
            case GameDirector.gameState.Outro:
            case GameDirector.gameState.Start when LoadingUIManager.Instance is null or { levelAnimationCompleted: true }:
                return Easing.Ease(alpha, Strong * Step, 20f, Delta);
        }

        if (IntroLerp < 1f)
        {
            IntroLerp += 0.5f * Delta;
            return Math.Clamp(MathF.Floor(IntroCurve.At(IntroLerp) * Faint), 0f, Faint) * Step;
        }

        if (OverrideTimer <= 0f)
            return Easing.Ease(alpha, MathF.Floor(IdleFlicker() * 100f) * Step, 1f, Delta);

        OverrideTimer -= Delta;
        return Easing.Ease(alpha, OverrideAmount * Step, OverrideSpeed, Delta);
    }

    private float IdleFlicker()
    {
        if (IdleTimer > 0f)
        {
            IdleTimer -= Delta;
            if (IdleTimer <= 0f)
                IdleCooldown = World.EffectRandom.Range(IdleCooldownMin, IdleCooldownMax);

            return GraphicsManager.instance.glitchLoop && !VideoGreenScreen.instance.IsAlive() ? IdleAlpha : 0f;
        }

        if (CountDown(ref IdleCooldown))
            IdleTimer = World.EffectRandom.Range(IdleTimeMin, IdleTimeMax);

        return 0f;
    }
}
