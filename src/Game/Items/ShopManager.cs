namespace Morvane;

/// <summary>What the shop may offer, what stands on its shelves, and what lies in the checkout.</summary>
[Pending]
public sealed class ShopManager : Component
{
    public static ShopManager instance => World.Find<ShopManager>();

    public Transform itemRotateHelper = null!;
    public List<ItemVolume> itemVolumes = [];
    public Dictionary<VexoFunc.itemSecretShopType, List<ItemVolume>> secretItemVolumes = [];
    public List<Item> potentialItems = [];
    public List<Item> potentialItemConsumables = [];
    public List<Item> potentialItemUpgrades = [];
    public List<Item> potentialItemHealthPacks = [];
    public Dictionary<VexoFunc.itemSecretShopType, List<Item>> potentialSecretItems = [];
    public int itemSpawnTargetAmount;
    public int itemConsumablesAmount;
    public int itemUpgradesAmount;
    public int itemHealthPacksAmount;
    public List<ItemAttributes> shoppingList = [];
    public int totalCost;

    public void ShopInitialize() { }
}
