namespace Morvane;

/// <summary>Fills the lists of panels.</summary>
public static class ItemCloneManager
{
    /// <summary>Makes one of a template and puts it to the start of a list. Without a list it stands alone.</summary>
    public static SceneObject? CreateItem(Template? template, SceneObject? parent)
    {
        if (template is null)
        {
            Log.Warning("传入的预制体为 null，无法实例化对象。");
            return null;
        }

        if (parent is null)
            Log.Warning("传入的父对象为 null，item 将保持为独立对象。");

        SceneObject item = template.Create(parent: parent);
        (item.Transform.LocalPosition, item.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        item.IsActive = true;
        return item;
    }

    public static void ClearChildren(SceneObject? parent)
    {
        for (int i = (parent?.Children.Count ?? 0) - 1; i >= 0; i--)
            parent!.Children[i].Destroy();
    }

    public static void ClearList(List<SceneObject> items)
    {
        foreach (SceneObject item in items)
            item.Destroy();

        items.Clear();
    }
}
