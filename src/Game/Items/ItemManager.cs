namespace Morvane;

/// <summary>The items that the players own and where they stand in the truck.</summary>
[Pending]
public sealed class ItemManager : Component
{
    public static ItemManager instance => World.Find<ItemManager>();

    public List<ItemAttributes> spawnedItems = [];
    public List<ItemVolume> itemVolumes = [];
    public List<Item> purchasedItems = [];
    public List<PhysGrabObject> powerCrystals = [];

    /// <summary>The lights in which the pictures of items are taken.</summary>
    public SceneObject? itemIconLights;

    public void ResetAllItems() { }

    public void FetchLocalPlayersInventory() { }

    public void GetAllItemVolumesInScene() { }

    public void ItemsInitialize() { }

    public void TurnOffIconLightsAgain() { }
}
