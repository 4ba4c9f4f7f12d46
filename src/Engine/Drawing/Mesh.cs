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

    /// <summary>After how many lengths of its way a ray meets a triangle, from either side; infinity when it meets none.</summary>
    internal float Meet(Vector3 from, Vector3 way)
    {
        float nearest = float.PositiveInfinity;
        Vector3 low = (Bounds.Min - from) / way, high = (Bounds.Max - from) / way;
        (Vector3 enters, Vector3 leaves) = (Vector3.Min(low, high), Vector3.Max(low, high));
        if (MathF.Max(MathF.Max(enters.X, enters.Y), enters.Z) > MathF.Min(MathF.Min(leaves.X, leaves.Y), leaves.Z))
            return nearest;

        for (int i = 0; i < indices.Length; i += 3)
        {
            Vector3 corner = vertices[indices[i]].Position;
            Vector3 first = vertices[indices[i + 1]].Position - corner, second = vertices[indices[i + 2]].Position - corner;
            Vector3 across = Vector3.Cross(way, second), aside = from - corner, turned = Vector3.Cross(aside, first);
            float scale = 1f / Vector3.Dot(first, across); // infinite for a ray along the triangle, which then fails each test
            float u = Vector3.Dot(aside, across) * scale, v = Vector3.Dot(way, turned) * scale;
            float distance = Vector3.Dot(second, turned) * scale;
            if (u >= 0f && v >= 0f && u + v <= 1f && distance >= 0f && distance < nearest)
                nearest = distance;
        }

        return nearest;
    }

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
