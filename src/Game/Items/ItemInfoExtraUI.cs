namespace Morvane;

/// <summary>A coloured line below the name of what the player holds.</summary>
[Pending]
public sealed class ItemInfoExtraUI : VexoUI
{
    public static ItemInfoExtraUI instance => World.Find<ItemInfoExtraUI>();

    /// <summary>Shows a line for a moment.</summary>
    public void ItemInfoText(string message, Color color) { }
}
