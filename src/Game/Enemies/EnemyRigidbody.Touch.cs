namespace Morvane;

/// <summary>What the body touches, and who holds it.</summary>
public sealed partial class EnemyRigidbody
{
    /// <summary>How hard players have to pull.</summary>
    [Authored] public GrabForce grabForceNeeded = null!;

    public float grabTimeNeeded = 0.5f;
    public float grabForceTimer;
    public float grabShakeReleaseTimer;

    /// <summary>Seconds that one player may hold it.</summary>
    public float grabTimeMax = 3f;

    public float grabTimeMaxRandom;
    public float grabTimeCurrent;

    /// <summary>Pulling hard enough overpowers it for a while, and with <see cref="grabStun"/> stuns it.</summary>
    public bool grabOverride;

    public bool grabStun;

    /// <summary>Share of the follow force that an overpowered body keeps.</summary>
    public float grabPositionStrength;

    /// <inheritdoc cref="grabPositionStrength"/>
    public float grabRotationStrength;

    public float grabStrengthTime = 1f;
    public float grabStrengthTimer;

    /// <summary>The body has yielded to those who hold it.</summary>
    public bool grabbed;

    public bool grabbedPrevious;

    /// <summary>On every client, in every frame in which a player holds the body.</summary>
    public Signal onGrabbed = new();

    public PlayerAvatar? onGrabbedPlayerAvatar;
    public Vector3 onGrabbedPosition;

    public Signal onTouchPlayer = new();
    public PlayerAvatar? onTouchPlayerAvatar;

    /// <summary>Something that a player holds touched the body.</summary>
    public Signal onTouchPlayerGrabbedObject = new();

    public PlayerAvatar? onTouchPlayerGrabbedObjectAvatar;
    public PhysGrabObject? onTouchPlayerGrabbedObjectPhysObject;
    public Vector3 onTouchPlayerGrabbedObjectPosition;

    public Signal onTouchPhysObject = new();
    public PhysGrabObject? onTouchPhysObjectPhysObject;
    public Vector3 onTouchPhysObjectPosition;

    public Signal onImpactLight = new();
    public Signal onImpactMedium = new();
    public Signal onImpactHeavy = new();

    /// <summary>Makes every player let go.</summary>
    public void GrabRelease() { }

    [Rpc(RpcSender.Master)]
    private void GrabbedSetRPC(bool isGrabbed) => grabbed = isGrabbed;

    [Rpc(RpcSender.Master)]
    private void GrabReleaseRPC() { }
}
