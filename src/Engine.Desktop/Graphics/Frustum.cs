namespace Morvane.Engine.Desktop;

/// <summary>The six planes of a view, to leave out what lies beside it.</summary>
internal readonly struct Frustum(in Matrix4x4 m)
{
    private readonly Vector4 left = Last(m) + First(m);
    private readonly Vector4 right = Last(m) - First(m);
    private readonly Vector4 bottom = Last(m) + Second(m);
    private readonly Vector4 top = Last(m) - Second(m);
    private readonly Vector4 near = Last(m) + Third(m);
    private readonly Vector4 far = Last(m) - Third(m);

    public bool Touches(in Bounds box) =>
        IsInFront(left, box) && IsInFront(right, box) && IsInFront(bottom, box)
        && IsInFront(top, box) && IsInFront(near, box) && IsInFront(far, box);

    /// <summary>Tests the corner of the box that lies farthest to the inner side.</summary>
    private static bool IsInFront(in Vector4 plane, in Bounds box) =>
        plane.X * (plane.X > 0f ? box.Max.X : box.Min.X)
        + plane.Y * (plane.Y > 0f ? box.Max.Y : box.Min.Y)
        + plane.Z * (plane.Z > 0f ? box.Max.Z : box.Min.Z) + plane.W >= 0f;

    private static Vector4 First(in Matrix4x4 m) => new(m.M11, m.M21, m.M31, m.M41);

    private static Vector4 Second(in Matrix4x4 m) => new(m.M12, m.M22, m.M32, m.M42);

    private static Vector4 Third(in Matrix4x4 m) => new(m.M13, m.M23, m.M33, m.M43);

    private static Vector4 Last(in Matrix4x4 m) => new(m.M14, m.M24, m.M34, m.M44);
}
