namespace Morvane;

/// <summary>Makes the local player's collision as tall as the player stands.</summary>
[Pending]
public sealed class PlayerCollision : Component
{
    public static PlayerCollision instance => World.Find<PlayerCollision>();

    public PlayerController Player = null!;

    /// <summary>Their local scales are the two sizes.</summary>
    public Transform StandCollision = null!;
    public Transform CrouchCollision = null!;

    public void SetCrouchCollision() { }
}
