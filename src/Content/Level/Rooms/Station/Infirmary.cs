/*
 * Furnishes a station room as a surgery: one huge patient in the middle, with sick beds, cabinets
 * and a bench around him. Furnish runs the Add methods one after another on the same RoomKit, then
 * sets a trap spot and dresses the doors. The methods return nothing and share only the kit and
 * the static looks. Local frames from kit.At and kit.Wall end with their using, so what follows is
 * placed in the outer frame again. Shapes, obstacles and finds are separate calls, so whoever
 * moves a thing must move its Solid, Post, Loot or Hide too.
 */
namespace Morvane.Content;

/// <summary>The dentist was half done with a mouth as big as a door. Small feet in socks show at the other end.</summary>
public static partial class Infirmary
{
    /// <summary>
    /// Shared by the patient's sheet, the ward curtains and the blankets, so a new colour here
    /// shows on all three.
    /// </summary>
    private static readonly Look gown = new(Surface.Fabric, 0.12f, 0.34f, 0.28f);
    private static readonly Look gum = new(Surface.Smooth, 0.5f, 0.12f, 0.13f);
    private static readonly Look tooth = new(Surface.Smooth, 0.52f, 0.48f, 0.34f);
    /// <summary>
    /// Colours the cupboard fronts. The patient's teeth use tooth instead.
    /// </summary>
    private static readonly Look enamel = new(Surface.Smooth, 0.44f, 0.48f, 0.47f);

    private static readonly Color[] drugs =
        [new(0.42f, 0.2f, 0.05f), new(0.5f, 0.52f, 0.5f), new(0.08f, 0.3f, 0.34f), new(0.5f, 0.08f, 0.06f)];

    /// <summary>
    /// Shapes that must reach the ceiling read kit.Ceiling, so they do not repeat this height.
    /// </summary>
    public static readonly Cladding Cladding = new(
        new Look(Surface.Plaster, 0.5f, 0.6f, 0.56f), new Look(Surface.Tile, 0.34f, 0.56f, 0.5f),
        new Look(Surface.Tile, 0.46f, 0.52f, 0.5f), new Look(Surface.Padding, 0.24f, 0.28f, 0.27f),
        Looks.Steel.Shade(0.6f),
        Height: 3.8f);

    public static void Furnish(RoomKit kit)
    {
        AddPatient(kit);
        AddTools(kit);
        AddWards(kit);
        AddCabinets(kit);
        AddWaitingRoom(kit);
        AddLoot(kit);
        AddPulledTeeth(kit);
        AddLaughingGas(kit);
        AddChart(kit);
        kit.TrapSpot("Television", -1.2f, -1.5f, -4.5f, -2f, 219f);
        foreach (Side side in Enum.GetValues<Side>())
        {
            kit.AtDoor(side, static wall =>
            {
                wall.Cupboard(1.9f, 0.9f, 0.5f, enamel, enamel, 3);
                wall.Picture(Motif.Danger, 0f, 1.5f, 0.145f, 0.5f, 0.5f);
            });
        }
    }

