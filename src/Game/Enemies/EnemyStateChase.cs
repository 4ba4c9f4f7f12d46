namespace Morvane;

/// <summary>Lets an enemy without a controller of its own chase a player.</summary>
[Pending]
public sealed class EnemyStateChase : Component
{
    public Vector3 ChasePosition;
}
