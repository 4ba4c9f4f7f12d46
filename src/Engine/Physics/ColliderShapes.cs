using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Morvane.Engine;

/// <summary>A box around a centre.</summary>
public sealed class BoxCollider : Collider
{
    public Vector3 Center { get; set => Change(ref field, value); }

    public Vector3 Size { get; set => Change(ref field, value); } = Vector3.One;

    public override Bounds OwnBounds => new(Center - Size / 2f, Center + Size / 2f);

    private protected override Vector3 Middle => Center;

    private protected override RigidBodyShape CreateConvex(Vector3 scale) =>
        new BoxShape(Vector3.Max(Vector3.Abs(Size * scale), new Vector3(Thinnest)));
}

/// <summary>A ball around a centre. It stays round: the largest part of its scale counts.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 Center { get; set => Change(ref field, value); }

    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    public override Bounds OwnBounds => new(Center - new Vector3(Radius), Center + new Vector3(Radius));

    private protected override Vector3 Middle => Center;

    private protected override RigidBodyShape CreateConvex(Vector3 scale) =>
        new SphereShape(MathF.Max(Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Thinnest));
}

/// <summary>An upright cylinder with round ends, which stay round when it is scaled; the height includes them.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 Center { get; set => Change(ref field, value); }

    public float Radius { get; set => Change(ref field, value); } = 0.5f;

    public float Height { get; set => Change(ref field, value); } = 2f;

    public override Bounds OwnBounds
    {
        get
        {
            var half = new Vector3(Radius, MathF.Max(Radius, Height / 2f), Radius);
            return new Bounds(Center - half, Center + half);
        }
    }

    private protected override Vector3 Middle => Center;

    private protected override RigidBodyShape CreateConvex(Vector3 scale)
    {
        float radius = MathF.Max(Radius * MathF.Max(scale.X, scale.Z), Thinnest);
        float middle = Height * scale.Y - 2f * radius;
        return middle <= Thinnest ? new SphereShape(radius) : new CapsuleShape(radius, middle);
    }
}

/// <summary>The tightest convex body around some points.</summary>
public sealed class HullCollider : Collider
{
    public IReadOnlyList<Vector3> Points { get; set => Change(ref field, value); } = [];

    public override Bounds OwnBounds => Bounds.Around(Points);

    private protected override RigidBodyShape CreateConvex(Vector3 scale)
    {
        var corners = new JVector[Points.Count];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = Points[i] * scale;

        return new PointCloudShape(corners.AsSpan());
    }
}

/// <summary>Triangles of fixed geometry. cross(b - a, c - a) points out of the solid.</summary>
public sealed class MeshCollider : Collider
{
    public IReadOnlyList<Vector3> Points { get; set => Change(ref field, value); } = [];

    public override Bounds OwnBounds => Bounds.Around(Points);

    public IReadOnlyList<int> Triangles { get; set => Change(ref field, value); } = [];

    private protected override RigidBodyShape[] CreateShapes(Vector3 place, Quaternion turn, Vector3 scale)
    {
        var corners = new JVector[Points.Count];
        for (int i = 0; i < corners.Length; i++)
            corners[i] = place + Vector3.Transform(Points[i] * scale, turn);

        var mesh = new TriangleMesh(corners.AsSpan(), Triangles.ToArray().AsSpan(), ignoreDegenerated: true);
        var shapes = new RigidBodyShape[mesh.Indices.Length];
        for (int i = 0; i < shapes.Length; i++)
            shapes[i] = new MeshTriangle(this, mesh, i);

        return shapes;
    }
}
