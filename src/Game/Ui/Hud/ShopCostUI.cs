namespace Morvane;

/// <summary>What the things on the shopping list cost, or what an extraction has just paid.</summary>
[Pending]
public sealed class ShopCostUI : VexoUI
{
    public static ShopCostUI instance => World.Find<ShopCostUI>();

    [Authored] public Label Text = null!;
    public int animatedValue;
    public Color originalColor;
    public int currentValue;
    public int prevValue;
}
