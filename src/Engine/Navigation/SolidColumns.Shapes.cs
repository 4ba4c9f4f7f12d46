/*
 * Turns shapes into solid stretches of the cells they touch. An upright box goes straight to
 * Insert; a shape with triangles is first cut along the cell borders, and the heights of the
 * pieces are noted per cell in low, high and level. Flush hands those notes to Insert and empties
 * them again, so each shape must find them empty, with low above high. Across the floor the sums
 * count from Corner, while stretches keep world heights.
 */
namespace Morvane.Engine;

internal sealed partial class SolidColumns
{
    public void Add(SolidShape shape)
    {
        if (shape.Triangles.Length == 0)
        {
            AddUprightBox(shape);
            return;
        }

        // The notes take three numbers per cell, so they are made for the first shape with
        // triangles and used again for later ones.
        if (low.Length == 0)
            MakeRoomForHeights();

        if (shape.IsHollow)
            AddSurface(shape.Points, shape.Triangles);
        else
            AddBody(shape.Points, shape.Triangles);
    }

    private void MakeRoomForHeights()
    {
        (low, high, level) = (new float[lowest.Length], new float[lowest.Length], new float[lowest.Length]);
        Array.Fill(low, float.MaxValue);
        Array.Fill(high, float.MinValue);
    }

    /// <summary>The common case, without any triangle.</summary>
    private void AddUprightBox(SolidShape box)
    {
        (float cos, float sin) = (box.Right.X, box.Right.Z);
        (Vector3 half, Vector3 place) = (box.HalfSize, box.Center - Corner);
        // Half a cell's width as seen along the box's own axes: 0.075 for an unturned box, 0.106
        // at 45 degrees. The millimetre taken off keeps a box that only touches a cell's border
        // out of that cell.
        float reach = (Cell / 2f * (MathF.Abs(cos) + MathF.Abs(sin))) - 1e-3f;
        float spreadX = half.X * MathF.Abs(cos) + half.Z * MathF.Abs(sin);
        float spreadZ = half.X * MathF.Abs(sin) + half.Z * MathF.Abs(cos);
        Area cells = CellsOf(place.X - spreadX, place.X + spreadX, place.Z - spreadZ, place.Z + spreadZ);
        for (int row = cells.FirstRow; row <= cells.LastRow; row++)
        {
            for (int column = cells.FirstColumn; column <= cells.LastColumn; column++)
            {
                float x = (column + 0.5f) * Cell - place.X, z = (row + 0.5f) * Cell - place.Z;
                // Tests the box's two axes; the range of cells has already tested the grid's two.
                // A long box that stands askew thus fills only cells near it, not its whole
                // bounding rectangle.
                if (MathF.Abs(x * cos + z * sin) < half.X + reach && MathF.Abs(z * cos - x * sin) < half.Z + reach)
                    Insert(row * Width + column, box.Center.Y - half.Y, box.Center.Y + half.Y, 1f);
            }
        }
    }

    /// <summary>A closed body is solid from its lowest to its highest point over each cell.</summary>
    private void AddBody(ReadOnlySpan<Vector3> points, ReadOnlySpan<int> triangles)
    {
        Area touched = Area.None;
        // All triangles are noted before the one flush, so bottom and top end up in the same
        // stretch with the inside filled.
        for (int i = 0; i < triangles.Length; i += 3)
            touched = touched.Join(Spread(points, triangles.Slice(i, 3), isHollow: false));

        Flush(touched);
    }

    /// <summary>Of a surface only the triangles themselves are solid.</summary>
    private void AddSurface(ReadOnlySpan<Vector3> points, ReadOnlySpan<int> triangles)
    {
        // Flushing after each triangle keeps a floor at 0 and a ceiling at 3 apart; one flush for
        // both would fill the room between.
        for (int i = 0; i < triangles.Length; i += 3)
            Flush(Spread(points, triangles.Slice(i, 3), isHollow: true));
    }

