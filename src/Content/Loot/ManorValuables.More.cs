namespace Morvane.Content;

/// <summary>What stood on mantelpieces and desks.</summary>
internal static partial class ManorValuables
{
    private static void RingBox(PropKit kit)
    {
        var velvet = new Look(Surface.Fabric, 0.55f, 0.06f, 0.12f);
        kit.Box(0f, 0f, 0f, 0.22f, 0.09f, 0.2f, velvet, 0.02f);
        using (kit.At(0f, -0.09f, y: 0.09f, lean: -75f))
            kit.Box(0f, 0f, 0.1f, 0.22f, 0.05f, 0.2f, velvet.Shade(0.8f), 0.02f);

        using (kit.At(0f, 0f, y: 0.13f, lean: 90f))
            kit.Turned(0f, -0.012f, 0f, gold, 12, (0.045f, 0f), (0.052f, 0.012f), (0.045f, 0.024f));

        kit.Turned(0f, 0.175f, 0f, new Look(Surface.Ice, new Color(0.5f, 0.9f, 1f), 0.5f, 1f), 6, (0f, 0f), (0.026f, 0.02f),
            (0.018f, 0.032f), (0f, 0.034f));
    }

    private static void Figurine(PropKit kit)
    {
        kit.Turned(
            0f, 0f, 0f, porcelain, 12, (0f, 0f), (0.07f, 0f), (0.08f, 0.02f), (0.06f, 0.07f), (0.025f, 0.15f), (0.035f, 0.19f),
            (0.016f, 0.21f));
        kit.Turned(0f, 0.235f, 0f, porcelain, 8, ShapeKit.Ball(0.028f, 5));
        kit.Turned(0f, 0.25f, -0.006f, gold, 8, (0.028f, 0f), (0f, 0.022f));
        kit.Tube(porcelain, 0.009f, 5, new(-0.03f, 0.18f, 0f), new(-0.09f, 0.2f, 0.01f), new(-0.06f, 0.27f, 0f));
        kit.Tube(porcelain, 0.009f, 5, new(0.03f, 0.18f, 0f), new(0.08f, 0.15f, 0.02f), new(0.05f, 0.11f, 0.04f));
        kit.Turned(0f, 0.06f, 0f, cobalt, 12, (0.064f, 0f), (0.068f, 0.008f), (0.058f, 0.016f));
    }

