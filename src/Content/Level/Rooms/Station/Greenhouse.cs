namespace Morvane.Content;

/// <summary>The pumpkin took first prize. It also took the jury, whose boots still show.</summary>
public static partial class Greenhouse
{
    private static readonly Look skin = new(Surface.Smooth, new Color(0.5f, 0.15f, 0.02f), Gloss: -0.6f);
    private static readonly Look vine = new(Surface.Smooth, new Color(0.1f, 0.24f, 0.07f), Gloss: -0.3f);
    private static readonly Look soil = new(Surface.Snow, 0.07f, 0.045f, 0.03f);
    private static readonly Look trough = new(Surface.Metal, 0.34f, 0.42f, 0.4f);
    private static readonly Color grow = new(1f, 0.42f, 0.85f);

    public static readonly Cladding Cladding = new(
        new Look(Surface.Glass, 0.2f, 0.34f, 0.32f), new Look(Surface.Metal, 0.3f, 0.4f, 0.34f),
        new Look(Surface.Plaster, 0.3f, 0.28f, 0.25f), new Look(Surface.Glass, 0.08f, 0.14f, 0.18f),
        Looks.White.Shade(0.45f),
        Height: 4.6f);

    public static void Furnish(RoomKit kit)
    {
        AddPumpkin(kit);
        AddJury(kit);
        AddVines(kit);
        AddBeds(kit);
        AddBeans(kit);
        AddPotting(kit);
        AddLoot(kit);
        AddGuard(kit);
        AddFrost(kit);
        kit.TrapSpot("Penguin", -1.8f, -0.3f, -3f, -2.3f, 260f);
        foreach (Side side in Enum.GetValues<Side>())
        {
            kit.AtDoor(side, static wall =>
            {
                wall.SolidBox(0f, 0f, 0.28f, 2f, 0.7f, 0.5f, trough, 0.03f);
                for (int i = 0; i < 9; i++)
                {
                    wall.Leaf(
                        -0.8f + i * 0.2f, 0.7f, 0.28f, i * 77f, wall.Range(0.7f, 1.1f), 0.34f, wall.Range(0.9f, 1.6f));
                }
            });
        }

        // Else one would take these gaps for ways.
        kit.Crate(3.4f, 3f, 20f, 0.6f, Looks.Pine);
        kit.Crate(-3f, -2.8f, 20f, 0.6f, Looks.Pine);
        kit.Crate(-4.7f, -2.6f, 8f, 0.6f, Looks.Pine);
    }

    /// <summary>It creeps up from the sill, highest in the corners of the panes.</summary>
    private static void AddFrost(RoomKit kit)
    {
        const float sill = 1.17f, corner = 2f;
        foreach (Side side in Enum.GetValues<Side>())
        {
            using ShapeKit.FrameScope wall = kit.Wall(side);
            foreach (float hand in (ReadOnlySpan<float>)[-1f, 1f])
            {
                kit.Mesh.Grid(14, 1, (u, v) =>
                {
                    float x = hand * float.Lerp(1.1f, RoomKit.Inner, hand > 0f ? u : 1f - u);
                    float height = 0.05f + 0.22f * MathF.Pow(MathF.Abs(MathF.Cos(x * MathF.PI / corner)), 5f);
                    return new Vector3(x, sill + v * height * (0.6f + 0.8f * Brush.Hash((int)(u * 14f + 0.5f), 0, 7)), 0.012f);
                }, Looks.Snow.Shade(0.4f));
            }
        }
    }

