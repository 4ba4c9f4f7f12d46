/*
 * Furnishes the bathroom around a tub that is turned by 24 degrees. Furnish calls one method for
 * each group, and most of these open a frame on a wall or on the floor, so that their numbers
 * count from there. AddTub draws the tub, the water and the curtain, and calls AddDuck, AddHand
 * and AddShadow inside its frame. PlaceOnOval gives all of them the same oval, so a change to it
 * moves tub, curtain and shadow together. AddShower is reached through AddLinen.
 */
namespace Morvane.Content;

/// <summary>A rubber duck as tall as a man floats in a big tub. The water is black, and holds on to the rim.</summary>
public static partial class Bath
{
    /// <summary>
    /// Height of the water over the floor. The duck's frame is set 0.12 below it, so she sinks and
    /// rises with it.
    /// </summary>
    private const float Water = 0.95f;

    private static readonly Look enamel = new(Surface.Smooth, 0.56f, 0.56f, 0.52f);
    private static readonly Look yellow = new(Surface.Smooth, 0.72f, 0.46f, 0.03f);
    private static readonly Look mirror = new(Surface.Glass, 0.3f, 0.42f, 0.44f);
    private static readonly Look painted = new(Surface.Wood, 0.45f, 0.75f, 0.72f);
    private static readonly Look towel = new(Surface.Carpet, 0.62f, 0.56f, 0.5f);
    private static readonly Color cool = new(0.72f, 1f, 0.88f);

    /// <summary>
    /// Static fields are set in the order they are written, so this must stay below painted, which
    /// it reads.
    /// </summary>
    public static readonly Cladding Cladding = new(
        new Look(Surface.Tile, 0.42f, 0.66f, 0.62f), new Look(Surface.Tile, 0.2f, 0.4f, 0.42f),
        new Look(Surface.Tile, 0.62f, 0.66f, 0.62f), new Look(Surface.Plaster, 0.3f, 0.34f, 0.32f), painted);

    public static void Furnish(RoomKit kit)
    {
        AddTub(kit);
        AddBasins(kit);
        AddBoiler(kit);
        AddCubicles(kit);
        AddLinen(kit);
        AddDucklings(kit);
        AddToys(kit);
        kit.Mark(Stain.Puddle, -1.9f, -2.2f, 2.2f, 1.8f, 20f);
        kit.Mark(Stain.Puddle, 2.4f, 1.9f, 1.6f, 1.3f, 70f);
        for (int i = 0; i < 4; i++)
            kit.Mark(Stain.Steps, -2.6f - i * 0.95f, -1.5f + i * 0.55f, 0.7f, 1.4f, -60f);

        foreach (Side side in Enum.GetValues<Side>())
            kit.AtDoor(side, static wall => wall.Cupboard(2.1f, 2.45f, 0.55f, painted, painted, 2));

        // Else one would take this gap for a way.
        kit.Barrel(-2.4f, -3.2f, Looks.Pine);
    }

