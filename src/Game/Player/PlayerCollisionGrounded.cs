namespace Morvane;

/// <summary>Feels what is under the local player's feet.</summary>
[Pending]
public sealed class PlayerCollisionGrounded : Component
{
    public static PlayerCollisionGrounded instance => World.Find<PlayerCollisionGrounded>();

    public PlayerCollisionController CollisionController = null!;
    public bool Grounded;
    public float GroundedTimer;
    public int LayerMask;
    public SphereCollider Collider = null!;

    /// <summary>The player stands on a large thing that may move, and where on it.</summary>
    public bool physRiding;
    public int physRidingID;
    public Vector3 physRidingPosition;
    public bool colliderCheckActive;

    public void ColliderCheckActivate() { }
}
