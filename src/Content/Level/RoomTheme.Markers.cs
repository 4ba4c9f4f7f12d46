namespace Morvane.Content;

/// <summary>What nobody sees: the space of a room, and the points between which monsters walk.</summary>
public sealed partial class RoomTheme
{
    private const float VolumeHeight = 4f;
    private const float DoorPointInset = 1f;

    private static readonly Bounds wholeRoom = SpaceOf(-RoomKit.Size / 2f, RoomKit.Size / 2f, -RoomKit.Size / 2f, RoomKit.Size / 2f);

    /// <summary>A space from the floor to above the ceiling.</summary>
    internal static Bounds SpaceOf(float left, float right, float bottom, float top) =>
        new(new Vector3(left, -0.1f, bottom), new Vector3(right, VolumeHeight, top));

    internal static RoomVolume AddVolume(SceneObject room, string name, params ReadOnlySpan<Bounds> spaces)
    {
        SceneObject volume = room.Child(name);
        volume.Layer = Layers.RoomVolume;
        foreach (Bounds space in spaces)
        {
            var box = volume.Add<BoxCollider>();
            box.IsTrigger = true;
            (box.Center, box.Size) = (space.Center, space.Size);
        }

        return volume.Add<RoomVolume>();
    }

    private static void AddLevelPoints(
        SceneObject room, ReadOnlySpan<Side> closed, IReadOnlyList<Vector3> waypoints,
        params ReadOnlySpan<LevelPoint> more)
    {
        List<LevelPoint> points = [.. more];
        foreach (Side side in Enum.GetValues<Side>())
        {
            if (closed.Contains(side))
                continue;

            float turn = (int)side * MathF.PI / 2f;
            var outward = new Vector3(MathF.Sin(turn), 0f, MathF.Cos(turn));
            LevelPoint door = AddPoint(room, "Door " + side, outward * (RoomKit.Size / 2f - DoorPointInset));
            door.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
            door.ModuleConnect = true;
            points.Add(door);
        }

        foreach (Vector3 waypoint in waypoints)
            points.Add(AddPoint(room, $"Point {points.Count}", waypoint));

        LinkAll(points);
    }

    internal static LevelPoint AddPoint(SceneObject room, string name, Vector3 position)
    {
        SceneObject point = room.Child("Points").Child(name);
        point.Layer = Layers.Other;
        point.Transform.LocalPosition = position;
        var body = point.Add<SphereCollider>();
        body.IsTrigger = true;
        body.Radius = 0.25f;
        body.Center = new Vector3(0f, 0.5f, 0f);
        return point.Add<LevelPoint>();
    }

    private static void LinkAll(List<LevelPoint> points)
    {
        foreach (LevelPoint point in points)
        {
            foreach (LevelPoint other in points)
            {
                if (other != point)
                    point.ConnectedPoints.Add(other);
            }
        }
    }
}
