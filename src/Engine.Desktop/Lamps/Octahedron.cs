namespace Morvane.Engine.Desktop;

/// <summary>
/// Unfolds all directions onto a square, with "down" in its middle. <c>lampShadow</c> in lighting.glsl does the same.
/// </summary>
internal static class Octahedron
{
    public const int Side = 64;

    public static Vector3 DirectionOf(int x, int y)
    {
        float u = x / (Side - 1f) * 2f - 1f;
        float v = y / (Side - 1f) * 2f - 1f;
        float height = MathF.Abs(u) + MathF.Abs(v) - 1f;
        Vector3 direction = height > 0f
            ? new Vector3((1f - MathF.Abs(v)) * Sign(u), height, (1f - MathF.Abs(u)) * Sign(v))
            : new Vector3(u, height, v);
        return Vector3.Normalize(direction);
    }

    public static (int X, int Y) PlaceOf(Vector3 direction)
    {
        Vector3 flat = direction / (MathF.Abs(direction.X) + MathF.Abs(direction.Y) + MathF.Abs(direction.Z));
        if (flat.Y > 0f)
            (flat.X, flat.Z) = ((1f - MathF.Abs(flat.Z)) * Sign(flat.X), (1f - MathF.Abs(flat.X)) * Sign(flat.Z));

        return (ToCell(flat.X), ToCell(flat.Z));
    }

    private static int ToCell(float value) => (int)MathF.Round((value + 1f) / 2f * (Side - 1));

    private static float Sign(float value) => value < 0f ? -1f : 1f;
}
