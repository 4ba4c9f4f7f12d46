namespace Morvane.Engine;

/// <summary>
/// Walks its object along the mesh, never off it, and never turns it. Orders never throw: without a mesh they do
/// nothing. Switched off, it leaves the object alone; switched on again, it looks for the mesh close by.
/// </summary>
[Order(-50)] // those who steer an agent see where it went in this frame
public sealed class NavAgent : Component
{
    public const float Radius = WalkableMesh.BodyRadius;

    private const float AttachRadius = 2f;
    private const float WarpRadius = 5f;

    /// <summary>A target that has moved less than this is still the same.</summary>
    private const float SameTarget = 0.1f;

    private readonly List<Vector3> corners = [];
    private WalkableMesh? mesh;
    private Footing place;
    private Vector3 plannedTarget;
    private Vector3 plannedEnd;

    public float Speed { get; set; } = 3.5f;

    public float Acceleration { get; set; } = 8f;

    /// <summary>Stands still and keeps the path.</summary>
    public bool IsStopped { get; set; }

    public bool IsOnMesh => mesh is not null && mesh == World.Navigation.Mesh;

    /// <summary>False on arrival, after a reset and after a warp.</summary>
    public bool HasPath => corners.Count > 0;

    /// <summary>How far the last planned path leads.</summary>
    public PathKind PathKind { get; private set; }

    /// <summary>Setting it gives the agent a speed to start with; it keeps to its path all the same.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>The place that was asked for last.</summary>
    public Vector3 Destination { get; private set; }

    public Vector3 NextCorner => corners.Count > 0 ? corners[0] : Transform.Position;

    /// <summary>The corners that are left, the next one first.</summary>
    public IReadOnlyList<Vector3> Corners => corners;

    /// <summary>What stands about near it, as its owner last saw it. It goes round them, and stops at one that covers its goal.</summary>
    public List<Footprint> Obstacles { get; } = [];

    /// <summary>May be called every frame: the way is planned anew only when the target has moved.</summary>
    public void SetDestination(Vector3 target)
    {
        Destination = target;
        if (!IsEnabled || !IsOnMesh)
            return;

        FollowObject();
        bool isSame = PathKind != PathKind.None && Vector3.Distance(target, plannedTarget) < SameTarget;
        if (!isSame || (!HasPath && Vector3.Distance(place.Position, plannedEnd) > SameTarget))
            Plan(target);
    }

    /// <summary>Call it when the obstacles have changed.</summary>
    public void GoRound()
    {
        if (HasPath && IsOnMesh)
            mesh!.GoRound(place, corners, Obstacles);
    }

    /// <summary>A step off its way, as far as the mesh allows.</summary>
    public void Move(Vector3 step)
    {
        if (!IsOnMesh)
            return;

        FollowObject();
        place = mesh!.Slide(place, place.Position + step);
        Transform.Position = place.Position;
        if (HasPath && !mesh.Walk(place, corners[0], out _))
            Plan(plannedTarget);
    }

    public void ResetPath()
    {
        corners.Clear();
        PathKind = PathKind.None;
    }

    /// <summary>Puts the object on the nearest point of the mesh; path and velocity are dropped.</summary>
    public bool Warp(Vector3 position)
    {
        ResetPath();
        Velocity = Vector3.Zero;
        return Attach(position, WarpRadius);
    }

    protected internal override void Enabled() => Attach(Transform.Position, AttachRadius);

    protected internal override void Disabled()
    {
        ResetPath();
        Velocity = Vector3.Zero;
        mesh = null;
    }

    protected internal override void Update()
    {
        if (!IsOnMesh)
            return;

        FollowObject();
        if (IsStopped || !HasPath || IsAtTakenGoal())
        {
            Velocity = Vector3.Zero;
            return;
        }

        float speed = NextSpeed();
        Vector3 heading = corners[0] - place.Position;
        WalkAlong(speed * Delta);
        Transform.Position = place.Position;
        if (!HasPath)
            Velocity = Vector3.Zero;
        else if (heading.LengthSquared() > 1e-8f)
            Velocity = Vector3.Normalize(heading) * speed;
    }

    private bool Attach(Vector3 position, float radius)
    {
        mesh = null;
        if (World.Navigation.Mesh is not { } found || !found.Nearest(position, radius, out place))
            return false;

        mesh = found;
        Transform.Position = place.Position;
        return true;
    }

    /// <summary>Others may have moved the object since the last frame.</summary>
    private void FollowObject()
    {
        if (Vector3.DistanceSquared(Transform.Position, place.Position) < 1e-6f)
            return;

        if (Attach(Transform.Position, AttachRadius) && HasPath)
            Plan(plannedTarget);
    }

    private void Plan(Vector3 target)
    {
        plannedTarget = target;
        PathKind = World.Navigation.FindPath(place, target, corners);
        if (PathKind == PathKind.None)
            return;

        plannedEnd = corners[^1];
        corners.RemoveAt(0); // where it stands
        GoRound();
    }

    /// <summary>Something stands on its goal, and it has come as near as it can.</summary>
    public bool IsAtTakenGoal()
    {
        const float Near = 1.5f;
        if (!HasPath || Vector3.Distance(place.Position, plannedEnd) > Near)
            return false;

        foreach (Footprint obstacle in Obstacles)
        {
            float depth = obstacle.Depth(place.Position);
            if (depth > 0f && obstacle.Depth(plannedEnd) > depth + WalkableMesh.Brush)
                return true;
        }

        return false;
    }

    /// <summary>Speeds up slowly, obeys a lower speed at once, loses speed in sharp turns and towards the end of the path.</summary>
    private float NextSpeed()
    {
        float left = Vector3.Distance(place.Position, corners[0]);
        for (int i = 1; i < corners.Count; i++)
            left += Vector3.Distance(corners[i - 1], corners[i]);

        float ahead = Vector3.Dot(Velocity, Rotations.Direction(corners[0] - place.Position));
        float speed = MathF.Min(((Velocity.Length() + ahead) / 2f) + (Acceleration * Delta), Speed);
        return MathF.Min(speed, MathF.Sqrt(2f * Acceleration * left) + 0.1f);
    }

    private void WalkAlong(float distance)
    {
        while (corners.Count > 0 && distance > 0f)
        {
            Vector3 way = corners[0] - place.Position;
            way.Y = 0f;
            float length = way.Length();
            if (length > distance)
            {
                StepTo(place.Position + way * (distance / length));
                return;
            }

            StepTo(corners[0]);
            distance -= length;
            corners.RemoveAt(0);
        }
    }

    /// <summary>A way that grazes an edge may leave the mesh by a hair: that doesn't stop it.</summary>
    private void StepTo(Vector3 goal)
    {
        const float Hair = 0.05f;
        bool isThere = mesh!.Walk(place, goal, out Footing end) || mesh.Nearest(goal, Hair, out end);
        place = isThere ? end : mesh.Slide(place, goal);
    }
}
