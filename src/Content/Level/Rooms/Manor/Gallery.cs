/*
 * Makes a corridor of the room with two long partitions and lines it with portraits that grow,
 * statues under sheets, and benches. Furnish raises the walls first and then calls the three
 * helpers. The sheeted figures are computed: OnSheet turns the figure table into a folded surface,
 * and Fold gives both its shape and its shading. OnTear serves the torn canvas in the same way, as
 * the hole and its hanging strips must share one ragged edge.
 */
namespace Morvane.Content;

/// <summary>The heads of the family grew with each portrait. The last one has left its frame.</summary>
public static class Gallery
{
    /// <summary>
    /// The partitions and the frames on them follow this value, but benches, statues and loot have
    /// their positions written out and need to stay within it.
    /// </summary>
    private const float Half = 3f;

    private static readonly Look wallpaper = new(Surface.Wallpaper, 0.22f, 0.34f, 0.5f);
    private static readonly Look marble = new(Surface.Plaster, 0.42f, 0.42f, 0.44f);
    private static readonly Look sheet = new(Surface.Fabric, 0.28f, 0.28f, 0.27f);

    /// <summary>Half the width, the height and half the depth of who stands under a sheet, up to the neck.</summary>
    private static readonly Vector3[] figure =
    [
        new(0.23f, 0f, 0.22f), new(0.21f, 0.14f, 0.19f), new(0.175f, 0.36f, 0.145f), new(0.16f, 0.52f, 0.125f),
        new(0.18f, 0.68f, 0.12f), new(0.165f, 0.77f, 0.1f), new(0.07f, 0.83f, 0.07f), new(0.058f, 0.86f, 0.062f),
    ];

    public static readonly Cladding Cladding = new(
        wallpaper, Looks.Ebony, new Look(Surface.Parquet, 0.6f, 0.5f, 0.42f),
        new Look(Surface.Plaster, 0.26f, 0.27f, 0.3f),
        Looks.Mahogany, Height: 4.4f);

    public static void Furnish(RoomKit kit)
    {
        kit.Partitions(Cladding, new(Half, -7.35f), new(Half, 7.35f));
        kit.Partitions(Cladding, new(-Half, 7.35f), new(-Half, -7.35f));
        AddPortraits(kit);
        AddStatues(kit);
        AddBenches(kit);
    }

    private static void AddPortraits(RoomKit kit)
    {
        ReadOnlySpan<Motif> faces = [Motif.Lady, Motif.Uncle, Motif.Twins, Motif.Uncle, Motif.Lady];
        for (int i = 0; i < 5; i++)
        {
            // Sizes go from 0.62 to 2.46, on alternate walls and 2.5 apart along z. faces needs an
            // entry for each i.
            float size = 0.62f + i * 0.46f;
            bool isLeft = i % 2 == 0;
            using ShapeKit.FrameScope wall = kit.At(isLeft ? -Half : Half, -6f + i * 2.5f, isLeft ? 90f : -90f);
            kit.Painting(faces[i], 0f, 1.5f + size * 0.45f, size, size * 1.25f, Looks.Brass);
            kit.Tube(
                Looks.Brass, 0.03f, 4, new Vector3(-size * 0.3f, 1.75f + size * 1.1f, 0.3f),
                new Vector3(size * 0.3f, 1.75f + size * 1.1f, 0.3f));
        }

        using (kit.At(Half, 5f, -90f))
        {
            AddEmptyFrame(kit);
            kit.AddLastHead();
        }

        foreach ((float x, float z, float power) in (ReadOnlySpan<(float, float, float)>)
            [(-1.2f, -3.8f, 3.5f), (1.1f, 0.7f, 3.5f)])
        {
            kit.Lamp(x, 3.4f, z, Looks.Warm, power, 7f);
        }
    }

    /// <summary>Torn from inside. Bare plaster shows behind it, or one would look for a way through.</summary>
    private static void AddEmptyFrame(RoomKit kit)
    {
        const float width = 2.5f, height = 3.1f;
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // Each round makes two bars: side picks the left or right one here, and the lower or
            // upper one below, where -1 gives a height of 0.4 and 1 gives 3.7.
            kit.Box(side * (width / 2f + 0.1f), 0.4f, 0.08f, 0.22f, height + 0.4f, 0.16f, Looks.Brass, 0.03f);
            kit.Box(0f, side < 0f ? 0.4f : 0.6f + height, 0.08f, width, 0.2f, 0.16f, Looks.Brass, 0.03f);
        }

