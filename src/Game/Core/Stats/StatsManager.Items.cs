namespace Morvane;

public sealed partial class StatsManager
{
    [Pending] public void LoadItemsFromFolder() { }

    [Pending] public void ItemRemove(string instanceName) { }

    [Pending] public void ItemPurchase(string itemName) { }

    [Pending] public void ItemUpdateStatBattery(string itemName, int value, bool sync) { }

    public int GetBatteryLevel(string itemName) => itemStatBattery[itemName];

    public void SetBatteryLevel(string itemName, int value) => itemStatBattery[itemName] = value;

    public int GetItemsUpgradesPurchased(string itemName) => itemsUpgradesPurchased[itemName];

    public void SetItemsUpgradesPurchased(string itemName, int value) => itemsUpgradesPurchased[itemName] = value;

    public void AddItemsUpgradesPurchased(string itemName) => itemsUpgradesPurchased[itemName]++;

    public int GetItemsUpgradesPurchasedTotal(string itemName) => itemsPurchasedTotal[itemName];

    [Pending] public int GetIndexThatHoldsThisItemFromItemDictionary(string itemName) => -1;

    [Pending] public string? GetItemNameFromIndexInItemDictionary(int index) => null;

    [Pending] public void EmptyAllBatteries() { }

    [Pending] public void BuyAllItems() { }

    [Pending] public void DebugSync() { }

    [Pending] public void ManualEntry() { }
}
