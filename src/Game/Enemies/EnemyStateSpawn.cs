namespace Morvane;

/// <summary>Tells an enemy's controller that it stands in the level, and gives it two seconds to arrive.</summary>
public sealed class EnemyStateSpawn : Component
{
    public Enemy Enemy = null!;
    public bool Active;
    public float WaitTimer;

    /// <summary>On every client, whenever the enemy enters the level.</summary>
    public Signal OnSpawn = new();

    protected override void FirstFrame() => Enemy = Object.Get<Enemy>();

    protected override void Update()
    {
        const float ArrivalTime = 2f;
        if (Enemy.CurrentState != EnemyState.Spawn)
        {
            Active = false;
            return;
        }

        if (!Active)
            (Active, WaitTimer) = (true, ArrivalTime);
        else if (CountDown(ref WaitTimer) && Enemy.MasterClient)
            Enemy.CurrentState = EnemyState.Roaming;
    }
}
