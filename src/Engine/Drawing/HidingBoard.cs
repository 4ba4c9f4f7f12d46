namespace Morvane.Engine;

/// <summary>
/// A board between a figure and whoever looks, such as the leaf of a door. Bodies stop at it, but a figure reaches farther than its body:
/// what would stick out behind the board is drawn flat in it, where nobody sees it.
/// </summary>
/// <param name="ToBoard">From the world: along the board from -1 to 1, then through it. All 0 where there is no board.</param>
/// <param name="From">The middle of the figure, which is on its own side.</param>
public readonly record struct HidingBoard(Matrix4x4 ToBoard, Vector3 From)
{
    /// <param name="middle">Of the board.</param>
    /// <param name="rotation">Of the board.</param>
    /// <param name="size">Of the board. It is thin along z.</param>
    /// <param name="from">The middle of the figure.</param>
    public static HidingBoard At(Vector3 middle, Quaternion rotation, Vector3 size, Vector3 from) => new(
        Matrix4x4.CreateTranslation(-middle) * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation))
            * Matrix4x4.CreateScale(2f / size.X, 2f / size.Y, 1f),
        from);

    /// <summary>Where a point of the figure is drawn. The same stands in figure.glsl.</summary>
    public Vector3 Hold(Vector3 point)
    {
        Vector3 from = Vector3.Transform(From, ToBoard), to = Vector3.Transform(point, ToBoard);
        if (from.Z * to.Z >= 0f)
            return point;

        float share = from.Z / (from.Z - to.Z);
        Vector3 met = Vector3.Abs(Vector3.Lerp(from, to, share));
        return MathF.Max(met.X, met.Y) < 1f ? Vector3.Lerp(From, point, share) : point;
    }
}
