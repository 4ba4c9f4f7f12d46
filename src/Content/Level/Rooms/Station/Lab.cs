/*
 * Furnishes a laboratory around a thawing penguin at the room's origin, with a hoist, heat lamps,
 * a burst block of ice, benches and instruments. Furnish calls the Add methods in turn on one
 * RoomKit, then sets a trap spot and puts gas bottles at the doors. AddEmptyBlock hands its frame
 * on to AddBurstIce, and AddBenches does the same for AddIsland, so those two build around
 * whatever frame is open when they are called. Several things are fitted to each other by plain
 * numbers, such as the lamps' yaw and the cable that ends at a stand, and have to be changed
 * together.
 */
namespace Morvane.Content;

/// <summary>A penguin as tall as a door thaws in the cook's scarf. A second block is open, and nobody is in it.</summary>
public static partial class Lab
{
    private static readonly Color[] samples =
        [new(0.08f, 0.5f, 0.42f), new(0.7f, 0.32f, 0.05f), new(0.2f, 0.5f, 0.17f), new(0.5f, 0.6f, 0.65f)];

    private static readonly Look teal = StationPieces.Teal;
    /// <summary>
    /// AddBird uses it for both the ring round the penguin's neck and the end that hangs down.
    /// </summary>
    private static readonly Look scarf = new(Surface.Fabric, 0.7f, 0.08f, 0.05f);

    public static readonly Cladding Cladding = new(
        new Look(Surface.Metal, 0.66f, 0.8f, 0.8f), new Look(Surface.Metal, 0.18f, 0.42f, 0.42f),
        new Look(Surface.Tread, 0.5f, 0.6f, 0.64f), new Look(Surface.Padding, 0.2f, 0.24f, 0.26f), StationPieces.Orange,
        Height: 4.4f);

    public static void Furnish(RoomKit kit)
    {
        AddPenguin(kit);
        AddHoist(kit);
        AddHeatLamps(kit);
        AddEmptyBlock(kit);
        AddBenches(kit);
        AddInstruments(kit);
        AddLockers(kit);
        AddSmallThings(kit);
        kit.TrapSpot("Penguin", -0.3f, -1.2f, -2.3f, -3.2f, 195f);
        foreach (Side side in Enum.GetValues<Side>())
        {
            // The lambda is static and cannot capture kit, so even the random heights come from
            // the wall it is handed.
            kit.AtDoor(side, static wall =>
            {
                for (int i = 0; i < 5; i++)
                {
                    // Five bottles stand from x = -0.8 to 0.8; i = 1 and i = 4 are the yellow
                    // ones.
                    wall.GasBottle(
                        -0.8f + i * 0.4f, 0.26f, i % 3 == 1 ? StationPieces.Yellow : StationPieces.Orange,
                        wall.Range(1.2f, 1.6f));
                }

                // The bar runs in front of the bottles, at 0.9 and so below the smallest height
                // drawn, 1.2. It crosses all five.
                wall.Box(0f, 0.9f, 0.44f, 2.1f, 0.06f, 0.03f, Looks.Iron, 0f);
            });
        }
    }

    /// <summary>It lifted the lid off the ice and still holds it.</summary>
    private static void AddHoist(RoomKit kit)
    {
        // The rail and its trolley follow the ceiling, but the lid hangs at a fixed 2.62. If the
        // ceiling changes, the lid has to be moved too, or its chains no longer meet the trolley.
        float rail = kit.Ceiling - 0.4f;
        kit.Box(0f, rail, 0f, 0.16f, 0.22f, 12f, StationPieces.Yellow, 0.02f);
        kit.Box(0f, rail - 0.3f, -1.7f, 0.5f, 0.34f, 0.6f, StationPieces.Yellow, 0.04f);
        using ShapeKit.FrameScope lid = kit.At(0f, -2f, 20f, 2.62f, lean: 7f, roll: 12f);
        kit.Floe(0f, 0f, 0f, 1.15f, 0.55f, 1f, new Look(Surface.Ice, 0.42f, 0.62f, 0.7f));
        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            kit.Tube(Looks.Iron, 0.025f, 4, new Vector3(side, 0.4f, 0f), new Vector3(0f, 1.2f, 0.2f));

        // The lid's frame is still open, so the icicles tilt with it. They alternate between z =
        // 0.3 and z = -0.3.
        for (int i = 0; i < 5; i++)
            kit.Icicle(-0.4f + i * 0.2f, 0.04f, 0.3f - i % 2 * 0.6f, kit.Range(0.12f, 0.34f));
    }

