namespace Morvane.Content;

/// <summary>The one who stood in the ice, and thaws.</summary>
public static partial class Lab
{
    /// <summary>Half his width, his height and how far he bulges forward, from the feet to the crown.</summary>
    private static readonly Vector3[] bird =
    [
        new(0.3f, 0f, 0f), new(0.58f, 0.2f, 0.04f), new(0.65f, 0.55f, 0.07f), new(0.6f, 0.95f, 0.05f), new(0.46f, 1.32f, 0f),
        new(0.34f, 1.58f, 0f), new(0.37f, 1.85f, 0.01f), new(0.26f, 2.09f, 0f), new(0f, 2.18f, 0f),
    ];

    private static void AddPenguin(RoomKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Steel.Shade(0.6f), 12, (1.3f, 0f), (1.3f, 0.2f), (1.15f, 0.28f), (0f, 0.28f));
        kit.Turned(
            0f, 0.06f, 0f, kit.Shining(new Color(0.2f, 0.75f, 0.9f), 0.7f), 16, (1.31f, 0f), (1.32f, 0.05f),
            (1.31f, 0.1f));
        for (int i = 0; i < 8; i++)
        {
            // What is left of the ice stands higher behind him.
            float angle = i * 45f + 12f;
            bool isFront = i is 0 or 7 or 1;
            using ShapeKit.FrameScope shard = kit.At(0f, 0f, angle);
            using ShapeKit.FrameScope place = kit.At(0f, 0.84f, y: 0.22f, warp: 0.16f, roll: i * 7 % 20 - 10f);
            kit.Floe(0f, 0f, 0f, 0.62f, isFront ? 0.25f : kit.Range(0.6f, 1.5f), 0.36f, new Look(Surface.Ice, 0.42f, 0.62f, 0.7f));
        }

        using (kit.At(0f, 0f, -8f, 0.28f, lean: 3f, size: 1.3f))
            AddBird(kit);

        kit.Solid(0f, 0f, 0f, 1.9f, 2.6f, 1.9f);
        kit.Mark(Stain.Puddle, 0.5f, 0.8f, 4.4f, 3.8f, 30f);
        kit.Underfoot(Materials.Type.Wetmetal, 0.3f, 0.5f, 4.2f, 3.8f);
        kit.Noise("Drip", 0f, 2.8f, 0f);
    }

    /// <summary>He looks along z, one eye wider than the other.</summary>
    private static void AddBird(RoomKit kit)
    {
        Look coat = new(Surface.Fur, 0.11f, 0.13f, 0.2f), beak = new(Surface.Smooth, 0.85f, 0.33f, 0.05f);
        kit.Mesh.Rime = 0.8f; // he thaws from below
        kit.Mesh.Grid(18, 14, (u, v) => OnBird(v, float.Lerp(Bib(v), MathF.Tau - Bib(v), u)), coat, shade: Plumage);
        kit.Mesh.Rime = 0f;
        kit.Mesh.Grid(
            8, 14, (u, v) => OnBird(v, float.Lerp(-Bib(v), Bib(v), u)), new Look(Surface.Fur, 0.72f, 0.7f, 0.62f), shade: Plumage);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Turned(side * 0.17f, 1.86f, 0.3f, Looks.White, 8, ShapeKit.Ball(side < 0f ? 0.13f : 0.09f, 5));
            kit.Turned(
                side * 0.18f, 1.86f, side < 0f ? 0.41f : 0.37f, Looks.Black, 6,
                ShapeKit.Ball(side < 0f ? 0.035f : 0.05f, 4));
            using ShapeKit.FrameScope wing = kit.At(side * 0.56f, 0f, side * 12f, 0.55f, roll: side * 16f);
            kit.Turned(0f, 0f, 0f, coat, 6, (0f, 0f), (0.12f, 0.2f), (0.1f, 0.7f), (0f, 0.85f));
        }

        using (kit.At(0f, 0.33f, y: 1.72f, lean: 97f))
            kit.Turned(0f, 0f, 0f, beak, 7, (0.11f, 0f), (0.08f, 0.2f), (0f, 0.42f));

        kit.Turned(0f, 1.42f, 0f, scarf, 12, (0.42f, 0f), (0.5f, 0.08f), (0.38f, 0.18f));
        kit.Box(0.24f, 0.95f, 0.52f, 0.17f, 0.55f, 0.05f, scarf, 0.01f);
        foreach (float side in (ReadOnlySpan<float>)[-0.2f, 0.2f])
            kit.Box(side, -0.02f, 0.5f, 0.26f, 0.08f, 0.4f, beak, 0.03f);
    }

    /// <summary>A point of his body, by its share of the way from the feet to the crown and its angle from the beak.</summary>
    private static Vector3 OnBird(float v, float angle)
    {
        Vector3 ring = ShapeKit.AlongPath(bird, Math.Clamp(v, 0f, 1f));
        (float sin, float cos) = MathF.SinCos(angle);
        return new Vector3(ring.X * sin, ring.Y, ring.X * cos + ring.Z);
    }

    /// <summary>How far round his white front reaches.</summary>
    private static float Bib(float v) => 1.1f * MathF.Sqrt(MathF.Max(MathF.Sin(Math.Clamp(v / 0.62f, 0f, 1f) * MathF.PI), 0f));

    private static float Plumage(float u, float v) =>
        0.85f + 0.16f * MathF.Sin(u * 44f + 3f * MathF.Sin(v * 17f)) + 0.1f * MathF.Sin(v * 61f);
}
