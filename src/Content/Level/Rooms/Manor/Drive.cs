/*
 * Builds the yard in front of the house: the front wall with its windows, the porch, two plinths,
 * a gate and the planting. Furnish calls one helper after another, and each closes its frames on
 * return, so the next starts from the room's own coordinates. AddHostess, AddColumn and
 * AddLetterbox are called while the house wall's frame is open, AddDog and AddChain inside a
 * plinth's, and their numbers count from there. Rounded and flat shapes come from callbacks to
 * Mesh.Grid that turn u and v into a point.
 */
namespace Morvane.Content;

/// <summary>The drive before the house. Two stone dogs guard the door, and one of them has gone for a walk.</summary>
public static class Drive
{
    private static readonly Look stone = ManorOutside.Stone.Shade(1.25f);

    /// <summary>
    /// The eaves match the cornice in AddHouse, which starts at 7.2 and is 0.3 high.
    /// </summary>
    public static readonly Cladding Cladding =
        ManorOutside.Yard(new Look(Surface.Plaster, 0.25f, 0.23f, 0.21f), 8f) with { Eaves = 7.5f };

    public static void Furnish(RoomKit kit)
    {
        kit.LootBehindFrontDoor();
        AddHouse(kit);
        ExtractionMachine.AddTo(kit, 3.7f, -4.7f); // a way to run, once it has been paid
        AddPorch(kit);
        AddDogs(kit);
        AddGate(kit);
        AddGarden(kit);
        kit.Moonlight(-2.4f, -3f);
        kit.Prop("Flower Pot", 1.2f, 0f, 5.6f);
        kit.Underfoot(Materials.Type.Gravel, 1.6f, -1.4f, 11.4f, 11.8f);
    }

    private static void AddHouse(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Top);
        // Five bays, 2.7 apart, from -5.4 to 5.4. The middle one is left out, since the porch and
        // the lit window of AddHostess take its place.
        for (int i = 0; i < 5; i++)
        {
            float x = -5.4f + i * 2.7f;
            if (i == 2)
                continue;

            kit.OuterWindow(x, 1.3f, isLit: false, hasFigure: i == 4);
            kit.OuterWindow(x, 4.9f, isLit: false, hasFigure: i == 1);
        }

        AddHostess(kit);

