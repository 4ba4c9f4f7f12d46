namespace Morvane.Content;

/// <summary>A cut through a limb: its middle, half its width along x, and half its depth if it isn't round.</summary>
public readonly record struct Girth(float X, float Y, float Z, float Wide, float Deep = 0f);

/// <summary>Soft shapes, for what has grown or was stuffed.</summary>
public abstract partial class ShapeKit
{
    /// <summary>A round thing with three widths.</summary>
    public void Egg(float x, float y, float z, float wide, float high, float deep, Look look, int sides = 7) =>
        Mesh.Grid(sides, sides / 2 + 2, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            (float around, float up) = MathF.SinCos(v * MathF.PI);
            return new Vector3(x + wide * around * cos, y - high * up, z + deep * around * sin);
        }, look);

    /// <summary>An arm, a snout, a tusk: it swells and thins along its way, and has round ends. It must not run along x.</summary>
    public void Limb(Look look, int sides, params Girth[] girths)
    {
        Vector3[] way = Array.ConvertAll(girths, static at => new Vector3(at.X, at.Y, at.Z));
        Vector3[] sizes = Array.ConvertAll(girths, static at => new Vector3(at.Wide, at.Deep > 0f ? at.Deep : at.Wide, 0f));
        int steps = way.Length == 2 ? 1 : (way.Length - 1) * 2, endSteps = sides > 5 ? 2 : 1;
        int rows = steps + 2 * endSteps;
        Mesh.Grid(sides, rows, (u, v) =>
        {
            float row = v * rows - endSteps, inside = Math.Clamp(row, 0f, steps), along = inside / steps;
            (float beyond, float open) = MathF.SinCos((row - inside) / endSteps * MathF.PI / 2f);
            Vector3 axis = DirectionAt(way, along), size = AlongPath(sizes, along);
            Vector3 side = Vector3.Normalize(Vector3.UnitX - axis * axis.X);
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            return AlongPath(way, along) + axis * (beyond * 0.8f * MathF.Min(size.X, size.Y))
                + open * (side * (cos * size.X) + Vector3.Cross(axis, side) * (sin * size.Y));
        }, look);
    }
}
