namespace Morvane.Content;

/// <summary>A chandelier as big as a carriage has come down, and its candles still burn.</summary>
public static partial class Hall
{
    private const float Landing = 1.4f;
    private const int Steps = 8;

    /// <summary>How thick the stair carpet is.</summary>
    private const float Pile = 0.015f;

    private static readonly Look wallpaper = new(Surface.Wallpaper, 0.15f, 0.62f, 0.56f);
    private static readonly Look wood = new(Surface.Wood, 0.5f, 0.36f, 0.3f);
    private static readonly Look brass = new(Surface.Smooth, 0.42f, 0.26f, 0.09f);
    private static readonly Look marble = new(Surface.Plaster, 0.45f, 0.42f, 0.41f);

    public static readonly Cladding Cladding = new(
        wallpaper, wood, new Look(Surface.Checker, 0.62f, 0.58f, 0.56f), new Look(Surface.Plaster, 0.25f, 0.22f, 0.2f),
        Looks.Ebony, Height: 6.4f);

    public static void Furnish(RoomKit kit)
    {
        AddChandelier(kit);
        AddStairs(kit);
        AddGuards(kit);
        AddArrival(kit);
        AddWindows(kit);
        AddCorners(kit);
        AddWaiting(kit);
        kit.TrapSpot("Clock", 7.1f, -4.6f, 3f, -4.6f, -90f);
    }

    private static void AddCorners(RoomKit kit)
    {
        using (kit.At(-5.9f, -6.8f, 4f))
            kit.Sheeted(1.2f, 1.05f, 0.75f);

        kit.Props(
            ("Chair", -6.9f, 0f, 6.8f), ("Chair", 6.8f, 0f, 2f), ("Stool", 6.8f, 0f, -2.9f), ("Book", -1.6f, 0f, 2.6f),
            ("Bottle", 1.9f, 0f, 2.2f), ("Cushion", -6.9f, 0.5f, -3.4f), ("Flower Pot", 3f, 0f, 3.9f));
        using (kit.Wall(Side.Bottom))
        {
            kit.Piano(5f);
            kit.Trophy(5f, 2.7f);
            kit.Trophy(-3.9f, 2.9f);
        }

        using (kit.Wall(Side.Top, -3.9f))
            kit.Trophy(0f, 2.9f);

        foreach (Side side in Enum.GetValues<Side>())
        {
            // No curtain: it would look like a way on.
            kit.AtDoor(side, static wall => wall.Cupboard(2.1f, 2.5f, 0.55f, wood, wood, 2));
        }
    }

    private static void AddChandelier(RoomKit kit)
    {
        const float tilt = 17f, middle = 0.62f;
        Vector3 chainEnd = new(0.5f, 4.3f, 0.2f);
        kit.Tube(Looks.Iron, 0.03f, 4, chainEnd, new Vector3(0.45f, kit.Ceiling, 0.2f));
        kit.Turned(0.45f, kit.Ceiling - 0.3f, 0.2f, marble, 12, (0.1f, 0f), (0.7f, 0.2f), (0.8f, 0.3f));
        using (kit.At(0.2f, 0f, 35f, y: middle, roll: tilt))
        {
            kit.Turned(
                0f, -0.5f, 0f, brass, 8, (0f, 0f), (0.14f, 0.1f), (0.07f, 0.2f), (0.26f, 0.42f), (0.3f, 0.6f),
                (0.1f, 0.85f), (0.08f, 1.5f), (0.2f, 1.7f), (0.05f, 1.9f), (0f, 2.15f));
            AddRing(kit, 1.9f, 0f, 12);
            AddRing(kit, 1.1f, 0.85f, 6);
        }

        kit.Lamp(0.2f, 2.3f, 0.3f, Looks.Warm, 8f, 13f, Flicker.Candle);
        kit.Solid(0.2f, 0f, 0f, 0.9f, 2.4f, 0.9f, stopsLight: false);
        for (int i = 0; i < 8; i++)
        {
            using ShapeKit.FrameScope place = kit.At(0.2f, 0f, 35f + i * 45f);
            float rise = middle + 1.9f * MathF.Sin(tilt * MathF.PI / 180f) * MathF.Sin(i * MathF.PI / 4f);

            // Down to the floor: a hoop is nothing to hide under, and nobody walks among the spokes.
            kit.Solid(0f, 0f, 1.2f, 1.5f, MathF.Max(rise + 0.2f, 0.65f), 1.5f, stopsLight: false);
        }

        AddUnluckyGuard(kit);
        kit.Mark(Stain.Crack, -1.2f, 0.6f, 3.4f, 3.2f, 40f);
        kit.Mark(Stain.Crack, 0.9f, -1.6f, 2.6f, 2.4f, 160f);
        kit.Mark(Stain.Shade, 0.2f, 0f, 4.2f, 4.2f, 0f, 0.8f);
    }

