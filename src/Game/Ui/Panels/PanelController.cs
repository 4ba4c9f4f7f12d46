namespace Morvane;

/// <summary>A panel or popup that lies over the game.</summary>
public abstract class PanelController : Component
{
    public void LoadGameObject(Template panel) => GameCanvasManager.Instance.LoadGameObject(panel);

    public void LoadPopup(Template popup) => GameCanvasManager.Instance.LoadPopup(popup);

    public void BackHome() => GameCanvasManager.Instance.BackHome();

    public void Hide() => Object.Destroy();
}
