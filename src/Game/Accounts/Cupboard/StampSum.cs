namespace Morvane;

/// <summary>Tells how many stamps the player has, and follows what he earns and spends.</summary>
public sealed class StampSum : Component
{
    private const string Currency = "Stamp";

    [Authored] public Label text = null!;

    /// <summary>Says "3 stamps" in place of "3".</summary>
    public bool saysWhat;

    protected override void FirstFrame()
    {
        InventoryManager.Instance.OnInventoryUpdated += Ask;
        Ask();
    }

    private void Ask() => InventoryManager.Instance.GetWalletAmount(Currency, stamps =>
    {
        if (text.IsAlive())
            text.Text = saysWhat ? StampCard.Count(stamps) : $"{stamps}";
    });
}