    private static void Teapot(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, porcelain, 16, (0f, 0f), (0.07f, 0f), (0.13f, 0.07f), (0.135f, 0.14f), (0.08f, 0.22f), (0.05f, 0.24f),
            (0f, 0.26f));
        kit.Turned(0f, 0.255f, 0f, gold, 8, ShapeKit.Ball(0.022f, 4));
        kit.Tube(porcelain, 0.022f, 7, new(0.1f, 0.09f, 0f), new(0.18f, 0.13f, 0f), new(0.22f, 0.23f, 0f));
        kit.Tube(gold, 0.014f, 6, new(-0.11f, 0.19f, 0f), new(-0.22f, 0.18f, 0f), new(-0.2f, 0.08f, 0f), new(-0.11f, 0.06f, 0f));
        kit.Turned(0f, 0.1f, 0f, cobalt, 16, (0.135f, 0f), (0.139f, 0.012f), (0.137f, 0.024f));
    }

    private static void MantelClock(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.46f, 0.05f, 0.2f, Looks.Ebony, 0.012f);
        kit.Box(0f, 0.05f, 0f, 0.34f, 0.28f, 0.15f, Looks.Mahogany, 0.012f);
        foreach (float side in (ReadOnlySpan<float>)[-0.19f, 0.19f])
            kit.Turned(side, 0.05f, 0.03f, gold, 8, (0.024f, 0f), (0.016f, 0.02f), (0.016f, 0.25f), (0.026f, 0.27f));

        kit.Box(0f, 0.33f, 0f, 0.44f, 0.04f, 0.19f, Looks.Ebony, 0.012f);
        kit.Turned(0f, 0.37f, 0f, gold, 10, (0.06f, 0f), (0.03f, 0.04f), (0.012f, 0.08f), (0f, 0.1f));
        using ShapeKit.FrameScope clock = kit.At(0f, 0.078f, y: 0.19f);
        Dial(kit, 0f, 0.11f);
    }

    private static void Candelabra(PropKit kit)
    {
        kit.Turned(0f, 0f, 0f, gold, 12, (0f, 0f), (0.1f, 0f), (0.1f, 0.02f), (0.03f, 0.05f), (0.015f, 0.12f), (0.025f, 0.18f),
            (0.013f, 0.3f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 0f, 1f])
        {
            if (side != 0f)
                kit.Tube(gold, 0.01f, 6, new(0f, 0.2f, 0f), new(side * 0.1f, 0.17f, 0f), new(side * 0.16f, 0.27f, 0f));

            kit.Turned(side * 0.16f, 0.27f, 0f, gold, 8, (0.012f, 0f), (0.035f, 0.03f), (0f, 0.03f));
            kit.Turned(side * 0.16f, 0.3f, 0f, Looks.White, 6, (0.015f, 0f), (0.013f, 0.12f), (0f, 0.12f));
        }
    }

    /// <summary>Upright and as thick as a wainscot's rail, or it would sink into the wall that it is held against.</summary>
    private static void Painting(PropKit kit)
    {
        kit.Box(0f, 0f, 0.0075f, 0.86f, 0.86f, 0.075f, gold.Shade(0.8f), 0.015f);
        kit.Box(0f, 0.07f, 0.035f, 0.72f, 0.72f, 0.03f, Looks.Black, 0f);
        kit.Picture(Motif.Lady, 0f, 0.43f, 0.052f, 0.66f, 0.66f);
        using (kit.At(0f, -0.03f, 180f))
            PaintingBack(kit);
    }

    /// <summary>Raw canvas on its stretcher, the wire that it hung by, and a dealer's label and seal.</summary>
    private static void PaintingBack(PropKit kit)
    {
        Look lath = Looks.Pine.Shade(0.75f);
        kit.Bit(0f, 0.06f, 0f, 0.74f, 0.74f, 0.006f, new Look(Surface.Fabric, 0.2f, 0.16f, 0.1f));
        for (int i = -1; i <= 1; i++)
        {
            kit.Box(i * 0.34f, 0.12f, 0.012f, i == 0 ? 0.05f : 0.07f, 0.62f, 0.024f, lath, 0f);
            kit.Box(0f, 0.395f + i * 0.34f, 0.014f, 0.75f, 0.07f, 0.028f, lath, 0f);
        }

        kit.Sag(Looks.Black, 0.007f, new Vector3(-0.34f, 0.56f, 0.032f), new Vector3(0.34f, 0.56f, 0.032f), -0.13f);
        kit.Picture(Motif.Letter, 0.17f, 0.26f, 0.006f, 0.17f, 0.21f, roll: 7f);
        kit.Egg(-0.17f, 0.24f, 0.004f, 0.04f, 0.04f, 0.008f, new Look(Surface.Smooth, 0.4f, 0.04f, 0.03f), 6);
    }

    private static void Typewriter(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.5f, 0.1f, 0.46f, Looks.Black with { Gloss = 0.5f }, 0.03f);
        kit.Box(0f, 0.1f, -0.09f, 0.44f, 0.12f, 0.22f, Looks.Black with { Gloss = 0.5f }, 0.04f);
        kit.Tube(Looks.Iron, 0.035f, 10, new(-0.3f, 0.27f, -0.12f), new(0.3f, 0.27f, -0.12f));
        kit.Box(0f, 0.26f, -0.13f, 0.3f, 0.2f, 0.006f, Looks.Paper, 0f);
        for (int row = 0; row < 4; row++)
        {
            for (int key = 0; key < 9; key++)
            {
                kit.Turned(-0.18f + key * 0.044f + row * 0.006f, 0.1f + (3 - row) * 0.016f, 0.2f - (3 - row) * 0.045f, Looks.White, 6,
                    (0.016f, 0f), (0.016f, 0.014f), (0f, 0.014f));
            }
        }
    }

    private static void Safe(PropKit kit)
    {
        var steel = new Look(Surface.Metal, 0.24f, 0.34f, 0.3f);
        kit.Box(0f, 0.05f, 0f, 0.85f, 0.95f, 0.75f, steel, 0.03f);
        kit.Box(0f, 0.12f, 0.37f, 0.7f, 0.8f, 0.05f, steel.Shade(1.35f), 0.02f);
        foreach (float side in (ReadOnlySpan<float>)[-0.34f, 0.34f])
            kit.Box(side, 0f, 0f, 0.12f, 0.06f, 0.7f, Looks.Black, 0.01f);

        using ShapeKit.FrameScope door = kit.At(0f, 0.42f, y: 0.6f, lean: 90f);
        kit.Turned(0.12f, 0f, 0f, gold, 14, (0.09f, 0f), (0.09f, 0.03f), (0.05f, 0.06f), (0f, 0.06f));
        kit.Turned(-0.16f, 0f, 0f, Looks.Steel, 8, (0.04f, 0f), (0.04f, 0.05f), (0f, 0.05f));
        kit.Box(-0.16f, 0.05f, 0f, 0.26f, 0.03f, 0.03f, Looks.Steel, 0.01f);
        kit.Box(-0.16f, 0.05f, 0f, 0.03f, 0.03f, 0.26f, Looks.Steel, 0.01f);
    }

    public static void Gramophone(PropKit kit)
    {
        kit.Box(0f, 0f, 0f, 0.46f, 0.2f, 0.46f, Looks.Mahogany, 0.02f);
        kit.Tube(gold, 0.025f, 7, new(0.1f, 0.24f, 0.05f), new(0.17f, 0.3f, -0.15f), new(0f, 0.42f, -0.2f), new(0f, 0.5f, -0.08f));
    }
}
