namespace Morvane;

/// <summary>Names what the player looks at.</summary>
[Pending]
public sealed class ItemInfoUI : VexoUI
{
    public static ItemInfoUI instance => World.Find<ItemInfoUI>();

    /// <summary>Shows a line for a moment. Enemies have no item and a style of their own.</summary>
    public void ItemInfoText(ItemAttributes? itemAttributes, string message, bool enemy = false) { }
}