    private static void AddTub(RoomKit kit)
    {
        using ShapeKit.FrameScope tub = kit.At(0f, 0f, 24f);
        // Runs up the outside of the rim, over it and down the inside, and stops at 0.8. That edge
        // is under the water at 0.95, so the tub needs no inner bottom.
        AddOval(
            kit, enamel, (0.94f, 1.06f), (1.05f, 1.12f), (1.05f, 1.18f), (0.95f, 1.18f), (0.92f, 1.05f), (0.9f, 0.8f));
        AddOval(kit, painted, (0.99f, 0f), (0.99f, 0.14f), (0.95f, 0.16f), (0.95f, 0.94f), (0.99f, 0.96f), (0.99f, 1.08f));
        // At this height the inner wall has a size of about 0.912, so a disc of 0.92 runs slightly
        // into it and leaves no gap at the edge.
        AddOval(kit, new Look(Surface.Smooth, 0.015f, 0.02f, 0.025f), (0.92f, Water), (0f, Water + 0.005f));
        for (int i = 0; i < 26; i++)
        {
            // Boarded up to the floor: what lies under it is not for guests.
            float turn = i / 26f;
            // The boards have a size of 0.95 between 0.16 and 0.94. At 0.953 the dark seams stand
            // just out of them, over the same height.
            Vector3 foot = PlaceOnOval(turn, 0.953f, 0.16f);
            kit.Tube(painted.Shade(0.45f), 0.012f, 3, foot, foot with { Y = 0.94f });
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // Four thin walls and a low floor instead of one block, so the space above 0.4 stays
            // open inside. All of them turn with the tub.
            kit.Solid(0f, 0f, side * 1.15f, 3.4f, 1.16f, 0.2f);
            kit.Solid(side * 2.15f, 0f, 0f, 0.2f, 1.16f, 1.7f);
        }

        kit.Solid(0f, 0f, 0f, 4.1f, 0.4f, 2.1f);
        using (kit.At(0.35f, 0f, 62f, Water - 0.12f, lean: 4f, roll: -5f))
            AddDuck(kit);

        // At the top of the rim, 1.18, and turned by 180 degrees so that the arm points into the
        // tub. It ends 0.28 lower, at 0.9, which is under the water.
        using (kit.At(-1.35f, -1.14f, 180f, 1.18f))
            AddHand(kit);

        kit.Tube(
            Looks.Brass, 0.05f, 6, new Vector3(2.35f, 0f, 0.2f), new Vector3(2.4f, 1.4f, 0.2f),
            new Vector3(2.2f, 1.6f, 0.1f), new Vector3(1.9f, 1.45f, 0f));
        kit.Post(2.36f, 0f, 0.2f, 0.16f, 1.6f, 0.14f);
        kit.Pendant(-0.7f, -1.2f, 0.7f, enamel, cool, 6.5f, 11f, size: 0.36f);

        // A curtain on its rail, drawn on the side of the upper door.
        kit.Mesh.Grid(
            24, 1, static (u, v) => PlaceOnOval(u, 1.15f, 2.82f + v * 0.06f), Looks.Brass.Shade(0.6f), isThin: true);
        kit.Mesh.Grid(30, 3, static (u, v) =>
        {
            // Makes about twelve folds in the 0.34 of a turn that the curtain covers. They reach a
            // size of 1.18 at most: whoever deepens them must move the shadow outwards as well.
            float fold = 0.03f * MathF.Sin(u * 75f);
            return PlaceOnOval(0.06f + u * 0.34f, 1.15f + fold, 0.5f + v * 2.35f);
        }, new Look(Surface.Fabric, 0.34f, 0.32f, 0.24f), isThin: true);
        const float Part = 0.085f;
        // Four straight pieces follow the bend, from u 0.06 to 0.4, the same stretch as the cloth
        // above. The limit is 0.39 and not 0.4, so that rounding in the sum cannot add a fifth
        // piece.
        for (float u = 0.06f; u < 0.39f; u += Part)
        {
            Vector3 from = PlaceOnOval(u, 1.15f, 0f), way = PlaceOnOval(u + Part, 1.15f, 0f) - from, middle = from + (way / 2f);
            using ShapeKit.FrameScope part = kit.At(middle.X, middle.Z, MathF.Atan2(-way.Z, way.X) * 180f / MathF.PI);
            kit.Curtain(0f, 0.5f, 0f, way.Length(), 2.35f, 0.2f);
        }

        // Has to stay in this method, while the frame of the tub is open, or the shadow would not
        // lie on the curtain.
        AddShadow(kit);
    }

