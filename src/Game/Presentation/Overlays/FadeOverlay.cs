namespace Morvane;

/// <summary>Fades a level in from black, and covers it when it ends.</summary>
public sealed class FadeOverlay : Component
{
    public static FadeOverlay Instance => World.Find<FadeOverlay>();

    /// <summary>How much of the picture is to be seen. What lies over it comes and goes with it.</summary>
    public static float Clearness => Instance.IsAlive() ? 1f - Instance.Image.Color.A : 0f;

    [Authored] public Painted Image = null!;
    [Authored] public Curve IntroCurve = null!;
    public float IntroSpeed = 1f;
    public float IntroLerp;

    protected override void Update()
    {
        float alpha = 1f;
        if (GameDirector.instance.currentState is GameDirector.gameState.Main or GameDirector.gameState.Death)
        {
            IntroLerp += IntroSpeed * Delta;
            alpha = (byte)(Math.Clamp(IntroCurve.At(IntroLerp), 0f, 1f) * 255f) / 255f;
        }

        Image.Color = Color.Black.WithAlpha(alpha);
    }
}