    /// <summary>A ring of brass on spokes, with candles on top and glass drops below.</summary>
    private static void AddRing(RoomKit kit, float radius, float y, int candles)
    {
        kit.Turned(
            0f, y, 0f, brass, 22, (radius - 0.06f, 0f), (radius + 0.06f, 0f), (radius + 0.06f, 0.09f),
            (radius - 0.06f, 0.09f), (radius - 0.06f, 0f));
        for (int i = 0; i < candles; i++)
        {
            using ShapeKit.FrameScope spoke = kit.At(0f, 0f, i * 360f / candles, y);
            if (i % 2 == 0)
            {
                kit.Tube(
                    brass, 0.025f, 4, new Vector3(0f, 0.05f, 0.1f), new Vector3(0f, 0.2f, radius * 0.6f),
                    new Vector3(0f, 0.05f, radius));
            }

            kit.Turned(0f, 0.09f, radius, brass, 5, (0.03f, 0f), (0.1f, 0.05f), (0f, 0.05f));
            if (i % 5 != 3)
                kit.Candle(0f, 0.13f, radius, kit.Range(0.1f, 0.24f));

            kit.Turned(0f, -0.22f, radius, Looks.Glass, 4, (0f, 0f), (0.045f, 0.07f), (0f, 0.2f));
        }
    }

    /// <summary>Eight steps to a landing. There is no second flight.</summary>
    private static void AddStairs(RoomKit kit)
    {
        const float rise = Landing / Steps, run = 0.28f, edge = 3.5f, front = 4.2f;
        for (int i = 0; i < Steps; i++)
        {
            float height = (i + 1) * rise, x = edge - (Steps - i - 0.5f) * run;
            kit.Box(x, 0f, 5.5f, run, height - 0.04f, 1.9f, marble.Shade(0.7f), 0f);
            kit.Box(x - 0.02f, height - 0.04f, 5.5f, run + 0.04f, 0.04f, 2f, marble, 0f);
            AddRunner(kit, x, height, run, rise);
            kit.Solid(x, 0f, 5.5f, run, height, 1.9f);
        }

        kit.Box(edge + 0.7f, Landing, 5.5f, 1.5f, Pile, 1.1f, ManorFurniture.RedCloth, 0f);
        const float middle = (edge + RoomKit.Inner) / 2f, width = RoomKit.Inner - edge, depth = RoomKit.Inner - front;
        kit.SolidBox(middle, Landing - 0.2f, front + depth / 2f, width, 0.2f, depth, wood, 0.02f);
        foreach (float x in (ReadOnlySpan<float>)[edge + 0.2f, RoomKit.Inner - 0.3f])
            kit.SolidBox(x, 0f, front + 0.2f, 0.3f, Landing - 0.2f, 0.3f, marble);

        AddRail(kit, edge + 0.1f, RoomKit.Inner - 0.1f, front + 0.1f);
        AddBanister(kit, edge, run, 4.62f);
        AddBanister(kit, edge, run, 6.38f);
        kit.Box(edge + 0.1f, Landing + 0.8f, front + 0.25f, 0.12f, 0.08f, 0.42f, wood, 0.02f);
        using (kit.At(edge + 0.1f, 6.9f, 90f))
            AddRail(kit, -0.42f, 0.58f, 0f);

        kit.Hide(5.4f, 5.8f);
        using (kit.Wall(Side.Top, 5.4f))
        {
            kit.Painting(Motif.Lady, 0f, 3.4f, 2.1f, 2.6f, Looks.Brass, -2f);
            kit.Sconce(-1.55f, 3.1f);
            kit.Sconce(1.55f, 3.1f);
            kit.Lamp(0f, 3.6f, 1.5f, Looks.Warm, 6f, 7f, Flicker.Candle);
        }

        kit.Loot(ValuableVolume.Type.Medium, 6.6f, Landing, 7.2f, 180f);
        kit.Loot(ValuableVolume.Type.Tiny, 4.2f, Landing, 7.2f, 180f);
        kit.Loot(ValuableVolume.Type.Small, 5.3f, Landing, 7.2f, 180f, takesEffort: true);
    }

