namespace Morvane;

public sealed partial class PunManager
{
    [Pending] public void ShopUpdateCost() { }

    [Pending] public void ShopPopulateItemVolumes() { }

    [Pending] public void TruckPopulateItemVolumes() { }

    [Pending, Rpc(RpcSender.Master)]
    private void SetItemNameRPC(string name, int viewID) { }

    [Pending, Rpc(RpcSender.Master)]
    private void AddingItemRPC(string itemName, int index, int viewID) { }

    [Pending, Rpc(RpcSender.Master)]
    private void UpdateShoppingCostRPC(int value) { }
}
