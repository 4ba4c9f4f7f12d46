/*
 * Turns a collider into world-space geometry in one of two forms. An upright box is kept as a
 * middle, half sizes and a right direction, with empty point and triangle arrays; the rest become
 * placed points with triangles and leave those three values at their defaults. Of picks the way by
 * collider type, and each way but that of the upright box ends in OfPoints, which places the
 * points, measures the bounds and has FindHull search for faces where none were handed in.
 */
namespace Morvane.Engine;

/// <summary>
/// A fixed collider as it stands in the world, copied so that a worker thread can read it. Without triangles it is a box
/// that stands upright.
/// </summary>
internal readonly record struct SolidShape(
    Vector3 Center, Vector3 HalfSize, Vector3 Right, Vector3[] Points, int[] Triangles, bool IsHollow, Bounds Bounds)
{
    private const int Sides = 8;

    /// <summary>
    /// Corner numbers follow the bits used in OfBox: 1 for the high X side, 2 for high Y, 4 for
    /// high Z. So 0, 1, 3, 2 is the face at low Z, split into two triangles.
    /// </summary>
    private static readonly int[] boxFaces =
    [
        0, 1, 3, 0, 3, 2, 4, 6, 7, 4, 7, 5, 0, 4, 5, 0, 5, 1, 2, 3, 7, 2, 7, 6, 0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3,
    ];

    public static SolidShape Of(Collider collider)
    {
        Transform place = collider.Transform;
        switch (collider)
        {
            case BoxCollider box:
                return OfBox(place, box.Center, box.Size * 0.5f);

            case MeshCollider mesh:
                return OfPoints(place, mesh.Points, [.. mesh.Triangles], isHollow: true);

            case SphereCollider ball:
                float radius = ball.Radius;
                return OfPoints(place, Drum(ball.Center, radius, radius), [], isHollow: false);

            case CapsuleCollider capsule:
                return OfPoints(place, Drum(capsule.Center, capsule.Radius, capsule.Height * 0.5f), [], isHollow: false);

            case HullCollider hull:
                return OfPoints(place, hull.Points, [], isHollow: false);

            default:
                throw new ArgumentException($"No shape is known for {collider.GetType().Name}.", nameof(collider));
        }
    }

    private static SolidShape OfBox(Transform place, Vector3 center, Vector3 half)
    {
        // Turned about the vertical alone, a box is fully told by its right direction. A tilted
        // one goes on as eight corners and twelve triangles.
        if (place.Up.Y > 0.9999f)
        {
            Vector3 middle = place.PointToWorld(center);
            // A mirrored scale is negative; without Abs the half sizes and the bounds would turn
            // inside out.
            Vector3 size = Vector3.Abs(half * place.WorldScale);
            Vector3 right = place.Right;
            // Half sizes 2 and 1, turned by a quarter, have right.X = 0 and right.Z = ±1, so the
            // box spreads 1 along X and 2 along Z.
            float spreadX = size.X * MathF.Abs(right.X) + size.Z * MathF.Abs(right.Z);
            float spreadZ = size.X * MathF.Abs(right.Z) + size.Z * MathF.Abs(right.X);
            var spread = new Vector3(spreadX, size.Y, spreadZ);
            return new SolidShape(middle, size, right, [], [], false, new Bounds(middle - spread, middle + spread));
        }

        var corners = new Vector3[8];
        for (int i = 0; i < corners.Length; i++)
        {
            var side = new Vector3((i & 1) == 0 ? -1f : 1f, (i & 2) == 0 ? -1f : 1f, (i & 4) == 0 ? -1f : 1f);
            corners[i] = center + half * side;
        }

        return OfPoints(place, corners, boxFaces, isHollow: false);
    }

    /// <summary>Round things count as drums with eight sides.</summary>
    private static Vector3[] Drum(Vector3 center, float radius, float halfHeight)
    {
        // The upper ring fills 0 to 7, the lower one 8 to 15. Corners lie on the radius, so the
        // flat sides come in to about 0.92 of it.
        var points = new Vector3[Sides * 2];
        for (int i = 0; i < Sides; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Sides);
            var rim = new Vector3(cos * radius, halfHeight, sin * radius);
            (points[i], points[i + Sides]) = (center + rim, center + rim with { Y = -halfHeight });
        }

        return points;
    }

    private static SolidShape OfPoints(Transform place, IReadOnlyList<Vector3> points, int[] triangles, bool isHollow)
    {
        var placed = new Vector3[points.Count];
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        for (int i = 0; i < placed.Length; i++)
        {
            placed[i] = place.PointToWorld(points[i]);
            (least, most) = (Vector3.Min(least, placed[i]), Vector3.Max(most, placed[i]));
        }

        // An empty list asks for a hull. It is sought among the placed points, so its tolerances
        // apply after scaling.
        int[] faces = triangles.Length > 0 ? triangles : FindHull(placed);
        return new SolidShape(default, default, default, placed, faces, isHollow, new Bounds(least, most));
    }

    /// <summary>All triangles that have every point on one side. Hulls have few points, so trying all is quick.</summary>
    private static int[] FindHull(Vector3[] points)
    {
        List<int> faces = [];
        for (int a = 0; a < points.Length; a++)
        {
            for (int b = a + 1; b < points.Length; b++)
            {
                for (int c = b + 1; c < points.Length; c++)
                {
                    // Each triple on a flat face passes, not just enough to cover it: the eight
                    // points of a drum's end give 56 overlapping triangles. Corners stay in index
                    // order, so a normal may point in or out.
                    if (IsOutside(points, points[a], Vector3.Cross(points[b] - points[a], points[c] - points[a])))
                        faces.AddRange([a, b, c]);
                }
            }
        }

        return [.. faces];
    }

    private static bool IsOutside(Vector3[] points, Vector3 corner, Vector3 normal)
    {
        // The cross product of three points in a line is nearly zero and gives no plane to measure
        // from.
        float length = normal.Length();
        if (length < 1e-9f)
            return false;

        bool above = false, below = false;
        foreach (Vector3 point in points)
        {
            // Dividing by the length makes this a true distance, so points within 1e-4 of the
            // plane count as on it and rule nothing out.
            float height = Vector3.Dot(point - corner, normal) / length;
            above |= height > 1e-4f;
            below |= height < -1e-4f;
            if (above && below)
                return false;
        }

        return true;
    }
}
