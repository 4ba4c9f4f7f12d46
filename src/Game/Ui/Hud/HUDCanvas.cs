namespace Morvane;

/// <summary>The canvas of the HUD, whose units all places on the screen are told in.</summary>
public sealed class HUDCanvas : Component
{
    public static HUDCanvas instance => World.Find<HUDCanvas>();

    [Authored] public Rectangle rect = null!;
}
