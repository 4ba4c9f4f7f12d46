namespace Morvane.Content;

/// <summary>A marionette as tall as the house leans out of its stage. It has no strings; its audience has.</summary>
public static partial class Theatre
{
    /// <summary>How high one stands on the stage. Whoever crawls has room below.</summary>
    private const float Deck = 1.2f;

    /// <summary>The stage fills a corner; this is how far that lies behind the curtain, and half of the stage's width there.</summary>
    private const float Depth = 3.8f;

    private const float ApronHalf = 1.43f;
    private const float ApronFront = 1.1f;

    private static readonly Look gilt = new(Surface.Smooth, 0.5f, 0.3f, 0.09f);
    private static readonly Look velvet = new(Surface.Fabric, 0.42f, 0.05f, 0.07f);
    private static readonly Look boards = new(Surface.Wood, 0.72f, 0.58f, 0.46f);
    private static readonly Look painted = new(Surface.Wood, 0.3f, 0.5f, 0.5f);
    private static readonly Look thread = new(Surface.Smooth, new Color(0.7f, 0.62f, 0.48f), Gloss: -0.5f);

    public static readonly Cladding Cladding = new(
        new Look(Surface.Wallpaper, 0.52f, 0.16f, 0.2f), new Look(Surface.Wood, 0.46f, 0.3f, 0.26f),
        new Look(Surface.Carpet, 0.3f, 0.12f, 0.12f), new Look(Surface.Stars, 0.2f, 0.2f, 0.3f), Looks.Ebony, Height: 6.2f);

    public static void Furnish(RoomKit kit)
    {
        const float middle = RoomKit.Inner - Depth * 0.7071f;
        AddDeckSolids(kit);
        using (kit.At(middle, middle, 225f))
        {
            AddStage(kit);
            AddPromptBox(kit);
            AddArch(kit);
            AddMarionette(kit);
            AddAudience(kit);
        }

        AddScenery(kit);
        AddWardrobe(kit);
        AddApplause(kit);
        AddDressingTable(kit);
        AddRest(kit);
        kit.TrapSpot("Gramophone", -3.4f, -1.9f, -1.5f, -3.9f, 45f);
        foreach (Side side in Enum.GetValues<Side>())
            kit.AtDoor(side, static wall => AddTicketWindow(wall));

        // Long chests for costumes: else one would take these gaps for ways.
        foreach ((float x, float z, float length) in (ReadOnlySpan<(float, float, float)>)
            [(-4.55f, 4.8f, 2.2f), (4.55f, -5.75f, 2.8f)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, -45f);
            kit.SolidBox(0f, 0f, 0f, length, 0.6f, 0.8f, Looks.Oak.Shade(0.6f), 0f);
        }
    }

    /// <summary>Three boxes reach from the walls to the curtain line and leave no gap in the corner.</summary>
    private static void AddDeckSolids(RoomKit kit)
    {
        const float legs = Depth * 1.4142f;
        foreach (float wide in (ReadOnlySpan<float>)[legs * 0.5f, legs * 0.236f, legs * 0.764f])
        {
            float deep = legs - wide;
            kit.Solid(RoomKit.Inner - wide / 2f, Deck - 0.14f, RoomKit.Inner - deep / 2f, wide, 0.14f, deep);
        }
    }

    private static void AddStage(RoomKit kit)
    {
        const int planks = 15;
        const float plank = Depth / planks;
        for (int i = 0; i < planks; i++)
        {
            float half = Depth - i * plank - 0.08f;
            kit.Box(0f, Deck - 0.14f, -(i + 0.5f) * plank, half * 2f, 0.14f, plank - 0.01f, boards.Shade(kit.Range(0.75f, 1.05f)), 0f);
        }

        kit.Solid(0f, Deck - 0.14f, -0.5f, 5.6f, 0.14f, 1f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.SolidBox(side * 0.93f, Deck - 0.14f, ApronFront / 2f, 1f, 0.14f, ApronFront, boards, 0.02f);
            AddStairs(kit, side);
            kit.JumpEdge(side * 0.93f, Deck, ApronFront, 1f); // the prompter's box between them stays open
            kit.SolidBox(side * 1.36f, 0f, ApronFront - 0.07f, 0.14f, Deck - 0.14f, 0.14f, gilt, 0.02f);
            kit.Post(side * 1.5f, 0f, -1.4f, 0.16f, Deck - 0.14f, 0.16f);
            kit.Box(side * 1.5f, 0f, -1.4f, 0.16f, Deck - 0.14f, 0.16f, boards.Shade(0.6f), 0f);
        }

        kit.Hide(0f, -0.6f);
        kit.Hide(0f, -2.2f);
        kit.Loot(ValuableVolume.Type.Small, 0f, 0f, -3.1f);
        kit.Loot(ValuableVolume.Type.Medium, 0f, Deck, -3.3f);
        kit.Loot(ValuableVolume.Type.Tiny, -2.35f, Deck, -1.1f, -20f);
    }