    /// <summary>
    /// A point on the oval in the current frame: u is a share of a full turn, with 0 at +x and 0.25
    /// at +z. The size scales both half axes, 2.25 and 1.25, so a step of 0.1 is 0.225 wide at the
    /// ends but only 0.125 at the sides.
    /// </summary>
    private static Vector3 PlaceOnOval(float u, float size, float y)
    {
        (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
        return new Vector3(2.25f * size * cos, y, 1.25f * size * sin);
    }

    /// <summary>
    /// Sweeps an outline of sizes and heights around the oval, with one row of the grid for each
    /// step between two points. It needs at least two points: with one, the upper limit of the
    /// clamp falls below the lower, and Clamp throws.
    /// </summary>
    private static void AddOval(RoomKit kit, Look look, params (float Size, float Height)[] outline)
    {
        int last = outline.Length - 1;
        kit.Mesh.Grid(22, last, (u, v) =>
        {
            // At v = 1 the product is last itself, which has no next point. The clamp takes the
            // step before it with a share of 1, which gives exactly the last point.
            int ring = Math.Clamp((int)(v * last), 0, last - 1);
            float share = v * last - ring;
            (float size, float height) = (outline[ring].Size, outline[ring].Height);
            (float nextSize, float nextHeight) = (outline[ring + 1].Size, outline[ring + 1].Height);
            // The turn runs backwards so that the surface faces outwards where the outline goes
            // up, and upwards where it goes in, as the water does. An outline written in the
            // opposite order would face the other way.
            return PlaceOnOval(1f - u, float.Lerp(size, nextSize, share), float.Lerp(height, nextHeight, share));
        }, look);
    }

    /// <summary>Three of plaster, on the wall. They have learned to fly, and leave her.</summary>
    private static void AddDucklings(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Right, -2.4f);
        // From one to the next they are 0.55 further along, 0.3 higher and 0.2 smaller: heights
        // 1.75, 2.05 and 2.35, sizes 1.5, 1.3 and 1.1.
        for (int i = 0; i < 3; i++)
        {
            using ShapeKit.FrameScope place = kit.At(-0.6f + i * 0.55f, 0.1f, 90f, 1.75f + i * 0.3f, lean: -24f, size: 1.5f - i * 0.2f);
            kit.Egg(0f, 0f, 0f, 0.05f, 0.08f, 0.17f, yellow, 7);
            kit.Egg(0f, 0.09f, 0.17f, 0.045f, 0.06f, 0.06f, yellow, 6);
            kit.Bit(0f, 0.07f, 0.24f, 0.03f, 0.025f, 0.07f, new Look(Surface.Smooth, 0.62f, 0.16f, 0.03f));
            using ShapeKit.FrameScope wing = kit.At(-0.04f, -0.03f, y: 0.05f, lean: -35f);
            kit.Egg(0f, 0.12f, 0f, 0.015f, 0.16f, 0.07f, yellow.Shade(0.7f), 6);
        }
    }

    /// <summary>It lies over the rim, with the arm in the water behind it.</summary>
    private static void AddHand(RoomKit kit)
    {
        Look skin = new(Surface.Smooth, 0.45f, 0.5f, 0.46f);
        kit.Tube(
            skin, 0.05f, 6, new Vector3(0f, -0.28f, -0.3f), new Vector3(0f, -0.02f, -0.16f),
            new Vector3(0f, 0.03f, -0.02f));
        kit.Box(0f, 0f, 0.02f, 0.13f, 0.05f, 0.15f, skin, 0.02f);
        for (int i = 0; i < 4; i++)
        {
            float x = -0.05f + i * 0.034f;
            kit.Tube(
                skin, 0.014f, 4, new Vector3(x, 0.03f, 0.08f), new Vector3(x * 1.4f, 0.02f, 0.17f),
                new Vector3(x * 1.5f, -0.12f, 0.18f));
        }
    }

    /// <summary>Set in a slab on legs, with room for somebody underneath.</summary>
    private static void AddBasins(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Left, 4.2f);
        using (kit.At(0f, 0.43f))
        {
            kit.Table(4.1f, 0.78f, 1.17f, painted);
            kit.Box(0f, 1.17f, 0f, 4.16f, 0.03f, 0.82f, enamel, 0.01f);
            kit.Hide(0f, 0f);
        }

