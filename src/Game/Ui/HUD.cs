namespace Morvane;

public sealed class HUD : Component
{
    public static HUD instance => World.Find<HUD>();

    public bool hidden;

    public void Hide() => hidden = true;

    public void Show() => hidden = false;
}