    /// <summary>
    /// The frame is turned half round until the method ends, so local +z, where the mouth opens, is
    /// -z in the room. The find at local z = 0.87 therefore lies at room z = -0.87, on the same
    /// side as the lamp that AddTools hangs at z = -2.
    /// </summary>
    private static void AddPatient(RoomKit kit)
    {
        using ShapeKit.FrameScope table = kit.At(0f, 0f, 180f);
        kit.Box(0f, 0.25f, -0.4f, 1.9f, 0.16f, 4.1f, Looks.Steel.Shade(0.6f), 0.03f);
        kit.Box(0f, 0f, -0.4f, 1.7f, 0.25f, 3.9f, Looks.Iron, 0.03f);
        AddJaw(kit, 0.62f, 1f);
        kit.Heap(0f, 0.55f, 0.62f, 0.95f, 0.42f, new Look(Surface.Smooth, 0.5f, 0.08f, 0.1f), 0.42f);
        kit.Turned(
            0f, 0.5f, -0.35f, Looks.Black.Shade(0.1f) with { Gloss = -1f }, 12, (0.86f, 0f), (0.9f, 0.5f), (0.7f, 1.1f),
            (0f, 1.3f));
        // The upper jaw is the same bow in a raised frame that leans back, which holds the mouth
        // open. With up = -1 its teeth start below the gum and point down.
        using (kit.At(0f, -0.5f, y: 1.35f, lean: -34f))
            AddJaw(kit, 0.5f, -1f);

        // What it belongs to lies under the sheet, and breathes.
        kit.Mound(39, 6, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            // Here u runs round the sheet and v from its middle to the hem. The waves make whole
            // turns (13 and 3), so the edge at u = 1 meets the one at u = 0 without a step. The 13
            // folds grow with v and leave the middle smooth.
            float reach = v * (1f + 0.07f * v * MathF.Sin(u * MathF.Tau * 13f) + 0.1f * MathF.Sin(u * MathF.Tau * 3f + 1f));
            // Falls from 1 in the middle to 0 at the hem, which gives heights from 1.93 down to
            // 0.38. Max keeps the base from going below zero, where a power of 0.85 would be NaN.
            float rise = MathF.Pow(MathF.Max(1f - v * v, 0f), 0.85f) * (1f + 0.07f * MathF.Sin(u * MathF.Tau * 2f) * v);
            return new Vector3(1.2f * reach * cos, 0.38f + 1.55f * rise, 1.6f * reach * sin - 0.9f);
        }, gown, shade: static (u, v) => 0.85f + 0.4f * v * MathF.Sin(u * MathF.Tau * 13f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // Drawn before the foot's frame opens, because that frame is raised and turned and
            // would carry the rod with it.
            kit.Tube(
                Looks.Iron, 0.03f, 4, new Vector3(side * 0.8f, 2.2f, 0.35f),
                new Vector3(side * 0.5f, kit.Ceiling, 0.1f));
            using ShapeKit.FrameScope foot = kit.At(side * 0.16f, -2.5f, 180f + side * 12f, 0.42f);
            kit.Turned(
                0f, 0f, 0f, new Look(Surface.Fabric, 0.5f, 0.12f, 0.08f), 7, (0.07f, 0f), (0.08f, 0.1f), (0.06f, 0.3f),
                (0f, 0.34f));
            kit.Box(0f, 0.24f, -0.02f, 0.1f, 0.1f, 0.2f, Looks.White.Shade(0.5f), 0.03f);
        }

        // What is stuck behind the lower teeth can be taken out.
        kit.Solid(0f, 0f, -1.15f, 2.5f, 1.9f, 3.1f);
        // The cheeks block x from 0.79 to 1.25 on either side and take over at z = 0.4, where the
        // body's block ends. Between them the mouth stays open, 1.58 wide.
        foreach (float side in (ReadOnlySpan<float>)[-1.02f, 1.02f])
            kit.Solid(side, 0f, 0.7f, 0.46f, 1.9f, 0.6f);

        // The lower jaw blocks only up to 0.8, so one can reach in over it. The find lies at 0.82,
        // just above that top; raise one and the other must follow.
        kit.Solid(0f, 0f, 1.05f, 1.8f, 0.8f, 1.3f);
        kit.Loot(ValuableVolume.Type.Small, 0f, 0.82f, 0.87f, takesEffort: true);
        kit.Noise("Breath", 0f, 1f, 0f, 9f);
        kit.Mark(Stain.Puddle, 0.3f, 1.9f, 2f, 1.4f);
    }

    /// <summary>A bow of gum that opens to the back, with teeth up or down.</summary>
    private static void AddJaw(RoomKit kit, float y, float up)
    {
        kit.Tube(
            gum, 0.24f, 8, new Vector3(-1f, y, -0.5f), new Vector3(-1.02f, y, 0.4f), new Vector3(-0.72f, y, 1.18f),
            new Vector3(0f, y, 1.5f), new Vector3(0.72f, y, 1.18f), new Vector3(1.02f, y, 0.4f),
            new Vector3(1f, y, -0.5f));
        for (int i = 0; i < 13; i++)
        {
            // Black where the dentist has never been. Gold would be taken for loot.
            float angle = (i - 6) * 15f * MathF.PI / 180f;
            // The 13 teeth stand 15 degrees apart, from -90 to 90. The remainder is 3 for i = 3
            // and i = 9, so the long fangs stand at -45 and 45 degrees, and the others get a
            // random length.
            float length = i % 6 == 3 ? 0.62f : kit.Range(0.28f, 0.4f);
            (float sin, float cos) = MathF.SinCos(angle);
            using ShapeKit.FrameScope place = kit.At(
                1.02f * sin, 1.47f * cos - 0.02f, angle * 57.3f, y + up * 0.1f, lean: up > 0f ? 0f : 180f,
                roll: kit.Range(-7f, 7f));
            // Only the lower jaw has dark teeth: i = 9, 10 and 11, which includes one fang.
            kit.Turned(
                0f, 0f, 0f, up > 0f && i is > 8 and < 12 ? tooth.Shade(0.25f) : tooth, 5, (0.12f, 0f), (0.13f, length * 0.6f),
                (0f, length));
        }
    }

