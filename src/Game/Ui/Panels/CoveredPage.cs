namespace Morvane;

/// <summary>Takes things of a page away while another page lies over it, and lets them come in again afterwards.</summary>
public sealed class CoveredPage : Component
{
    /// <summary>These go for every page.</summary>
    public SceneObject[] underAll = [];

    /// <summary>These stay under a message, which leaves them room.</summary>
    public SceneObject[] underPages = [];

    private MenuPage page = null!;

    protected override void Created() => page = Object.Get<MenuPage>();

    protected override void Update()
    {
        MenuPage? current = MenuManager.instance.currentMenuPage;
        bool isFree = current == page || !current.IsAlive();
        Show(underAll, isFree);
        Show(underPages, isFree || (current!.popUpAnimation && current.pageUnderThisPage == page));
    }

    private static void Show(SceneObject[] things, bool isShown)
    {
        foreach (SceneObject thing in things)
        {
            if (thing.IsActive != isShown)
                thing.IsActive = isShown;
        }
    }
}

/// <summary>Things that are there whenever this one is.</summary>
public sealed class PanelDependency : Component
{
    public SceneObject?[] otherPanels = [];

    protected override void Enabled() => Show(true);

    protected override void Disabled() => Show(false);

    private void Show(bool isShown)
    {
        foreach (SceneObject? panel in otherPanels)
        {
            if (panel.IsAlive())
                panel.IsActive = isShown;
        }
    }
}
