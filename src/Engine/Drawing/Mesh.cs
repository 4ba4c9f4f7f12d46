using System.Runtime.InteropServices;

namespace Morvane.Engine;

/// <summary>A corner of a mesh, as the graphics card reads it. Texture places are in metres.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct MeshVertex
{
    public const int ByteSize = 32;

    public Vector3 Position;
    public Vector2 Uv;
    public sbyte NormalX, NormalY, NormalZ, Gloss;
    public byte TintR, TintG, TintB, Layer;
    public byte Glow, Lamp;

    /// <summary>Width in steps of 2 mm of strings and rods, or 128 more than that for narrow faces; 0 for what is wider.</summary>
    public byte Thin;

    /// <summary>The layer of <see cref="SurfaceSheet.Grain"/> that shows from near.</summary>
    public byte Grain;
}

/// <summary>Triangles that never change once they are made; worlds may share them. Clockwise corners face the viewer.</summary>
public sealed class Mesh(string name, MeshVertex[] vertices, uint[] indices)
{
    public string Name { get; } = name;

    public IReadOnlyList<MeshVertex> Vertices => vertices;

    public IReadOnlyList<uint> Indices => indices;

    public Bounds Bounds { get; } = FindBounds(vertices);

    internal MeshVertex[] VertexData => vertices;

    internal uint[] IndexData => indices;

    private static Bounds FindBounds(MeshVertex[] vertices)
    {
        if (vertices.Length == 0)
            return default;

        var bounds = new Bounds(vertices[0].Position, vertices[0].Position);
        foreach (MeshVertex vertex in vertices)
            bounds = new Bounds(Vector3.Min(bounds.Min, vertex.Position), Vector3.Max(bounds.Max, vertex.Position));

        return bounds;
    }
}
