namespace Morvane;

/// <summary>Lets an enemy without a controller of its own look for a player who hides.</summary>
[Pending]
public sealed class EnemyStateLookUnder : Component;
