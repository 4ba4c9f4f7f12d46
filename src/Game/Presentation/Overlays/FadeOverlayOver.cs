namespace Morvane;

/// <summary>Covers everything with black while nothing may be seen.</summary>
[Pending]
public sealed class FadeOverlayOver : Component
{
    public static FadeOverlayOver Instance => World.Find<FadeOverlayOver>();

    public Picture Image = null!;
}
