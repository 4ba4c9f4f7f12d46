namespace Morvane;

/// <summary>
/// The body of a player who has lost the footing: it rolls, flies, and can be carried and thrown by friends. The master
/// decides when a player falls and stands up, and moves the body.
/// </summary>
[Pending]
public sealed partial class PlayerTumble : Component
{
    public bool setup;
    public PlayerAvatar playerAvatar = null!;

    /// <summary>What the visible body follows while the player tumbles.</summary>
    public Transform followPosition = null!;
    public Particles impactParticle = null!;
    public Sound impactSound = new();
    public Collider[] colliders = [];
    public Rigidbody rb = null!;
    public PhysGrabObject physGrabObject = null!;

    public bool isTumbling;
    public bool isTumblingPrevious = true;
    public float tumbleSetTimer;
    public float notMovingTimer;
    public Vector3 notMovingPositionLast;
    public float lookAtLerp;
    public int tumbleLaunch;
    public float breakFreeCooldown;
    public Sound tumbleMoveSound = new();
    public Sound tumbleLaunchSound = new();
    public float tumbleMoveSoundTimer;
    public float tumbleMoveSoundSpeed;

    /// <summary>Asks the master to knock the player over or to put him on his feet.</summary>
    /// <param name="isTumblingNew">What is wanted.</param>
    /// <param name="playerInput">The player himself wants it.</param>
    public void TumbleRequest(bool isTumblingNew, bool playerInput) { }

    /// <summary>Called on the master.</summary>
    public void TumbleSet(bool isTumblingNew, bool playerInput) { }

    /// <summary>Kicks the body away from those who hold it.</summary>
    public void BreakFree(Vector3 direction) => SendBreakFreeRPC(RpcTarget.All, direction);

    /// <summary>The sound of rolling, for a moment. Called while the body rolls.</summary>
    public void TumbleMoveSoundSet(bool active, float speed) { }

    [Rpc(RpcSender.Owner | RpcSender.Anyone)]
    private void TumbleRequestRPC(bool isTumblingNew, bool playerInput) { }

    [Rpc(RpcSender.Master)]
    private void TumbleSetRPC(bool isTumblingNew, bool playerInput) => isTumbling = isTumblingNew;

    [Rpc(RpcSender.Anyone)]
    private void BreakFreeRPC(Vector3 direction) { }

    [Rpc(RpcSender.Master)]
    private void SetupRPC(PlayerAvatar avatar) => playerAvatar = avatar;
}
