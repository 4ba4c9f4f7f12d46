namespace Morvane.Content;

/// <summary>A place on a sheet, its paint, and what moves it. The weight is that of the other bone.</summary>
public readonly record struct SheetPoint(Vector3 Place, FigurePaint Paint, int Bone, int OtherBone = 0, float Weight = 0f);

public sealed partial class FigureKit
{
    /// <summary>
    /// Cloth, upholstery, or any other surface that a formula describes. It is seen from the side on which the first
    /// number grows to the left and the second upward, as on a wall that goes round from z to x.
    /// </summary>
    /// <param name="columns">Cells along the first number; from afar there are half as many.</param>
    /// <param name="rows">The same along the second.</param>
    /// <param name="pointAt">Takes two numbers from 0 to 1.</param>
    /// <param name="lining">The paint of its back; left out, it has none.</param>
    public void Sheet(int columns, int rows, Func<float, float, SheetPoint> pointAt, FigurePaint? lining = null)
    {
        (int across, int up) = (Math.Max(SidesOf(columns), 1), Math.Max(SidesOf(rows), 1));
        int first = skin.Count;
        for (int row = 0; row <= up; row++)
        {
            for (int column = 0; column <= across; column++)
            {
                (float u, float v) = (column / (float)across, row / (float)up);
                (Vector3 place, FigurePaint paint, int own, int other, float weight) = pointAt(u, v);
                skin.Add(new SkinPoint(place, NormalAt(u, v), own, other, weight, paint, NoPiece));
            }
        }

        Stitch(first, up + 1, across);
        if (lining is { } back)
            Sheet(columns, rows, (u, v) => pointAt(1f - u, v) with { Paint = back });

        Vector3 NormalAt(float u, float v)
        {
            (float du, float dv) = (0.5f / across, 0.5f / up);
            v = Math.Clamp(v, dv, 1f - dv); // its ends may be points
            Vector3 along = pointAt(MathF.Min(u + du, 1f), v).Place - pointAt(MathF.Max(u - du, 0f), v).Place;
            return Vector3.Normalize(Vector3.Cross(along, pointAt(u, v + dv).Place - pointAt(u, v - dv).Place));
        }
    }

    /// <summary>A cord of one thickness along a path from 0 to 1, such as the piping of a seam.</summary>
    public void Cord(int steps, float radius, Func<float, Vector3> path)
    {
        Span<Vector3> points = stackalloc Vector3[steps + 1];
        Span<float> radii = stackalloc float[steps + 1];
        radii.Fill(radius);
        for (int i = 0; i <= steps; i++)
            points[i] = path(i / (float)steps);

        Tube(points, radii, 4);
    }
}
