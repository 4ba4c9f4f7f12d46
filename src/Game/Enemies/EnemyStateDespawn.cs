namespace Morvane;

/// <summary>Sends an enemy away after a long chase or when it is stuck too often.</summary>
[Pending]
public sealed class EnemyStateDespawn : Component
{
    public Enemy Enemy = null!;
    public bool Active;
    public bool StuckDespawn = true;
    public int StuckDespawnCount = 10;
    public bool ChaseDespawn = true;

    /// <summary>Seconds of chasing that make it leave; 0 for never.</summary>
    public float DespawnAfterChaseTime = 10f;

    public float ChaseTimer;

    /// <summary>Chases that follow within this time add up.</summary>
    public float ChaseResetTimer;

    public Signal OnDespawn = new();

    public void Despawn()
    {
        OnDespawn.Raise();
        Enemy.EnemyParent.Despawn();
    }
}
