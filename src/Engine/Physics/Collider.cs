namespace Morvane.Engine;

/// <summary>
/// A solid or, as a trigger, a felt part of an object. It has the layer, tag and scale of its own object and belongs to
/// the nearest <see cref="Rigidbody"/> above; without one it is fixed.
/// </summary>
public abstract class Collider : Component
{
    /// <summary>Null for the ordinary one.</summary>
    [Pending] public PhysicsMaterial? Material { get; set; }

    /// <summary>Only felt: nothing bounces off it.</summary>
    [Pending] public bool IsTrigger { get; set; }

    /// <summary>The body that carries this collider.</summary>
    public Rigidbody? Body => Object.FindAbove<Rigidbody>();

    /// <summary>The box around it in the world.</summary>
    [Pending] public Bounds Bounds => new(Transform.Position, Transform.Position);

    /// <summary>The nearest point of its surface; the point itself when it is inside.</summary>
    [Pending] public Vector3 ClosestPoint(Vector3 point) => Transform.Position;

    /// <summary>These two pass through each other from now on.</summary>
    [Pending] public void Ignore(Collider other, bool ignore = true) { }
}

/// <summary>A box around a centre.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set; }

    public Vector3 Size { get; set; } = Vector3.One;
}

/// <summary>A ball around a centre.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center { get; set; }

    public float Radius { get; set; } = 0.5f;
}

/// <summary>An upright cylinder with round ends; the height includes them.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 Center { get; set; }

    public float Radius { get; set; } = 0.5f;

    public float Height { get; set; } = 2f;
}

/// <summary>The tightest convex body around some points.</summary>
public sealed class HullCollider : Collider
{
    public IReadOnlyList<Vector3> Points { get; set; } = [];
}

/// <summary>Triangles of fixed geometry. cross(b - a, c - a) points out of the solid.</summary>
public sealed class MeshCollider : Collider
{
    public IReadOnlyList<Vector3> Points { get; set; } = [];

    public IReadOnlyList<int> Triangles { get; set; } = [];
}
