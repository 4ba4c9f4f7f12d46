namespace Morvane;

/// <summary>The canvas of the HUD, whose units all places on the screen are told in.</summary>
public sealed class HUDCanvas : Component
{
    public static HUDCanvas instance => World.Find<HUDCanvas>();

    [Authored] public Rectangle rect = null!;

    /// <summary>Somebody films the game, and wants nothing on the picture.</summary>
    internal static bool IsFilmed => instance is { rect.Opacity: 0f };
}
