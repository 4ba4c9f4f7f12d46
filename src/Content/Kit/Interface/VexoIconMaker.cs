namespace Morvane.Content;

/// <summary>
/// Draws an item from three quarters on the processor, in flat light and with a cream rim like that of the stickers. Pictures
/// are painted before there is a window.
/// </summary>
internal sealed class VexoIconMaker(Thing thing, int side)
{
    private const int Rim = 3;
    private const int Edge = 2;
    private const float Share = 0.84f;

    private static readonly Matrix4x4 view = Matrix4x4.CreateRotationY(-0.6f) * Matrix4x4.CreateRotationX(0.42f);
    private static readonly Vector3 light = Vector3.Normalize(new Vector3(-0.45f, 0.8f, 0.6f));
    private static readonly Vector4 cream = new(0.96f, 0.91f, 0.78f, 1f);
    private static readonly Vector4 dark = new(0.1f, 0.08f, 0.08f, 0.85f);

    private readonly Lazy<Vector4[]> pixels = new(() => Draw(thing, side));

    /// <summary>For the atlas: the colour at a point from the middle, in canvas units.</summary>
    public Vector4 Paint(Vector2 point)
    {
        int x = (int)(side / 2f + point.X * PictureAtlas.Density);
        int y = (int)(side / 2f - point.Y * PictureAtlas.Density);
        return pixels.Value[Math.Clamp(y, 0, side - 1) * side + Math.Clamp(x, 0, side - 1)];
    }

    private static Vector4[] Draw(Thing thing, int side)
    {
        List<Corner> corners = Collect(thing);
        (Vector2 least, Vector2 most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (Corner corner in corners)
        {
            (least, most) = (Vector2.Min(least, corner.Flat), Vector2.Max(most, corner.Flat));
        }

        int fine = side * 2;
        Vector2 extent = most - least;
        float scale = fine * Share / MathF.Max(extent.X, extent.Y);
        var colors = new Vector4[fine * fine];
        var depths = new float[fine * fine];
        Array.Fill(depths, float.MinValue);
        for (int i = 0; i < corners.Count; i += 3)
            Fill(colors, depths, fine, Placed(corners[i]), Placed(corners[i + 1]), Placed(corners[i + 2]));

        return AddRim(Shrink(colors, side), side);

        Corner Placed(Corner corner)
        {
            Vector2 at = (corner.Flat - (least + most) / 2f) * scale;
            return corner with { Place = new Vector3(fine / 2f + at.X, fine / 2f - at.Y, corner.Place.Z) };
        }
    }

    /// <summary>All that it is made of, with what moves at rest.</summary>
    private static List<Corner> Collect(Thing thing)
    {
        List<Corner> corners = [];
        Add(corners, PropKit.Make(thing.Name, thing.Draw), Matrix4x4.Identity);
        foreach (MovingPart part in thing.Parts)
        {
            Add(corners, part.Shape.Mesh,
                Matrix4x4.CreateFromQuaternion(Rotations.FromAngles(part.Angles)) * Matrix4x4.CreateTranslation(part.Pivot));
        }

        return corners;
    }

    private static void Add(List<Corner> corners, Mesh mesh, Matrix4x4 place)
    {
        foreach (uint index in mesh.Indices)
        {
            MeshVertex vertex = mesh.Vertices[(int)index];
            var normal = new Vector3(vertex.NormalX, vertex.NormalY, vertex.NormalZ);
            float bright = 0.62f + 0.5f * MathF.Max(Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(normal, place)), light), 0f);
            Vector3 paint = new Vector3(vertex.TintR, vertex.TintG, vertex.TintB) / 255f;
            paint = Vector3.SquareRoot(paint) * bright + paint * (vertex.Glow / 255f); // paint is mixed for the light of lamps
            corners.Add(new Corner(Vector3.Transform(Vector3.Transform(vertex.Position, place), view), paint));
        }
    }

    private static void Fill(Vector4[] colors, float[] depths, int side, Corner a, Corner b, Corner c)
    {
        float area = Cross(a.Flat, b.Flat, c.Flat);
        if (MathF.Abs(area) < 1e-4f)
            return;

        Vector2 least = Vector2.Min(a.Flat, Vector2.Min(b.Flat, c.Flat));
        Vector2 most = Vector2.Max(a.Flat, Vector2.Max(b.Flat, c.Flat));
        for (int y = Math.Max((int)least.Y, 0); y <= Math.Min((int)most.Y, side - 1); y++)
        {
            for (int x = Math.Max((int)least.X, 0); x <= Math.Min((int)most.X, side - 1); x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f);
                (float u, float v) = (Cross(point, b.Flat, c.Flat) / area, Cross(a.Flat, point, c.Flat) / area);
                float w = 1f - u - v;
                float depth = u * a.Place.Z + v * b.Place.Z + w * c.Place.Z;
                int at = y * side + x;
                if (MathF.Min(u, MathF.Min(v, w)) < 0f || depth <= depths[at])
                    continue;

                depths[at] = depth;
                colors[at] = new Vector4(u * a.Color + v * b.Color + w * c.Color, 1f);
            }
        }
    }

    private static float Cross(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    private static Vector4[] Shrink(Vector4[] fine, int side)
    {
        var pixels = new Vector4[side * side];
        for (int i = 0; i < pixels.Length; i++)
        {
            int at = i / side * 4 * side + i % side * 2;
            pixels[i] = (fine[at] + fine[at + 1] + fine[at + 2 * side] + fine[at + 2 * side + 1]) / 4f;
        }

        return pixels;
    }

    private static Vector4[] AddRim(Vector4[] shape, int side)
    {
        var pixels = new Vector4[shape.Length];
        for (int i = 0; i < shape.Length; i++)
        {
            float distance = DistanceTo(shape, side, i % side, i / side);
            Vector4 under = cream * Math.Clamp(Rim + 0.5f - distance, 0f, 1f);
            under += dark * (dark.W * Math.Clamp(Rim + Edge + 0.5f - distance, 0f, 1f) * (1f - under.W));
            pixels[i] = shape[i] + under * (1f - shape[i].W);
        }

        return pixels;
    }

    /// <summary>To the nearest pixel that the thing covers, as far as the rim reaches.</summary>
    private static float DistanceTo(Vector4[] shape, int side, int x, int y)
    {
        const int Reach = Rim + Edge + 1;
        int nearest = Reach * Reach * 4;
        for (int dy = -Reach; dy <= Reach; dy++)
        {
            for (int dx = -Reach; dx <= Reach; dx++)
            {
                (int nx, int ny) = (x + dx, y + dy);
                if (nx >= 0 && ny >= 0 && nx < side && ny < side && shape[ny * side + nx].W > 0.5f)
                    nearest = Math.Min(nearest, dx * dx + dy * dy);
            }
        }

        return MathF.Sqrt(nearest);
    }

    private readonly record struct Corner(Vector3 Place, Vector3 Color)
    {
        public Vector2 Flat => new(Place.X, Place.Y);
    }
}
