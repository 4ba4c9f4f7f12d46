using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>What all shaders know of the present view. The block "View" in common.glsl mirrors it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct ViewData
{
    public const int MostSpots = 6;

    public Matrix4x4 ViewProjection;
    public Vector4 Camera, Forward, Right, Up, DepthRange, Fog, FogRange, Ambient, Grid, Storey, Background, Gust, GustStrength;
    public int SpotCount, IsOverlay, Spare1, Spare2;
    public SpotArray Spots;

    [StructLayout(LayoutKind.Sequential)]
    public struct Spot
    {
        public Matrix4x4 Matrix;
        public Vector4 Place, Axis, Color, Seen;
        public int Shadow, Spare1, Spare2, Spare3;
    }

    [InlineArray(MostSpots)]
    public struct SpotArray
    {
        private Spot first;
    }
}

/// <summary>From the left-handed world to OpenGL's clip space. The one place where the game is mirrored.</summary>
internal static class Projection
{
    public static Matrix4x4 Of(
        Vector3 position, Vector3 forward, Vector3 right, Vector3 up, float degrees, float aspect, float near, float far)
    {
        var view = new Matrix4x4(
            right.X, up.X, -forward.X, 0f, right.Y, up.Y, -forward.Y, 0f, right.Z, up.Z, -forward.Z, 0f,
            -Vector3.Dot(right, position), -Vector3.Dot(up, position), Vector3.Dot(forward, position), 1f);

        // Depth runs from -1 to 1 here, while the matrices of .NET are made for 0 to 1.
        float height = 1f / MathF.Tan(degrees * (MathF.PI / 360f));
        var perspective = new Matrix4x4(
            height / aspect, 0f, 0f, 0f, 0f, height, 0f, 0f, 0f, 0f, (far + near) / (near - far), -1f,
            0f, 0f, 2f * far * near / (near - far), 0f);
        return view * perspective;
    }
}
