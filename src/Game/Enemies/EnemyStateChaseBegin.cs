namespace Morvane;

/// <summary>The moment in which an enemy without a controller of its own turns to its victim.</summary>
[Pending]
public sealed class EnemyStateChaseBegin : Component
{
    public PlayerAvatar? TargetPlayer;
}
