namespace Morvane;

/// <summary>Keeps the robe's haze going while it is out.</summary>
[Pending]
public sealed class EnemyRobePersistent : Component
{
    [Authored] public EnemyRobe enemyRobe = null!;
    [Authored] public Particles particleConstant = null!;
}
