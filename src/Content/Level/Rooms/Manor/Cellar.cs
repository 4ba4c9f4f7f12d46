/*
 * Furnishes a cellar around a hollow barrel that one can enter. Furnish opens a turned frame for
 * AddHome, which builds the shell and both ends, passes its measures to AddFront and has AddInside
 * fill it. The other methods place pillars, racks, barrels and coal in the coordinates of the
 * room, as Furnish does with its noises. So if the barrel moves, the breath that is heard in it
 * must be moved by hand.
 */
namespace Morvane.Content;

/// <summary>Somebody lives in the big barrel. The bolt of the door is outside.</summary>
public static class Cellar
{
    /// <summary>
    /// Bigger than the height of the axis, so the round of the barrel goes 0.6 below the floor in
    /// its middle, and its top is at 3.
    /// </summary>
    private const float Radius = 1.8f;
    private const float Axis = 1.2f;

    private static readonly Look stone = new(Surface.Plaster, 0.36f, 0.34f, 0.32f);
    private static readonly Look oak = new(Surface.Wood, 0.6f, 0.4f, 0.27f);
    private static readonly Look dark = new(Surface.Wood, 0.3f, 0.22f, 0.17f);
    private static readonly Look coal = new(Surface.Snow, 0.025f, 0.025f, 0.028f);
    private static readonly Color[] bottles = [new(0.07f, 0.16f, 0.07f), new(
        0.1f, 0.12f, 0.05f), new(0.16f, 0.05f, 0.05f)];

    /// <summary>
    /// Reads stone and dark, so it must stay below them: static fields are set in the order they
    /// are written.
    /// </summary>
    public static readonly Cladding Cladding = new(
        stone, stone.Shade(0.8f) with { Surface = Surface.Tile }, new Look(Surface.Tile, 0.36f, 0.33f, 0.3f),
        stone.Shade(0.6f), dark,
        Height: 3.5f);

    public static void Furnish(RoomKit kit)
    {
        using (kit.At(0.4f, 2.9f, 168f))
            AddHome(kit);

        AddVaults(kit);
        AddRacks(kit);
        AddBarrels(kit);
        AddCoal(kit);
        kit.Noise("Drip", 2.6f, 0.1f, -2.7f);
        kit.Noise("Breath", 0.4f, 0.6f, 3.2f);

        // Else one would take these gaps for ways.
        kit.Barrel(2.8f, -3.7f, Looks.Oak);
        kit.Barrel(2.3f, -4.5f, Looks.Oak);
        kit.Barrel(-5.9f, 6.7f, Looks.Oak);
        kit.Barrel(-6.8f, 3.4f, Looks.Oak);
    }

