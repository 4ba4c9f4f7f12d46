namespace Morvane;

/// <summary>What rooms put down to be on the map. It asks for its piece once, when the level stands.</summary>
public abstract class DirtFinderMarker : Component
{
    protected override void FirstFrame() => StartRoutine(JoinMap());

    protected abstract void AddTo(Map map);

    private IEnumerator<Wait> JoinMap()
    {
        yield return LevelGenerator.Completion;

        if (Map.Instance is { } map)
            AddTo(map);
    }
}

/// <summary>A piece of floor, as large as its object's scale says, or what stands on it.</summary>
public sealed class DirtFinderMapFloor : DirtFinderMarker
{
    public enum FloorType
    {
        Floor_1x1, Floor_1x1_Diagonal, Floor_1x05, Floor_1x025, Floor_1x05_Diagonal, Floor_1x025_Diagonal, Truck_Floor,
        Truck_Wall, Used_Floor, Used_Wall, Inactive_Floor, Inactive_Wall, Floor_1x1_Curve, Floor_1x1_Curve_Inverted,
        Floor_1x05_Curve, Floor_1x05_Curve_Inverted, Active_Floor, Furniture,
    }

    public FloorType Type;
    public MapObject? MapObject;

    protected override void AddTo(Map map) => map.AddFloor(this);
}

/// <summary>A wall, or a doorway that stays shut. It lies along x and is as long as its object's scale says.</summary>
public sealed class DirtFinderMapWall : DirtFinderMarker
{
    public enum WallType
    {
        Wall_1x1, Door_1x1, Door_1x2, Door_Blocked, Door_1x1_Diagonal, Wall_1x05, Wall_1x025, Wall_1x1_Diagonal,
        Wall_1x05_Diagonal, Wall_1x025_Diagonal, Door_1x05_Diagonal, Door_1x1_Wizard, Door_Blocked_Wizard, Stairs,
        Door_1x05, Door_1x1_Arctic, Door_Blocked_Arctic, Wall_1x1_Curve, Wall_1x05_Curve,
    }

    public WallType Type;

    protected override void AddTo(Map map) => map.AddWall(this);
}

/// <summary>Belongs on a hinged door, which then swings on the map too, until it breaks.</summary>
public sealed class DirtFinderMapDoor : DirtFinderMarker
{
    private const float Interval = 1f;

    public Transform? Target;
    [Authored] public Template DoorPrefab = null!;
    public PhysGrabHinge? Hinge;
    public SceneObject? MapObject;

    protected override void AddTo(Map map)
    {
        Hinge = Object.Find<PhysGrabHinge>();
        MapObject = map.AddDoor(this, DoorPrefab);
        StartRoutine(Watch());
    }

    private IEnumerator<Wait> Watch()
    {
        while (Hinge is not { broken: true })
            yield return Wait.Seconds(Interval);

        MapObject?.Destroy();
    }
}

/// <summary>The small door on the map.</summary>
public sealed class DirtFinderMapDoorTarget : Component
{
    private const float Interval = 0.1f;

    /// <summary>The real one.</summary>
    public Transform? Target;

    /// <summary>What swings.</summary>
    [Authored] public Transform HingeTransform = null!;
    public MapLayer Layer = null!;

    protected override void FirstFrame() => StartRoutine(Follow());

    private IEnumerator<Wait> Follow()
    {
        while (Target.IsAlive() && Target.Object.IsActiveInTree)
        {
            if (Map.Instance!.Active)
                Map.Instance.DoorUpdate(HingeTransform, Target, Layer);

            yield return Wait.Seconds(Interval);
        }

        Object.Destroy();
    }
}
