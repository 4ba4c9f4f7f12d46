namespace Morvane;

/// <summary>
/// The items of a run. Each single one has a name, made of its kind's and a number: "Item Cart Medium/1".
/// </summary>
public sealed partial class StatsManager
{
    /// <summary>Every kind that can be bought, by name.</summary>
    public OrderedDictionary<string, Item> itemDictionary = [];

    public void LoadItemsFromFolder()
    {
        List<OrderedDictionary<string, int>> tables = AllDictionariesWithPrefix("item");
        foreach (Item kind in World.Resources.All<Item>(folderPath))
        {
            if (kind.itemAssetName.Length == 0)
            {
                Log.Warning("Item with empty or null itemName found and will be skipped.", this);
                continue;
            }

            itemDictionary.TryAdd(kind.itemAssetName, kind);
            foreach (OrderedDictionary<string, int> table in tables)
                table.TryAdd(kind.itemAssetName, 0);
        }
    }

    /// <summary>
    /// A scene begins: its items are named, and everybody gets back what he carries, also what he has pocketed while the last one ended.
    /// </summary>
    internal void HandOutAnew()
    {
        takenItemNames.Clear();
        for (int spot = 0; spot < 3; spot++)
            TakenTable(spot).Clear();
    }

    /// <summary>Names an item that has just appeared: as one that the run knows and that nobody has yet, or anew.</summary>
    public void ItemFetchName(string itemName, ItemAttributes itemAttributes, int photonViewID)
    {
        foreach (string name in item.Keys)
        {
            if (KindOf(name) != itemName || takenItemNames.Contains(name))
                continue;

            takenItemNames.Add(name);
            PunManager.instance.SetItemName(name, itemAttributes, photonViewID);
            return;
        }

        ItemAdd(itemName, itemAttributes, photonViewID);
    }

    /// <summary>Adds one item to the run; -1 is for one whose object comes later.</summary>
    public void ItemAdd(string itemName, ItemAttributes? itemAttributes = null, int photonViewID = -1)
    {
        int highest = 0;
        foreach (string name in item.Keys)
        {
            if (KindOf(name) == itemName && int.TryParse(name.AsSpan(itemName.Length + 1), out int number))
                highest = Math.Max(highest, number);
        }

        int index = GetIndexThatHoldsThisItemFromItemDictionary(itemName);
        AddingItem($"{itemName}/{highest + 1}", index, photonViewID, itemAttributes);
    }

    public void AddingItem(string itemName, int index, int photonViewID, ItemAttributes? itemAttributes) =>
        PunManager.instance.AddingItem(itemName, index, photonViewID, itemAttributes);

    /// <summary>An item was used up.</summary>
    public void ItemRemove(string instanceName)
    {
        string kind = KindOf(instanceName) ?? instanceName;
        if (!item.Remove(instanceName))
        {
            Log.Error("Item " + kind + " not found in item dictionary", this);
            return;
        }

        itemStatBattery.Remove(instanceName);
        itemsPurchased[kind] = Math.Max(itemsPurchased.GetValueOrDefault(kind) - 1, 0);
    }

    public void ItemPurchase(string itemName)
    {
        itemsPurchased[itemName] = itemsPurchased.GetValueOrDefault(itemName) + 1;
        itemsPurchasedTotal[itemName] = itemsPurchasedTotal.GetValueOrDefault(itemName) + 1;
        if (itemDictionary.TryGetValue(itemName, out Item? kind) && kind.physicalItem)
            ItemAdd(itemName);
    }

    public void ItemUpdateStatBattery(string itemName, int value, bool sync)
    {
        if (!World.Room.IsMaster || !itemStatBattery.ContainsKey(itemName))
            return;

        itemStatBattery[itemName] = value;
        if (sync)
            PunManager.instance.UpdateStat(nameof(itemStatBattery), itemName, value);
    }

    public int GetBatteryLevel(string itemName) => itemStatBattery.GetValueOrDefault(itemName);

    public void SetBatteryLevel(string itemName, int value) => itemStatBattery[itemName] = value;

    public int GetItemPurchased(Item kind) => itemsPurchased.GetValueOrDefault(kind.itemAssetName);

    public void SetItemPurchase(Item kind, int value) => itemsPurchased[kind.itemAssetName] = value;

    public int GetItemsUpgradesPurchased(string itemName) => itemsUpgradesPurchased.GetValueOrDefault(itemName);

    public void SetItemsUpgradesPurchased(string itemName, int value) => itemsUpgradesPurchased[itemName] = value;

    public void AddItemsUpgradesPurchased(string itemName) =>
        itemsUpgradesPurchased[itemName] = GetItemsUpgradesPurchased(itemName) + 1;

    public int GetItemsUpgradesPurchasedTotal(string itemName) => itemsPurchasedTotal.GetValueOrDefault(itemName);

    public int GetIndexThatHoldsThisItemFromItemDictionary(string itemName) => itemDictionary.IndexOf(itemName);

    public string? GetItemNameFromIndexInItemDictionary(int index) =>
        index >= 0 && index < itemDictionary.Count ? itemDictionary.GetAt(index).Key : null;

    public void EmptyAllBatteries() => DictionaryFill(nameof(itemStatBattery), 0);

    public void BuyAllItems()
    {
        foreach (string kind in itemDictionary.Keys)
            ItemPurchase(kind);
    }

    public void DebugSync()
    {
        foreach (string table in dictionaryOfDictionaries.Keys)
            DictionaryFill(table, 1);

        SyncAll();
    }

    /// <summary>Builds the catalogue anew from its own entries, without those that can't be told apart.</summary>
    public void ManualEntry()
    {
        List<Item> kinds = [.. itemDictionary.Values];
        itemDictionary.Clear();
        foreach (Item kind in kinds)
        {
            if (kind.itemAssetName.Length == 0)
                Log.Warning("Item with empty or null name found and will be skipped.", this);
            else if (!itemDictionary.TryAdd(kind.itemAssetName, kind))
                Log.Warning("Duplicate key found: " + kind.itemAssetName + ". This entry will be skipped.", this);
        }
    }

    /// <summary>Whether the game has such a kind, or the kind of such a single item.</summary>
    internal bool IsItem(string name) => itemDictionary.ContainsKey(KindOf(name) ?? name);

    /// <summary>The kind of a single item; null for the bare names of kinds, which the tables hold too.</summary>
    private static string? KindOf(string instanceName) =>
        instanceName.IndexOf('/') is > 0 and int end ? instanceName[..end] : null;
}
