namespace Morvane;

/// <summary>
/// Decides which panel exists, and which popups over it. <see cref="MenuManager"/> decides which of them has pointer and
/// keys. They stay when the scene changes; those of a menu go with it.
/// </summary>
public sealed class GameCanvasManager : YSingleton<GameCanvasManager>
{
    public List<SceneObject> panelList = [];
    public List<SceneObject> popupList = [];
    public Template? homePanel;

    /// <summary>Shows a panel in place of everything that was here.</summary>
    public void LoadGameObject(Template panel)
    {
        ClearAllPopup();
        ClearAllPanel();
        SceneObject item = Create(panel);
        panelList.Add(item);
        if (item.Find<MenuPage>() is { } page)
            MenuManager.instance.PageSetCurrent(page.menuPageIndex, page);
    }

    public SceneObject LoadPopup(Template popup)
    {
        SceneObject item = Create(popup);
        popupList.Add(item);
        if (item.Find<MenuPage>() is { } page)
            MenuManager.instance.PageSetOver(page);

        return item;
    }

    public void BackHome()
    {
        if (homePanel is not null)
            LoadGameObject(homePanel);
    }

    public void ClearAllPopup() => Clear(popupList);

    public void ClearAllPanel() => Clear(panelList);

    /// <summary>The menu level is over: its panel must not lie over the next one.</summary>
    internal static void ClearMenu()
    {
        if (World.Find<GameCanvasManager>() is not { } canvas)
            return;

        canvas.ClearAllPopup();
        canvas.ClearAllPanel();
    }

    private static void Clear(List<SceneObject> items)
    {
        foreach (SceneObject item in items)
        {
            if (item.IsAlive())
                item.Destroy();
        }

        items.Clear();
    }

    /// <summary>A copy that fills the canvas.</summary>
    private SceneObject Create(Template template)
    {
        SceneObject item = template.Create(parent: Object);
        item.Get<Rectangle>().Stretch();
        return item;
    }
}