    /// <summary>The carpet over one step: along the tread, around its edge and down to the next, where a rod holds it.</summary>
    private static void AddRunner(RoomKit kit, float x, float height, float run, float rise)
    {
        const float half = 0.55f, overhang = 0.04f;
        float front = x - run / 2f - overhang, foot = height - rise + Pile;
        kit.Box(x - overhang / 2f, height, 5.5f, run + overhang, Pile, half * 2f, ManorFurniture.RedCloth, 0f);
        kit.Tube(ManorFurniture.RedCloth, 0.022f, 4, new Vector3(front, height - 0.007f, 5.5f - half),
            new Vector3(front, height - 0.007f, 5.5f + half));
        kit.Box(front + overhang / 2f - 0.01f, foot, 5.5f, overhang + 0.02f, rise - Pile, half * 2f, ManorFurniture.RedCloth.Shade(0.85f),
            0f);
        kit.Tube(Looks.Brass, 0.012f, 4, new Vector3(front - 0.03f, foot + 0.014f, 5.5f - half - 0.08f),
            new Vector3(front - 0.03f, foot + 0.014f, 5.5f + half + 0.08f));
        foreach (float end in (ReadOnlySpan<float>)[-half - 0.08f, half + 0.08f])
            kit.Turned(front - 0.03f, foot - 0.01f, 5.5f + end, Looks.Brass, 4, (0f, 0f), (0.024f, 0.024f), (0f, 0.048f));
    }

    /// <summary>Beside the steps, from a newel on the second up to the rail of the landing.</summary>
    private static void AddBanister(RoomKit kit, float edge, float run, float z)
    {
        const float rise = Landing / Steps, high = 0.8f;
        float foot = edge - (Steps - 1) * run;
        kit.Turned(
            foot + 0.12f, 2f * rise, z, wood, 6, (0.09f, 0f), (0.065f, 0.76f), (0.1f, 0.88f), (0.04f, 0.93f), (0f, 1.04f));
        kit.Tube(wood, 0.05f, 5, new Vector3(foot + 0.1f, 2f * rise + high, z), new Vector3(edge + 0.1f, Landing + high + 0.04f, z));
        for (int i = 1; i < Steps - 1; i++)
        {
            kit.Turned(
                foot + (i + 0.5f) * run, (i + 2) * rise, z, wood, 4, (0.045f, 0f), (0.05f, 0.38f), (0.025f, high));
        }

        kit.Handrail(new Vector3(foot, 2f * rise, z), new Vector3(edge, Landing + rise, z), high);
    }

    private static void AddRail(RoomKit kit, float from, float to, float z)
    {
        kit.Box((from + to) / 2f, Landing + 0.8f, z, to - from, 0.08f, 0.12f, wood, 0.02f);
        for (float x = from + 0.1f; x < to; x += 0.42f)
        {
            kit.Turned(
                x, Landing, z, wood, 4, (0.05f, 0f), (0.02f, 0.12f), (0.055f, 0.35f), (0.02f, 0.7f), (0.05f, 0.8f));
        }

        kit.Solid((from + to) / 2f, Landing, z, to - from, 0.9f, 0.1f, stopsLight: false);
    }

