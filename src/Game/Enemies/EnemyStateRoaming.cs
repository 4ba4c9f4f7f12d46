namespace Morvane;

/// <summary>Lets an enemy without a controller of its own wander.</summary>
[Pending]
public sealed class EnemyStateRoaming : Component
{
    public LevelPoint? RoamingLevelPoint;
    public int RoamingChangeMin;
    public int RoamingChangeMax;
    public int RoamingChangeCurrent;
}
