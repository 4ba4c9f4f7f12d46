namespace Morvane.Engine;

/// <summary>How far a path leads.</summary>
public enum PathKind
{
    None,

    /// <summary>It ends at the walkable point that is nearest to the target, but not at the target.</summary>
    Partial,

    Complete,
}

/// <summary>
/// The walkable floors of a level, for a body 1.9 m high and 0.8 m wide. Built from the fixed colliders on some layers;
/// only what is connected to the start is kept.
/// </summary>
public sealed class Navigation
{
    /// <summary>
    /// Frames that a worker gets before the game waits for it. A fixed number, so that the same seed always gives the
    /// same game.
    /// </summary>
    private const int FramesForWorker = 3;

    /// <summary>A target as close to the mesh as this counts as reached from it.</summary>
    private const float Reach = 1f;

    private static readonly float[] searchRadii = [Reach, 4f, 16f, 200f];

    private int builds;

    public bool IsBuilt => Mesh is not null;

    internal WalkableMesh? Mesh { get; private set; }

    /// <summary>Builds the mesh anew; the old one is dropped. Runs across frames.</summary>
    public IEnumerator<Wait> Build(Vector3 start, int mask)
    {
        Clear();
        int build = builds;
        List<SolidShape> shapes = FindShapes(World.Current, mask);
        List<(WayBlocker, Bounds)> blockers = [.. World.Current.FindAll<WayBlocker>(alsoInactive: true).Select(SpaceOf)];
        Task<WalkableMesh> work = Task.Run(() => BuildMesh(shapes, start, blockers));
        for (int i = 0; i < FramesForWorker; i++)
            yield return Wait.NextFrame;

        WalkableMesh mesh = work.GetAwaiter().GetResult();
        if (build != builds)
            yield break; // another level is being built by now

        if (mesh.IsEmpty)
            Log.Error($"Nothing is walkable around {start}.");

        Mesh = mesh;
    }

    public void Clear()
    {
        builds++;
        Mesh = null;
    }

    /// <summary>The nearest walkable point within a straight distance, on any floor.</summary>
    /// <param name="point">Near what.</param>
    /// <param name="radius">The greatest distance.</param>
    /// <param name="found">The point.</param>
    /// <param name="alsoBlocked">Also where a <see cref="WayBlocker"/> stands now.</param>
    public bool Nearest(Vector3 point, float radius, out Vector3 found, bool alsoBlocked = false)
    {
        found = point;
        if (Mesh is null || !Mesh.Nearest(point, radius, out Footing place, alsoBlocked))
            return false;

        found = place.Position;
        return true;
    }

    /// <summary>The corners of the way, both ends included. A target off the mesh counts as its nearest point.</summary>
    public PathKind FindPath(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        return Locate(from, out Footing start) ? FindPath(start, to, corners) : PathKind.None;
    }

    internal PathKind FindPath(Footing from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        if (!Locate(to, out Footing goal) || !Mesh!.FindPath(from, goal, corners))
            return PathKind.None;

        return Vector3.Distance(goal.Position, to) < Reach ? PathKind.Complete : PathKind.Partial;
    }

    private bool Locate(Vector3 point, out Footing found)
    {
        found = default;
        foreach (float radius in searchRadii)
        {
            if (Mesh is not null && Mesh.Nearest(point, radius, out found))
                return true;
        }

        return false;
    }

    /// <summary>Loose things and doors belong to a body: they don't cut the mesh.</summary>
    private static List<SolidShape> FindShapes(World world, int mask)
    {
        List<SolidShape> shapes = [];
        foreach (Collider collider in world.FindAll<Collider>())
        {
            bool isOnLayer = (mask & 1 << collider.Object.Layer) != 0;
            if (isOnLayer && collider.IsEnabled && !collider.IsTrigger && collider.Body is null)
                shapes.Add(SolidShape.Of(collider));
        }

        return shapes;
    }

    /// <summary>Where no body can stand while it blocks the way. Rooms are only turned by right angles.</summary>
    private static (WayBlocker Blocker, Bounds Space) SpaceOf(WayBlocker blocker)
    {
        Vector3 half = Vector3.Abs(Vector3.Transform(blocker.Size / 2f, blocker.Transform.Rotation));
        half += new Vector3(WalkableMesh.BodyRadius, 0f, WalkableMesh.BodyRadius);
        return (blocker, new Bounds(blocker.Transform.Position - half, blocker.Transform.Position + half));
    }

    private static WalkableMesh BuildMesh(List<SolidShape> shapes, Vector3 start, List<(WayBlocker, Bounds)> blockers)
    {
        var bounds = new Bounds(start, start + new Vector3(SolidColumns.Cell));
        foreach (SolidShape shape in shapes)
            bounds = bounds.Join(shape.Bounds);

        var solid = new SolidColumns(bounds);
        foreach (SolidShape shape in shapes)
            solid.Add(shape);

        return new WalkableMesh(solid, start, blockers);
    }
}
