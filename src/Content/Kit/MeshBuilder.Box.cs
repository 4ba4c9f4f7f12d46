namespace Morvane.Content;

public sealed partial class MeshBuilder
{
    private static readonly Vector3[] sides =
        [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    private static readonly (float Along, float Across)[] faceCorners = [(-1f, -1f), (1f, -1f), (1f, 1f), (-1f, 1f)];

    /// <summary>
    /// A box. With a bevel its faces shrink and their 24 corners also span the edges, so that it looks rounded for 32
    /// more triangles and not one corner more.
    /// </summary>
    /// <param name="min">Its lowest corner.</param>
    /// <param name="max">Its highest corner.</param>
    /// <param name="look">How it looks.</param>
    /// <param name="bevel">How far its edges are taken off.</param>
    /// <param name="isSmall">Leaves out bottom and back, which nobody sees of a book or a can.</param>
    public void Box(Vector3 min, Vector3 max, Look look, float bevel = 0f, bool isSmall = false)
    {
        if (IsIdle)
            return;

        Vector3 center = (min + max) * 0.5f;
        Vector3 half = (max - min) * 0.5f;
        bevel = MathF.Min(bevel, MathF.Min(half.X, MathF.Min(half.Y, half.Z)) * 0.6f);
        uint first = (uint)vertices.Count;
        for (int side = 0; side < sides.Length; side++)
        {
            if (!isSmall || bevel > 0f || side is not (3 or 5))
                AddFace(sides[side], center, half, look, bevel);
        }

        if (bevel <= 0f)
            return;

        for (int a = 0; a < sides.Length; a++)
        {
            for (int b = a + 1; b < sides.Length; b++)
            {
                if (a / 2 != b / 2)
                    AddEdge(first, a, b);
            }
        }

        for (int corner = 0; corner < 8; corner++)
            AddCorner(first, corner & 1, 2 + (corner >> 1 & 1), 4 + (corner >> 2));
    }

    private void AddFace(Vector3 normal, Vector3 center, Vector3 half, Look look, float bevel)
    {
        (Vector3 along, Vector3 across) = Tangents(normal);
        float width = MathF.Abs(Vector3.Dot(along, half));
        float height = MathF.Abs(Vector3.Dot(across, half));
        bool isWood = look.Surface == Surface.Wood;
        bool turnsGrain = isWood && width > height; // the grain follows the longer side
        Vector2 origin = isWood
            ? new Vector2(center.X * 1.7f + center.Z * 2.3f, center.Y * 3.1f + center.X)
            : new Vector2(Vector3.Dot(along, center), Vector3.Dot(across, center));

        uint start = (uint)vertices.Count;
        Narrow = MathF.Min(width, height) * 2f;
        foreach ((float u, float v) in faceCorners)
        {
            Vector3 place = center + normal * half + along * (u * (width - bevel)) + across * (v * (height - bevel));
            Vector2 uv = turnsGrain ? new Vector2(v * height, u * width) : new Vector2(u * width, v * height);
            Add(place, normal, origin + uv, look);
        }

        Narrow = 0f;
        AddQuad(start, start + 1, start + 2, start + 3);
    }

    /// <summary>The strip between two faces, from the corners that they already have.</summary>
    private void AddEdge(uint first, int a, int b)
    {
        Span<uint> found = stackalloc uint[4];
        int count = 0;
        for (int corner = 0; corner < 4; corner++)
        {
            if (LiesToward(a, corner, b))
                found[count++] = first + (uint)(a * 4 + corner);
        }

        for (int corner = 0; corner < 4; corner++)
        {
            if (LiesToward(b, corner, a))
                found[count++] = first + (uint)(b * 4 + corner);
        }

        Vector3 start = vertices[(int)found[0]].Position;
        float toThird = Vector3.DistanceSquared(start, vertices[(int)found[2]].Position);
        if (toThird > Vector3.DistanceSquared(start, vertices[(int)found[3]].Position))
            (found[2], found[3]) = (found[3], found[2]);

        Vector3 outward = Vector3.TransformNormal(sides[a] + sides[b], Frame);
        AddFacing(found[0], found[1], found[3], outward);
        AddFacing(found[0], found[3], found[2], outward);
    }

    private void AddCorner(uint first, int x, int y, int z)
    {
        Vector3 outward = Vector3.TransformNormal(sides[x] + sides[y] + sides[z], Frame);
        AddFacing(CornerOf(first, x, y, z), CornerOf(first, y, x, z), CornerOf(first, z, x, y), outward);
    }

    private static uint CornerOf(uint first, int side, int a, int b)
    {
        int corner = 0;
        while (!LiesToward(side, corner, a) || !LiesToward(side, corner, b))
            corner++;

        return first + (uint)(side * 4 + corner);
    }

    private static bool LiesToward(int side, int corner, int other)
    {
        (Vector3 along, Vector3 across) = Tangents(sides[side]);
        (float u, float v) = faceCorners[corner];
        return Vector3.Dot(along * u + across * v, sides[other]) > 0.5f;
    }
}
