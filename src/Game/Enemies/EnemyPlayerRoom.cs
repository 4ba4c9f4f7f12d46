namespace Morvane;

/// <summary>Whether an enemy is in a room with players.</summary>
[Pending]
public sealed class EnemyPlayerRoom : Component
{
    [Authored] public RoomVolumeCheck RoomVolumeCheck = null!;
    public bool LogicActive;
    public bool SameAny;
    public bool SameLocal;
}
