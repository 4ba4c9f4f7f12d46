/*
 * Fills one room by calls on a RoomKit: a large wooden figure on ropes in the middle, with
 * benches, heads, a stove and timber around it. Furnish is the way in and hands the same kit to
 * the private methods in turn. A using on kit.At or kit.Wall moves the origin for whatever is
 * drawn until it is disposed, and such frames nest, so a call moved out of its scope lands
 * elsewhere. AddHead serves both the figure and the shelf.
 */
namespace Morvane.Content;

/// <summary>Somebody builds a man of wood. He hangs on his ropes, half done, and already holds the hammer.</summary>
public static partial class Workshop
{
    private static readonly Look bench = new(Surface.Wood, 0.55f, 0.44f, 0.34f);
    private static readonly Look raw = new(Surface.Wood, 0.78f, 0.64f, 0.47f);
    private static readonly Look paint = new(Surface.Wood, 0.3f, 0.42f, 0.5f);
    private static readonly Look rope = new(Surface.Fabric, 0.5f, 0.4f, 0.25f);
    private static readonly Color lampColor = new(0.78f, 0.9f, 1f);

    /// <summary>
    /// Static fields are set from top to bottom, so this must stay below bench, which it takes in.
    /// </summary>
    public static readonly Cladding Cladding = new(
        new Look(Surface.Plaster, 0.42f, 0.43f, 0.42f), new Look(Surface.Wood, 0.4f, 0.36f, 0.32f),
        new Look(Surface.Parquet, 0.55f, 0.48f, 0.42f), new Look(Surface.Wood, 0.26f, 0.23f, 0.2f), bench,
        Height: 4.6f);

    public static void Furnish(RoomKit kit)
    {
        AddMan(kit);
        AddBenches(kit);
        AddHeads(kit);
        AddStove(kit);
        AddTimber(kit);
        AddSpares(kit);
        kit.Mark(Stain.Ring, 2.3f, 1.6f, 1.4f, 1.4f);
        kit.TrapSpot("Monkey", 1.5f, -0.9f, 3.6f, -1.5f, 120f);
        // The callback is static and captures nothing, so it must draw through the wall it is
        // handed, not through the room's kit.
        foreach (Side side in Enum.GetValues<Side>())
            kit.AtDoor(side, static wall => AddBoards(wall));

        // Else one would take this gap for a way.
        kit.Crate(3f, -4.7f, 9f, 0.55f, Looks.Pine);
    }

    private static void AddMan(RoomKit kit)
    {
        // A Turned shape is spun from pairs of radius and height. The last pair here goes back to
        // radius 0, which closes the top of the disc.
        kit.Turned(0f, 0f, 0f, bench, 16, (1.35f, 0f), (1.3f, 0.25f), (0f, 0.25f));
        kit.Solid(0f, 0f, 0f, 2.1f, 0.25f, 2.1f);
        // Scaled by 1.42 and raised by 0.55. The foot begins at -0.1 in this frame, so its sole
        // ends at 0.55 - 0.142 = 0.41, clear of the platform's top at 0.25: he hangs and does not
        // stand.
        using (kit.At(0f, 0f, 165f, y: 0.55f, size: 1.42f))
        {
            AddLimbs(kit);
            kit.Turned(0f, 0.95f, 0f, raw, 9, (0f, -0.03f), (0.24f, 0f), (0.2f, 0.2f));
            kit.Turned(
                0f, 1.18f, 0f, raw, 9, (0.16f, 0f), (0.3f, 0.35f), (0.33f, 0.55f), (0.12f, 0.68f), (0.1f, 0.78f));
            AddHead(kit, 0f, 2.2f, 0.02f, lean: 14f, turn: 12f, isFinished: true);
            kit.Solid(0f, 0f, 0f, 0.9f, 2.6f, 0.6f, stopsLight: false);
        }

        // Back in room units, as the scaled frame has closed. The ropes start at x -1.2 to 1.2 and
        // draw in to 0.6 of that at the top, where they end inside the beam.
        for (int i = 0; i < 5; i++)
        {
            (float x, float y) = (-1.2f + i * 0.6f, i switch { 0 => 3.6f, 2 => 4f, 4 => 2.95f, _ => 3.1f });
            kit.Tube(rope, 0.025f, 4, new Vector3(x, y, 0f), new Vector3(x * 0.6f, kit.Ceiling - 0.2f, 0f));
        }

        kit.Box(0f, kit.Ceiling - 0.32f, 0f, 2.4f, 0.14f, 0.18f, bench, 0.02f);
        kit.Pendant(-1.2f, -1.9f, 1.5f, Looks.Steel.Shade(0.5f), lampColor, 9f, 12f, size: 0.38f);
        kit.Heap(0.8f, -1.7f, 0.9f, 0.5f, 0.14f, raw);
        kit.Heap(-1.5f, 0.9f, 0.6f, 0.7f, 0.1f, raw);
    }

