namespace Morvane.Content;

/// <summary>The crew knitted a jumper for the aeroplane. It still has its needles, and has begun to fit.</summary>
public static partial class Hangar
{
    private static readonly Look silver = new(Surface.Metal, 0.5f, 0.54f, 0.58f);
    private static readonly Color[] wool = [new(0.45f, 0.09f, 0.07f), new(0.5f, 0.46f, 0.36f), new(0.08f, 0.2f, 0.34f)];

    public static readonly Cladding Cladding = new(
        new Look(Surface.Metal, 0.46f, 0.5f, 0.54f), new Look(Surface.Metal, 0.52f, 0.2f, 0.06f),
        new Look(Surface.Plaster, 0.36f, 0.37f, 0.39f),
        new Look(Surface.Metal, 0.14f, 0.16f, 0.18f), StationPieces.Yellow, Height: 6.4f);

    public static void Furnish(RoomKit kit)
    {
        ExtractionMachine.AddTo(kit, -4.3f, -1.2f, 90f);
        using (kit.At(0.3f, 3f, 208f, 0.22f))
            AddPlane(kit);

        AddGate(kit);
        AddWool(kit);
        AddBench(kit);
        AddCorners(kit);
        AddBoarding(kit);
        kit.TubeLamp(1.2f, -2.4f, 0f, Looks.Cool, 6f, Flicker.Tube, 10f);
        kit.Lamp(0.9f, 4.3f, 0.6f, Looks.Warm, 9f, 11f);
        kit.Lamp(3.8f, 3.4f, 6f, Looks.Night, 6f, 9f);

        // Else one would take these gaps for ways.
        kit.Crate(5.5f, -6.8f, 5f, 0.6f, Looks.Pine);
        kit.Crate(6.3f, -2.5f, -9f, 0.6f, Looks.Pine);
    }

    /// <summary>Its nose points along z, its wings are above all heads.</summary>
    private static void AddPlane(RoomKit kit)
    {
        using (kit.At(0f, 0f, y: 1.75f, lean: 90f))
        {
            for (int i = 0; i < 9; i++)
            {
                // Rings of wool, from the tail to the nose.
                float from = -2.6f + i * 0.46f, radius = 0.95f - 0.0085f * MathF.Pow(MathF.Abs(i - 5.5f), 2.6f);
                kit.Turned(
                    0f, from, 0f, new Look(Surface.Fabric, wool[i % 3]), 14, (radius, 0f), (radius + 0.05f, 0.23f),
                    (radius, 0.46f));
            }

            kit.Turned(0f, 1.54f, 0f, silver.Shade(0.55f), 14, (0.86f, 0f), (0.74f, 0.5f), (0.4f, 0.74f), (0f, 0.8f));
        }

        kit.Turned(0f, 1.72f, 2.36f, StationPieces.Red, 8, ShapeKit.Ball(0.22f, 5));
        for (int i = 0; i < 3; i++)
        {
            using ShapeKit.FrameScope blade = kit.At(0f, 2.42f, y: 1.72f, roll: i * 120f + 20f);
            kit.Box(0f, 0.1f, 0f, 0.2f, 1.15f, 0.04f, Looks.Oak, 0.01f);
            kit.Post(0f, 0.1f, 0f, 0.2f, 1.15f, 0.04f);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope wing = kit.At(side * 0.6f, 0.4f, y: 2.55f, roll: side * 3f);
            kit.Box(side * 1.4f, 0f, 0f, 2.8f, 0.2f, 1.5f, new Look(Surface.Fabric, wool[0]), 0.08f);
            kit.Box(side * 2.85f, -0.03f, 0f, 0.24f, 0.26f, 1.6f, new Look(Surface.Fabric, wool[1]), 0.1f);
            kit.Box(side * 4.2f, 0.03f, 0f, 2.5f, 0.14f, 1.35f, silver, 0.05f);
            kit.Tube(silver, 0.04f, 5, new Vector3(side * 2.2f, 0f, 0f), new Vector3(side * 0.1f, -1.5f, 0f));
            kit.Post(side * 0.6f, -1.5f, 0f, 1f, 0.8f, 0.1f);
            kit.Tube(
                Looks.Iron, 0.05f, 5, new Vector3(side * 0.1f, -1.4f, 0.1f), new Vector3(side * 0.5f, -2.6f, 0.1f));
            kit.Box(side * 0.5f, -2.77f, 0.1f, 0.28f, 0.1f, 2.2f, StationPieces.Orange, 0.03f);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            AddEye(kit, side);

        kit.Box(0f, 2.2f, -2.4f, 0.14f, 1.5f, 0.9f, silver, 0.05f);
        kit.Box(0f, 2.35f, -2.4f, 2.8f, 0.1f, 0.7f, silver, 0.04f);
        kit.Solid(0f, 0.8f, 0f, 1.8f, 1.9f, 5.2f);
        foreach (float side in (ReadOnlySpan<float>)[-1.1f, 1.1f])
            kit.Solid(side, -0.22f, 0.5f, 0.3f, 0.24f, 2.2f, stopsLight: false);

        kit.Hide(0f, -1.2f);
    }

    /// <summary>It looks down at its new clothes, worried.</summary>
    private static void AddEye(RoomKit kit, float side)
    {
        using (kit.At(side * 0.46f, 1.62f, y: 2.52f, lean: 90f, size: 1.4f))
        {
            kit.Turned(0f, -0.1f, 0f, silver.Shade(0.5f), 12, (0.36f, 0f), (0.36f, 0.14f), (0.3f, 0.16f));
            kit.Turned(
                0f, 0.02f, 0f, new Look(Surface.Smooth, 0.5f, 0.5f, 0.46f), 12, (0.31f, 0f), (0.22f, 0.14f), (0f, 0.2f));
            kit.Turned(
                side * -0.08f, 0.13f, 0.1f, Looks.Black.Shade(0.1f) with { Gloss = -1f }, 9, (0.16f, 0f), (0.13f, 0.07f), (0f, 0.09f));
        }

        using ShapeKit.FrameScope brow = kit.At(side * 0.48f, 1.8f, y: 3f, roll: side * -22f);
        kit.Box(0f, 0f, 0f, 0.8f, 0.14f, 0.24f, new Look(Surface.Fabric, wool[0]), 0.04f);
    }

    /// <summary>The great gate is frozen shut. Something has leaned on it from outside.</summary>
    private static void AddGate(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Top);
        for (int i = 0; i < 6; i++)
        {
            float x = -5f + i * 2f;
            kit.Box(x, 0f, 0.08f, 1.94f, 5f, 0.1f, new Look(Surface.Metal, 0.4f, 0.42f, 0.44f), 0.02f);
            kit.Box(x, 2.4f, 0.13f, 1.6f, 0.14f, 0.06f, Looks.Iron, 0f);
        }

        kit.Stripes(0f, 0.3f, 0.15f, 11.8f, 0.34f);
        using (kit.At(-3.3f, 0.02f, y: 2.6f, lean: 90f))
        {
            kit.Turned(
                0f, 0f, 0f, new Look(Surface.Metal, 0.42f, 0.44f, 0.46f), 12, (1.1f, 0f), (0.8f, 0.3f), (0f, 0.42f));
        }

        kit.WallMark(Stain.Crack, -3.3f, 2.6f, 3f, 3f, standsOut: 0.6f);
        kit.SnowBank(1.6f, 7f, 0.9f, 0.9f);
    }