    /// <summary>Widens the noted heights of each cell by the part of a triangle that lies over it.</summary>
    private Area Spread(ReadOnlySpan<Vector3> points, ReadOnlySpan<int> corners, bool isHollow)
    {
        Vector3 a = points[corners[0]] - Corner, b = points[corners[1]] - Corner, c = points[corners[2]] - Corner;
        Vector3 normal = Vector3.Cross(b - a, c - a);
        // The sign stays for a surface, so one that faces down gets a negative levelness. A
        // triangle without area gets 0 instead of a division by zero.
        float levelness = (isHollow ? normal.Y : MathF.Abs(normal.Y)) / MathF.Max(1e-12f, normal.Length());
        Vector3 least = Vector3.Min(a, Vector3.Min(b, c)), most = Vector3.Max(a, Vector3.Max(b, c));
        Area cells = CellsOf(least.X, most.X, least.Z, most.Z);

        Span<Vector3> whole = [a, b, c];
        // Each cut adds at most one corner to a convex polygon: 3 corners and 4 cuts make 7, which
        // fits. The strip must last for the whole row, while scratch is overwritten at each
        // column.
        Span<Vector3> scratch = stackalloc Vector3[8], strip = stackalloc Vector3[8], part = stackalloc Vector3[8];
        for (int row = cells.FirstRow; row <= cells.LastRow; row++)
        {
            int count = Cut(whole, scratch, 2, row * Cell, 1f);
            int inRow = Cut(scratch[..count], strip, 2, (row + 1) * Cell, -1f);
            for (int column = cells.FirstColumn; column <= cells.LastColumn && inRow > 0; column++)
            {
                count = Cut(strip[..inRow], scratch, 0, column * Cell, 1f);
                count = Cut(scratch[..count], part, 0, (column + 1) * Cell, -1f);
                if (count > 0)
                    Widen(row * Width + column, part[..count], levelness);
            }
        }

        return cells;
    }

    private void Widen(int cell, ReadOnlySpan<Vector3> part, float levelness)
    {
        float top = float.MinValue;
        foreach (Vector3 point in part)
        {
            low[cell] = Math.Min(low[cell], point.Y + Corner.Y);
            top = Math.Max(top, point.Y + Corner.Y);
        }

        // At equal height the more level piece wins, in either order: where a wall side (0) and a
        // flat top (1) both end at 2 m, the cell gets 1.
        if (top > high[cell] + 1e-4f)
            (high[cell], level[cell]) = (top, levelness);
        else if (top > high[cell] - 1e-4f)
            level[cell] = Math.Max(level[cell], levelness);
    }

    /// <summary>Turns the noted heights into solid stretches.</summary>
    private void Flush(Area cells)
    {
        for (int row = cells.FirstRow; row <= cells.LastRow; row++)
        {
            for (int column = cells.FirstColumn; column <= cells.LastColumn; column++)
            {
                int cell = row * Width + column;
                // The area is a rectangle around the shape, so it may hold cells that no triangle
                // reached.
                if (high[cell] < low[cell])
                    continue;

                Insert(cell, low[cell], high[cell], level[cell]);
                (low[cell], high[cell]) = (float.MaxValue, float.MinValue);
            }
        }
    }

    /// <summary>
    /// Clamped to the grid: a shape wholly outside gets a last cell before its first, and the loops
    /// do nothing.
    /// </summary>
    private Area CellsOf(float fromX, float toX, float fromZ, float toZ) => new(
        Math.Max(0, (int)MathF.Floor(fromX / Cell)), Math.Min(Width - 1, (int)MathF.Floor(toX / Cell)),
        Math.Max(0, (int)MathF.Floor(fromZ / Cell)), Math.Min(Depth - 1, (int)MathF.Floor(toZ / Cell)));

    /// <summary>Keeps the part of a polygon on one side of a limit on an axis.</summary>
    private static int Cut(ReadOnlySpan<Vector3> polygon, Span<Vector3> kept, int axis, float limit, float sign)
    {
        int count = 0;
        for (int i = 0; i < polygon.Length; i++)
        {
            Vector3 here = polygon[i], next = polygon[i + 1 == polygon.Length ? 0 : i + 1];
            float inside = (here[axis] - limit) * sign, nextInside = (next[axis] - limit) * sign;
            // A corner right on the limit is kept, so an upright triangle, a mere line from above,
            // still leaves points to note.
            if (inside >= 0f)
                kept[count++] = here;

            // The edge crosses the limit: with 0.1 inside and -0.3 next, the new corner lies 0.1 /
            // 0.4, a quarter of the way along. The signs differ, so the divisor is not zero.
            if (inside >= 0f != nextInside >= 0f)
                kept[count++] = here + (next - here) * (inside / (inside - nextInside));
        }

        return count;
    }

    /// <summary>Some rows and columns of cells, the last ones included.</summary>
    private readonly record struct Area(int FirstColumn, int LastColumn, int FirstRow, int LastRow)
    {
        /// <summary>
        /// Joined with another area it gives that area; flushed as it is, it covers no cell.
        /// </summary>
        public static Area None => new(int.MaxValue, -1, int.MaxValue, -1);

        public Area Join(in Area other) => new(
            Math.Min(FirstColumn, other.FirstColumn), Math.Max(LastColumn, other.LastColumn),
            Math.Min(FirstRow, other.FirstRow), Math.Max(LastRow, other.LastRow));
    }
}
