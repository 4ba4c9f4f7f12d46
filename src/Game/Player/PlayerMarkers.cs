namespace Morvane;

/// <summary>Marks the part of the local player's collision that is there when crouching.</summary>
public sealed class PlayerCollisionCrouch : Component;

/// <summary>Marks the place on a ridden object at which the visible body of a player stands.</summary>
public sealed class PlayerPhysRiderPoint : Component;

/// <summary>Leads from a collider of the local player to the player.</summary>
public sealed class PlayerAccess : Component
{
    public Transform camTilt = null!;
    public Transform playerTransform = null!;
}

/// <summary>Leads from a trigger to the player's avatar: traps and sight find players by it.</summary>
public sealed class PlayerTrigger : Component
{
    [Authored] public PlayerAvatar PlayerAvatar = null!;
}

/// <summary>Marks the camera of the local player.</summary>
public sealed class PlayerLocalCamera : Component
{
    public bool debug;
}
