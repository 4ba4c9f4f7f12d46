namespace Morvane;

/// <summary>The same under the names by which older code asks for it.</summary>
public sealed partial class PunManager
{
    /// <inheritdoc cref="ShopManager.ShopPopulateItemVolumes"/>
    public void ShopPopulateItemVolumes() => ShopManager.instance.ShopPopulateItemVolumes();

    /// <inheritdoc cref="ShopManager.SpawnShopItem"/>
    public bool SpawnShopItem(ItemVolume itemVolume, List<Item> itemList, ref int spawnCount, bool isSecret = false) =>
        ShopManager.instance.SpawnShopItem(itemVolume, itemList, ref spawnCount, isSecret);

    /// <inheritdoc cref="ShopManager.ShopUpdateCost"/>
    public void ShopUpdateCost() => ShopManager.instance.ShopUpdateCost();

    /// <inheritdoc cref="ItemManager.TruckPopulateItemVolumes"/>
    public void TruckPopulateItemVolumes() => ItemManager.instance.TruckPopulateItemVolumes();

    /// <inheritdoc cref="ItemManager.SpawnItem"/>
    public void SpawnItem(Item item, ItemVolume volume) => ItemManager.instance.SpawnItem(item, volume);
}
