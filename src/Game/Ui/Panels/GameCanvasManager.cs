namespace Morvane;

/// <summary>Holds one panel, and any number of popups over it. They stay when the scene changes.</summary>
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
        panelList.Add(Create(panel));
    }

    public void LoadPopup(Template popup) => popupList.Add(Create(popup));

    public void BackHome()
    {
        if (homePanel is not null)
            LoadGameObject(homePanel);
    }

    public void ClearAllPopup() => Clear(popupList);

    public void ClearAllPanel() => Clear(panelList);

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