    private static void AddPumpkin(RoomKit kit)
    {
        kit.Mesh.Grid(36, 11, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            (float round, float rise) = MathF.SinCos(v * MathF.PI);
            float belly = (0.8f + 0.2f * Rib(u)) * (1f + 0.04f * MathF.Sin(u * 2f * MathF.Tau)); // the same at both ends, or it gapes
            float radius = 1.6f * MathF.Pow(MathF.Max(round, 0f), 0.66f) * belly;
            float dip = 0.3f * MathF.Exp(-radius * radius * 5f); // where the stalk sits
            return new Vector3(
                radius * cos, 1.12f - 1.12f * rise * (rise > 0f ? 1f : 0.9f + 0.08f * Rib(u)) - (rise < 0f ? dip : 0f), radius * sin);
        }, skin, shade: static (u, v) =>
            (0.32f + 0.72f * Rib(u)) * (0.66f + 0.34f * MathF.Sin(v * MathF.PI)) + 0.09f * MathF.Sin(u * 14f * MathF.Tau + v * 23f));
        kit.Turned(0f, 0f, 0f, soil, 18, (1.75f, 0f), (1.5f, 0.2f), (1.1f, 0.3f));
        kit.Tube(
            vine, 0.16f, 6, new Vector3(0f, 1.9f, 0f), new Vector3(0.1f, 2.4f, 0f), new Vector3(0.45f, 2.65f, 0.2f),
            new Vector3(1f, 2.25f, 0.6f), new Vector3(0.8f, 1.3f, 0.5f)); // bites itself, and is in nobody's way
        foreach (float side in (ReadOnlySpan<float>)[0f, 180f])
        {
            // A rosette on both sides: it won in every class.
            using ShapeKit.FrameScope place = kit.At(0f, 0f, side, 1.45f);
            using ShapeKit.FrameScope front = kit.At(0.45f, 1.52f, 16f, lean: -12f);
            using (kit.At(0f, 0f, lean: 90f))
            {
                kit.Turned(
                    0f, 0f, 0f, new Look(Surface.Fabric, 0.05f, 0.12f, 0.42f), 14, (0.34f, 0f), (0.34f, 0.04f),
                    (0f, 0.05f));
                kit.Turned(0f, 0.04f, 0f, Looks.White.Shade(0.6f), 12, (0.2f, 0f), (0.2f, 0.03f), (0f, 0.03f));
            }

            kit.Text("1", 0f, 0f, 0.1f, 0.32f, new Color(0.5f, 0.05f, 0.04f));
            foreach (float x in (ReadOnlySpan<float>)[-0.1f, 0.1f])
            {
                using ShapeKit.FrameScope ribbon = kit.At(x, 0f, y: -0.75f, roll: x * 80f);
                kit.Box(0f, 0f, 0.01f, 0.13f, 0.6f, 0.02f, new Look(Surface.Fabric, 0.05f, 0.12f, 0.42f), 0f);
            }
        }

        for (int i = 0; i < 4; i++)
        {
            // Eight sides, around the belly and the rosettes.
            using ShapeKit.FrameScope turn = kit.At(0f, 0f, i * 45f);
            kit.Solid(0f, 0f, 0f, 3.24f, 2f, 1.34f, stopsLight: false);
        }

