namespace Morvane;

/// <summary>Pushes things on the master for a player whose own client moves the avatar.</summary>
[Pending]
public sealed class PlayerPhysPusher : Component
{
    public PlayerAvatar Player = null!;
    public Transform ColliderTarget = null!;
    public Transform Collider = null!;

    /// <summary>The player touched something: be exactly where the player is.</summary>
    public bool Reset;
    public Vector3 PreviousVelocity;
}
