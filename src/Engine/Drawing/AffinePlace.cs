using System.Runtime.InteropServices;

namespace Morvane.Engine;

/// <summary>
/// Where a thing stands, as the graphics card reads it: what each coordinate in the world takes from x, y, z and 1.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal readonly record struct AffinePlace(Vector4 X, Vector4 Y, Vector4 Z)
{
    public static AffinePlace Of(Transform transform)
    {
        Matrix4x4 turn = Matrix4x4.CreateFromQuaternion(transform.Rotation);
        (Vector3 at, Vector3 size) = (transform.Position, transform.WorldScale);
        return new AffinePlace(
            new Vector4(turn.M11 * size.X, turn.M21 * size.Y, turn.M31 * size.Z, at.X),
            new Vector4(turn.M12 * size.X, turn.M22 * size.Y, turn.M32 * size.Z, at.Y),
            new Vector4(turn.M13 * size.X, turn.M23 * size.Y, turn.M33 * size.Z, at.Z));
    }

    public static AffinePlace Of(in Matrix4x4 matrix) => new(
        new Vector4(matrix.M11, matrix.M21, matrix.M31, matrix.M41),
        new Vector4(matrix.M12, matrix.M22, matrix.M32, matrix.M42),
        new Vector4(matrix.M13, matrix.M23, matrix.M33, matrix.M43));

    public Vector3 ToWorld(Vector3 point)
    {
        var full = new Vector4(point, 1f);
        return new Vector3(Vector4.Dot(X, full), Vector4.Dot(Y, full), Vector4.Dot(Z, full));
    }

    /// <summary>The upright box around a box that stands here.</summary>
    public Bounds ToWorld(in Bounds box)
    {
        Vector3 center = ToWorld(box.Center);
        var half = new Vector4(box.Extents, 0f);
        Vector3 reach = new(
            Vector4.Dot(Vector4.Abs(X), half), Vector4.Dot(Vector4.Abs(Y), half), Vector4.Dot(Vector4.Abs(Z), half));
        return new Bounds(center - reach, center + reach);
    }
}