    /// <summary>One shin is still missing.</summary>
    private static void AddLimbs(RoomKit kit)
    {
        (float, float)[] thigh = [(0f, -0.02f), (0.1f, 0.03f), (0.13f, 0.3f), (0.09f, 0.46f), (0f, 0.5f)];
        (float, float)[] shin = [(0f, -0.02f), (0.07f, 0.02f), (0.11f, 0.28f), (0.08f, 0.42f), (0f, 0.46f)];
        kit.Turned(0.15f, 0.47f, 0f, raw, 7, thigh);
        using (kit.At(0.15f, 0f, y: 0.02f, lean: -8f))
            kit.Turned(0f, 0f, 0f, raw, 7, shin);

        kit.Box(0.15f, -0.1f, 0.1f, 0.15f, 0.12f, 0.34f, raw, 0.03f);
        using (kit.At(-0.15f, 0f, y: 0.95f, lean: 190f))
            kit.Turned(0f, 0f, 0f, raw, 7, thigh);

        // The elbow frame lies inside the shoulder frame, so their rolls add up. With the hammer
        // that is -50 + 55 = 5 degrees, a forearm nearly upright; on the other side it is 95 + 80
        // = 175, so that one hangs down.
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope shoulder = kit.At(side * 0.36f, 0f, y: 1.72f, roll: side > 0f ? -50f : 95f);
            kit.Turned(0f, 0f, 0f, raw, 6, (0f, -0.06f), (0.1f, 0f), (0.08f, 0.3f), (0f, 0.42f));
            using ShapeKit.FrameScope elbow = kit.At(0f, 0f, y: 0.44f, roll: side > 0f ? 55f : 80f);
            kit.Turned(0f, 0f, 0f, raw, 6, (0f, -0.02f), (0.07f, 0.03f), (0.055f, 0.3f), (0f, 0.36f));
            kit.Turned(0f, 0.38f, 0f, raw, 6, ShapeKit.Ball(0.09f, 4));
            if (side > 0f)
            {
                kit.Tube(bench, 0.022f, 4, new Vector3(0f, 0.4f, -0.2f), new Vector3(0f, 0.4f, 0.35f));
                kit.Box(0f, 0.29f, 0.36f, 0.09f, 0.24f, 0.09f, Looks.Iron, 0.01f);
            }
        }
    }

    /// <summary>
    /// The origin is 0.25 above the lowest point of the neck. Callers add a little less than that
    /// to the height it rests on, so that it sinks in by 0.01: the torso ends at 1.96, and the head
    /// is put at 2.2.
    /// </summary>
    private static void AddHead(
        RoomKit kit, float x, float y, float z, float lean = 0f, float turn = 0f, bool isFinished = false)
    {
        using ShapeKit.FrameScope head = kit.At(x, z, turn, y, lean: lean);
        kit.Turned(
            0f, -0.2f, 0f, raw, 9, (0.1f, -0.05f), (0.15f, 0.03f), (0.2f, 0.2f), (0.19f, 0.36f), (0.1f, 0.46f),
            (0f, 0.48f));
        kit.Turned(0f, -0.02f, 0.2f, raw, 5, (0f, -0.05f), (0.045f, 0f), (0f, 0.12f));
        kit.Box(0f, -0.14f, 0.155f, 0.13f, 0.018f, 0.03f, Looks.Black, 0f);
        if (!isFinished)
            return;

        foreach (float side in (ReadOnlySpan<float>)[-0.08f, 0.08f])
        {
            kit.Turned(side, 0.08f, 0.16f, Looks.White, 6, ShapeKit.Ball(0.045f, 4));
            kit.Turned(side, 0.08f, 0.195f, Looks.Black, 5, ShapeKit.Ball(0.02f, 3));
        }
    }

    private static void AddBenches(RoomKit kit)
    {
        using (kit.Wall(Side.Left, 4.1f))
        {
            // In a wall's frame z counts away from the wall, so a depth of 0.9 centred at 0.45
            // touches it. The top lies at 1.02 + 0.12 = 1.14, which the loot below repeats.
            kit.SolidBox(0f, 1.02f, 0.45f, 3.6f, 0.12f, 0.9f, bench, 0.02f);
            foreach (float x in (ReadOnlySpan<float>)[-1.6f, 1.6f])
                kit.SolidBox(x, 0f, 0.45f, 0.16f, 1.02f, 0.7f, bench);

            kit.Hide(0.6f, 0.5f);
            AddTools(kit);
            using (kit.At(0f, 1.1f))
                kit.Pendant(0f, 0f, 1.9f, Looks.Brass, Looks.Warm, 9f, 10f, size: 0.3f);

            kit.Loot(ValuableVolume.Type.Tiny, 0.4f, 1.14f, 0.4f);
            kit.Loot(ValuableVolume.Type.Small, 1.1f, 1.14f, 0.1f);
        }

        using (kit.At(3.9f, -4.45f, -68f))
        {
            kit.Table(2.2f, 1.1f, 1.17f, bench);
            kit.Sheet(Motif.Beast, -0.5f, 1.175f, 0.05f, 0.8f, 0.8f, 8f);
            kit.CandleStump(0.95f, 1.17f, -0.3f);
            kit.Loot(ValuableVolume.Type.Tiny, 0.5f, 1.17f, -0.35f);
            kit.Hide(0f, 0f);
        }
    }

    /// <summary>Each has its outline on the wall. The saw is out.</summary>
    private static void AddTools(RoomKit kit)
    {
        kit.Box(0f, 1.35f, 0.05f, 3.3f, 1.25f, 0.04f, paint, 0f);
        for (int i = 0; i < 9; i++)
        {
            float x = -1.45f + i * 0.36f, length = kit.Range(0.35f, 0.7f);
            if (i == 4)
            {
                kit.WallMark(Stain.Shade, x, 1.95f, 0.34f, 0.8f, standsOut: 0.08f);
                continue;
            }

            // Subtracting the length keeps the upper ends level at 2.35 and lets the lower ones
            // vary: with a length of 0.5 the handle runs from 1.85 to 2.35.
            kit.Bit(x, 2.35f - length, 0.1f, 0.045f, length, 0.04f, bench);
            kit.Bit(x, 2.3f - length, 0.1f, kit.Range(0.09f, 0.2f), 0.14f, 0.05f, Looks.Steel.Shade(0.5f));
        }
    }

    /// <summary>A shelf of heads, which are the gate at the lower door. All look the same way.</summary>
    private static void AddHeads(RoomKit kit)
    {
        using (kit.At(-1.9f, -3.6f, 95f, warp: 0.012f))
        {
            kit.Shelves(2.2f, 2.4f, 0.45f, 4, bench, (from, to, y, z, free) =>
            {
                using ShapeKit.WornScope worn = kit.Worthless();
                for (float x = from + 0.25f; x < to - 0.1f; x += 0.46f)
                {
                    // About a fifth of the places stay empty. Of the heads that are set, some 15
                    // in 100 face straight ahead instead of 42 degrees aside.
                    if (kit.Chance(0.8f))
                        AddHead(kit, x, y + 0.24f, z, turn: kit.Chance(0.15f) ? 0f : 42f);
                }
            }, hasBack: false);
        }

        for (int i = 0; i < 3; i++)
        {
            // The third crate stands on the first, at the same place but 0.95 up. The second
            // stands alone, so its top is free for the loot that follows.
            kit.Crate(
                1.9f + i % 2 * 0.12f, -4.9f + i % 2 * 1.05f, kit.Range(-12f, 12f), 0.95f, raw, i == 2 ? 0.95f : 0f);
        }

        kit.Loot(ValuableVolume.Type.Tiny, 2f, 0.95f, -4.05f);
        kit.LootOr(
            ValuableVolume.Type.Medium, -4f, 0f, -5.2f, 30f, static place => place.Heap(0f, 0.45f, 0.6f, 0.5f, 0.25f, raw));
        kit.Loot(ValuableVolume.Type.VeryTall, -6.2f, 0f, -7f);
        AddArms(kit, -3.1f, -6.7f);
        kit.Rolls(6.6f, -6.9f);
    }

    /// <summary>A barrel of spare ones.</summary>
    private static void AddArms(RoomKit kit, float x, float z)
    {
        kit.Barrel(x, z, bench, 0.8f, 0.36f);
        // Eight steps of 0.8 radians end at 5.6, short of a full turn of 6.28, so the last arm
        // does not fall on the first.
        for (int i = 0; i < 8; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * 0.8f);
            Vector3 root = new(x + 0.2f * sin, 0.7f, z + 0.2f * cos);
            Vector3 hand = root + new Vector3(0.22f * sin, kit.Range(0.5f, 0.8f), 0.22f * cos);
            kit.Tube(raw, 0.05f, 5, root, Vector3.Lerp(root, hand, 0.5f) + new Vector3(0.05f, 0f, 0f), hand);
            kit.Turned(hand.X, hand.Y, hand.Z, raw, 5, ShapeKit.Ball(0.08f, 4));
        }
    }

    private static void AddStove(RoomKit kit)
    {
        using (kit.Wall(Side.Right, 4.6f))
        {
            kit.Turned(
                0f, 0f, 0.8f, Looks.Iron, 10, (0.5f, 0f), (0.42f, 0.12f), (0.45f, 0.3f), (0.4f, 1.1f), (0.46f, 1.16f),
                (0f, 1.22f));
            kit.Grate(0f, 0.36f, 1.24f, 0.42f, 0.38f);
            kit.Tube(
                Looks.Iron, 0.09f, 7, new Vector3(0f, 1.2f, 0.8f), new Vector3(0f, 2.6f, 0.8f),
                new Vector3(0f, 2.9f, 0.1f));
            kit.Solid(0f, 0f, 0.8f, 0.85f, 1.2f, 0.85f);
            kit.Noise("Hearth", 0f, 0.6f, 0.8f);
            kit.Lamp(0f, 0.75f, 1.8f, Looks.Firelight, 7f, 9f, Flicker.Fire);
            kit.WallMark(Stain.Soot, 0f, 2.6f, 1.6f, 1.6f);
            kit.Loot(ValuableVolume.Type.Small, 1.3f, 0f, 0.2f);
            kit.Loot(ValuableVolume.Type.Tiny, -1.2f, 0f, 0.2f);
        }

        using (kit.At(3.6f, 5.2f, 120f, warp: 0.02f))
            kit.Seat(0.75f, new Look(Surface.Fabric, 0.3f, 0.24f, 0.16f));

        kit.Loot(ValuableVolume.Type.Small, 5.2f, 0f, 6.9f, 180f);
        using (kit.Wall(Side.Right, -4.4f))
            kit.Window(0f, 1.6f, new Look(Surface.Fabric, 0.3f, 0.26f, 0.2f), 2f);
    }

    private static void AddTimber(RoomKit kit)
    {
        using (kit.Wall(Side.Top, -4.3f))
        {
            // A lean of -8 degrees carries the top of the longest board, 3 high, back by about
            // 0.42. The feet stand at least 0.45 out, so the boards stop short of the wall.
            for (int i = 0; i < 9; i++)
            {
                using ShapeKit.FrameScope board = kit.At(
                    -1.7f + i * 0.36f, kit.Range(0.45f, 0.6f), kit.Range(-6f, 6f), lean: -8f);
                kit.Box(
                    0f, 0f, 0f, kit.Range(0.2f, 0.34f), kit.Range(2.3f, 3f), 0.05f, raw.Shade(kit.Range(0.6f, 1f)), 0f);
            }

            // One block for the whole row: it spans x -1.9 to 1.5, and the boards stay within
            // -1.87 and 1.35.
            kit.Solid(-0.2f, 0f, 0.35f, 3.4f, 2.4f, 0.6f);
        }

        kit.Loot(ValuableVolume.Type.Big, 3.2f, 0f, 2.4f, 50f);
        kit.LootOr(
            ValuableVolume.Type.Medium, -5.8f, 0f, -2.6f, 80f,
            static place => place.Barrel(0f, 0.45f, bench, 0.8f, 0.32f));
        // The lantern stands on the table from AddBenches, though it is given in room coordinates.
        // If that table moves, the lantern must follow.
        kit.Props(
            ("Tin Can", -2.4f, 0f, 2.9f), ("Crate", 2.8f, 0f, 6.4f), ("Chair", -4.9f, 0f, 2.9f), ("Cardboard Box", 6.7f, 0f, -2.4f),
            ("Stool", 5.7f, 0f, -4.1f), ("Bucket", 5.3f, 0f, 2.5f), ("Lantern", 3.8f, 1.17f, -3.75f));
    }

    /// <summary>In a wall's frame: somebody did not want what is behind this door.</summary>
    private static void AddBoards(RoomKit kit)
    {
        // The boards are 0.22 high and 0.42 apart. A tilt of 14 degrees lifts an end by about
        // 0.28, more than the 0.2 between them, so neighbours may cross.
        for (int i = 0; i < 5; i++)
        {
            using ShapeKit.FrameScope board = kit.At(
                kit.Range(-0.1f, 0.1f), 0.12f, y: 0.3f + i * 0.42f, roll: kit.Range(-14f, 14f));
            kit.Box(0f, 0f, 0f, 2.3f, 0.22f, 0.05f, raw.Shade(kit.Range(0.6f, 1f)), 0f);
        }
    }
}