    private static void AddTools(RoomKit kit)
    {
        kit.Pendant(0f, -2f, 0.8f, Looks.Steel, new Color(0.8f, 1f, 0.94f), 8f, 11f, size: 0.62f);

        // A toothbrush, as tall as the dentist was. It stands in the corner of the mouth, where nobody tries to pass.
        using (kit.At(1.2f, -1.25f, -50f, lean: -6f))
        {
            kit.Box(0f, 0f, 0f, 0.13f, 2.2f, 0.08f, new Look(Surface.Smooth, 0.06f, 0.28f, 0.5f), 0.03f);
            for (int i = 0; i < 6; i++)
            {
                kit.Box(
                    0f, 1.72f + i * 0.08f, 0.12f, 0.13f, 0.06f, 0.16f, Looks.White.Shade(i % 2 == 0 ? 0.6f : 0.35f),
                    0f);
            }

            kit.Post(0f, 0f, 0.05f, 0.14f, 2.2f, 0.16f);
        }

        using (kit.At(-1.6f, -0.5f, -90f))
        {
            // The ladder that he stood on. It touches the table: a gap between them would catch who runs past.
            foreach (float x in (ReadOnlySpan<float>)[-0.26f, 0.26f])
            {
                kit.Tube(Looks.Steel, 0.025f, 4, new Vector3(x, 0f, 0.45f), new Vector3(x * 0.8f, 1.5f, 0f));
                kit.Tube(Looks.Steel, 0.025f, 4, new Vector3(x, 0f, -0.45f), new Vector3(x * 0.8f, 1.5f, 0f));
            }

            // The steps follow the slope of the front legs: at height 0.3 a leg is at z = 0.45 *
            // (1 - 0.3 / 1.5) = 0.36, and each step up goes 0.1 further back.
            for (int i = 0; i < 4; i++)
                kit.Box(0f, 0.3f + i * 0.32f, 0.36f - i * 0.1f, 0.5f, 0.03f, 0.12f, Looks.Steel, 0f);

            // Turned by -90 degrees, the depth of 0.8 runs along the room's x, from -2 to -1.2.
            // The patient's block starts at -1.25, so the two overlap by 0.05 and leave no gap.
            kit.Solid(0f, 0f, 0f, 0.6f, 1.5f, 0.8f, stopsLight: false);
        }

        using (kit.At(2.5f, -3.2f, -120f))
        {
            // He drilled with what there was.
            kit.Cupboard(1.1f, 0.95f, 0.6f, enamel, Looks.Steel, 2);
            kit.Tube(
                Looks.Black, 0.03f, 5, new Vector3(-0.3f, 0.94f, 0.3f), new Vector3(0f, 1.3f, 0.5f),
                new Vector3(0.6f, 0.5f, 0.62f), new Vector3(0.7f, 0.04f, 0.8f));
            kit.Loot(ValuableVolume.Type.Tiny, 0.25f, 0.95f, 0.16f);
        }
    }

