namespace Morvane.Content;

public sealed partial class MeshBuilder
{
    private static readonly Vector3[] sides =
        [Vector3.UnitX, -Vector3.UnitX, Vector3.UnitY, -Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitZ];

    /// <summary>Metres. Narrower edges are left out below: what looks down is dark, and from afar it would be a row of dots.</summary>
    private const float Rounding = 0.035f;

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

    /// <summary>
    /// A raised panel that looks along z. The groove around it is a broad shadow on the panel itself: from afar that gets paler,
    /// where the side of a board would break into dashes.
    /// </summary>
    /// <param name="min">Its lowest corner, in the groove.</param>
    /// <param name="max">Its highest corner, on the raised field.</param>
    /// <param name="slope">Width of the groove.</param>
    /// <param name="look">How the field looks.</param>
    public void Panel(Vector3 min, Vector3 max, float slope, Look look)
    {
        if (IsIdle)
            return;

        Vector3 center = (min + max) * 0.5f;
        Vector3 half = (max - min) * 0.5f;
        Look shadow = look.Shade(0.2f);
        Vector3 front = Vector3.TransformNormal(Vector3.UnitZ, Frame);
        uint field = (uint)vertices.Count;
        for (int i = 0; i < 4; i++)
            AddCornerOf(i, isRaised: true, Vector3.UnitZ);

        AddFacing(field, field + 1, field + 2, front);
        AddFacing(field, field + 2, field + 3, front);
        for (int i = 0; i < 4; i++)
        {
            int next = (i + 1) % 4;
            float along = faceCorners[i].Along + faceCorners[next].Along, across = faceCorners[i].Across + faceCorners[next].Across;
            Vector3 normal = Vector3.Normalize(new Vector3(along * half.Z, across * half.Z, slope));
            uint start = (uint)vertices.Count;
            AddCornerOf(i, isRaised: false, normal);
            AddCornerOf(next, isRaised: false, normal);
            AddCornerOf(next, isRaised: true, normal);
            AddCornerOf(i, isRaised: true, normal);
            AddFacing(start, start + 1, start + 2, front);
            AddFacing(start, start + 2, start + 3, front);
        }

        void AddCornerOf(int corner, bool isRaised, Vector3 normal)
        {
            (float u, float v) = faceCorners[corner];
            float inset = isRaised ? slope : 0f;
            var place = new Vector3(center.X + (u * (half.X - inset)), center.Y + (v * (half.Y - inset)), isRaised ? max.Z : min.Z);
            Add(place, normal, new Vector2(place.X, place.Y + (center.X * 3f)), isRaised ? look : shadow);
        }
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
            if (bevel < Rounding && place.Y < center.Y)
                place.Y = center.Y - half.Y;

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