        kit.Box(0f, 4f, 0.1f, RoomKit.Inner * 2f, 0.22f, 0.22f, stone, 0f);
        kit.Box(0f, 7.2f, 0.2f, RoomKit.Inner * 2f, 0.3f, 0.4f, stone, 0f);
        kit.WallMark(Stain.Drips, -4f, 3f, 3f, 2.4f);
        kit.WallMark(Stain.Crack, 4.1f, 3.8f, 2.2f, 2.6f, 20f);
    }

    /// <summary>Above the door is the only light in the house. She has heard the truck, and waves.</summary>
    private static void AddHostess(RoomKit kit)
    {
        const float sill = 4.35f, width = 2f, height = 2.6f;
        Look shadow = new(Surface.Smooth, new Color(0.02f, 0.008f, 0.004f), Gloss: -1f);
        // The glowing pane ends 0.035 in front of the wall and the figure stands at 0.05, so she
        // is dark against it. Put her further back and the pane would swallow her.
        kit.Box(0f, sill, 0.02f, width, height, 0.03f, kit.Shining(new Color(1f, 0.55f, 0.16f)), 0f);
        using (kit.At(0.1f, 0.05f, y: sill))
        {
            // Too tall for the window: she has to bend her neck.
            Silhouette(kit, shadow, (0.5f, 0f), (0.36f, 0.5f), (0.2f, 1.05f), (0.27f, 1.5f), (0.3f, 1.72f), (0.08f, 1.86f));
            kit.Tube(shadow, 0.055f, 5, new Vector3(0f, 1.8f, 0f), new Vector3(-0.06f, 2f, 0f), new Vector3(-0.2f, 2.12f, 0f));
            kit.Turned(-0.28f, 2.2f, 0f, shadow, 9, ShapeKit.Ball(0.19f, 6));
            kit.Turned(-0.16f, 2.37f, 0f, shadow, 7, ShapeKit.Ball(0.11f, 4));
            kit.Tube(
                shadow, 0.05f, 5, new Vector3(-0.24f, 1.66f, 0f), new Vector3(-0.62f, 1.2f, 0f),
                new Vector3(-0.72f, 1.72f, 0f));
            for (int i = 0; i < 5; i++)
            {
                // side runs from -0.12 to 0.12. The fingers start up to 0.048 from the middle one
                // and spread to 0.18 at the tips, where the outer ones end at 1.936 and the middle
                // one at 2.02. They begin at 1.7, just under the arm's end at 1.72, so no gap
                // shows.
                float side = (i - 2f) * 0.06f;
                kit.Tube(
                    shadow, 0.017f, 4, new Vector3(-0.72f + side * 0.4f, 1.7f, 0f),
                    new Vector3(-0.72f + side * 1.5f, 2.02f - MathF.Abs(side) * 0.7f, 0f));
            }
        }

        Look frame = stone.Shade(1.3f);
        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
        {
            kit.Box(side * width, sill, 0.1f, 0.16f, height, 0.16f, frame, 0.02f);
            kit.Cloth(side * width * 0.86f, sill, 0.07f, 0.32f, height, ManorFurniture.RedCloth, 2, 0.03f);
        }

        kit.Box(0f, sill + 1.62f, 0.08f, width, 0.05f, 0.04f, frame, 0f);
        kit.Box(0f, sill - 0.14f, 0.2f, width + 0.5f, 0.16f, 0.4f, frame, 0.03f);
        kit.Box(0f, sill + height, 0.14f, width + 0.4f, 0.18f, 0.28f, frame, 0.03f);
        kit.Lamp(0f, sill + 1.3f, 1.1f, Looks.Warm, 5f, 8f, Flicker.Candle);
    }

    /// <summary>Flat, and the same on both sides.</summary>
    private static void Silhouette(RoomKit kit, Look look, params (float Half, float Height)[] outline) =>
        kit.Mesh.Grid(1, outline.Length - 1, (u, v) =>
        {
            // Spreads v over the stretches between outline points. With the hostess's six points,
            // v = 0.5 gives 2.5: halfway between the third and fourth point, so a half width of
            // 0.235 at height 1.275. The clamp keeps v within the outline.
            float at = Math.Clamp(v, 0f, 1f) * (outline.Length - 1);
            // At v = 1 the whole part would be the last index, which has no successor, so it stays
            // one lower and the fraction becomes 1. An outline needs at least two points.
            int ring = Math.Min((int)at, outline.Length - 2);
            float half = float.Lerp(outline[ring].Half, outline[ring + 1].Half, at - ring);
            return new Vector3((u - 0.5f) * 2f * half, float.Lerp(outline[ring].Height, outline[ring + 1].Height, at - ring), 0f);
        }, look, isThin: true);

    private static void AddPorch(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Top);
        foreach (float side in (ReadOnlySpan<float>)[-1.75f, 1.75f])
        {
            AddColumn(kit, side, 1.9f);
            kit.Solid(side, 0f, 1.9f, 0.5f, 3f, 0.5f);
            kit.Lantern(side * 0.72f, 1.76f, 0.17f, 0.17f, 0.28f, Looks.Iron);
        }

        kit.Box(0f, 3f, 1.1f, 4.3f, 0.24f, 2.2f, stone, 0.03f);
        // The gable narrows with 1 - v to a point at 4.09. It rises 0.85 over 2.15, about 21.5
        // degrees, which is the roll of the two slabs below; change one and the other has to
        // follow. The roof must also stay under the hostess's ledge, which begins at 4.21.
        kit.Mesh.Grid(
            2, 1, static (u, v) => new Vector3((0.5f - u) * 4.3f * (1f - v), 3.24f + v * 0.85f, 2.2f),
            stone.Shade(0.85f));
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope slope = kit.At(side * 1.08f, 1.1f, y: 3.62f, roll: side * -21.5f);
            kit.Box(0f, 0f, 0f, 2.4f, 0.1f, 2.4f, stone.Shade(0.7f), 0.02f);
        }

        kit.Lamp(0f, 2.3f, 1.5f, Looks.Warm, 9f, 9f, Flicker.Candle);
        kit.Box(0f, 0f, 0.9f, 1.3f, 0.015f, 0.8f, new Look(Surface.Carpet, 0.3f, 0.2f, 0.1f), 0f);
        AddLetterbox(kit);
    }

    /// <summary>Fluted. Removers have been here before, and their carts have chipped its foot.</summary>
    private static void AddColumn(RoomKit kit, float x, float z)
    {
        const int flutes = 14;
        Look smooth = stone with { Surface = Surface.Smooth, Gloss = -0.8f };
        kit.Turned(x, 2.72f, z, smooth, 14, (0.2f, 0f), (0.3f, 0.14f), (0.3f, 0.28f));
        // Four steps to a flute, so each groove gets its edge, its flanks and its deepest point.
        // The shaft overlaps foot and capital by 0.02, which hides its open ends. The shade
        // callback darkens the same grooves, and can be static since flutes is a const.
        kit.Mesh.Grid(flutes * 4, 1, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            float radius = 0.24f - 0.035f * v - 0.022f * MathF.Abs(MathF.Sin(u * flutes * MathF.PI));
            return new Vector3(x + radius * cos, 0.2f + v * 2.54f, z + radius * sin);
        }, smooth, shade: static (u, _) => 1f - 0.45f * MathF.Abs(MathF.Sin(u * flutes * MathF.PI)));
        kit.Mesh.Grid(28, 5, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            // Both sines must be high at once to pass 1.1, so the chips are few. x shifts the
            // pattern, and the two columns are chipped in different places. At u = 0 and u = 1 the
            // sum stays below 1.1 for any x, so the ring closes without a step.
            float chip = MathF.Max(MathF.Sin(u * 19f + x) + MathF.Sin(u * 31f) - 1.1f, 0f) * (v > 0.5f ? 0.09f : 0.03f);
            float radius = (v > 0.85f ? 0.2f : 0.34f) - chip;
            return new Vector3(x + radius * cos, MathF.Min(v / 0.8f, 1f) * 0.22f - chip * 0.6f, z + radius * sin);
        }, smooth);
    }

    /// <summary>Between the windows. Nobody has emptied it for weeks.</summary>
    private static void AddLetterbox(RoomKit kit)
    {
        const float width = 0.46f, front = 0.2f;
        Look enamel = new(Surface.Metal, 0.27f, 0.045f, 0.035f), brass = Looks.Brass.Shade(0.7f);
        kit.Papers(4.05f, 0.6f, 0.35f, 6);
        using ShapeKit.FrameScope place = kit.At(4.05f, 0f, y: 1.05f);
        kit.Solid(0f, 0f, 0.12f, width + 0.1f, 0.66f, 0.26f);
        kit.Box(0f, 0f, 0.03f, width + 0.1f, 0.66f, 0.04f, Looks.Oak.Shade(0.5f), 0.01f);
        kit.Box(0f, 0.04f, 0.12f, width, 0.5f, front - 0.04f, enamel, 0.02f);
        using (kit.At(0f, 0.13f, y: 0.54f, lean: 14f))
            kit.Box(0f, 0f, 0f, width + 0.06f, 0.03f, 0.24f, enamel.Shade(0.7f), 0.01f);

        // A letter too thick for the slot holds the flap open.
        kit.Box(0f, 0.4f, front, 0.34f, 0.07f, 0.012f, Looks.Black, 0f);
        kit.Box(0.03f, 0.42f, front + 0.04f, 0.2f, 0.018f, 0.12f, Looks.Paper, 0f);
        using (kit.At(0f, front + 0.01f, y: 0.475f, lean: -55f))
            kit.Box(0f, -0.08f, 0f, 0.36f, 0.08f, 0.012f, brass, 0f);

        kit.Text("LETTERS", 0f, 0.27f, front + 0.012f, 0.07f, new Color(0.75f, 0.55f, 0.25f));
        kit.Turned(0f, 0.11f, front, Looks.Black, 6, ShapeKit.Ball(0.018f, 3));
    }

    private static void AddDogs(RoomKit kit)
    {
        foreach (float x in (ReadOnlySpan<float>)[-2.2f, 2.2f])
        {
            using ShapeKit.FrameScope plinth = kit.At(x, 4.3f, 180f);
            kit.SolidBox(0f, 0f, 0f, 0.9f, 0.9f, 1.1f, stone, 0.04f);
            if (x > 0f)
            {
                AddChain(kit);
                continue;
            }

            using (kit.At(0f, -0.1f, y: 0.9f))
                AddDog(kit);

            kit.Solid(0f, 0.9f, 0f, 0.6f, 1f, 0.9f);
        }

        for (int i = 0; i < 3; i++)
            kit.Mark(Stain.Steps, 1.9f - i * 0.8f, 5.2f + i * 0.6f, 0.6f, 1f, -50f);
    }

    /// <summary>It lies where the dog sat, and hangs down to the ground: in links, or somebody would take it for a club.</summary>
    private static void AddChain(RoomKit kit)
    {
        const float length = 0.055f;
        Vector3[] way = [new(-0.12f, 0.915f, 0.05f), new(0.14f, 0.915f, 0.56f), new(0.17f, 0.02f, 0.58f), new(0.42f, 0.02f, 0.82f)];
        for (int i = 0; i + 1 < way.Length; i++)
        {
            // Rounds down, then divides the stretch evenly, so the links come out a little longer
            // than 0.055 and fill it exactly: the first stretch is 0.572 long and gets 10 links of
            // 0.057. One shorter than 0.055 would get none.
            int links = (int)(Vector3.Distance(way[i], way[i + 1]) / length);
            for (int link = 0; link < links; link++)
            {
                Vector3 from = Vector3.Lerp(way[i], way[i + 1], (float)link / links);
                Vector3 to = Vector3.Lerp(way[i], way[i + 1], (link + 1f) / links);
                kit.Tube(Looks.Rusty, link % 2 == 0 ? 0.016f : 0.008f, 4, from, to);
            }
        }
    }

    /// <summary>It sits and looks along z.</summary>
    private static void AddDog(RoomKit kit)
    {
        // From the haunches up to the throat: height, how far in front, half its width, half its depth
        Vector4[] trunk =
        [
            new(0f, -0.16f, 0.2f, 0.22f), new(0.16f, -0.15f, 0.23f, 0.26f), new(0.34f, -0.07f, 0.2f, 0.23f), new(0.5f, 0.03f, 0.19f, 0.2f),
            new(0.64f, 0.1f, 0.16f, 0.17f), new(0.78f, 0.13f, 0.1f, 0.11f), new(0.92f, 0.17f, 0.09f, 0.1f),
        ];
        kit.Mesh.Grid(16, 18, (u, v) =>
        {
            // Three of the 18 rows fall to each stretch of trunk, and every ring is an ellipse. At
            // v = 1 ring stays at 5 and the blend reaches the last entry in full. The open top at
            // 0.92 ends inside the skull, which begins at 0.83.
            float at = v * (trunk.Length - 1);
            int ring = Math.Min((int)at, trunk.Length - 2);
            Vector4 size = Vector4.Lerp(trunk[ring], trunk[ring + 1], at - ring);
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            return new Vector3(cos * size.Z, size.X, size.Y + sin * size.W);
        }, stone);
        Lump(0f, 0.95f, 0.2f, 0.125f, 0.12f, 0.15f);
        Lump(0f, 0.9f, 0.37f, 0.07f, 0.06f, 0.13f);
        Lump(0f, 0.935f, 0.49f, 0.03f, 0.025f, 0.025f, Looks.Black);
        kit.Turned(0f, 0.77f, 0.135f, Looks.Rusty, 14, (0.115f, 0f), (0.125f, 0.02f), (0.115f, 0.05f));
        // Mirrors what the dog has two of. The ear comes last because its frame stays open to the
        // end of the round, and a Lump after it would be placed from the ear.
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Turned(side * 0.1f, 0f, 0.19f, stone, 10, (0.05f, 0f), (0.047f, 0.2f), (0.06f, 0.4f), (0.055f, 0.54f), (0f, 0.66f));
            Lump(side * 0.1f, 0.04f, 0.25f, 0.065f, 0.045f, 0.1f);
            Lump(side * 0.2f, 0.17f, -0.1f, 0.09f, 0.17f, 0.2f);
            Lump(side * 0.22f, 0.04f, 0.08f, 0.065f, 0.045f, 0.12f);
            Lump(side * 0.065f, 0.985f, 0.315f, 0.018f, 0.018f, 0.018f, Looks.Black);
            using ShapeKit.FrameScope ear = kit.At(side * 0.125f, 0.17f, y: 0.94f, roll: side * 14f);
            Lump(0f, 0f, 0f, 0.03f, 0.12f, 0.065f);
        }

        // Draws an ellipsoid around x, y, z with the three half sizes given: v runs from the
        // lowest point over the widest ring at 0.5 to the top. It builds in the frame open at the
        // time of the call, and in stone if no look is given.
        void Lump(float x, float y, float z, float wide, float high, float deep, Look? look = null) => kit.Mesh.Grid(12, 7, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            (float rise, float round) = MathF.SinCos((v - 0.5f) * MathF.PI);
            return new Vector3(x + cos * round * wide, y + rise * high, z + sin * round * deep);
        }, look ?? stone);
    }

    /// <summary>Shut behind the truck. Nobody remembers shutting it.</summary>
    private static void AddGate(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Bottom, 1f);
        foreach (float side in (ReadOnlySpan<float>)[-2f, 2f])
        {
            kit.SolidBox(side, 0f, 0.4f, 0.7f, 3f, 0.7f, stone, 0.04f);
            kit.Box(side, 3f, 0.4f, 0.9f, 0.16f, 0.9f, stone, 0.03f);
            kit.Turned(side, 3.16f, 0.4f, stone, 8, ShapeKit.Ball(0.28f, 6));
        }

        for (int i = 0; i < 13; i++)
        {
            // The bars form an arch: top is 3 in the middle and about 2.58 at the ends. They start
            // at 0.1 and so reach top + 0.1, which lets the spikes at top + 0.08 sit 0.02 into
            // them.
            float x = -1.56f + i * 0.26f, top = 2.5f + 0.5f * MathF.Cos(x * 0.9f);
            kit.Bit(x, 0.1f, 0.4f, 0.04f, top, 0.04f, Looks.Iron);
            kit.Turned(x, top + 0.08f, 0.4f, Looks.Iron, 4, (0.05f, 0f), (0f, 0.18f));
        }

        foreach (float y in (ReadOnlySpan<float>)[0.3f, 1.3f, 2.2f])
            kit.Box(0f, y, 0.4f, 3.4f, 0.06f, 0.05f, Looks.Iron, 0f);

        // The wall frame is moved by 1, so 1 is taken off at either end to reach from corner to
        // corner of the room; the gap from -2 to 2 belongs to the gate.
        kit.Railing(-RoomKit.Inner - 1f, -2f);
        kit.Railing(2f, RoomKit.Inner - 1f);
        kit.Solid(0f, 0f, 0.3f, 3.4f, 3f, 0.3f, stopsLight: false);
    }

    private static void AddGarden(RoomKit kit)
    {
        foreach (Side side in (ReadOnlySpan<Side>)[Side.Left, Side.Right])
        {
            using ShapeKit.FrameScope wall = kit.Wall(side);
            kit.Railing(-RoomKit.Inner, RoomKit.Inner);
        }

        using (kit.At(7f, -0.5f, -90f))
            kit.Hedgerow(9f, 1.5f, 0.7f);

        // This hedge and the next leave x from -1.5 to 3.6 free for the gate, whose pillars stand
        // at -1 and 3.
        using (kit.At(5.3f, -6.9f))
            kit.Hedgerow(3.4f, 1.7f, 0.8f);

        using (kit.At(-4.2f, -6.9f))
            kit.Hedgerow(5.4f, 1.7f, 0.8f);

        kit.StreetLamp(6.1f, 5.4f, 0f);
        kit.StreetLamp(-3.3f, -5.1f, 0f);
        kit.Mark(Stain.Puddle, 2.6f, 1.4f, 2.2f, 1.6f, 30f);
        kit.Mark(Stain.Puddle, -2.2f, -3.6f, 1.8f, 1.3f, 80f);
        kit.Mark(Stain.Mould, 5.4f, -4.6f, 3f, 2.6f);
        kit.Heap(6f, -0.2f, 0.8f, 0.6f, 0.25f, new Look(Surface.Leaves, 0.3f, 0.16f, 0.06f));
    }
}