    /// <summary>
    /// Curtains on rails, drawn back to the wall: from behind a closed one nobody would find the door. Before one somebody has taken off
    /// his shoes.
    /// </summary>
    private static void AddWards(RoomKit kit)
    {
        foreach ((float x, float z, float yaw, float drawn, bool hasShoes) in (ReadOnlySpan<(float, float, float, float, bool)>)
            [(-3.4f, -6.35f, 90f, 0.27f, false), (3.3f, 5.7f, 90f, -0.92f, true), (-5.8f, 2.4f, 0f, -0.92f, false)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw);
            // The sign of drawn tells which end of the rail is at the wall. For 0.27 the wall post
            // stands at 0.75 and the rail ends at -1.41; for -0.92 they are at -1.4 and 0.76. The
            // rail is 2.16 long either way.
            float wall = MathF.CopySign(0.48f, drawn), end = drawn - (wall * 3.5f);
            // The far end goes up to the ceiling instead of down to the floor, so only the wall
            // end needs a Post and the way past stays free.
            kit.Tube(
                Looks.Steel, 0.025f, 4, new Vector3(drawn + wall, 0f, 0f), new Vector3(drawn + wall, 2.3f, 0f), new Vector3(end, 2.3f, 0f),
                new Vector3(end, kit.Ceiling, 0f));
            kit.Post(drawn + wall, 0f, 0f, 0.08f, 2.3f, 0.08f);
            kit.Cloth(drawn, 0.3f, 0f, 0.85f, 1.98f, gown.Shade(1.2f), 6, 0.08f);
            kit.Curtain(drawn, 0f, 0f, 0.85f, 2.2f, 0.16f);
            if (hasShoes)
            {
                foreach (float side in (ReadOnlySpan<float>)[-0.12f, 0.12f])
                    kit.Box(drawn + side, 0f, 0.3f, 0.11f, 0.12f, 0.32f, Looks.Black, 0.04f);
            }
        }

        // Each yaw turns the bed's z axis from its wall into the room, since AddBed builds from
        // the head towards the foot.
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-4.4f, -7.1f, 0f), (4.3f, 7.1f, 180f), (-7.1f, 3.6f, 90f)])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw);
            AddBed(kit);
        }
    }

    /// <summary>High enough to crawl under, its head at z = 0.</summary>
    private static void AddBed(RoomKit kit)
    {
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)
            [(-0.45f, 0.1f), (0.45f, 0.1f), (-0.45f, 2f), (0.45f, 2f)])
        {
            // The head posts rise to 1.7 and the foot posts to 1.4, but what blocks the way ends
            // at 1.04, where the bed's own block begins.
            kit.Tube(Looks.Steel, 0.03f, 4, new Vector3(x, 0f, z), new Vector3(x, z < 1f ? 1.7f : 1.4f, z));
            kit.Post(x, 0f, z, 0.06f, 1.04f, 0.06f);
        }

        kit.Box(0f, 1.04f, 1.05f, 0.94f, 0.08f, 1.95f, Looks.Steel.Shade(0.6f), 0.01f);
        kit.Box(0f, 1.12f, 1.05f, 0.88f, 0.14f, 1.85f, Looks.White.Shade(0.42f), 0.05f);
        kit.Box(0f, 1.24f, 1.4f, 0.94f, 0.06f, 1.15f, gown, 0.03f);
        // Starts at 1.04 and not at the floor, which keeps the hiding place below open.
        kit.Solid(0f, 1.04f, 1.05f, 0.94f, 0.24f, 1.95f);
        kit.Mark(Stain.Box, 0f, 1.05f, 1.3f, 2.3f);
        kit.Hide(0f, 1.1f);
        kit.Tube(Looks.Steel, 0.02f, 4, new Vector3(0.75f, 0f, 0.3f), new Vector3(0.75f, 2.1f, 0.3f));
        kit.Box(0.75f, 1.75f, 0.36f, 0.16f, 0.3f, 0.06f, new Look(Surface.Smooth, 0.4f, 0.05f, 0.05f), 0.02f);
        kit.Post(0.75f, 0f, 0.3f, 0.06f, 2.1f, 0.06f);
    }

    private static void AddCabinets(RoomKit kit)
    {
        using (kit.Wall(Side.Right, -4.4f))
        {
            kit.Cupboard(3.8f, 1.1f, 0.7f, enamel, Looks.Steel, 5);
            kit.Box(0f, 1.8f, 0.18f, 3.6f, 0.03f, 0.32f, Looks.Steel, 0f);
            // The vessels stand at 1.83, the top of the shelf (1.8 + 0.03).
            kit.Vessels(-1.7f, 1.7f, 1.83f, 0.18f, 0.34f, drugs, 0.7f);
            kit.Loot(ValuableVolume.Type.Small, 0.4f, 1.1f, 0.1f);
            kit.Loot(ValuableVolume.Type.Tiny, 1.4f, 1.1f, 0.2f);
            kit.Lamp(0f, 1.6f, 1.5f, new Color(0.3f, 1f, 0.7f), 3f, 6f, Flicker.Tube);
        }

        using (kit.Wall(Side.Top, -4.5f))
        {
            // X-rays of a jaw, in parts, because no plate is large enough.
            for (int i = 0; i < 4; i++)
            {
                float x = -1.5f + i;
                kit.Box(x, 1.5f, 0.05f, 0.9f, 1.1f, 0.06f, kit.Shining(new Color(0.28f, 0.42f, 0.5f), 0.5f), 0.01f);
                for (int j = 0; j < 4; j++)
                {
                    // i * 4 + j counts the teeth from 0 to 15 over all four plates. The distance
                    // from 7.5 lifts the outer ones to about 2.01 and leaves the middle ones at
                    // 1.77, so the plates together show one curved row.
                    kit.Bit(
                        x - 0.3f + j * 0.2f, 1.75f + MathF.Abs(i * 4 + j - 7.5f) * 0.035f, 0.085f, 0.13f, 0.3f, 0.01f,
                        Looks.White.Shade(0.8f));
                }
            }

            kit.Lamp(0f, 2f, 1.2f, Looks.Cool, 3f, 6f);
            kit.Cupboard(3.4f, 1.1f, 0.6f, enamel, Looks.Steel, 4);
            kit.Loot(ValuableVolume.Type.Small, 0.9f, 1.1f, 0.05f);
        }
    }

    private static void AddWaitingRoom(RoomKit kit)
    {
        using (kit.Wall(Side.Bottom, 4.3f))
        {
            kit.Text("SAY AAAH", 0f, 2.5f, 0.16f, 0.6f, new Color(0.5f, 0.1f, 0.08f));
            kit.Picture(Motif.Penguin, -1.4f, 1.7f, 0.1f, 0.7f, 0.9f, roll: 3f);
            kit.Box(0f, 0.44f, 0.4f, 2.8f, 0.08f, 0.5f, StationPieces.Orange, 0.02f);
            kit.Box(0f, 0f, 0.38f, 2.6f, 0.44f, 0.38f, Looks.Iron, 0f);
            // As high as the top of the seat, 0.44 + 0.08 = 0.52, which is also where the find
            // lies.
            kit.Solid(0f, 0f, 0.4f, 2.8f, 0.52f, 0.5f, stopsLight: false);
            kit.Loot(ValuableVolume.Type.Tiny, 0.8f, 0.52f, 0.25f);
        }

        // The wall's frame has closed, so from here on positions are the room's own.
        kit.TubeLamp(-4.2f, -3.2f, 0f, new Color(0.7f, 1f, 0.85f), 4f, Flicker.Dying);
        kit.Papers(4.3f, -1.7f, 0.7f, 6);
        kit.Mark(Stain.Steps, 1.2f, 3.6f, 0.8f, 1.4f, 15f);
        kit.Mark(Stain.Drips, -2.4f, 1.6f, 1.4f, 1f);
    }

    private static void AddLoot(RoomKit kit)
    {
        kit.Loot(ValuableVolume.Type.Tiny, 4.2f, 0f, 1.8f);
        // The yaw turns a find away from the wall behind it: 90 at negative x, -90 at positive x.
        kit.Loot(ValuableVolume.Type.Small, -7f, 0f, 1.7f, 90f);
        kit.Loot(ValuableVolume.Type.Medium, 6.9f, 0f, 4.6f, -90f);
        kit.LootOr(
            ValuableVolume.Type.Medium, -7f, 0f, -2.2f, 90f,
            static place => place.Crate(0f, 0.5f, -8f, 0.8f, StationPieces.Orange));
        kit.Loot(ValuableVolume.Type.Big, 6.9f, 0f, 2.4f, -90f);
        kit.Loot(ValuableVolume.Type.Tall, -6.3f, 0f, -7.1f);
        kit.Props(
            ("Stool", 3.3f, 0f, -2.7f), ("Stool", -5.6f, 0f, -3.6f), ("Bucket", 0.9f, 0f, -2.9f), ("Bottle", -1.2f, 0f, -4f),
            ("Chair", 2.3f, 0f, -6.7f), ("Cushion", -3.3f, 0f, 4.8f));
    }
}
