namespace Morvane;

/// <summary>What stands on the shelves, and what it costs. The master fills them.</summary>
public sealed partial class ShopManager
{
    public List<ItemVolume> itemVolumes = [];
    public Dictionary<VexoFunc.itemSecretShopType, List<ItemVolume>> secretItemVolumes = [];
    public List<Item> potentialItems = [];
    public List<Item> potentialItemConsumables = [];
    public List<Item> potentialItemUpgrades = [];
    public List<Item> potentialItemHealthPacks = [];
    public Dictionary<VexoFunc.itemSecretShopType, List<Item>> potentialSecretItems = [];

    // The most that stand on the shelves, the hidden ones apart.
    public int itemSpawnTargetAmount = 8;
    public int itemConsumablesAmount = 6;
    public int itemUpgradesAmount = 3;
    public int itemHealthPacksAmount = 3;

    private const int ChanceOfDear = 25;

    /// <summary>Rolls a price, in thousands.</summary>
    public int PriceOf(Item kind)
    {
        float dollars = MathF.Max(World.Random.Range(kind.value.valueMin, kind.value.valueMax) * itemValueMultiplier, 1000f);
        return (int)Raise(kind, MathF.Ceiling(dollars / 1000f));
    }

    /// <summary>Collects what may be offered: what is not owned already and can be paid, or seldom can't.</summary>
    public void GetAllItemsFromStatsManager()
    {
        potentialItems.Clear();
        potentialItemConsumables.Clear();
        potentialItemUpgrades.Clear();
        potentialItemHealthPacks.Clear();
        potentialSecretItems.Clear();
        if (!World.Room.IsMaster)
            return;

        foreach (Item kind in StatsManager.instance.itemDictionary.Values)
        {
            int owned = StatsManager.instance.GetItemPurchased(kind);
            if (!IsOffered(kind, owned))
                continue;

            List<Item> candidates = CandidatesLike(kind);
            for (int i = owned; i < kind.maxAmountInShop; i++)
                candidates.Add(kind);
        }

        potentialItems.Shuffle();
        potentialItemConsumables.Shuffle();
        potentialItemUpgrades.Shuffle();
        potentialItemHealthPacks.Shuffle();
        foreach (List<Item> hidden in potentialSecretItems.Values)
            hidden.Shuffle();
    }

    public void GetAllItemVolumesInScene()
    {
        itemVolumes.Clear();
        secretItemVolumes.Clear();
        if (!World.Room.IsMaster)
            return;

        foreach (ItemVolume volume in World.FindAll<ItemVolume>())
        {
            if (volume.itemSecretShopType == VexoFunc.itemSecretShopType.none)
                itemVolumes.Add(volume);
            else
                ListOf(secretItemVolumes, volume.itemSecretShopType).Add(volume);
        }

        itemVolumes.Shuffle();
        foreach (List<ItemVolume> hidden in secretItemVolumes.Values)
            hidden.Shuffle();
    }

    /// <summary>Fills the shelves with what may be offered, then clears away the empty places.</summary>
    public void ShopPopulateItemVolumes()
    {
        if (!World.Room.IsMaster)
            return;

        foreach ((VexoFunc.itemSecretShopType type, List<ItemVolume> volumes) in secretItemVolumes)
            FillSecretShelf(potentialSecretItems.GetValueOrDefault(type), volumes);

        (int items, int consumables, int upgrades, int healthPacks) = (0, 0, 0, 0);
        foreach (ItemVolume volume in itemVolumes)
        {
            if (potentialItems.Count == 0 && potentialItemConsumables.Count == 0)
                break;

            if (items < itemSpawnTargetAmount && SpawnShopItem(volume, potentialItems, ref items))
                continue;

            if (consumables < itemConsumablesAmount && SpawnShopItem(volume, potentialItemConsumables, ref consumables))
                continue;

            // A place that takes an upgrade takes no health pack, since their sizes differ.
            if (upgrades < itemUpgradesAmount)
                SpawnShopItem(volume, potentialItemUpgrades, ref upgrades);

            if (healthPacks < itemHealthPacksAmount)
                SpawnShopItem(volume, potentialItemHealthPacks, ref healthPacks);
        }

        ItemManager.Clear(itemVolumes);
    }

    /// <summary>Puts one item of the right size into a place; false when there is none.</summary>
    public bool SpawnShopItem(ItemVolume itemVolume, List<Item> itemList, ref int spawnCount, bool isSecret = false)
    {
        int index = itemList.FindLastIndex(itemVolume.Suits);
        if (index < 0)
            return false;

        ItemManager.instance.SpawnItem(itemList[index], itemVolume);
        itemList.RemoveAt(index);
        if (!isSecret)
            spawnCount++;

        return true;
    }

    /// <summary>Seldom something stands there.</summary>
    private void FillSecretShelf(List<Item>? candidates, List<ItemVolume> volumes)
    {
        int ignored = 0;
        foreach (ItemVolume volume in volumes)
        {
            if (candidates is { Count: > 0 } && World.Random.Range(0, 3) == 0 && volume.IsAlive())
                SpawnShopItem(volume, candidates, ref ignored, isSecret: true);
        }

        ItemManager.Clear(volumes);
    }

    private bool IsOffered(Item kind, int owned)
    {
        if (kind.disabled || owned >= kind.maxAmountInShop || (kind.isForFriends && World.Room.IsAlone))
            return false;

        if (kind.maxPurchase && StatsManager.instance.GetItemsUpgradesPurchasedTotal(kind.itemAssetName) >= kind.maxPurchaseAmount)
            return false;

        return MathF.Max(EstimateOf(kind), 1f) <= totalCurrency || World.Random.Range(0, 100) < ChanceOfDear;
    }

    /// <summary>The most that it may cost. Friends make upgrades look cheaper, so that a team is offered more of them.</summary>
    private float EstimateOf(Item kind)
    {
        float price = kind.value.valueMax / 1000f * itemValueMultiplier;
        if (kind.itemType == VexoFunc.itemType.item_upgrade)
            price -= 0.05f * price * (GameDirector.instance.PlayerList.Count - 1);

        float raised = Raise(kind, price);
        return raised == price ? price : MathF.Ceiling(raised);
    }

    /// <summary>What is wanted again and again grows dearer.</summary>
    private float Raise(Item kind, float price) => kind.itemType switch
    {
        VexoFunc.itemType.healthPack => price + price * healthPackValueIncrease * RunManager.instance.levelsCompleted,
        VexoFunc.itemType.power_crystal => price + price * crystalValueIncrease * RunManager.instance.levelsCompleted,
        VexoFunc.itemType.item_upgrade =>
            price + price * upgradeValueIncrease * StatsManager.instance.GetItemsUpgradesPurchased(kind.itemAssetName),
        _ => price,
    };

    private List<Item> CandidatesLike(Item kind) => kind.itemType switch
    {
        VexoFunc.itemType.item_upgrade => potentialItemUpgrades,
        VexoFunc.itemType.healthPack => potentialItemHealthPacks,
        VexoFunc.itemType.power_crystal => potentialItemConsumables,
        _ when kind.itemSecretShopType != VexoFunc.itemSecretShopType.none => ListOf(potentialSecretItems, kind.itemSecretShopType),
        _ => potentialItems,
    };

    private static List<T> ListOf<T>(Dictionary<VexoFunc.itemSecretShopType, List<T>> lists, VexoFunc.itemSecretShopType type)
    {
        if (!lists.TryGetValue(type, out List<T>? list))
            lists[type] = list = [];

        return list;
    }
}
