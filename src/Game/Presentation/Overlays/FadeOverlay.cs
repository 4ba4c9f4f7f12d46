namespace Morvane;

/// <summary>Fades a level in from black, and covers it when it ends.</summary>
[Pending]
public sealed class FadeOverlay : Component
{
    public static FadeOverlay Instance => World.Find<FadeOverlay>();

    public Picture Image = null!;
    public Curve IntroCurve = Curve.EaseInOut;
    public float IntroSpeed = 1f;
    public float IntroLerp;
}
