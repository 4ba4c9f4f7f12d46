namespace Morvane.Content;

/// <summary>Furniture that several rooms of the manor have.</summary>
internal static class ManorFurniture
{
    public static readonly Look RedCloth = new(Surface.Fabric, 0.5f, 0.1f, 0.09f);
    public static readonly Look GreenCloth = new(Surface.Fabric, 0.16f, 0.3f, 0.24f);

    public static void Rug(this RoomKit kit, float x, float z, float radius, Look look)
    {
        kit.Turned(x, 0f, z, look, 20, (radius, 0f), (radius, 0.015f), (0f, 0.016f));
        kit.Turned(
            x, 0.004f, z, look.Shade(0.45f), 20, (radius * 0.93f, 0f), (radius * 0.93f, 0.014f),
            (radius * 0.84f, 0.0145f));
        kit.Underfoot(Materials.Type.Rug, x, z, radius * 1.8f, radius * 1.8f);
    }

    /// <summary>An armchair or, when it is wider, a sofa. One can lie behind it.</summary>
    public static void Seat(this RoomKit kit, float width, Look cloth)
    {
        kit.Box(0f, 0.05f, 0f, width, 0.42f, 0.8f, cloth, 0.06f);
        kit.Box(0f, 0.3f, -0.38f, width + 0.1f, 0.85f, 0.24f, cloth, 0.1f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            float arm = side * (width / 2f + 0.08f);
            kit.Box(arm, 0.05f, 0.02f, 0.2f, 0.67f, 0.86f, cloth, 0.08f);
            kit.Turned(arm, 0f, 0.36f, Looks.Ebony, 5, (0.03f, 0f), (0.05f, 0.14f));
        }

        int cushions = Math.Max((int)(width / 0.65f), 1);
        for (int i = 0; i < cushions; i++)
        {
            float middle = ((i + 0.5f) / cushions - 0.5f) * width;
            kit.Box(middle, 0.45f, 0.05f, width / cushions - 0.03f, 0.13f, 0.66f, cloth.Shade(1.2f), 0.05f);
        }

        kit.Solid(0f, 0f, 0f, width + 0.3f, 0.57f, 0.85f);
        kit.Solid(0f, 0.5f, -0.38f, width + 0.2f, 0.65f, 0.24f);
    }

    public static void Bookcase(this RoomKit kit, float width, float height, float full = 0.88f, bool isSolid = true) =>
        kit.Shelves(
            width, height, 0.36f, 5, Looks.Mahogany,
            (from, to, y, z, free) => kit.Books(from, to, y, z, MathF.Min(free, 0.46f), 0.22f, full), isSolid: isSolid);

