namespace Morvane.Content;

/// <summary>The engine is the one warm thing for a hundred miles, and the crew has begun to pray to it.</summary>
public static class Generator
{
    private static readonly Look orange = new(Surface.Metal, 0.62f, 0.17f, 0.02f);
    private static readonly Look red = StationPieces.Red;
    private static readonly Look yellow = StationPieces.Yellow;

    public static readonly Cladding Cladding = new(
        new Look(Surface.Metal, 0.42f, 0.48f, 0.46f), new Look(Surface.Rust, 0.5f, 0.5f, 0.5f),
        new Look(Surface.Tread, 0.6f, 0.55f, 0.5f), new Look(Surface.Metal, 0.16f, 0.16f, 0.16f), yellow, Height: 5.2f);

    public static void Furnish(RoomKit kit)
    {
        AddEngine(kit);
        AddHalo(kit);
        AddOfferings(kit);
        AddTanks(kit);
        AddBoard(kit);
        AddFuel(kit);
        AddWorkbench(kit);
        AddDrum(kit);
        AddLoot(kit);
        foreach (Side side in Enum.GetValues<Side>())
        {
            kit.AtDoor(side, static wall => wall.Manifold(red));
        }
    }

    /// <summary>Its flywheel looks at the lower door like a face.</summary>
    private static void AddEngine(RoomKit kit)
    {
        using ShapeKit.FrameScope all = kit.At(0f, 0f, 180f, size: 1.15f);
        kit.Box(0f, 0f, 0f, 2.1f, 0.25f, 3.4f, new Look(Surface.Tread, 0.7f, 0.5f, 0.1f), 0.04f);
        kit.Solid(0f, 0f, 0f, 2.1f, 1.85f, 3.4f, stopsLight: false); // nobody steps up between the handrails
        using (kit.At(0f, 0f, y: 0.25f))
        {
            kit.Box(0f, 0.1f, 0.1f, 1.1f, 0.95f, 2.5f, orange, 0.1f);
            for (int i = 0; i < 4; i++)
            {
                float z = -0.85f + i * 0.62f;
                foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
                {
                    using (kit.At(side * 0.4f, z, y: 0.95f, roll: -side * 28f))
                    {
                        kit.Turned(
                            0f, 0f, 0f, Looks.DullSteel.Shade(i % 2 == 0 ? 1.7f : 1.2f), 10, (0.17f, 0f), (0.17f, 0.1f),
                            (0.25f, 0.12f), (0.17f, 0.16f), (0.25f, 0.2f), (0.17f, 0.24f), (0.25f, 0.28f), (0.17f, 0.32f),
                            (0.23f, 0.35f), (0.23f, 0.45f), (0.1f, 0.5f), (0f, 0.5f)); // cooled by ribs
                    }

                    kit.Tube(
                        Looks.Copper.Shade(0.7f), 0.05f, 5, new Vector3(side * 0.7f, 1.3f, z),
                        new Vector3(side * 0.95f, 1.15f, z), new Vector3(side * 0.85f, 0.6f, z));
                }
            }

            kit.Tube(
                Looks.Rusty, 0.17f, 9, new Vector3(0f, 1.2f, -0.9f), new Vector3(0f, 1.9f, -0.9f),
                new Vector3(0.1f, 3f, -1.1f), new Vector3(0.1f, 4.6f, -1.1f));
            using (kit.At(0f, 1.38f, y: 0.7f, lean: 90f))
            {
                kit.Turned(
                    0f, 0f, 0f, Looks.Iron.Shade(0.55f), 18, (0.55f, 0f), (0.82f, 0f), (0.82f, 0.2f), (0.55f, 0.2f),
                    (0.55f, 0f));
                kit.Turned(0f, 0.04f, 0f, yellow, 8, (0.16f, 0f), (0.16f, 0.2f), (0f, 0.24f));
                kit.Turned(0f, -0.02f, 0f, kit.Shining(Looks.Warm, 0.8f), 18, (0.6f, 0f), (0f, 0.01f)); // white-hot
            }

            for (int i = 0; i < 5; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * 1.257f + 0.3f);
                kit.Tube(
                    yellow, 0.045f, 5, new Vector3(0f, 0.7f, 1.47f), new Vector3(0.6f * cos, 0.7f + 0.6f * sin, 1.47f));
            }

            kit.Lamp(0f, 1f, 2.9f, Looks.Amber, 7f, 11f, Flicker.Pulse);
            kit.Shade(0f, 0f, 0f, 1.7f, 1.6f, 3f);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Tube(
                yellow, 0.03f, 5, new Vector3(side, 0.25f, 1.6f), new Vector3(side, 1.2f, 1.55f),
                new Vector3(side, 1.25f, 0f),
                new Vector3(side, 1.2f, -1.55f), new Vector3(side, 0.25f, -1.6f));
        }

