namespace Morvane.Content;

/// <summary>What lies on what, from the picture of the game up.</summary>
public static class CanvasOrder
{
    public const int Picture = -10;
    public const int Overlays = 0;
    public const int Hud = 20;
    public const int Panels = 30;
    public const int Menu = 50;
    public const int Messages = 60;
    public const int Loading = 70;
}
