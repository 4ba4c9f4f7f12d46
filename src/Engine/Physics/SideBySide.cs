using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Morvane.Engine;

/// <summary>
/// Two capsules side by side touch along a line, of which the solver is told one point: now the top, now the foot. Pushed
/// there, the one that can tip does, and the other walks through it. So the point is moved to the middle of that line.
/// </summary>
internal sealed class SideBySide : INarrowPhaseFilter
{
    /// <summary>Cosine of the angle up to which they are side by side.</summary>
    private const float Parallel = 0.99f;

    private readonly TriangleEdgeCollisionFilter edges = new();

    public bool Filter(
        RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        if (LineOf(shapeA) is { } a && LineOf(shapeB) is { } b)
        {
            JVector shift = WayToMiddle(a, b, (pointA + pointB) * 0.5f);
            (pointA, pointB) = (pointA + shift, pointB + shift);
        }

        return edges.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration);
    }

    private static Vector3 WayToMiddle(in Line a, in Line b, Vector3 point)
    {
        if (MathF.Abs(Vector3.Dot(a.Way, b.Way)) < Parallel)
            return default;

        float offset = Vector3.Dot(b.Middle - a.Middle, a.Way);
        float low = MathF.Max(-a.Half, offset - b.Half);
        float high = MathF.Min(a.Half, offset + b.Half);
        float place = Vector3.Dot(point - a.Middle, a.Way);
        return low < high ? a.Way * (((low + high) / 2f) - place) : default; // else one stands on the other
    }

    private static Line? LineOf(RigidBodyShape shape)
    {
        if (shape is not ConvexPart { OriginalShape: CapsuleShape capsule } part)
            return null;

        ref RigidBodyData body = ref part.RigidBody!.Data;
        JVector middle = body.Position + JVector.Transform(part.Translation, body.Orientation);
        JVector way = JVector.Transform(JVector.Transform(JVector.UnitY, part.Transformation), body.Orientation);
        return new Line(middle, way, capsule.Length / 2f);
    }

    /// <summary>The axis of a capsule, without its round ends.</summary>
    private readonly record struct Line(Vector3 Middle, Vector3 Way, float Half);
}
