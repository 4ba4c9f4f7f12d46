namespace Morvane;

/// <summary>Puts items into the shop and into the truck.</summary>
public sealed partial class PunManager
{
    /// <summary>Fills the shelves with what the shop may offer, then clears away the empty places.</summary>
    public void ShopPopulateItemVolumes()
    {
        if (!VexoFunc.IsMasterClientOrSingleplayer())
            return;

        ShopManager shop = ShopManager.instance;
        foreach ((VexoFunc.itemSecretShopType type, List<ItemVolume> volumes) in shop.secretItemVolumes)
            FillSecretShelf(shop.potentialSecretItems.GetValueOrDefault(type), volumes);

        (int items, int consumables, int upgrades, int healthPacks) = (0, 0, 0, 0);
        foreach (ItemVolume volume in shop.itemVolumes)
        {
            if (shop.potentialItems.Count == 0 && shop.potentialItemConsumables.Count == 0)
                break;

            if (items < shop.itemSpawnTargetAmount && SpawnShopItem(volume, shop.potentialItems, ref items))
                continue;

            if (consumables < shop.itemConsumablesAmount
                && SpawnShopItem(volume, shop.potentialItemConsumables, ref consumables))
            {
                continue;
            }

            // A place that takes an upgrade takes no health pack, since their sizes differ.
            if (upgrades < shop.itemUpgradesAmount)
                SpawnShopItem(volume, shop.potentialItemUpgrades, ref upgrades);

            if (healthPacks < shop.itemHealthPacksAmount)
                SpawnShopItem(volume, shop.potentialItemHealthPacks, ref healthPacks);
        }

        Clear(shop.itemVolumes);
    }

    /// <summary>Puts one item of the right size into a place; false when there is none.</summary>
    public bool SpawnShopItem(ItemVolume itemVolume, List<Item> itemList, ref int spawnCount, bool isSecret = false)
    {
        int index = itemList.FindLastIndex(item => item.itemVolume == itemVolume.itemVolume);
        if (index < 0)
            return false;

        SpawnItem(itemList[index], itemVolume);
        itemList.RemoveAt(index);
        if (!isSecret)
            spawnCount++;

        return true;
    }

    /// <summary>Puts what the players own into the truck, as far as there is room.</summary>
    public void TruckPopulateItemVolumes()
    {
        ItemManager items = ItemManager.instance;
        items.spawnedItems.Clear();
        if (VexoFunc.IsMasterClientOrSingleplayer())
        {
            List<ItemVolume> free = [.. items.itemVolumes];
            foreach (Item item in items.purchasedItems)
            {
                int place = free.FindIndex(volume => volume.itemVolume == item.itemVolume);
                if (place < 0)
                    continue;

                SpawnItem(item, free[place]);
                free.RemoveAt(place);
            }
        }

        Clear(items.itemVolumes);
    }

    public void SpawnItem(Item item, ItemVolume volume)
    {
        if (VexoFunc.IsMasterClientOrSingleplayer())
        {
            World.Room.Create(
                "Items/" + item.itemAssetName, volume.Transform.Position,
                volume.Transform.Rotation * item.spawnRotationOffset);
        }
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

        Clear(volumes);
    }

    private static void Clear(List<ItemVolume> volumes)
    {
        foreach (ItemVolume volume in volumes)
        {
            if (volume.IsAlive())
                volume.Object.Destroy();
        }
    }
}