    /// <summary>
    /// Four plinths line the way from the lower door, and three guards. It widens, as one must get past the chandelier with a cart.
    /// </summary>
    private static void AddGuards(RoomKit kit)
    {
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-2.7f, -5.1f, 90f), (2.7f, -5.1f, -90f), (-3.9f, -2.9f, 70f), (3.9f, -2.9f, -70f)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw);
            kit.SolidBox(0f, 0f, 0f, 1f, 0.35f, 1f, marble, 0.03f);
            if (x > 0f && z < -4f)
                continue;

            using (kit.At(0f, 0f, y: 0.35f))
                kit.Armour(headTurn: x < 0f ? 35f : -20f);

            kit.Solid(0f, 0.35f, 0f, 0.8f, 1.9f, 0.6f);
        }

        kit.Loot(ValuableVolume.Type.Tall, 3.2f, 0.35f, -5.1f, -90f);
        kit.Mark(Stain.Steps, 1.7f, -5.5f, 0.7f, 1.4f, 130f);
        kit.Mark(Stain.Steps, 0.3f, -6.4f, 0.7f, 1.4f, 165f);
    }

    /// <summary>Where guests left their coats. They have not come back for them.</summary>
    private static void AddArrival(RoomKit kit)
    {
        using (kit.Wall(Side.Left, -4.3f))
        {
            kit.Box(0f, 0.42f, 0.3f, 2.6f, 0.08f, 0.55f, wood, 0.02f);
            kit.Box(0f, 0f, 0.3f, 2.4f, 0.42f, 0.4f, wood.Shade(0.7f), 0f);
            kit.Solid(0f, 0f, 0.3f, 2.6f, 0.5f, 0.55f);
            kit.Box(0f, 1.75f, 0.06f, 2.6f, 0.16f, 0.05f, wood, 0.01f);
            for (int i = 0; i < 6; i++)
            {
                var coat = new Look(
                    Surface.Fabric,
                    kit.Pick(
                        new Color(0.2f, 0.16f, 0.14f), new Color(0.3f, 0.1f, 0.1f), new Color(0.12f, 0.16f, 0.2f)));
                if (i != 4)
                    kit.Cloth(-1.1f + i * 0.44f, 0.62f, 0.2f, 0.42f, 1.15f, coat, 2, 0.07f, 0.95f, 0.5f);
            }

            kit.Loot(ValuableVolume.Type.Tiny, 0.7f, 0.5f, 0.03f);
        }

        using (kit.Wall(Side.Left, 4.9f))
        {
            kit.Cupboard(2.6f, 1f, 0.6f, wood, marble, 3);
            kit.CandleStump(-1.1f, 1f, 0.3f);
            kit.Prop("Bell", -0.7f, 1f, 0.42f);
            kit.Painting(Motif.Sea, 0f, 2.3f, 1.9f, 1.1f, Looks.Brass);
            kit.LootOr(
                ValuableVolume.Type.Small, 0.1f, 1f, 0.06f, 0f,
                static place => place.CandleStump(0f, 0f, 0.25f));
            kit.Loot(ValuableVolume.Type.Tiny, 0.9f, 1f, 0.1f);
        }

        using (kit.Wall(Side.Right, -4.6f))
        {
            kit.Loot(ValuableVolume.Type.Small, 1.3f, 0f, 0.05f);
        }

        kit.LootOr(
            ValuableVolume.Type.Big, -7.25f, 0f, 2.5f, 90f, static place => place.Crate(0f, 0.7f, 0f, 1f, Looks.Pine));
        kit.Loot(ValuableVolume.Type.Medium, 5f, 0f, -2.2f, -60f);
        kit.Loot(ValuableVolume.Type.Small, 5.5f, 0f, 6.9f, 180f);
    }

    /// <summary>High up, where no curtain reaches.</summary>
    private static void AddWindows(RoomKit kit)
    {
        foreach (float along in (ReadOnlySpan<float>)[-4f, 4f])
        {
            using (kit.Wall(Side.Left, along))
            using (kit.At(0f, 0f, y: 2.3f))
                kit.Window(0f, 1.3f, ManorFurniture.RedCloth, along < 0f ? 3f : 0f);
        }
    }
}
