namespace Morvane;

/// <summary>
/// Loot: a physics object that is worth whole dollars until it breaks. The master rolls its value once the level is
/// furnished and lists it in the round's haul while it stands in an extraction room.
/// </summary>
[Pending]
public sealed partial class ValuableObject : Component
{
    [Authored] public Durability durabilityPreset = null!;
    [Authored] public Value valuePreset = null!;
    [Authored] public PhysAttribute physAttributePreset = null!;
    [Authored] public PhysAudio audioPreset = null!;
    public float audioPresetPitch = 1f;
    [Authored] public Gradient particleColors = null!;
    public ValuableVolume.Type volumeType;

    public float dollarValueOriginal = 100f;
    public float dollarValueCurrent = 100f;

    /// <summary>The value has been rolled or received. Before that nothing can break the valuable.</summary>
    public bool dollarValueSet;

    /// <summary>The exact value in place of a roll, unless it is 0.</summary>
    public int dollarValueOverride;

    public float rigidBodyMass;
    public Rigidbody? rb;
    public PhysGrabObject physGrabObject = null!;
    public RoomVolumeCheck roomVolumeCheck = null!;

    /// <summary>The valuable is in the haul list because it stands in an extraction room.</summary>
    public bool inStartRoom;

    public float inStartRoomCheckTimer;

    /// <summary>Some player has seen it.</summary>
    public bool discovered;

    /// <summary>This player has been far away: it is framed again when next seen.</summary>
    public bool discoveredReminder;

    public float discoveredReminderTimer;

    public void AddToDollarHaulList() => SendAddToDollarHaulListRPC(RpcTarget.All);

    public void RemoveFromDollarHaulList() => SendRemoveFromDollarHaulListRPC(RpcTarget.All);

    /// <summary>The local player looks at it: frames it on this screen, and the first time marks it for everybody.</summary>
    public void Discover(ValuableDiscoverGraphic.State state)
    {
        if (!discovered)
            SendDiscoverRPC(RpcTarget.All);
    }

    [Rpc(RpcSender.Master)]
    private void DollarValueSetRPC(float value)
    {
        dollarValueOriginal = value;
        dollarValueCurrent = value;
        dollarValueSet = true;
    }

    [Rpc(RpcSender.Master)]
    private void AddToDollarHaulListRPC() { }

    [Rpc(RpcSender.Master)]
    private void RemoveFromDollarHaulListRPC() { }

    [Rpc(RpcSender.Anyone)]
    private void DiscoverRPC() => discovered = true;
}
