namespace Morvane;

/// <summary>Knows whether there is room for the local player to stand up.</summary>
[Pending]
public sealed class PlayerCollisionStand : Component
{
    public static PlayerCollisionStand instance => World.Find<PlayerCollisionStand>();

    public PlayerCollisionController CollisionController = null!;
    public CapsuleCollider Collider = null!;
    public int LayerMask;
    public Transform TargetTransform = null!;
    public Vector3 Offset;
    public float setBlockedTimer;

    public bool CheckBlocked() => false;

    public void SetBlocked() { }
}
