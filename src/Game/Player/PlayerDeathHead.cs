namespace Morvane;

/// <summary>
/// What is left of a dead player. Friends carry it into an extraction point, or at the end into the truck, to bring him
/// back.
/// </summary>
[Pending]
public sealed partial class PlayerDeathHead : Component
{
    public PlayerAvatar playerAvatar = null!;
    public Model headRenderer = null!;
    public SceneObject arenaCrown = null!;
    public Particles smokeParticles = null!;
    public MapCustom mapCustom = null!;
    public RoomVolumeCheck roomVolumeCheck = null!;
    public PhysGrabObject physGrabObject = null!;
    public bool setup;

    /// <summary>The player is dead and the head lies about.</summary>
    public bool triggered;
    public float triggeredTimer;
    public bool inExtractionPoint;
    public bool inExtractionPointPrevious;
    public bool inTruck;
    public bool inTruckPrevious;
    public float inTruckReviveTimer;
    public float outsideLevelTimer;
    public Collider[] colliders = [];

    /// <summary>Somebody has found the head: it shows on the map.</summary>
    public bool serverSeen;
    public float seenCooldownTime = 2f;
    public float seenCooldownTimer;
    public bool localSeen;
    public bool localSeenEffect;
    public float localSeenEffectTime = 2f;
    public float localSeenEffectTimer;

    public void Trigger() { }

    public void Reset() { }

    /// <summary>An extraction point has completed: whoever's head lies in it comes back. Called on the master.</summary>
    public void Revive() { }

    [Rpc(RpcSender.Master)]
    private void FlashEyeRPC(bool positive) { }

    [Rpc(RpcSender.Anyone)]
    private void SeenSetRPC(bool toggle) => serverSeen = toggle;

    [Rpc(RpcSender.Master)]
    private void SetupRPC(PlayerAvatar avatar) => playerAvatar = avatar;
}