    /// <summary>In a wall's frame: a chimney with a fire that still burns.</summary>
    public static void Fireplace(this RoomKit kit, Look stone, Look chimney, float power = 2.5f)
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.95f, 0.95f])
        {
            kit.Box(side, 0f, 0.3f, 0.6f, 1.1f, 0.6f, stone, 0.03f);
            kit.Box(side, 0f, 0.34f, 0.7f, 0.16f, 0.66f, stone.Shade(0.8f), 0.02f);
        }

        kit.Box(0f, 1.1f, 0.3f, 2.5f, 0.25f, 0.6f, stone, 0.03f);
        kit.Box(0f, 0f, 0.04f, 1.3f, 1.1f, 0.02f, Looks.Black, 0f);
        kit.Box(0f, 1.35f, 0.34f, 2.8f, 0.1f, 0.78f, Looks.Mahogany, 0.03f);
        kit.Box(0f, 1.45f, 0.2f, 1.9f, kit.Ceiling - 1.45f, 0.4f, chimney, 0f);
        kit.Box(0f, 0f, 0.75f, 2.3f, 0.05f, 0.5f, stone.Shade(0.6f), 0.01f);
        kit.Solid(0f, 0f, 0.3f, 2.5f, 1.45f, 0.6f);
        kit.Solid(0f, 1.45f, 0.2f, 1.9f, kit.Ceiling - 1.45f, 0.4f);
        for (int i = 0; i < 5; i++)
        {
            Look log = i % 2 == 0 ? Looks.Ebony : kit.Shining(Looks.Ember, 0.35f);
            float start = i * 0.1f;
            kit.Tube(
                log, 0.06f, 5, new Vector3(start - 0.45f, 0.12f + i % 2 * 0.09f, 0.4f),
                new Vector3(start + 0.1f, 0.17f + i % 3 * 0.08f, 0.34f));
        }

        kit.Fire(0f, 0.14f, 0.4f, kit.Lamp(0f, 0.6f, 0.95f, Looks.Firelight, power, 6.5f, Flicker.Fire));
        kit.Noise("Hearth", 0f, 0.5f, 0.5f);
        kit.WallMark(Stain.Soot, 0f, 1.25f, 2f, 1.1f, standsOut: 0.612f);
    }

    /// <summary>A small table on one leg.</summary>
    public static void SideTable(this RoomKit kit, float x, float z, float radius, float height, Look look)
    {
        kit.Turned(
            x, 0f, z, look, 10, (radius * 0.7f, 0f), (radius * 0.6f, 0.05f), (0.04f, 0.1f), (0.06f, height * 0.5f),
            (0.03f, height - 0.1f), (radius, height - 0.05f), (radius, height), (0f, height));
        kit.FloorIrons(x, z, radius * 1.4f, radius * 1.4f);
        kit.SolidRound(x, 0f, z, radius * 0.9f, height);
    }

    /// <summary>In a wall's frame: two candles on an arm. With power they light the wall.</summary>
    public static void Sconce(this RoomKit kit, float x, float y = 1.9f, float power = 0f)
    {
        kit.Turned(x, y - 0.12f, 0.04f, Looks.Brass, 6, (0f, 0f), (0.09f, 0.12f), (0f, 0.24f));
        foreach (float side in (ReadOnlySpan<float>)[-0.12f, 0.12f])
        {
            kit.Tube(
                Looks.Brass, 0.014f, 4, new Vector3(x, y - 0.05f, 0.05f), new Vector3(x + side * 0.6f, y - 0.1f, 0.16f),
                new Vector3(x + side, y, 0.2f));
            kit.Candle(x + side, y, 0.2f, 0.14f);
        }

        if (power > 0f)
            kit.Lamp(x, y + 0.2f, 0.55f, Looks.Warm, power, 7f, Flicker.Candle);
    }

    /// <summary>A suit of armour that looks along z, with its weapon; by nature so rusty that nobody would pay for it.</summary>
    public static void Armour(this RoomKit kit, float headTurn = 0f, Look? metal = null)
    {
        Look plate = metal ?? Looks.Rusty.Shade(0.6f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Turned(
                side * 0.12f, 0.04f, 0f, plate, 6, (0.05f, 0f), (0.085f, 0.28f), (0.06f, 0.46f), (0.1f, 0.5f),
                (0.075f, 0.56f), (0.1f, 0.85f));
            kit.Box(side * 0.12f, 0f, 0.07f, 0.11f, 0.08f, 0.32f, plate, 0.03f);
            kit.Turned(side * 0.27f, 1.36f, 0f, plate, 7, (0.04f, -0.1f), (0.13f, -0.02f), (0.1f, 0.08f), (0f, 0.12f));
            kit.Tube(
                plate, 0.05f, 5, new Vector3(side * 0.28f, 1.34f, 0f), new Vector3(side * 0.34f, 1.05f, 0.02f),
                new Vector3(side * 0.28f, 1.02f, 0.26f));
            kit.Turned(side * 0.28f, 0.96f, 0.28f, plate, 5, (0f, 0f), (0.06f, 0.05f), (0f, 0.12f));
        }

        kit.Turned(0f, 0.74f, 0f, plate.Shade(0.8f), 8, (0.27f, 0f), (0.16f, 0.24f));
        kit.Turned(0f, 0.96f, 0f, plate, 8, (0.15f, 0f), (0.21f, 0.22f), (0.19f, 0.42f), (0.07f, 0.52f));
        using (kit.At(0f, 0f, headTurn, 1.47f))
        {
            kit.Turned(
                0f, 0f, 0f, plate.Shade(1.15f), 8, (0.1f, 0f), (0.14f, 0.1f), (0.13f, 0.22f), (0.07f, 0.31f),
                (0f, 0.34f));
            using (kit.At(0f, 0.04f, y: 0.13f, lean: 82f))
                kit.Turned(0f, 0f, 0f, plate, 6, (0.12f, 0f), (0.03f, 0.19f), (0f, 0.2f));

            kit.Box(0f, 0.19f, 0.11f, 0.19f, 0.022f, 0.04f, Looks.Black, 0f);
            kit.Tube(
                RedCloth, 0.045f, 5, new Vector3(0f, 0.3f, 0f), new Vector3(0f, 0.5f, -0.08f),
                new Vector3(0f, 0.32f, -0.28f));
        }

        kit.Tube(Looks.Ebony, 0.018f, 4, new Vector3(0.28f, 0f, 0.3f), new Vector3(0.28f, 2.15f, 0.3f));
        kit.Box(0.28f, 1.75f, 0.4f, 0.02f, 0.3f, 0.17f, plate, 0f);
        kit.Turned(0.28f, 2.12f, 0.3f, plate, 4, (0.03f, 0f), (0f, 0.26f));
    }

    /// <summary>A clock as tall as a man, its back at z = 0.</summary>
    public static void TallClock(this RoomKit kit, float x, Look wood)
    {
        kit.Box(x, 0f, 0.22f, 0.66f, 0.55f, 0.44f, wood, 0.03f);
        kit.Box(x, 0.55f, 0.2f, 0.48f, 1.15f, 0.36f, wood, 0.02f);
        kit.Box(x, 0.68f, 0.385f, 0.3f, 0.9f, 0.01f, Looks.Black, 0f);
        kit.Turned(x, 0.85f, 0.4f, Looks.Brass, 7, (0f, 0f), (0.08f, 0.02f), (0.08f, 0.08f), (0f, 0.14f));
        kit.Box(x, 1.7f, 0.22f, 0.62f, 0.62f, 0.42f, wood, 0.03f);
        kit.Box(x, 2.3f, 0.22f, 0.74f, 0.1f, 0.5f, wood.Shade(0.8f), 0.03f);
        kit.Picture(Motif.Clock, x, 2.02f, 0.435f, 0.46f, 0.46f);
        kit.Solid(x, 0f, 0.22f, 0.66f, 2.4f, 0.44f);
        kit.Noise("Clock", x, 1.9f, 0.3f);
    }
}
