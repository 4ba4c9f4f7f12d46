namespace Morvane;

/// <summary>What an enemy does, in the few words that all its parts understand.</summary>
public enum EnemyState
{
    None, Spawn, Roaming, ChaseBegin, Chase, ChaseSlow, ChaseEnd, Investigate, Sneak, Stunned, LookUnder, Despawn,
}