    /// <summary>Its front looks along z. One can crawl in.</summary>
    private static void AddHome(RoomKit kit)
    {
        const float half = 1.7f, door = 0.55f, doorHeight = 1.12f;
        for (int inside = 0; inside < 2; inside++)
        {
            // The second turn makes the inner skin, a little smaller. Going round the other way
            // turns its faces inwards, so that one sees it from inside.
            float sign = inside == 0 ? 1f : -1f, size = inside == 0 ? 1f : 0.95f;
            kit.Mesh.Grid(20, 6, (u, v) =>
            {
                (float sin, float cos) = MathF.SinCos(sign * u * MathF.Tau);
                // Full in the middle and 0.9 of that at both ends: 1.8 at v 0.5 and 1.62 at v 0 or
                // 1.
                float radius = Radius * size * (1f - 0.1f * MathF.Pow(2f * v - 1f, 2f));
                return new Vector3(radius * cos, Axis + radius * sin, (2f * v - 1f) * half);
            }, inside == 0 ? oak : dark);
        }

        foreach (float z in (ReadOnlySpan<float>)[-1.2f, -0.5f, 0.5f, 1.2f])
        {
            // The same bulge as the shell, with 0.012 more. A hoop is flat over its width of 0.14
            // while the shell swells towards the middle, and this is enough to keep even its inner
            // edge about 0.01 outside the wood.
            float radius = Radius * (1.012f - 0.1f * MathF.Pow(z / half, 2f));
            kit.Mesh.Grid(20, 1, (u, v) =>
            {
                (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
                return new Vector3(radius * cos, Axis + radius * sin, z + (v - 0.5f) * 0.14f);
            }, Looks.Iron);
        }

        kit.Mesh.Grid(20, 1, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            float radius = 1.64f - 0.2f * v;
            return new Vector3(radius * cos, Axis + radius * sin, half - 0.03f);
        }, oak.Shade(0.8f), isThin: true);
        for (int end = -1; end <= 1; end += 2)
        {
            for (float x = -1.35f; x < 1.4f; x += 0.27f)
            {
                // Cuts each board so that its corners stay in a circle of about 1.61, inside the
                // shell's end of 1.62. The middle one reaches 1.608 from the axis and ends at
                // 2.81, the outermost only 0.66. Max keeps the root from a negative number, should
                // a board be set further out.
                float corner = MathF.Abs(x) + 0.12f, reach = MathF.Sqrt(MathF.Max(2.6f - corner * corner, 0f));
                bool isDoor = end > 0 && MathF.Abs(x) < door;
                // The five boards over the door, from x -0.54 to 0.54, start at its height. The
                // others start at the circle, but not below the floor.
                float foot = isDoor ? doorHeight : MathF.Max(Axis - reach, 0f);
                kit.Box(
                    x, foot, end * (half - 0.14f), 0.262f, Axis + reach - foot, 0.08f,
                    oak.Shade(kit.Range(0.75f, 1.1f)), 0f);
            }
        }

        kit.Box(0f, 0f, 0f, 2.4f, 0.04f, 2f * half - 0.3f, dark, 0f);
        AddFront(kit, half, door, doorHeight);
        AddInside(kit);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // The solids are separate walls, a lintel and a roof, so the barrel stays hollow. In
            // front they leave a way in between x -0.575 and 0.575, up to the height of the door.
            kit.Solid(side * 1.5f, 0f, 0f, 0.5f, 2.9f, 2f * half);
            kit.Solid(side * 0.95f, 0f, half - 0.1f, 0.75f, 2.9f, 0.15f);
        }

