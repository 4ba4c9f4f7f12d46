namespace Morvane;

/// <summary>Makes the local player's collision as tall as the player stands.</summary>
public sealed class PlayerCollision : Component
{
    public static PlayerCollision instance => World.Find<PlayerCollision>();

    [Authored] public PlayerController Player = null!;

    /// <summary>Their local scales are the two sizes.</summary>
    [Authored] public Transform StandCollision = null!;
    [Authored] public Transform CrouchCollision = null!;

    public void SetCrouchCollision() => Transform.LocalScale = CrouchCollision.LocalScale;

    /// <summary>The body shrinks together with the view.</summary>
    protected override void Update()
    {
        bool isLow = Player.Crouching && CameraCrouchPosition.instance is { Active: true, Lerp: > 0.5f };
        Transform.LocalScale = (isLow ? CrouchCollision : StandCollision).LocalScale;
    }
}
