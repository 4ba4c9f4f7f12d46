namespace Morvane;

/// <summary>A space that notes when this client's player walks into it. Who crouches lifts his feet.</summary>
public sealed class TrapColliderScript : Component
{
    public bool TrapCollision;
    public PlayerAvatar? triggerPlayer;

    protected override void OnTrigger(in TriggerTouch touch)
    {
        if (touch.Phase != TouchPhase.Begin || touch.Other.Object.Tag != Tags.Player || GameDirector.instance.LevelCompleted
            || FindPlayer(touch.Other.Object) is not { isLocal: true } player)
        {
            return;
        }

        bool isCalm = !GameDirector.instance.LevelEnemyChasing && TrapDirector.instance is not { TrapCooldown: > 0f };
        if (isCalm && !PlayerController.instance.Crouching)
            (TrapCollision, triggerPlayer) = (true, player);
    }

    /// <summary>This client's player is felt by the body that he moves, others by their avatar.</summary>
    private static PlayerAvatar? FindPlayer(SceneObject part) =>
        part.Find<PlayerTrigger>()?.PlayerAvatar ?? part.Find<PlayerCollision>()?.Player.playerAvatarScript;
}