        kit.Shade(0f, 0f, 0f, 2.5f, 2f, 2.5f);
        kit.Noise("Breath", 0f, 1f, 0f, 6f);
        kit.Lamp(0.5f, 3.9f, -0.4f, grow, 9f, 12f);
        for (int i = 0; i < 3; i++)
        {
            kit.Box(
                -1f + i, kit.Ceiling - 0.55f, 0f, 0.12f, 0.07f, 3.2f,
                new Look(Surface.Smooth, grow, Glow: 0.9f, Lamp: 0), 0f);
            kit.Box(-1f + i, kit.Ceiling - 0.48f, 0f, 0.26f, 0.06f, 3.4f, Looks.Steel, 0f);
        }
    }

    /// <summary>0 in the ten furrows of a pumpkin.</summary>
    private static float Rib(float u) => MathF.Sqrt(MathF.Abs(MathF.Sin(u * MathF.PI * 10f)));

    private static void AddJury(RoomKit kit)
    {
        Look boot = new(Surface.Smooth, 0.05f, 0.13f, 0.08f);
        foreach (float angle in (ReadOnlySpan<float>)[164f, 196f, 32f])
        {
            using ShapeKit.FrameScope man = kit.At(0f, 0f, angle);
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                using ShapeKit.FrameScope leg = kit.At(side * 0.14f, 1.3f, side * 9f, 0.12f, lean: 88f);
                kit.Turned(0f, -0.3f, 0f, boot, 7, (0.11f, 0f), (0.1f, 0.5f), (0.11f, 0.72f), (0f, 0.78f));
                kit.Box(0f, 0.6f, -0.13f, 0.15f, 0.16f, 0.32f, boot, 0.04f);
                kit.Box(0f, 0.75f, -0.11f, 0.16f, 0.04f, 0.38f, Looks.Black, 0.01f);
            }
        }

        kit.Papers(-0.6f, -2.7f, 0.5f, 4);
        kit.Sheet(Motif.Chart, 0.8f, 0.02f, -2.5f, 0.5f, 0.6f, 30f);
        kit.Mark(Stain.Claws, 0.2f, -3.2f, 1.6f, 1.4f, 180f);
    }

    /// <summary>They have reached all doors.</summary>
    private static void AddVines(RoomKit kit)
    {
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)
            [(6.7f, 6.6f), (-6.6f, 6.4f), (-6.7f, -6.4f), (6.5f, -6.8f)])
        {
            float bend = kit.Range(-0.8f, 0.8f);
            Vector3 corner = new(MathF.CopySign(7.2f, x), 0f, MathF.CopySign(7.2f, z));
            kit.Tube(
                vine, 0.07f, 5, new Vector3(x * 0.17f, 0.36f, z * 0.17f), new Vector3(x * 0.34f, 0.06f, z * 0.28f),
                new Vector3(x * 0.55f + bend, 0.06f, z * 0.62f), new Vector3(x * 0.85f, 0.06f, z * 0.8f),
                corner with { Y = 0.4f }, corner with { Y = 3f }, new Vector3(x * 0.7f, 4.2f, z * 0.75f));
            for (int i = 0; i < 6; i++)
            {
                float share = 0.3f + i * 0.13f;
                kit.Leaf(x * share, i > 4 ? 1.9f : 0.1f, z * share, kit.Range(0f, 360f), 0.7f, 0.6f, 0.4f);
            }
        }
    }

    private static void AddBeds(RoomKit kit)
    {
        foreach ((float x, float z, float yaw, float length) in (ReadOnlySpan<(float, float, float, float)>)
            [(-2.7f, -4.2f, 90f, 2.6f), (-5.2f, -4.9f, 90f, 3.4f), (2.7f, 4.2f, 90f, 2.6f), (4.7f, 2.6f, 0f, 2.2f)])
        {
            using ShapeKit.FrameScope bed = kit.At(x, z, yaw);
            kit.SolidBox(0f, 0.1f, 0f, length, 0.75f, 0.9f, trough, 0.03f);
            kit.Box(0f, 0.8f, 0f, length - 0.1f, 0.06f, 0.8f, soil, 0f);
            float side = 0.13f;
            for (float at = -length / 2f + 0.3f; at < length / 2f - 0.1f; at += 0.42f, side = -side)
                AddCabbage(kit, at, 0.85f, side);
        }

        kit.Lamp(-4f, 2.2f, -4.6f, grow, 6f, 7.5f, Flicker.Tube);
        kit.Box(-4f, 2.5f, -4.6f, 0.12f, 0.07f, 3f, new Look(Surface.Smooth, grow, Glow: 0.9f, Lamp: 1), 0f);
        foreach (float z in (ReadOnlySpan<float>)[-5.8f, -3.4f])
            kit.Tube(Looks.Black, 0.012f, 3, new Vector3(-4f, 2.55f, z), new Vector3(-4f, kit.Ceiling, z));

        kit.Hide(-4f, -6.4f);
    }

    /// <summary>Beans on poles, as thick as a hedge: no rim is left to stand on.</summary>
    private static void AddBeans(RoomKit kit)
    {
        using ShapeKit.FrameScope row = kit.At(-3.2f, 3.9f, 52f);
        kit.SolidBox(0f, 0f, 0f, 2.8f, 0.4f, 0.6f, Looks.Pine.Shade(0.5f), 0.02f);
        for (int i = 0; i < 6; i++)
        {
            float x = -1.2f + i * 0.48f;
            kit.Tube(Looks.Pine.Shade(0.7f), 0.02f, 4, new Vector3(x, 0.4f, 0f), new Vector3(x, 2.6f, 0f));
            for (int j = 0; j < 8; j++)
                kit.Leaf(x, 0.5f + j * 0.25f, 0f, kit.Range(-40f, 40f) + j % 2 * 180f, 0.4f, 0.45f, 0.3f);

            if (i % 2 == 0)
            {
                kit.Turned(
                    x + 0.1f, 1.3f + i * 0.1f, 0.16f, new Look(Surface.Smooth, 0.55f, 0.05f, 0.03f), 6,
                    ShapeKit.Ball(0.08f, 4));
            }
        }

        foreach (float y in (ReadOnlySpan<float>)[0.8f, 1.25f, 1.7f, 2.15f])
            kit.Tube(Looks.Pine.Shade(0.7f), 0.016f, 4, new Vector3(-1.35f, y, 0.03f), new Vector3(1.35f, y, 0.03f));

        kit.Solid(0f, 0.4f, 0f, 2.8f, 2.1f, 0.6f);
        kit.Hide(0f, -0.9f);
    }

    private static void AddPotting(RoomKit kit)
    {
        using (kit.Wall(Side.Right, -4.4f))
        {
            kit.Cupboard(3.4f, 1.1f, 0.8f, new Look(Surface.Wood, 0.36f, 0.42f, 0.32f), Looks.Oak.Shade(0.7f), 4);
            kit.Shelves(
                3.4f, 2.6f, 0.3f, 5, Looks.Oak.Shade(0.6f),
                (from, to, y, z, free) =>
                {
                    if (y > 1.2f)
                        kit.Vessels(from, to, y, z, free, [new Color(0.4f, 0.17f, 0.09f)], 0.5f, VesselKind.Jar);
                }, hasBack: false, isSolid: false);
            kit.Loot(ValuableVolume.Type.Tiny, -1f, 1.1f, 0.42f);
            kit.CandleStump(0.2f, 1.1f, 0.55f, 3f, 6f);
        }

        using (kit.At(2.8f, -3.9f, -62f))
        {
            kit.Table(2f, 1.1f, 1.17f, Looks.Oak.Shade(0.7f));
            kit.Loot(ValuableVolume.Type.Small, 0.5f, 1.17f, -0.25f);
            kit.Loot(ValuableVolume.Type.Tiny, -0.5f, 1.17f, -0.15f);
            kit.Hide(0f, 0f);
        }

        using (kit.Wall(Side.Top, -5.2f))
        {
            kit.Drift(0f, 3f, 1.3f, 1.2f);
            kit.Lamp(0.4f, 3.2f, 1.6f, Looks.Night, 4f, 7f);
        }

        using (kit.Wall(Side.Left, 4.9f))
            kit.Text("DO NOT FEED", 0f, 2.4f, 0.16f, 0.5f, new Color(0.6f, 0.5f, 0.3f));
    }

    private static void AddLoot(RoomKit kit)
    {
        kit.Loot(ValuableVolume.Type.Tiny, 6.9f, 0f, 1.7f, -90f);
        kit.Loot(ValuableVolume.Type.Tiny, -1.9f, 0f, 6.9f, 180f);
        kit.Loot(ValuableVolume.Type.Small, -7f, 0f, -1.9f, 90f);
        kit.LootOr(
            ValuableVolume.Type.Small, -7f, 0f, 2.2f, 90f,
            static place => place.Heap(0f, 0.25f, 0.32f, 0.3f, 0.24f, soil));
        kit.Loot(ValuableVolume.Type.Medium, 6.6f, 0f, 6.9f, 180f);
        kit.LootOr(
            ValuableVolume.Type.Medium, 4.6f, 0f, -7f, 0f,
            static place => place.Barrel(0f, 0.45f, StationPieces.Khaki, 1f, 0.36f));
        kit.Loot(ValuableVolume.Type.Big, 4.7f, 0f, 6.9f, 180f);
        kit.Props(
            ("Flower Pot", 1.6f, 0f, -5.4f), ("Flower Pot", 2f, 0f, -5.8f), ("Flower Pot", 4.2f, 0f, 1.3f),
            ("Bucket", -1.9f, 0f, -2.3f),
            ("Bucket", 5.2f, 0f, -1.9f), ("Stool", 3.7f, 0f, -2.5f), ("Chair", -1.1f, 0f, -3.6f),
            ("Lantern", -5.2f, 0f, 1.9f));
        kit.Mark(Stain.Puddle, -1.4f, -5.4f, 2f, 1.6f);
        kit.Mark(Stain.Mould, 4.4f, 5.2f, 3f, 2.6f);
    }
}
