namespace Morvane.Engine;

/// <summary>How far a path leads.</summary>
public enum PathKind { None, Partial, Complete }

/// <summary>
/// The walkable floors of a level, for a body 1.8 m high and 0.8 m wide. Built from the fixed colliders on some layers;
/// only what is connected to the start is kept.
/// </summary>
[Pending]
public sealed class Navigation
{
    public bool IsBuilt { get; }

    /// <summary>Builds the mesh anew; the old one is dropped. Runs across frames.</summary>
    public IEnumerator<Wait> Build(Vector3 start, int mask)
    {
        yield break;
    }

    public void Clear() { }

    /// <summary>The nearest walkable point within a straight distance, on any floor.</summary>
    public bool Nearest(Vector3 point, float radius, out Vector3 found)
    {
        found = point;
        return false;
    }

    /// <summary>The corners of the way, both ends included. A target off the mesh counts as its nearest point.</summary>
    public PathKind FindPath(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        return PathKind.None;
    }
}

/// <summary>
/// Walks its object along the mesh, never off it, and never turns it. Orders never throw: without a mesh they do
/// nothing.
/// </summary>
[Pending]
public sealed class NavAgent : Component
{
    private readonly List<Vector3> corners = [];

    public float Speed { get; set; } = 3.5f;

    public float Acceleration { get; set; } = 8f;

    /// <summary>Stands still and keeps the path.</summary>
    public bool IsStopped { get; set; }

    public bool IsOnMesh { get; }

    /// <summary>False on arrival, after a reset and after a warp.</summary>
    public bool HasPath { get; }

    public PathKind PathKind { get; }

    public Vector3 Velocity { get; set; }

    /// <summary>The place that was asked for last.</summary>
    public Vector3 Destination { get; private set; }

    public Vector3 NextCorner => corners.Count > 0 ? corners[0] : Transform.Position;

    /// <summary>The corners that are left, the next one first.</summary>
    public IReadOnlyList<Vector3> Corners => corners;

    /// <summary>May be called every frame: the way is planned anew only when the target has moved.</summary>
    public void SetDestination(Vector3 target) => Destination = target;

    public void ResetPath() { }

    /// <summary>Puts the object on the nearest point of the mesh; path and velocity are dropped.</summary>
    public bool Warp(Vector3 position)
    {
        Transform.Position = position;
        return false;
    }
}