        const float canvas = 0.1f; // before the rail of the wainscot
        kit.Box(0f, 0.6f, canvas / 2f, width, height, canvas, Looks.Ebony, 0f);
        kit.Picture(Motif.Uncle, 0f, 0.6f + height / 2f, canvas + 0.003f, width, height);
        using (kit.At(0f, canvas + 0.006f, y: 2.15f))
        {
            kit.Mesh.Grid(22, 1, OnTear, new Look(Surface.Plaster, 0.15f, 0.135f, 0.12f), isThin: true);
            for (int i = 0; i < 11; i++)
            {
                (float from, float length) = ((i + 0.1f) / 11f, kit.Range(0.25f, 0.5f));
                kit.Mesh.Grid(1, 4, (u, v) =>
                {
                    // A strip begins on the ragged edge, 0.07 of a turn wide, and narrows to a
                    // point at v = 1. The strips are 1/11 of a turn apart, about 0.09, so their
                    // roots don't overlap. The next line stretches the strip outward and curls it
                    // off the canvas, furthest at v = 0.625.
                    Vector3 root = OnTear(from + (0.04f + 0.07f * (u - 0.5f)) * (1f - v) + 0.04f * v, 1f);
                    return root * (1f + length * v) + new Vector3(0f, 0f, 0.01f + 0.1f * MathF.Sin(v * MathF.PI * 0.8f));
                }, new Look(Surface.Fabric, 0.36f, 0.29f, 0.2f), isThin: true);
            }
        }