    /// <summary>Up on one side, over the stage and down on the other: a way round for who is followed.</summary>
    private static void AddStairs(RoomKit kit, float side)
    {
        const int steps = 6;
        const float rise = Deck / (steps + 1), run = 0.27f, width = 0.95f, middle = 0.15f + width / 2f;
        for (int i = 0; i < steps; i++)
        {
            float x = side * (ApronHalf + (i + 0.5f) * run), height = (steps - i) * rise;
            kit.Box(x, 0f, middle, run, height - 0.04f, width, painted.Shade(0.4f), 0f);
            kit.Box(x + side * 0.02f, height - 0.04f, middle, run + 0.04f, 0.04f, width + 0.04f, boards, 0f);
            kit.Solid(x, 0f, middle, run, height, width);
        }
    }

    /// <summary>From below one can stand up in it, and sees the stage without being seen from the room.</summary>
    private static void AddPromptBox(RoomKit kit)
    {
        const float half = 0.43f, back = 0.1f, top = Deck + 0.68f;
        kit.Mesh.Grid(10, 4, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(u * MathF.PI);
            (float rise, float open) = MathF.SinCos(v * MathF.PI / 2f);
            return new Vector3(
                (half + 0.07f) * cos * (0.35f + 0.65f * open), Deck + 0.72f * rise, back + 0.05f + (ApronFront - back) * sin * open);
        }, new Look(Surface.Smooth, new Color(0.1f, 0.03f, 0.03f), Gloss: -0.4f), isThin: true);
        kit.Post(0f, Deck - 0.14f, ApronFront - 0.02f, half * 2f, top - Deck + 0.14f, 0.08f);
        kit.Post(0f, top, 0.55f, half * 2f + 0.1f, 0.06f, ApronFront - 0.05f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            kit.Post(side * (half + 0.04f), Deck, 0.55f, 0.08f, 0.66f, ApronFront - 0.1f);

        // Footlights: the only lamp that a puppet needs.
        for (int i = -2; i <= 2; i++)
        {
            if (i != 0)
            {
                kit.Egg(i * 0.5f + (i > 0 ? 0.12f : -0.12f), Deck + 0.04f, ApronFront - 0.1f, 0.13f, 0.1f, 0.08f,
                    kit.Shining(Looks.Warm, 0.9f), 6);
            }
        }

        kit.Lamp(0f, Deck + 0.4f, ApronFront + 0.7f, Looks.Warm, 12f, 20f, Flicker.Candle);
    }

    private static void AddArch(RoomKit kit)
    {
        const float top = 4.7f;
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Box(side * 3.28f, 0f, -0.07f, 0.98f, top, 0.12f, velvet.Shade(0.5f), 0f);
            kit.Turned(
                side * 3.02f, 0f, 0f, gilt, 10, (0.24f, 0f), (0.24f, 0.2f), (0.15f, 0.3f), (0.14f, top - 0.5f), (0.24f, top - 0.15f),
                (0.26f, top));
            kit.Solid(side * 3.25f, 0f, -0.05f, 0.95f, top, 0.4f);
            kit.Cloth(side * 2.3f, Deck + 0.02f, -0.2f, 1.1f, top - Deck, velvet, 4, 0.07f, 0.4f, 0.5f);
            kit.Hangings(side * 2.3f, Deck, -0.2f, 0.8f, top - Deck, 0.12f);
        }

        kit.Box(0f, top, -0.06f, 7.4f, kit.Ceiling - top, 0.16f, painted.Shade(0.45f), 0f);
        kit.Moulding(-3.75f, 3.75f, top - 0.02f, gilt, (0.02f, 0f), (0.14f, 0.03f), (0.14f, 0.12f), (0.02f, 0.18f));
        kit.Cloth(0f, top - 0.5f, 0.02f, 5.7f, 0.55f, velvet, 8, 0.05f);
        kit.Text("TONIGHT", 2.05f, 5.55f, 0.05f, 0.6f, new Color(0.85f, 0.6f, 0.25f));
        kit.Text("YOU", -2.1f, 5.55f, 0.05f, 0.6f, new Color(0.85f, 0.6f, 0.25f));
    }

    /// <summary>Where a side leads nowhere, one can't buy a ticket either.</summary>
    private static void AddTicketWindow(RoomKit wall)
    {
        wall.SolidBox(0f, 0f, 0.25f, 2.1f, 2.5f, 0.5f, painted, 0.03f);
        wall.Box(0f, 2.5f, 0.27f, 2.3f, 0.12f, 0.6f, gilt, 0.03f);
        wall.Box(0f, 1.05f, 0.5f, 1.2f, 0.05f, 0.3f, gilt, 0.01f);
        wall.Box(0f, 1.1f, 0.5f, 1.05f, 0.8f, 0.02f, Looks.Black, 0f);
        for (int i = -3; i <= 3; i++)
            wall.Tube(gilt, 0.015f, 4, new Vector3(i * 0.16f, 1.1f, 0.53f), new Vector3(i * 0.16f, 1.9f, 0.53f));

        wall.Text("SOLD OUT", 0f, 2.2f, 0.515f, 0.34f, new Color(0.9f, 0.7f, 0.35f));
    }
}
