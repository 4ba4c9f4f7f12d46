namespace Morvane;

/// <summary>A panel or popup that lies over the game.</summary>
public abstract class PanelController : Component
{
    public void Hide() => Object.Destroy();
}
