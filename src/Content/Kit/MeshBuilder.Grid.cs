namespace Morvane.Content;

public sealed partial class MeshBuilder
{
    /// <summary>Strings and rods are painted with long patches: short ones would cut them into dashes from afar.</summary>
    private const float StringPaint = 0.1f;

    /// <summary>Any smooth surface: a grid over u and v from 0 to 1. It faces the way of d/du x d/dv.</summary>
    /// <param name="columns">Steps over u.</param>
    /// <param name="rows">Steps over v.</param>
    /// <param name="point">The surface.</param>
    /// <param name="look">How it looks.</param>
    /// <param name="isThin">Cloth and paper show both sides.</param>
    /// <param name="shade">Over u and v: below 1 in folds and hollows, which a flashlight from the front leaves flat.</param>
    public void Grid(
        int columns, int rows, Func<float, float, Vector3> point, Look look, bool isThin = false,
        Func<float, float, float>? shade = null)
    {
        if (IsIdle)
            return;

        Vector2 size = Measure(columns, rows, point);
        if (Thin > 0f)
            size *= StringPaint;

        bool isFlat = look.Surface == Surface.Snow || IsLevel(point);
        AddGrid(columns, rows, point, look, size, isFlat, isBack: false, shade);
        if (isThin)
            AddGrid(columns, rows, point, look, size, isFlat, isBack: true, shade);
    }

    private void AddGrid(
        int columns, int rows, Func<float, float, Vector3> point, Look look, Vector2 size, bool isFlat, bool isBack,
        Func<float, float, float>? shade)
    {
        uint first = (uint)vertices.Count;
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                (float u, float v) = (column / (float)columns, row / (float)rows);
                Vector3 place = point(u, v);
                Vector3 normal = NormalAt(point, u, v);
                // Seen from above, boards must not run in rays from the middle of a disc.
                // Slanted, so that snow isn't drawn out into hairs where it is steep.
                Vector2 uv = isFlat ? new Vector2(place.X, place.Z) + new Vector2(0.8f, 0.55f) * place.Y : new Vector2(u, v) * size;
                Add(place, isBack ? -normal : normal, uv, shade is null ? look : look.Shade(shade(u, v)));
            }
        }

        uint width = (uint)columns + 1;
        for (uint row = 0; row < rows; row++)
        {
            for (uint column = 0; column < columns; column++)
            {
                uint a = first + row * width + column;
                (uint b, uint d) = isBack ? (a + width, a + 1) : (a + 1, a + width);
                AddUnlessEmpty(a, b, a + width + 1);
                AddUnlessEmpty(a, a + width + 1, d);
            }
        }
    }

    /// <summary>At a tip, or in the middle of a lid, two corners of every other triangle fall together.</summary>
    private void AddUnlessEmpty(uint a, uint b, uint c)
    {
        if (AreApart(a, b) && AreApart(b, c) && AreApart(c, a))
            indices.AddRange([a, b, c]);

        bool AreApart(uint one, uint other) =>
            Vector3.DistanceSquared(vertices[(int)one].Position, vertices[(int)other].Position) > 1e-10f;
    }

    private static Vector3 NormalAt(Func<float, float, Vector3> point, float u, float v)
    {
        const float step = 0.01f;
        float inside = Math.Clamp(v, 0.03f, 0.97f); // at a tip the surface has no direction of its own
        Vector3 normal = Vector3.Cross(
            point(u + step, inside) - point(u - step, inside), point(u, inside + step) - point(u, inside - step));
        return normal.LengthSquared() < 1e-18f ? Vector3.UnitY : Vector3.Normalize(normal);
    }

    private static Vector2 Measure(int columns, int rows, Func<float, float, Vector3> point)
    {
        Vector2 size = default;
        for (int i = 0; i < columns; i++)
            size.X += Vector3.Distance(point(i / (float)columns, 0.5f), point((i + 1f) / columns, 0.5f));

        for (int i = 0; i < rows; i++)
            size.Y += Vector3.Distance(point(0f, i / (float)rows), point(0f, (i + 1f) / rows));

        return size;
    }

    private static bool IsLevel(Func<float, float, Vector3> point)
    {
        float height = point(0f, 0f).Y;
        return MathF.Abs(height - point(0.3f, 1f).Y) + MathF.Abs(height - point(0.6f, 0.5f).Y) < 0.002f;
    }
}
