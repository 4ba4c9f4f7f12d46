namespace Morvane;

/// <summary>Names items for all players, and gives back to each what he carried.</summary>
public sealed partial class PunManager
{
    private const int NoObject = -1;

    /// <summary>Gives an object the name of an item that the run knows.</summary>
    public void SetItemName(string name, ItemAttributes itemAttributes, int photonViewID)
    {
        if (photonViewID != NoObject && World.Room.IsMaster)
            SendSetItemNameRPC(RpcTarget.All, name, photonViewID);
    }

    /// <summary>Adds an item to the run, with its object or, as -1, without one.</summary>
    public void AddingItem(string itemName, int index, int photonViewID, ItemAttributes? itemAttributes) =>
        SendAddingItemRPC(RpcTarget.All, itemName, index, photonViewID);

    /// <summary>An item is used up, for everybody.</summary>
    public void ItemRemove(string instanceName)
    {
        if (World.Room.IsMaster)
            SendItemRemoveRPC(RpcTarget.All, instanceName);
    }

    /// <summary>Tells everybody what the checkout asks for, in thousands.</summary>
    public void UpdateShoppingCost(int value) => SendUpdateShoppingCostRPC(RpcTarget.All, value);

    [Rpc(RpcSender.Master)]
    private void SetItemNameRPC(string name, int viewID)
    {
        if (viewID == NoObject || World.Room.Find<ItemAttributes>(viewID) is not { } item)
            return;

        item.instanceName = name;
        item.Object.Find<ItemBattery>()?.SetBatteryLife(Stats.GetBatteryLevel(name));
        if (World.Room.IsMaster)
            GameDirector.instance.PlayerList.ForEach(player => HandBack(item, player));
    }

    [Rpc(RpcSender.Master)]
    private void AddingItemRPC(string itemName, int index, int viewID)
    {
        ItemManager.instance?.heldItems.Remove(itemName); // it was the name of one that is used up
        if (Stats.item.ContainsKey(itemName))
        {
            Log.Warning("Item " + itemName + " already exists in the dictionary", this);
        }
        else
        {
            Stats.item[itemName] = index;
            Stats.itemStatBattery[itemName] = 100;
            Stats.takenItemNames.Add(itemName);
        }

        SetItemNameRPC(itemName, viewID);
    }

    [Rpc(RpcSender.Master)]
    private void ItemRemoveRPC(string instanceName) => Stats.ItemRemove(instanceName);

    [Rpc(RpcSender.Master)]
    private void UpdateShoppingCostRPC(int value) => ShopManager.instance.totalCost = value;

    /// <summary>Gives to who comes late what he carried, unless a friend has taken it. For the master.</summary>
    internal static void HandBackTo(PlayerAvatar latecomer)
    {
        foreach (ItemAttributes item in ItemManager.instance?.spawnedItems ?? [])
        {
            if (item.IsAlive() && item.instanceName.Length > 0 && item.physGrabObject.hasNeverBeenGrabbed)
                HandBack(item, latecomer);
        }
    }

    /// <summary>An item that a player carried goes back into the same pocket.</summary>
    private static void HandBack(ItemAttributes item, PlayerAvatar player)
    {
        int spot = Stats.TakeSlotOf(player.steamID, StableHash.Of(item.instanceName));
        if (spot >= 0)
            item.itemEquippable?.RequestEquip(spot, player.View.Id);
    }
}