    private static void AddHeatLamps(RoomKit kit)
    {
        kit.Pendant(0.9f, 1.5f, 1.1f, StationPieces.Orange, new Color(0.6f, 0.92f, 1f), 10f, 12f, size: 0.42f);
        // Each yaw points the stand's z axis at the penguin in the origin: from (-2.25, 1.5) the
        // way there is (2.25, -1.5), which is about 124 degrees. A stand that is moved needs a new
        // yaw.
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-2.25f, 1.5f, 124f), (2.45f, 1.15f, -115f)])
        {
            using ShapeKit.FrameScope stand = kit.At(x, z, yaw);
            // 2.1 radians are about 120 degrees, so the three legs divide the circle evenly.
            for (int i = 0; i < 3; i++)
            {
                (float sin, float cos) = MathF.SinCos(i * 2.1f);
                kit.Tube(Looks.Black, 0.02f, 4, new Vector3(0f, 0.5f, 0f), new Vector3(0.35f * cos, 0f, 0.35f * sin));
            }

            kit.Tube(Looks.Black, 0.025f, 5, new Vector3(0f, 0.4f, 0f), new Vector3(0f, 1.75f, 0f));
            // Leaning by 80 degrees lays the y axis almost flat along z, so the shade, which
            // widens along y, opens towards the penguin.
            using (kit.At(0f, 0f, y: 1.75f, lean: 80f))
            {
                kit.Turned(0f, 0f, 0f, Looks.Steel, 9, (0.06f, -0.12f), (0.18f, 0f), (0.23f, 0.12f));
                // Sits at 0.09, just inside the rim at 0.12, and its radius of 0.21 still fits the
                // shade there.
                kit.Turned(0f, 0.09f, 0f, new Look(Surface.Smooth, Looks.Warm, 1f), 9, (0.21f, 0f), (0f, 0.02f));
            }

            kit.Solid(0f, 0f, 0f, 0.3f, 1.9f, 0.3f, stopsLight: false);
        }

        kit.Lamp(-1.2f, 1.9f, 1.9f, Looks.Firelight, 2.6f, 5f, Flicker.Fire);
        kit.Tube(
            Looks.Black, 0.04f, 5, new Vector3(6.3f, 0.04f, -3.2f), new Vector3(4.6f, 0.04f, -2.6f),
            new Vector3(3.6f, 0.04f, -1.2f), new Vector3(2.4f, 0.04f, -1.6f), new Vector3(1f, 0.1f, -0.6f));
        // Ends at (2.45, 1.15), the foot of the second lamp stand. The height of 0.04 keeps the
        // cable lying on the floor.
        kit.Tube(
            StationPieces.Orange, 0.035f, 5, new Vector3(6.3f, 0.04f, -4f), new Vector3(4.2f, 0.04f, -3.6f),
            new Vector3(3.2f, 0.04f, 0.2f), new Vector3(2.45f, 0.04f, 1.15f));
    }

    /// <summary>Whoever was in it has broken out, and left his arms behind. The wet steps lead away from it.</summary>
    private static void AddEmptyBlock(RoomKit kit)
    {
        Look ice = new(Surface.Ice, new Color(0.24f, 0.42f, 0.52f), Gloss: -0.4f);
        using (kit.At(-3.3f, 3.4f, 142f))
        {
            kit.SolidBox(0f, 0f, 0f, 1.9f, 0.2f, 1.3f, StationPieces.Yellow, 0.03f);
            using (kit.At(0f, -0.3f, y: 0.2f, warp: 0.05f))
                AddBurstIce(kit, ice);

            // Covers the whole depth of the ice, hollow included, so nobody can step into the
            // block. The front of the yellow base stays outside it.
            kit.Solid(0f, 0f, -0.25f, 1.8f, 2.4f, 0.75f);
            for (int i = 0; i < 5; i++)
            {
                using ShapeKit.FrameScope shard = kit.At(-0.8f + i * 0.42f, 0.75f + i % 2 * 0.4f, i * 50f, warp: 0.3f);
                kit.Box(0f, 0f, 0f, kit.Range(0.2f, 0.5f), kit.Range(0.12f, 0.3f), 0.3f, ice, 0.04f);
            }

            kit.Mark(Stain.Puddle, 0f, 1f, 2.6f, 2f);
        }

        // Back in the room's frame. Each step goes on by (0.62, 0.75), a heading of about 40
        // degrees, which is why the prints are turned by 40.
        for (int i = 0; i < 4; i++)
            kit.Mark(Stain.Steps, -2.3f + i * 0.62f, 3.6f + i * 0.75f, 0.7f, 1.2f, 40f);

        // Behind the block, which faces 142 degrees and so hides this spot from its open side.
        kit.Hide(-4.4f, 4.6f);
    }

    /// <summary>
    /// Builds in the caller's frame, with the ice standing on y = 0. Four rings from Ring are
    /// joined by three strips: the outer sides, the front up to the rim, and the darker hollow.
    /// </summary>
    private static void AddBurstIce(RoomKit kit, Look ice)
    {
        // From the back over the block's edge to the jagged rim, and from there into the hollow.
        foreach (int edge in (ReadOnlySpan<int>)[0, 1, 2])
            kit.Mesh.Grid(24, 1, (u, v) => Vector3.Lerp(Ring(u, edge), Ring(u, edge + 1), v), edge < 2 ? ice : ice.Shade(0.22f));

        // Closes the back. Its front at z = -0.22 lies just before the innermost ring at -0.23,
        // and it is slightly smaller than the outer ring (1.7 by 2.3), so it does not show at the
        // sides.
        kit.Box(0f, 0f, -0.27f, 1.66f, 2.26f, 0.1f, ice.Shade(0.22f), 0f);
        // Both marks lie just before the back panel, and 0.005 apart, so that no two surfaces
        // share a plane and flicker.
        kit.WallMark(Stain.Claws, 0f, 1.45f, 0.7f, 0.9f, standsOut: -0.21f);
        kit.WallMark(Stain.Soot, 0f, 1.1f, 1.1f, 2.2f, strength: 0.8f, standsOut: -0.205f);
        var sleeve = new Look(Surface.Fabric, StationPieces.Parkas[3] * 0.3f);
        using (kit.At(-0.14f, 0f))
            kit.Arm(-1f, sleeve, new(-0.44f, 1.36f, 0.36f), new(-0.48f, 1.76f, 0.36f), roll: 12f);

        using (kit.At(0.14f, 0f))
            kit.Arm(1f, sleeve, new(0.42f, 1.24f, 0.36f), new(0.5f, 0.88f, 0.36f), roll: -160f);

        static Vector3 Ring(float u, int edge)
        {
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            // Stretches the circle into a square: at 45 degrees it is 1.414, which takes cos from
            // 0.707 to 1, a corner. The larger of the two is at least 0.707, so this does not
            // divide by zero. With 24 columns of 15 degrees, a column falls on each corner.
            float square = 1f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
            // Stays between 0.76 and 1.24, which keeps the rim inside the square front. The 12
            // waves over 24 columns put a column on each peak and each dip; another column count
            // would lose teeth.
            float jag = 1f + 0.14f * MathF.Cos(u * MathF.Tau * 12f) + 0.1f * MathF.Sin(u * MathF.Tau * 5f);
            // Edge 3, the bottom of the hollow, is the default case; the loop asks for no higher
            // one.
            return edge switch
            {
                0 => new Vector3(0.85f * square * cos, 1.15f + 1.15f * square * sin, -0.3f),
                1 => new Vector3(0.8f * square * cos, 1.12f + 1.12f * square * sin, 0.22f),
                2 => new Vector3(0.36f * jag * cos, 1.08f + 0.82f * jag * sin, 0.2f + 0.14f * jag),
                _ => new Vector3(0.3f * cos, 1.08f + 0.8f * sin, -0.23f),
            };
        }
    }

    private static void AddBenches(RoomKit kit)
    {
        using (kit.Wall(Side.Left, -4.4f))
        {
            kit.Cupboard(4.6f, 1.1f, 0.8f, teal, Looks.Steel, 6);
            kit.Props(("Flask", -0.9f, 1.1f, 0.45f), ("Flask", -0.55f, 1.1f, 0.55f));
            kit.Box(0f, 1.95f, 0.2f, 4.2f, 0.03f, 0.32f, Looks.Steel, 0f);
            kit.Vessels(-2f, 2f, 1.98f, 0.2f, 0.34f, samples, 0.6f);
            kit.Loot(ValuableVolume.Type.Small, 1.7f, 1.1f, 0.15f);
            kit.Loot(ValuableVolume.Type.Tiny, -1.7f, 1.1f, 0.25f);
        }

        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-2.6f, -4.4f, 82f), (3.3f, 3.9f, 66f)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw);
            AddIsland(kit);
        }
    }

    /// <summary>
    /// Needs a frame opened by the caller. What lies on the table repeats its height of 1.17, and
    /// the hiding place is under its middle.
    /// </summary>
    private static void AddIsland(RoomKit kit)
    {
        kit.Table(2.5f, 1.1f, 1.17f, Looks.Steel.Shade(0.75f));
        kit.Prop("Flask", -0.8f, 1.17f, -0.25f);
        kit.Papers(0f, 0.25f, 0.25f, 4, 1.18f);
        kit.Loot(ValuableVolume.Type.Tiny, 0.95f, 1.17f, -0.1f);
        kit.Hide(0f, 0f);
    }

    private static void AddInstruments(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Right, -4.3f);
        for (int i = 0; i < 4; i++)
        {
            (float x, float height) = (-1.8f + i * 1.2f, i == 2 ? 1.5f : 2.2f);
            // The cabinet at i = 2 is only 1.5 high. It stands at x = 0.6 and carries the find
            // placed after the loop, at that same x and height.
            kit.Instruments(x, height, teal, i % 2 == 0 ? Motif.Wave : Motif.Panel, i % 2 == 0 ? 0.5f : 0.12f);
            if (i == 2)
                continue; // a find stands there

            // The cable hangs from the cabinet's top to a point 0.6 further along the wall, so it
            // would cross the find if i = 2 were not skipped.
            kit.Sag(
                i % 2 == 0 ? StationPieces.Orange : Looks.Black, 0.03f, new Vector3(x, height, 0.4f),
                new Vector3(x + 0.6f, 3.05f, 0.2f), 0.3f);
        }

        kit.Loot(ValuableVolume.Type.Small, 0.6f, 1.5f, 0.12f);
        kit.Lamp(-0.4f, 1.6f, 1.7f, new Color(0.2f, 1f, 0.75f), 3.2f, 6.5f, Flicker.Tube);
    }

    /// <summary>Something wanted to get at what is inside.</summary>
    private static void AddLockers(RoomKit kit)
    {
        using (kit.Wall(Side.Bottom, 4.6f))
        {
            kit.Lockers(5, teal, orange: 1);
            // Set 0.6 out from the wall, so that the scratches are on the lockers and not behind
            // them.
            kit.WallMark(Stain.Claws, -0.5f, 1.2f, 1.3f, 1.5f, standsOut: 0.6f);
        }

        using (kit.Wall(Side.Top, -5.2f))
            kit.Drift(0f, 3.4f, 1.5f, 1.5f);

        using (kit.Wall(Side.Top, 4.6f))
        {
            kit.Painting(Motif.Chart, -0.9f, 2.1f, 1.3f, 0.9f, Looks.Steel);
            kit.Painting(Motif.Map, 0.9f, 2.15f, 1.2f, 0.9f, Looks.Steel);
        }
    }

    private static void AddSmallThings(RoomKit kit)
    {
        using (kit.At(3.9f, -1.9f, -60f))
        {
            kit.Cupboard(1.5f, 1.1f, 0.7f, teal, Looks.Steel, 3);
            kit.Prop("Flask", -0.4f, 1.1f, 0.35f);
            kit.Loot(ValuableVolume.Type.Tiny, 0.5f, 1.1f, 0.2f);
        }

        kit.Crate(2.2f, -4.5f, 15f, 0.95f, Looks.Pine.Shade(0.6f));
        // Its last argument is the height, 0.95, the size of the crate below, so the two stand on
        // each other.
        kit.Crate(2.3f, -4.5f, -8f, 0.7f, Looks.Pine.Shade(0.7f), 0.95f);
        kit.TubeLamp(-4.4f, -4.6f, 90f, Looks.Cool, 4.5f, Flicker.Tube);
        kit.GasBottle(-6.9f, 2f, StationPieces.Orange);
        kit.GasBottle(-6.9f, 2.4f, StationPieces.Yellow, 1.35f);
        kit.Loot(ValuableVolume.Type.Medium, 5.2f, 0f, 7f, 180f);
        kit.Loot(ValuableVolume.Type.Big, -6.9f, 0f, 4.2f, 90f);
        kit.LootOr(
            ValuableVolume.Type.Medium, 6.9f, 0f, 2.6f, -90f,
            static place => place.Crate(0f, 0.5f, 6f, 0.85f, Looks.Pine.Shade(0.6f)));
        kit.LootOr(
            ValuableVolume.Type.Small, -5.6f, 0f, 1.7f, 150f,
            static place => place.Barrel(0f, 0.25f, StationPieces.Orange, 0.9f, 0.28f));
        kit.Props(
            ("Stool", -1.3f, 0f, -5.4f), ("Stool", 4.7f, 0f, 3.4f), ("Bucket", 1.2f, 0f, 2.3f), ("Fuel Canister", 6.7f, 0f, 1.5f),
            ("Bottle", 2.9f, 0f, -3.3f));
        kit.Papers(2.3f, 5.2f, 0.9f, 6);
        kit.Mark(Stain.Steps, 0.5f, -4.6f, 0.9f, 1.7f, -10f);
    }
}
