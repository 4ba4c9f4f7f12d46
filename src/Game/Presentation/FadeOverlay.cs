namespace Morvane;

public sealed class FadeOverlay : Component
{
    public static FadeOverlay instance => World.Find<FadeOverlay>();

    public Vector4 color;

    public void TurnBlack() => color = Vector4.UnitW;
}
