namespace Morvane;

/// <summary>How far the players are from an enemy.</summary>
[Pending]
public sealed class EnemyPlayerDistance : Component
{
    public Enemy Enemy = null!;
    [Authored] public Transform CheckTransform = null!;
    public bool LogicActive;
    public float PlayerDistanceLocal = 1000f;

    /// <summary>To the closest player who is alive.</summary>
    public float PlayerDistanceClosest = 1000f;
}
