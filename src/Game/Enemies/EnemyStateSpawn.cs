namespace Morvane;

/// <summary>Tells an enemy's controller that it stands in the level, and gives it two seconds to arrive.</summary>
public sealed class EnemyStateSpawn : EnemySharedState
{
    public float WaitTimer;

    /// <summary>On every client, whenever the enemy enters the level.</summary>
    public Signal OnSpawn = new();

    protected override EnemyState State => EnemyState.Spawn;

    protected override void Begin() => WaitTimer = 2f;

    protected override void Run()
    {
        if (CountDown(ref WaitTimer))
            Enemy.CurrentState = EnemyState.Roaming;
    }
}
