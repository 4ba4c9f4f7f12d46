/*
 * Finds where a ray first enters one of several turned boxes, by moving the ray into each box's
 * own space and cutting it with the three pairs of faces there.
 */
namespace Morvane.Engine.Desktop;

/// <summary>Measures how far light gets among boxes.</summary>
internal static class BoxTracer
{
    /// <summary>The way to the first box, or <paramref name="farthest"/>. Boxes around the start don't count.</summary>
    public static float Trace(Vector3 from, Vector3 direction, float farthest, ReadOnlySpan<TurnedBox> boxes)
    {
        float nearest = farthest;
        foreach (ref readonly TurnedBox box in boxes)
        {
            Vector3 start = box.ToBox(from);
            // Times along the ray are counted in lengths of direction. With half 1, start -3 and
            // slope 1 on an axis, the faces are met at 2 and 4.
            Vector3 slope = Vector3.One / NeverZero(box.DirectionToBox(direction));
            Vector3 half = box.Size / 2f;
            Vector3 a = (-half - start) * slope;
            Vector3 b = (half - start) * slope;
            Vector3 first = Vector3.Min(a, b);
            Vector3 last = Vector3.Max(a, b);
            float enter = MathF.Max(first.X, MathF.Max(first.Y, first.Z));
            float leave = MathF.Min(last.X, MathF.Min(last.Y, last.Z));
            // The ray hits only if it is between all three pairs at once. An enter of zero or less
            // means that the box surrounds the start or lies behind it.
            if (enter <= leave && enter > 0f && enter < nearest)
                nearest = enter;
        }

        return nearest;
    }

    /// <summary>
    /// A zero would make the slope infinite, and infinity times a start exactly on a face's plane
    /// is NaN.
    /// </summary>
    private static Vector3 NeverZero(Vector3 direction)
    {
        const float least = 1e-6f;
        return new Vector3(Away(direction.X), Away(direction.Y), Away(direction.Z));

        static float Away(float value) => MathF.Abs(value) < least ? least : value;
    }
}
