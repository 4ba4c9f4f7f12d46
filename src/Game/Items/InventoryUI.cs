namespace Morvane;

/// <summary>The player's three pockets.</summary>
[Pending]
public sealed class InventoryUI : VexoUI
{
    public static InventoryUI instance => World.Find<InventoryUI>();
}
