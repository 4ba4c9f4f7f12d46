namespace Morvane;

/// <summary>A waypoint of the graph on which monsters roam. Those at doorways find the next room's by themselves.</summary>
public sealed class LevelPoint : Component
{
    private const float SettleTime = 0.5f;
    private const float DoorwayReach = 15f;
    private const float Facing = 0.8f;
    private const float MeshReach = 0.5f;

    public bool inStartRoom;

    /// <summary>Stands at a doorway, facing out.</summary>
    public bool ModuleConnect;

    public bool Truck;
    public bool ModuleConnected;
    public RoomVolume? Room;
    public List<LevelPoint> ConnectedPoints = [];

    /// <summary>The doorway has been walled up, and furniture may stand here.</summary>
    public void LeaveGraph()
    {
        foreach (LevelPoint other in ConnectedPoints)
            other.ConnectedPoints.Remove(this);

        ConnectedPoints.Clear();
        LevelGenerator.Instance.LevelPathPoints.Remove(this);
        Object.IsActive = false;
    }

    protected override void FirstFrame()
    {
        LevelGenerator generator = LevelGenerator.Instance;
        generator.LevelPathPoints.Add(this);
        if (Truck)
            generator.LevelPathTruck = this;

        inStartRoom = Object.FindAbove<StartRoom>() is not null;
        StartRoutine(JoinGraph(generator));
    }

    private IEnumerator<Wait> JoinGraph(LevelGenerator generator)
    {
        yield return LevelGenerator.Completion;

        if (ModuleConnect)
        {
            if (FindBeyondDoorway(generator.LevelPathPoints) is { } other)
            {
                Link(other);
                other.Link(this);
            }

            ModuleConnected = true;
        }

        yield return Wait.Seconds(SettleTime);
        ReportFaults();
    }

    private void Link(LevelPoint other)
    {
        if (!ConnectedPoints.Contains(other))
            ConnectedPoints.Add(other);
    }

    /// <summary>The nearest doorway point of another room that faces this one.</summary>
    private LevelPoint? FindBeyondDoorway(List<LevelPoint> points)
    {
        LevelPoint? nearest = null;
        float best = DoorwayReach;
        foreach (LevelPoint point in points)
        {
            Vector3 way = Transform.Position - point.Transform.Position;
            float distance = way.Length();
            if (point == this || !point.ModuleConnect || distance >= best || distance < 1e-5f)
                continue;

            bool isOpposite = Vector3.Dot(point.Transform.Forward, Transform.Forward) <= -Facing;
            if (isOpposite && Vector3.Dot(point.Transform.Forward, way / distance) > Facing)
                (nearest, best) = (point, distance);
        }

        return nearest;
    }

    /// <summary>Tells the makers of rooms what is wrong with theirs.</summary>
    private void ReportFaults()
    {
        if (World.Navigation.IsBuilt && !World.Navigation.Nearest(Transform.Position, MeshReach, out _, alsoBlocked: true))
            Log.Error("Level Point not on Navmesh! Fix!", this);

        if (!Room.IsAlive())
            Log.Error("Level Point did not find a room volume!! Fix!!!", this);

        foreach (LevelPoint other in ConnectedPoints)
        {
            if (!other.IsAlive() || !other.ConnectedPoints.Contains(this))
                Log.Error("Level Point not fully connected! Fix!!", this);
        }
    }
}
