namespace Morvane;

/// <summary>A red rim that closes in on a player who is about to die.</summary>
[Pending]
public sealed class HurtVignette : Component
{
    public static HurtVignette instance => World.Find<HurtVignette>();

    public Picture image = null!;
    public Rectangle rectTransform = null!;
    public Color activeColor;
    public Color inactiveColor;
    public float activeScale = 1f;
    public float inactiveScale = 1.4f;
    public Curve introCurve = Curve.EaseInOut;
    public Curve outroCurve = Curve.EaseInOut;
    public float lerp;
}