        kit.Noise("Boiler", 0f, 1f, 0f, 13f);
    }

    /// <summary>Every spanner of the station, in rays above the engine.</summary>
    private static void AddHalo(RoomKit kit)
    {
        using ShapeKit.FrameScope middle = kit.At(0f, -1.2f, 180f, 2.55f);
        for (int i = 0; i < 15; i++)
        {
            float angle = -105f + i * 15f;
            using ShapeKit.FrameScope ray = kit.At(0f, 0f, roll: angle);
            float length = i % 2 == 0 ? 1f : 0.7f;
            kit.Box(0f, 0.62f, 0f, 0.09f, length, 0.04f, i % 2 == 0 ? Looks.Brass : Looks.Steel, 0.01f);
            kit.Box(0f, 0.58f + length, 0f, 0.22f, 0.14f, 0.05f, i % 2 == 0 ? Looks.Brass : Looks.Steel, 0.02f);
        }

        kit.Picture(Motif.Dial, 0f, 0f, 0.03f, 1.05f, 1.05f, glow: 0.25f);
        using ShapeKit.FrameScope ring = kit.At(0f, -0.04f, lean: 90f);
        kit.Turned(0f, 0f, 0f, Looks.Brass, 18, (0.56f, 0f), (0.64f, 0f), (0.64f, 0.07f), (0.56f, 0.07f));
    }

    /// <summary>Soup, candles, and knees that wore the floor. One place is for somebody much larger.</summary>
    private static void AddOfferings(RoomKit kit)
    {
        for (int i = 0; i < 9; i++)
        {
            float angle = (i - 4) * 17f;
            using ShapeKit.FrameScope place = kit.At(0f, -1.9f, 180f + angle);
            kit.Candle(0f, 0f, 0.85f + i % 3 * 0.1f, kit.Range(0.12f, 0.34f));
            if (i % 2 == 0)
                kit.Turned(0.22f, 0f, 0.8f, Looks.Steel.Worn, 6, (0.06f, 0f), (0.06f, 0.14f), (0f, 0.14f));
        }

        foreach ((float x, float size, int color) in (ReadOnlySpan<(float, float, int)>)
            [(-2.7f, 0.5f, 1), (-1.8f, 0.5f, 2), (1.9f, 1.1f, 3)])
        {
            kit.Box(
                x, 0f, -3.7f - MathF.Abs(x) * 0.1f, size, 0.02f, size * 0.8f,
                new Look(Surface.Fabric, StationPieces.Parkas[color]).Worn, 0f);
        }

        using (kit.At(3.2f, -2.5f))
            AddBowl(kit);

        kit.Mark(Stain.Soot, 0f, -3f, 4.4f, 2.6f);
        kit.Mark(Stain.Claws, 1.9f, -4.6f, 1.2f, 1f, 160f);
    }

    /// <summary>The engine accepts everything.</summary>
    private static void AddBowl(RoomKit kit)
    {
        kit.Turned(0f, 0f, 0f, Looks.Iron, 9, (0.34f, 0f), (0.34f, 0.08f), (0.12f, 0.16f), (0.12f, 0.36f), (0.3f, 0.42f));
        kit.Turned(
            0f, 0.38f, 0f, Looks.Copper.Shade(0.55f), 14, (0.2f, 0f), (0.42f, 0.1f), (0.52f, 0.3f), (0.56f, 0.32f), (0.5f, 0.33f),
            (0.42f, 0.2f), (0.3f, 0.14f));
        kit.Turned(0f, 0.54f, 0f, new Look(Surface.Smooth, new Color(0.16f, 0.3f, 0.05f), 0.3f), 12, (0.42f, 0f), (0f, 0.01f));
        kit.Solid(0f, 0f, 0f, 0.72f, 0.46f, 0.72f);
        kit.AddRing(0.5f, 0.4f, 0.72f, 6);
        kit.AddCauldron("Offering", 0.56f, 0.45f);
        for (int i = 0; i < 3; i++)
        {
            using ShapeKit.FrameScope side = kit.At(0f, 0f, 30f + (i * 120f)); // whoever comes reads what no hand can find out
            kit.Box(0f, 0.34f, 0.57f, 0.62f, 0.36f, 0.02f, Looks.Paper.Shade(0.5f), 0f);
            kit.Text("DO NOT\nFEED", 0f, 0.52f, 0.583f, 0.15f, Looks.Ink, board: 0.62f);
        }
    }

    private static void AddTanks(RoomKit kit)
    {
        for (int i = 0; i < 2; i++)
        {
            float z = -5.4f + i * 2.2f;
            Look paint = i == 0 ? Looks.Rusty : new Look(Surface.Metal, 0.55f, 0.54f, 0.48f);
            kit.Turned(
                -4.6f, 0.2f, z, paint, 14, (0.75f, 0f), (0.95f, 0.15f), (0.95f, 2.9f), (0.75f, 3.15f), (0f, 3.25f));
            kit.Turned(-4.6f, 0f, z, Looks.Iron, 8, (1f, 0f), (1f, 0.22f), (0.7f, 0.22f));
            kit.Solid(-4.6f, 0f, z, 1.75f, 3.3f, 1.75f);
            kit.Tube(
                Looks.Steel, 0.1f, 7, new Vector3(-4.6f, 3.4f, z), new Vector3(-4.6f, 4.1f, z),
                new Vector3(-3.8f, 4.3f, z),
                new Vector3(-2f, 4.2f, z * 0.6f), new Vector3(-0.8f, 3.9f, 0.6f), new Vector3(-0.6f, 2f, 0.8f));
            using ShapeKit.FrameScope front = kit.At(-3.64f, z, 90f, 1.35f);
            kit.Picture(Motif.Dial, 0f, 0.25f, 0.05f, 0.45f, 0.45f);
            kit.Picture(Motif.Danger, 0f, -0.35f, 0.04f, 0.5f, 0.5f);
        }

        kit.Hide(-6.3f, -4.8f);
        kit.Mark(Stain.Puddle, -3f, -4.2f, 1.6f, 2f);
    }

    /// <summary>Nobody has looked at it for weeks. All needles point at the door.</summary>
    private static void AddBoard(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Top, 4f);
        for (int i = 0; i < 4; i++)
        {
            float x = -1.65f + i * 1.1f;
            kit.Box(x, 0f, 0.35f, 1.04f, 2.3f, 0.6f, new Look(Surface.Metal, 0.28f, 0.38f, 0.34f), 0.03f);
            kit.Picture(Motif.Panel, x, 1.15f, 0.66f, 0.7f, 0.5f, 0.15f);
            foreach (float side in (ReadOnlySpan<float>)[-0.24f, 0.24f])
                kit.Picture(Motif.Dial, x + side, 1.75f, 0.66f, 0.4f, 0.4f, 0.04f);

            using (kit.At(x, 0.64f, y: 0.7f, lean: i == 2 ? 30f : -30f))
                kit.Box(0f, 0f, 0f, 0.06f, 0.32f, 0.05f, red, 0.01f);

            kit.Sag(
                kit.Pick(Looks.Black, yellow, red), 0.035f, new Vector3(x, 2.3f, 0.35f),
                new Vector3(x + 0.45f, 4f, 0.3f), 0.25f);
        }

        kit.Solid(0f, 0f, 0.38f, 4.4f, 2.3f, 0.72f);
        kit.Lamp(0f, 1.8f, 1.6f, new Color(0.35f, 1f, 0.5f), 4f, 6.5f, Flicker.Tube);
    }

    private static void AddFuel(RoomKit kit)
    {
        foreach ((float x, float z, Look look) in (ReadOnlySpan<(float, float, Look)>)
        [
            (5.9f, -6f, red), (5.2f, -6.4f, Looks.Rusty), (6.5f, -5.4f, yellow), (2.1f, -4.9f, red),
            (2.8f, -4.6f, Looks.Rusty),
            (2.7f, -5.3f, yellow),
        ])
        {
            kit.Barrel(x, z, look, 1.05f, 0.34f);
        }

        using (kit.At(4.6f, -4.3f, 60f, 0.34f, lean: 90f))
            kit.Barrel(0f, 0f, Looks.Rusty, 1.05f, 0.34f);

        kit.Hide(3.9f, -5.9f);
        kit.Mark(Stain.Puddle, 3.6f, -4f, 2.4f, 1.8f, 60f);
        using ShapeKit.FrameScope wall = kit.Wall(Side.Right, -3f);
        kit.Shelves(
            2.2f, 2.2f, 0.5f, 3, Looks.Steel, (from, to, y, z, free) =>
            {
                using ShapeKit.WornScope worn = kit.Worthless();
                for (float x = from + 0.2f; x < to; x += 0.42f)
                {
                    if (kit.Chance(0.75f))
                        kit.Box(x, y, z, 0.32f, 0.42f, 0.2f, kit.Pick(red, StationPieces.Khaki, yellow), 0.03f);
                }
            }, hasBack: false);
        kit.Text("KEEP HER WARM", 0f, 2.75f, 0.23f, 0.42f, new Color(0.75f, 0.45f, 0.05f));
    }

    /// <summary>The one place in the room where somebody fits under something.</summary>
    private static void AddWorkbench(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Left, 4.6f);
        using (kit.At(0f, 0.5f))
        {
            kit.Table(3.4f, 0.9f, 1.17f, Looks.Oak);
            kit.Hide(0f, 0f);
        }

        kit.Box(0f, 1.4f, 0.13f, 3.2f, 1.1f, 0.05f, new Look(Surface.Wood, 0.5f, 0.42f, 0.36f), 0f);

        // Only the outlines are left: the tools hang elsewhere.
        for (int i = 0; i < 9; i++)
        {
            kit.Bit(
                -1.4f + i * 0.34f, 1.6f + i % 3 * 0.12f, 0.157f, 0.09f, 0.55f - i % 4 * 0.09f, 0.006f,
                Looks.White.Shade(0.4f));
        }

        kit.Loot(ValuableVolume.Type.Small, 0.9f, 1.17f, 0.16f);
        kit.Loot(ValuableVolume.Type.Tiny, -0.3f, 1.17f, 0.25f);
        kit.CageLamp(0f, 3.2f, Looks.Amber, 5f, 9f, Flicker.Pulse);
    }

    private static void AddDrum(RoomKit kit)
    {
        using (kit.At(-2.9f, 3.2f, 118f, 0.8f, lean: 90f))
        {
            kit.Turned(
                0f, -0.45f, 0f, Looks.Pine.Shade(0.7f), 14, (0.8f, 0f), (0.8f, 0.08f), (0.42f, 0.08f), (0.5f, 0.1f),
                (0.5f, 0.8f), (0.42f, 0.82f), (0.8f, 0.82f), (0.8f, 0.9f), (0f, 0.9f));
            kit.Turned(0f, -0.46f, 0f, Looks.Pine.Shade(0.7f), 14, (0f, 0f), (0.8f, 0f));
            kit.Turned(0f, -0.35f, 0f, yellow, 14, (0.5f, 0f), (0.72f, 0.02f), (0.72f, 0.68f), (0.5f, 0.7f));
        }

        using (kit.At(-2.9f, 3.2f, 118f))
            kit.Solid(0f, 0f, 0f, 1.55f, 1.6f, 0.95f);

        kit.Tube(
            yellow, 0.045f, 5, new Vector3(-2.5f, 0.05f, 3.7f), new Vector3(-1.4f, 0.05f, 4.7f),
            new Vector3(-1.2f, 0.05f, 3.4f),
            new Vector3(-1.6f, 0.05f, 2.4f), new Vector3(-0.9f, 0.2f, 1.6f));
        kit.Hide(-4.2f, 3.5f);
        kit.TubeLamp(1.9f, 2.4f, 90f, Looks.Cool, 4f, Flicker.Tube);
        kit.Crate(2.6f, 3.6f, 12f, 1f, StationPieces.Khaki);
        kit.Crate(3.6f, 3.2f, -20f, 0.8f, StationPieces.Khaki);
        kit.Crate(2.7f, 3.6f, -14f, 0.7f, StationPieces.Khaki, 1f);
    }

    private static void AddLoot(RoomKit kit)
    {
        kit.Loot(ValuableVolume.Type.Tiny, 3.6f, 0.8f, 3.05f);
        kit.Loot(ValuableVolume.Type.Tiny, 6.9f, 0f, -1.6f, -90f);
        kit.Loot(ValuableVolume.Type.Medium, 6.9f, 0f, 5.2f, -90f);
        kit.Loot(ValuableVolume.Type.Big, -6.9f, 0f, 1.9f, 90f);
        kit.Loot(ValuableVolume.Type.Tiny, -2.2f, 0f, -6.9f);
        kit.LootOr(
            ValuableVolume.Type.Small, 6.9f, 0f, 2.2f, -90f, static place => place.GasBottle(0f, 0.25f, yellow, 1.2f));
        kit.Loot(ValuableVolume.Type.Small, -3.2f, 0f, -2.2f, 100f);
        kit.LootOr(
            ValuableVolume.Type.Medium, -4.6f, 0f, 6.9f, 180f,
            static place => place.Barrel(0f, 0.45f, red, 1.05f, 0.34f));
        kit.Props(
            ("Fuel Canister", 5.7f, 0f, -3f), ("Fuel Canister", 6.1f, 0f, -2.7f), ("Bucket", -2.4f, 0f, 1.3f),
            ("Tin Can", 1.2f, 0f, -3.3f), ("Stool", 4.6f, 0f, 5.4f), ("Lantern", -1.2f, 0f, -3.4f));
    }
}