        kit.Lamp(0f, 2.4f, 1.5f, Looks.Amber, 3f, 6f, Flicker.Dying);
        for (int i = 0; i < 3; i++)
            kit.Mark(Stain.Steps, -0.5f - i * 0.9f, 1.1f + i * 0.6f, 1.1f, 2.1f, -60f);
    }

    /// <summary>The hole in the canvas: around it, and from its middle to its ragged edge.</summary>
    private static Vector3 OnTear(float u, float v)
    {
        (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
        float reach = v * (1f + 0.1f * MathF.Sin(u * 50f) + 0.08f * MathF.Sin(u * 31f));
        return new Vector3(0.62f * reach * cos, 0.92f * reach * sin, 0f);
    }

    /// <summary>Tied up for the auction, left and right in turn. One of them wears shoes.</summary>
    private static void AddStatues(RoomKit kit)
    {
        const float Plinth = 0.46f;
        foreach ((float x, float z, float height) in (ReadOnlySpan<(float, float, float)>)
            [(-1.35f, -4.6f, 2.1f), (1.4f, -2.7f, 1.7f), (-1.4f, -0.2f, 2.3f), (1.4f, 2.2f, 1.9f), (-1.35f, 4.5f, 1.95f)])
        {
            kit.Turned(x, 0f, z, marble, 16, (Plinth, 0f), (Plinth, 0.57f), (Plinth - 0.03f, 0.6f), (0f, 0.6f));
            using (kit.At(x, z, x < 0f ? 90f : -90f))
                kit.Picture(Motif.Letter, 0f, 0.34f, Plinth + 0.005f, 0.24f, 0.32f, roll: z * 2f);

            // AddSheet makes a figure 1 tall, and size scales it to height on the plinth's top at
            // 0.6. The roll is taken from z, so each head tilts differently, but the same way
            // every time.
            using (kit.At(x, z, x < 0f ? 112f : -112f, 0.6f, size: height))
                AddSheet(kit, roll: z * 3f);

            kit.SolidRound(x, 0f, z, Plinth, 0.6f + height); // who flees looks back, and would hang on corners
        }

        // The shoes stand 0.13 to either side of z = 4.5, the last statue's place, and have to
        // move with it.
        foreach (float z in (ReadOnlySpan<float>)[4.37f, 4.63f])
            kit.Box(-0.97f, 0.6f, z, 0.32f, 0.11f, 0.13f, Looks.Black, 0.04f);
    }

    /// <summary>Somebody as tall as 1, who looks along z. The sheet clings to the face as if it had been breathed in.</summary>
    private static void AddSheet(RoomKit kit, float roll)
    {
        kit.Mesh.Grid(24, 9, OnSheet, sheet, shade: static (u, v) => 0.9f + 0.45f * (1f - 0.6f * v) * Fold(u, v));
        Look cord = new(Surface.Fabric, 0.2f, 0.11f, 0.04f);
        // The cord takes its points from the cloth itself, a tenth further out, so it lies outside
        // at every fold.
        kit.Mesh.Grid(24, 1, static (u, v) =>
        {
            Vector3 at = OnSheet(u, 0.5f + 0.012f * v);
            return new Vector3(at.X * 1.1f, at.Y + 0.018f * v, at.Z * 1.1f);
        }, cord);
        using ShapeKit.FrameScope neck = kit.At(0f, 0.008f, y: 0.83f, lean: 22f, roll: roll);
        kit.Mesh.Grid(16, 12, static (u, v) =>
        {
            (float x, float y, float z) = OnHead(u, v);
            return new Vector3(x, y, z + Face(x, y, z));
        }, sheet, shade: static (u, v) =>
        {
            (float x, float y, float z) = OnHead(u, v);
            // Shades by the same relief that shapes the head: hollows go dark and ridges light.
            return Math.Clamp(0.95f + 50f * Face(x, y, z), 0.15f, 1.3f);
        });

        static (float X, float Y, float Z) OnHead(float u, float v)
        {
            // Squeezes the columns towards the face: at u = 0.25 the angle is 0.35 of pi, not half
            // of it, while the ends still meet at the back.
            float across = 1f - u * 2f, angle = across * (0.4f + 0.6f * MathF.Abs(across)) * MathF.PI; // finer in front
            // Max matters at v = 1, where the sine of pi can come out a hair below zero and Pow
            // would give NaN.
            float width = 0.082f * MathF.Pow(MathF.Max(MathF.Sin((0.12f + 0.88f * v) * MathF.PI), 0f), 0.6f);
            return (-width * MathF.Sin(angle), v * 0.18f - 0.015f, width * 1.15f * MathF.Cos(angle));
        }

        static float Face(float x, float y, float z)
        {
            // The bumps depend on x and y alone, so without this the face would appear on the back
            // of the head too.
            if (z < 0f)
                return 0f;

            return 0.02f * Bump(x, 0.01f, y - 0.074f, 0.02f) + 0.008f * Bump(x, 0.05f, y - 0.118f, 0.01f)
                - 0.018f * Bump(MathF.Abs(x) - 0.032f, 0.017f, y - 0.095f, 0.013f) - 0.02f * Bump(x, 0.02f, y - 0.032f, 0.015f);
        }

        static float Bump(float x, float wide, float y, float high) => MathF.Exp(-x * x / (wide * wide) - y * y / (high * high));
    }

    private static Vector3 OnSheet(float u, float v)
    {
        Vector3 ring = ShapeKit.AlongPath(figure, Math.Clamp(v, 0f, 1f));
        (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
        // Folds are deepest at the hem, 13 percent either way, and fade to none at the neck.
        float size = 1f + 0.13f * (1f - v) * Fold(u, v);
        return new Vector3(ring.X * size * cos, ring.Y, ring.Z * size * sin);
    }

    /// <summary>
    /// Eight folds round the figure. The count must be whole or the seam would not close; the inner
    /// sine makes the folds sway as they rise.
    /// </summary>
    private static float Fold(float u, float v) => MathF.Sin(u * MathF.Tau * 8f + 2f * MathF.Sin(v * 5f));

    private static void AddBenches(RoomKit kit)
    {
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(2.3f, -5.4f), (-2.4f, 2.3f)])
        {
            // The seat's top is at 0.54, which the loot on one bench and the book on the other use
            // as their height.
            kit.Box(x, 0.4f, z, 0.6f, 0.14f, 1.7f, ManorFurniture.RedCloth, 0.05f);
            kit.Box(x, 0f, z, 0.5f, 0.4f, 1.5f, Looks.Mahogany, 0f);
            kit.Solid(x, 0f, z, 0.6f, 0.54f, 1.7f);
        }

        kit.Loot(ValuableVolume.Type.Tiny, -2.6f, 0.54f, 2.1f, 90f);
        kit.Loot(ValuableVolume.Type.Tiny, 2.8f, 0f, -0.9f, -90f);
        kit.LootOr(
            ValuableVolume.Type.Small, -2.9f, 0f, -2.6f, 90f,
            static place => place.SideTable(0f, 0.25f, 0.24f, 0.7f, Looks.Mahogany));
        kit.Hide(-2.5f, -4.9f);
        kit.Props(
            ("Stool", 2.4f, 0f, 4.1f), ("Lantern", -2.5f, 0f, -1.4f), ("Book", 2.3f, 0.54f, -5.3f),
            ("Crate", -2.5f, 0f, 5.9f));
    }
}
