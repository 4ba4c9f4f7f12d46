namespace Morvane;

/// <summary>The capsule that stands for an avatar on other clients, as tall as the player stands.</summary>
[Pending]
public sealed class PlayerAvatarCollision : Component
{
    public PlayerAvatar PlayerAvatar = null!;
    public PlayerController PlayerController = null!;
    public Transform CollisionTransform = null!;
    public CapsuleCollider Collider = null!;
    public Vector3 Scale = Vector3.One;

    /// <summary>Where the head would fall off.</summary>
    public Vector3 deathHeadPosition;

    public void SetCrouch() { }
}
