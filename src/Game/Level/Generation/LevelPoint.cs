namespace Morvane;

/// <summary>A waypoint of the graph on which monsters roam. Those at doorways find the next room's by themselves.</summary>
[Pending]
public sealed class LevelPoint : Component
{
    public bool inStartRoom;

    /// <summary>Stands at a doorway, facing out.</summary>
    public bool ModuleConnect;

    public bool Truck;
    public bool ModuleConnected;
    public RoomVolume? Room;
    public List<LevelPoint> ConnectedPoints = [];
}
