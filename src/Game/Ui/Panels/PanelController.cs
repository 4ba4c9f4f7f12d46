namespace Morvane;

/// <summary>A panel or popup that lies over the game. One that can be clicked carries a page of the menu.</summary>
public abstract class PanelController : Component
{
    public void LoadGameObject(Template panel) => GameCanvasManager.Instance.LoadGameObject(panel);

    public void LoadPopup(Template popup) => GameCanvasManager.Instance.LoadPopup(popup);

    public void BackHome() => GameCanvasManager.Instance.BackHome();

    /// <summary>Closes it and gives the input back to what lies below.</summary>
    public void Hide()
    {
        if (Page is { } page)
        {
            MenuManager.instance.PageReactivatePageUnderThisPage(page);
            MenuManager.instance.MenuEffectPopUpClose();
        }

        Object.Destroy();
    }

    protected MenuPage? Page => Object.Find<MenuPage>();

    /// <summary>Escape, also while he writes into its only line.</summary>
    protected bool IsGivenUp => Page is { currentPageState: MenuPage.PageState.Active } && !TopCanvasManager.IsAsking
        && (Page.WantsBack || World.Input.HasGoneDown(DeviceKey.Escape));

    protected override void Destroyed()
    {
        if (Page is { } page)
            MenuManager.instance?.PageRemove(page);
    }
}