        kit.Solid(0f, 0f, -half + 0.1f, 2.6f, 3f, 0.15f);
        kit.Solid(0f, doorHeight, half - 0.1f, 1.2f, 1.8f, 0.15f);
        kit.Solid(0f, 2.9f, 0f, 2.4f, 0.3f, 2f * half);
        kit.Hide(0f, -0.2f);
    }

    private static void AddFront(RoomKit kit, float half, float door, float doorHeight)
    {
        // The frame is at the hinge, on the left edge of the opening, so the yaw swings the door
        // out from there.
        using (kit.At(-door, half - 0.06f, -78f))
        {
            kit.Box(
                door, 0.04f, 0f, door * 2f, doorHeight - 0.06f, 0.05f, new Look(Surface.Wood, 0.24f, 0.42f, 0.3f),
                0.01f);
            kit.Box(door * 1.5f, 0.55f, 0.04f, 0.6f, 0.06f, 0.04f, Looks.Iron, 0f);
            kit.Post(door, 0f, 0f, door * 2f, doorHeight, 0.06f);
            using (kit.At(0f, 0f, 180f))
                kit.WallMark(Stain.Claws, -door, 0.6f, 0.8f, 0.9f, 8f, standsOut: 0.04f);
        }

        Look glow = kit.Shining(Looks.Warm, 0.7f);
        kit.Turned(
            0f, 0f, half + 0.45f, new Look(Surface.Carpet, 0.4f, 0.28f, 0.14f), 8, (0.4f, 0f), (0.4f, 0.015f),
            (0f, 0.016f));
        using (kit.At(0f, half - 0.09f, y: 1.92f, lean: 90f))
        {
            kit.Turned(0f, 0f, 0f, dark, 12, (0.36f, 0f), (0.36f, 0.06f), (0.27f, 0.06f));
            kit.Turned(0f, 0.02f, 0f, glow, 12, (0.3f, 0f), (0f, 0.01f));
        }

        // This bar and the next cross at 1.92, the middle of the round window: 1.63 + 0.29 and
        // 1.895 + 0.025. Move all of them together.
        kit.Box(0f, 1.63f, half - 0.02f, 0.05f, 0.58f, 0.03f, dark, 0f);
        kit.Box(0f, 1.895f, half - 0.02f, 0.58f, 0.05f, 0.03f, dark, 0f);
        kit.Box(0.98f, 0.95f, half - 0.03f, 0.26f, 0.2f, 0.2f, new Look(Surface.Smooth, 0.4f, 0.08f, 0.05f), 0.03f);
        // Starts at 2.8, about 0.1 under the skin of the barrel at this place, so the pipe seems
        // to come through the wood.
        kit.Tube(Looks.Iron, 0.1f, 7, new Vector3(0.5f, 2.8f, -0.6f), new Vector3(0.5f, kit.Ceiling, -0.6f));
        kit.Lamp(0.2f, 2.1f, half + 0.8f, Looks.Warm, 4f, 11f, Flicker.Candle);
    }

    private static void AddInside(RoomKit kit)
    {
        kit.Box(0.55f, 0.04f, -0.7f, 0.8f, 0.16f, 1.5f, new Look(Surface.Fabric, 0.4f, 0.36f, 0.28f), 0.05f);
        using (kit.At(-0.75f, -1.1f, y: 0.04f))
            kit.FloorIrons(0f, 0f, 0.4f, 0.4f);

        kit.Box(-0.75f, 0.04f, -1.1f, 0.4f, 0.4f, 0.4f, Looks.Pine.Shade(0.7f), 0.01f);
        kit.Post(-0.75f, 0f, -1.1f, 0.4f, 0.44f, 0.4f);
        kit.CandleStump(-0.75f, 0.44f, -1.1f, 1.6f, 4f);
        for (int i = 0; i < 3; i++)
        {
            // Each sheet lies 0.002 higher than the one before, so that they do not flicker where
            // they overlap. The boards under them end at 0.04.
            kit.Sheet(
                i == 1 ? Motif.Beast : Motif.House, -0.2f + kit.Range(-0.2f, 0.2f), 0.05f + i * 0.002f, 0.2f + i * 0.2f,
                0.3f, 0.3f, i * 50f);
        }

        kit.Loot(ValuableVolume.Type.Tiny, -0.2f, 0.04f, -1.3f);
    }

    private static void AddVaults(RoomKit kit)
    {
        foreach (float z in (ReadOnlySpan<float>)[-3.4f, 0.2f])
        {
            foreach (float x in (ReadOnlySpan<float>)[-3.3f, 3.3f])
            {
                kit.SolidBox(x, 0f, z, 0.75f, kit.Ceiling, 0.75f, stone, 0.04f);
                kit.Box(x, 0f, z, 0.95f, 0.25f, 0.95f, stone.Shade(0.7f), 0.03f);
                kit.Box(x, 2.3f, z, 0.95f, 0.14f, 0.95f, stone.Shade(0.8f), 0.03f);
            }

            kit.Mesh.Grid(10, 1, (u, v) =>
            {
                (float sin, float cos) = MathF.SinCos(u * MathF.PI);
                // Half a circle in u, flattened to a rise of 1.1: its top is at 3.45, just under
                // the height of 3.5 given above. The feet, at x 3 and -3, end inside the pillars,
                // whose inner faces are at 2.925. Going backwards in z turns the face down.
                return new Vector3(3f * cos, 2.35f + 1.1f * sin, z + (0.5f - v) * 0.7f);
            }, stone.Shade(0.8f), isThin: true);
        }
    }

    private static void AddRacks(RoomKit kit)
    {
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-1.9f, -5f, 92f), (-7.1f, -1.4f, 90f), (7.1f, -2.6f, -90f)])
        {
            using ShapeKit.FrameScope rack = kit.At(x, z, yaw, warp: 0.01f);
            kit.Shelves(2.4f, 2.2f, 0.4f, 5, dark, (from, to, y, shelf, free) =>
            {
                // About three places in ten stay empty. The frame of a bottle ends with its turn,
                // so the next one is again counted from the rack.
                for (float at = from + 0.08f; at < to; at += 0.17f)
                {
                    if (!kit.Chance(0.7f))
                        continue;

                    using ShapeKit.FrameScope bottle = kit.At(at, shelf - 0.12f, y: y + 0.06f, lean: 90f);
                    // Lies with its neck to the front. The axis is 0.06 over the shelf and the
                    // radius is 0.05, so it does not cut into the wood.
                    kit.Turned(
                        0f, 0f, 0f, new Look(Surface.Smooth, kit.Pick<Color>(bottles)), 5, (0.05f, 0f), (0.05f, 0.2f),
                        (0.018f, 0.26f), (0.018f, 0.33f), (0f, 0.33f));
                }

                // The necks end at 0.33 - 0.12 = 0.21, so bars at 0.23 pass just in front of them.
                kit.Bars(from, to, y, shelf + 0.23f, free + 0.06f);
            }, hasBack: false);
        }
    }

    private static void AddBarrels(RoomKit kit)
    {
        foreach ((float x, float z, float size) in (ReadOnlySpan<(float, float, float)>)
        [
            (2f, -5f, 1.1f), (2.9f, -5.4f, 0.9f), (2.4f, -4f, 0.8f), (6.7f, 3.7f, 1.2f), (6.75f, 4.6f, 1.2f),
            (-5.9f, 6.2f, 1.1f),
        ])
        {
            kit.Barrel(x, z, oak, size, size * 0.36f);
        }

        // On top of the second barrel in the list, which is 0.9 high: change both together.
        kit.Loot(ValuableVolume.Type.Tiny, 2.9f, 0.9f, -5.55f);
        kit.LootOr(
            ValuableVolume.Type.Small, 5f, 0f, 6.8f, 200f, static place => place.Heap(0f, 0.3f, 0.4f, 0.3f, 0.2f, coal));
        kit.Props(
            ("Bottle", 1.4f, 0f, -2.9f), ("Bottle", 1.8f, 0f, -2.4f), ("Crate", -5.9f, 0f, -5.6f),
            ("Bucket", -2.9f, 0f, 4.9f), ("Barrel", 4.6f, 0f, 1.3f), ("Tin Can", -0.9f, 0f, -0.6f));
        kit.Pendant(-0.9f, -3.3f, 1.3f, Looks.Iron, Looks.Warm, 5.5f, 11f, Flicker.Candle, 0.18f);
        kit.Mark(Stain.Puddle, 2.6f, -2.7f, 1.8f, 1.5f, 40f);
    }

    private static void AddCoal(RoomKit kit)
    {
        kit.Heap(-5.4f, 3.4f, 1.6f, 1.4f, 0.9f, coal);
        // Lower than the heap, 0.6 against 0.9, because the heap is not as wide at its top as this
        // block.
        kit.Solid(-5.5f, 0f, 3.4f, 1.6f, 0.6f, 1.4f, stopsLight: false);
        using (kit.Wall(Side.Left, 3.4f))
        {
            kit.Box(
                0f, 2.2f, 0.05f, 0.9f, 0.7f, 0.1f,
                new Look(Surface.Smooth, new Color(0.1f, 0.2f, 0.42f), Glow: 0.35f, Lamp: 3), 0f);
            // The pane ends at 0.1, which is where the bars begin, so they stand in front of it.
            foreach (float x in (ReadOnlySpan<float>)[-0.3f, 0f, 0.3f])
                kit.Box(x, 2.2f, 0.12f, 0.04f, 0.7f, 0.04f, Looks.Iron, 0f);

            kit.Lamp(0f, 2.2f, 0.9f, Looks.Night, 7f, 12f);
        }

        kit.Mark(Stain.Soot, -4.4f, 2f, 2.6f, 2.2f, 30f);
        kit.Mark(Stain.Mould, 4.8f, -5f, 2.6f, 2.2f);
    }
}
