namespace Morvane;

/// <summary>A handle on a player's back: friends who hold it give the player new strength.</summary>
[Pending]
public sealed partial class PlayerBattery : Component
{
    public PlayerAvatar playerAvatar = null!;
    public StaticGrabObject staticGrabObject = null!;
    public Transform batteryPlacement = null!;
    public Sound batteryChargeSound = new();
    public bool masterCharging;
    public bool isLocal;
    public bool chargeBattery;
    public float chargeRate = 0.5f;
    public float chargeTimer;
    public int amountPlayersGrabbing;
    public int amountPlayersGrabbingPrevious;

    [Rpc(RpcSender.Master)]
    private void BatteryChargeStart() => chargeBattery = true;

    [Rpc(RpcSender.Master)]
    private void BatteryChargeEnd() => chargeBattery = false;

    [Rpc(RpcSender.Master)]
    private void UpdateAmountPlayersGrabbing(int amount) => amountPlayersGrabbing = amount;
}