        for (int i = -1; i <= 1; i++)
        {
            float x = i * 1.45f;
            // Stands at 1.19, sunk by 0.01 into the slab, whose top is at 1.17 + 0.03 = 1.2.
            kit.Turned(
                x, 1.19f, 0.45f, enamel, 10, (0.24f, 0f), (0.32f, 0.12f), (0.34f, 0.14f), (0.29f, 0.14f), (0.2f, 0.03f), (0f, 0.02f));
            kit.Tube(
                Looks.Brass, 0.022f, 4, new Vector3(x, 1.2f, 0.08f), new Vector3(x, 1.46f, 0.1f),
                new Vector3(x, 1.42f, 0.28f));
            kit.Box(x, 1.45f, 0.06f, 0.82f, 1.1f, 0.05f, Looks.Brass, 0.015f);
            // The brass behind it ends at 0.06 + 0.025 = 0.085, where the glass begins, so the two
            // faces do not lie in one plane.
            kit.Box(x, 1.5f, 0.09f, 0.72f, 1f, 0.01f, mirror, 0f);
        }

        // Crosses the left mirror, whose glass ends at 0.095. Standing out by 0.1 puts the crack
        // on the glass and not behind it.
        kit.WallMark(Stain.Crack, -1.45f, 2f, 0.7f, 0.9f, 30f, standsOut: 0.1f);
        kit.Box(0f, 2.7f, 0.12f, 1.3f, 0.1f, 0.1f, kit.Shining(cool), 0.02f);
        kit.Noise("Tube Lamp", 0f, 2.4f, 0.3f);
        kit.Lamp(0f, 2.4f, 0.6f, cool, 3f, 6.5f, Flicker.Dying);
        kit.Loot(ValuableVolume.Type.Tiny, 0.72f, 0f, 0.1f);
        kit.Loot(ValuableVolume.Type.Small, -2.5f, 0f, 0.1f);
        kit.Loot(ValuableVolume.Type.Small, 2.5f, 0f, 0.1f);
    }

    /// <summary>Still hot, with pipes that nobody has ever understood.</summary>
    private static void AddBoiler(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Right, 4.4f);
        kit.Turned(
            0f, 0f, 0.75f, Looks.Copper.Shade(0.8f), 12, (0.6f, 0f), (0.6f, 0.15f), (0.52f, 0.2f), (0.52f, 2f),
            (0.4f, 2.3f), (0.14f, 2.42f), (0.14f, 2.7f));
        kit.Solid(0f, 0f, 0.75f, 1f, 2.4f, 1f);
        kit.Box(0f, 0.32f, 1.24f, 0.42f, 0.4f, 0.08f, Looks.Iron, 0.02f);
        kit.Grate(0f, 0.38f, 1.285f, 0.3f, 0.26f);
        kit.Picture(Motif.Dial, 0f, 1.5f, 1.29f, 0.34f, 0.34f);
        foreach ((float side, float height) in (ReadOnlySpan<(float, float)>)[(-1f, 1.9f), (1f, 2.3f), (1f, 1.95f)])
        {
            // Starts inside the boiler or at its skin, so no open end shows. The highest bend is
            // at 2.3 + 0.4 = 2.7, so the last leg goes up only in a room higher than that.
            kit.Tube(
                Looks.Copper.Shade(0.8f), 0.05f, 6, new Vector3(side * 0.4f, height, 0.75f),
                new Vector3(side * 1.2f, height, 0.6f),
                new Vector3(side * 1.3f, height + 0.4f, 0.15f), new Vector3(side * 1.3f, kit.Ceiling, 0.15f));
        }

        kit.Noise("Boiler", 0f, 1f, 0.75f);
        // In front of the boiler, whose solid ends at 1.25, so that the light does not start
        // inside it.
        kit.Lamp(0f, 0.75f, 1.9f, Looks.Firelight, 3.4f, 6f, Flicker.Fire);
        kit.Loot(ValuableVolume.Type.Small, 1.5f, 0f, 0.3f);
        kit.LootOr(
            ValuableVolume.Type.Medium, -2f, 0f, 0.1f, 0f,
            static place => place.Barrel(0f, 0.45f, Looks.Oak, 0.9f, 0.35f));
    }

    /// <summary>Three doors at the lower entrance. Under one of them stand two feet.</summary>
    private static void AddCubicles(RoomKit kit)
    {
        using ShapeKit.FrameScope row = kit.At(-2.15f, -4.9f, 90f);
        for (int i = 0; i < 3; i++)
        {
            float x = -1.2f + i * 1.2f;
            // The frame is at the hinge and the door is drawn from there, so the yaw swings it.
            // Only the first is ajar, and only it gets a post of its own.
            using (kit.At(x - 0.5f, 0f, i == 0 ? -70f : 0f))
            {
                kit.Box(0.5f, 0.25f, 0f, 0.98f, 1.85f, 0.05f, painted, 0.015f);
                if (i == 0)
                    kit.Post(0.5f, 0f, 0f, 0.98f, 2.1f, 0.06f);
            }

            kit.Box(x - 0.6f, 0f, -0.75f, 0.06f, 2.15f, 1.5f, painted.Shade(0.75f), 0f);
            kit.FloorIrons(x, -1.1f, 0.3f, 0.3f);
            kit.Turned(
                x, 0f, -1.1f, enamel, 7, (0.2f, 0f), (0.14f, 0.12f), (0.24f, 0.42f), (0.24f, 0.48f), (0f, 0.48f));
        }

        using (kit.At(0.6f, 0f))
            kit.NailShut(2.2f, 2.1f, 0.045f);

        kit.Box(1.8f, 0f, -0.75f, 0.06f, 2.15f, 1.5f, painted.Shade(0.75f), 0f);
        // One block closes the second and third cubicle, from -0.6 to 1.8. The first gets just a
        // side wall and its bowl, which leaves the way to its hiding place open.
        kit.Solid(0.6f, 0f, -0.75f, 2.4f, 2.15f, 1.5f);
        kit.Solid(-1.8f, 0f, -0.75f, 0.06f, 2.15f, 1.5f);
        kit.Solid(-1.2f, 0f, -1.1f, 0.45f, 0.48f, 0.45f);
        using (kit.At(-1.2f, -1.1f))
            kit.AddFlush("Toilet", 0.5f, 0.4f, new Vector3(0.3f, 1.35f, -0.3f), hasCrank: false, lid: 0.46f);

        kit.Hide(-1.25f, -0.45f);
        foreach (float side in (ReadOnlySpan<float>)[-0.13f, 0.13f])
        {
            // In the third cubicle, at x 1.2. The door leaves 0.25 free at the floor, and the legs
            // go up to 0.38, so their ends stay hidden.
            kit.Box(1.2f + side, 0f, -0.2f, 0.1f, 0.1f, 0.28f, Looks.Black, 0.03f);
            kit.Turned(
                1.2f + side, 0.08f, -0.28f, new Look(Surface.Smooth, 0.45f, 0.5f, 0.46f), 6, (0.05f, 0f),
                (0.06f, 0.3f));
        }
    }

    /// <summary>It has not stopped dripping.</summary>
    private static void AddShower(RoomKit kit)
    {
        using ShapeKit.FrameScope corner = kit.At(6.5f, 6.5f, 180f);
        kit.Box(0f, 0f, 0f, 1.6f, 0.1f, 1.6f, enamel, 0.03f);
        kit.Tube(
            Looks.Brass, 0.03f, 5, new Vector3(-0.7f, 0.9f, -0.7f), new Vector3(-0.7f, 2.3f, -0.7f),
            new Vector3(-0.4f, 2.45f, -0.4f));
        kit.Turned(-0.35f, 2.28f, -0.35f, Looks.Brass, 8, (0.16f, 0f), (0.05f, 0.1f), (0f, 0.14f));
        kit.Tube(Looks.Brass, 0.02f, 4, new Vector3(0.8f, 2.2f, -0.8f), new Vector3(0.8f, 2.2f, 0.8f));
        using (kit.At(0.8f, 0f, 90f))
        {
            // Cloth and Curtain take the same numbers and have to be changed together. Both end at
            // 2.17, just under the rail at 2.2.
            kit.Cloth(0.1f, 0.12f, 0f, 1.3f, 2.05f, new Look(Surface.Fabric, 0.3f, 0.42f, 0.4f), 5);
            kit.Curtain(0.1f, 0.12f, 0f, 1.3f, 2.05f, 0.2f);
        }

        kit.Noise("Drip", 0f, 0.2f, 0f);
        kit.Mark(Stain.Puddle, 0.4f, 1.4f, 1.8f, 1.4f);
        kit.Hide(0f, 0f);
    }

    /// <summary>
    /// More than the linen: it also sets the shower, the loose props, the radiator, the window and
    /// the loot on the open floor, all in the coordinates of the room.
    /// </summary>
    private static void AddLinen(RoomKit kit)
    {
        using (kit.At(2.1f, -4.6f, -80f, warp: 0.01f))
        {
            kit.Shelves(1.9f, 2.3f, 0.5f, 4, painted, (from, to, y, z, free) =>
            {
                for (float x = from + 0.2f; x < to - 0.1f; x += 0.4f)
                {
                    if (kit.Chance(0.75f))
                    {
                        // Piles are 0.34 wide in steps of 0.4, so neighbours do not touch. They
                        // fill at most 0.8 of the free height and stay clear of the shelf above.
                        kit.Box(
                            x, y, z, 0.34f, free * kit.Range(0.3f, 0.8f), 0.4f, towel.Shade(kit.Range(0.6f, 1f)),
                            0.04f);
                    }
                }
            });
        }

        AddShower(kit);
        kit.Props(
            ("Bucket", -1.2f, 0f, -2.4f), ("Stool", 1.4f, 0f, -3.3f), ("Bottle", -2.4f, 0f, 1.7f),
            ("Stool", -5.6f, 0f, 3.2f), ("Bucket", 6.8f, 0f, 2f), ("Bottle", 2.8f, 0f, 3.2f),
            ("Cardboard Box", 6.8f, 0f, -2.9f), ("Tin Can", -3.4f, 0f, 4.9f));
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(4.3f, -6.7f), (3.5f, -6.8f)])
        {
            kit.Turned(
                x, 0f, z, new Look(Surface.Fabric, 0.45f, 0.32f, 0.18f), 9, (0.27f, 0f), (0.36f, 0.5f), (0.38f, 0.68f),
                (0.33f, 0.68f));
            // Starts at 0.62, below the open rim at 0.68, and hides that the basket is hollow.
            kit.Heap(x, z, 0.32f, 0.32f, 0.16f, towel, 0.62f, 8);
            kit.FloorIrons(x, z, 0.54f, 0.54f);
            kit.Solid(x, 0f, z, 0.66f, 0.68f, 0.66f);
        }

        using (kit.Wall(Side.Bottom, 5.5f))
            kit.Radiator(0f, enamel);
        using (kit.Wall(Side.Right, -4.8f))
            kit.Window(0f, 1.6f, new Look(Surface.Fabric, 0.5f, 0.5f, 0.4f), 1.8f);

        kit.Loot(ValuableVolume.Type.Tiny, 3.6f, 0f, -5.2f, -20f);
        kit.LootOr(
            ValuableVolume.Type.Big, 5.8f, 0f, -6.9f, 0f, static place => place.Crate(0f, 0.7f, 10f, 0.9f, painted));
        kit.Loot(ValuableVolume.Type.Medium, -5.3f, 0f, -2.3f, 90f);
        kit.Loot(ValuableVolume.Type.Tiny, -4.2f, 0f, 6.9f, 180f);
        kit.Loot(ValuableVolume.Type.Tiny, 2.6f, 0f, 6.9f, 180f);
    }
}