    /// <summary>Balls of wool as big as tyres, and needles like lances.</summary>
    private static void AddWool(RoomKit kit)
    {
        foreach ((float x, float z, float radius, int color) in (ReadOnlySpan<(float, float, float, int)>)
            [(-2.7f, -5.2f, 0.5f, 0), (-3.7f, -5.7f, 0.62f, 2), (3f, -5.3f, 0.46f, 1)])
        {
            kit.FloorIrons(x, z, radius * 1.3f, radius * 1.3f);
            kit.Turned(x, radius, z, new Look(Surface.Fabric, wool[color]), 10, ShapeKit.Ball(radius, 7));
            for (int i = 0; i < 4; i++)
            {
                using ShapeKit.FrameScope strand = kit.At(x, z, i * 50f, radius, lean: 40f + i * 30f);
                kit.Turned(
                    0f, -0.03f, 0f, new Look(Surface.Fabric, wool[color] * 1.5f), 12, (radius, 0f),
                    (radius * 1.03f, 0.03f), (radius, 0.06f));
            }

            kit.Solid(x, 0f, z, radius * 1.7f, radius * 1.9f, radius * 1.7f);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            Vector3 foot = new(-3.7f, 0.8f, -5.7f), tip = new(-3.7f + side * 0.8f, 2.5f, -5.5f + side * 0.3f);
            kit.Tube(Looks.Pine.Shade(0.8f), 0.035f, 5, foot, tip);
            kit.Turned(tip.X, tip.Y, tip.Z, Looks.Pine.Shade(0.8f), 7, ShapeKit.Ball(0.09f, 4));
        }

        kit.Tube(
            new Look(Surface.Fabric, wool[0]), 0.025f, 4, new Vector3(-2.4f, 0.03f, -4.9f),
            new Vector3(-1.2f, 0.03f, -3.4f),
            new Vector3(-1.7f, 0.03f, -0.6f), new Vector3(-0.9f, 0.03f, 1.2f), new Vector3(-1.1f, 0.35f, 2.6f),
            new Vector3(-0.8f, 1.4f, 3.2f));
    }

    private static void AddBench(RoomKit kit)
    {
        using (kit.Wall(Side.Left, 5.6f))
        {
            kit.Cupboard(3.4f, 1.1f, 0.8f, StationPieces.Khaki, Looks.Oak.Shade(0.7f), 4);
            kit.Picture(Motif.Chart, 0f, 2f, 0.13f, 1.6f, 1.1f, roll: -2f);
            kit.Loot(ValuableVolume.Type.Tiny, 0.9f, 1.1f, 0.2f);
        }

        using (kit.Wall(Side.Right, -1.4f))
            kit.Lockers(4, StationPieces.Khaki, orange: 2);

        kit.Barrel(6.4f, 6.2f, StationPieces.Red, 1.05f, 0.34f);
        kit.Barrel(5.7f, 6.4f, StationPieces.Yellow, 1.05f, 0.34f);
    }

    private static void AddCorners(RoomKit kit)
    {
        kit.Crate(5.4f, -6f, 12f, 1.1f, Looks.Pine.Shade(0.6f));
        kit.Crate(5.3f, -6f, -8f, 0.8f, Looks.Pine.Shade(0.6f), 1.1f);
        kit.Loot(ValuableVolume.Type.Tiny, -1.3f, 0f, 6.9f, 180f);
        kit.LootOr(
            ValuableVolume.Type.Small, 6.9f, 0f, -4f, -90f,
            static place => place.GasBottle(0f, 0.25f, StationPieces.Orange, 1.3f));
        kit.Hide(6.6f, -5.4f);
        kit.Props(("Fuel Canister", 4.9f, 0f, 6.4f), ("Bucket", -4.2f, 0f, 6f), ("Crate", -6.2f, 0f, -5.8f), ("Stool", -5.2f, 0f, 3.4f));
        kit.Mark(Stain.Puddle, 3.8f, 1.8f, 2f, 1.6f);
    }
}
