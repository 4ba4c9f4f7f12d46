namespace Morvane.Engine;

/// <summary>What something that stands about covers of the floor: a turned rectangle with a rim of some radius.</summary>
/// <param name="Middle">Its height does not count.</param>
/// <param name="Along">The level direction of its length.</param>
/// <param name="Half">Half its length and half its width.</param>
/// <param name="Radius">Of the rim.</param>
public readonly record struct Footprint(Vector3 Middle, Vector3 Along, Vector2 Half, float Radius)
{
    internal bool IsRound => Half == Vector2.Zero;

    public static Footprint Round(Vector3 middle, float radius) => new(middle, Vector3.UnitX, default, radius);

    /// <summary>Of the box around a collider, however it has fallen.</summary>
    public static Footprint Of(Collider collider)
    {
        (Transform pose, Bounds box) = (collider.Transform, collider.OwnBounds);
        Vector3 middle = pose.PointToWorld(box.Center);
        Vector3 x = Reach(Vector3.UnitX), y = Reach(Vector3.UnitY), z = Reach(Vector3.UnitZ);
        Vector3 along = Rotations.Direction(Longer(x, Longer(y, z)));
        return new Footprint(middle, along, new Vector2(Span(along), Span(Across(along))), 0f);

        Vector3 Reach(Vector3 axis) => (pose.PointToWorld(box.Center + (axis * box.Size / 2f)) - middle) with { Y = 0f };

        float Span(Vector3 way) =>
            MathF.Abs(Vector3.Dot(x, way)) + MathF.Abs(Vector3.Dot(y, way)) + MathF.Abs(Vector3.Dot(z, way));
    }

    /// <summary>How far a walking body at a place reaches into it; 0 or less where it is clear.</summary>
    internal float Depth(Vector3 place)
    {
        Vector3 way = place - Middle;
        Vector2 beyond = Vector2.Abs(new Vector2(Vector3.Dot(way, Along), Vector3.Dot(way, Across(Along)))) - Half;
        float distance = Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0f);
        return Radius + WalkableMesh.BodyRadius - distance;
    }

    private static Vector3 Across(Vector3 way) => new(way.Z, 0f, -way.X);

    private static Vector3 Longer(Vector3 a, Vector3 b) => a.LengthSquared() >= b.LengthSquared() ? a : b;
}
