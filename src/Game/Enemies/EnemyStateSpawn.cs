namespace Morvane;

/// <summary>Tells an enemy's controller that it stands in the level, and gives it two seconds to arrive.</summary>
[Pending]
public sealed class EnemyStateSpawn : Component
{
    public Enemy Enemy = null!;
    public bool Active;
    public float WaitTimer;

    /// <summary>On every client, whenever the enemy enters the level.</summary>
    public Signal OnSpawn = new();
}
