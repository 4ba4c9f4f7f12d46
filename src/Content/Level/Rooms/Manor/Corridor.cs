namespace Morvane.Content;

/// <summary>A winding corridor whose doors get smaller and smaller. Whoever lives behind them did not.</summary>
public static partial class Corridor
{
    private static readonly Look carpet = new(Surface.Carpet, 0.42f, 0.09f, 0.08f);
    private static readonly Look wood = new(Surface.Wood, 0.46f, 0.27f, 0.2f);

    public static readonly Cladding Cladding = new(
        new Look(Surface.Wallpaper, 0.5f, 0.36f, 0.15f), wood, new Look(Surface.Parquet, 0.55f, 0.46f, 0.42f),
        new Look(Surface.Plaster, 0.3f, 0.26f, 0.2f), Looks.Mahogany, Height: 2.8f);

    public static void Furnish(RoomKit kit)
    {
        kit.Partitions(
            Cladding, new(-MouthHalf, -1.8f), new(-2.8f, -1.8f), new(-2.8f, 1.8f), new(1.4f, 1.8f), new(1.4f, 7.35f));
        kit.Partitions(Cladding, new(1.4f, -7.35f), new(1.4f, -1.8f), new(MouthHalf, -1.8f));
        kit.Partitions(
            Cladding, new(-1.4f, 7.35f), new(-1.4f, 4.6f), new(-5.6f, 4.6f), new(-5.6f, -4.6f), new(-1.4f, -4.6f),
            new(-1.4f, -7.35f));
        using (kit.At(0f, -1.8f, 180f))
            AddPeepShow(kit);

        using (kit.At(0f, 1.8f))
            AddKeyhole(kit);

        AddRunner(kit);
        AddDoors(kit);
        AddFurniture(kit);
        AddEnds(kit);
        kit.TrapSpot("Clock", 1.15f, -3.3f, -1.4f, -4.6f, -90f);
    }

    private static void AddRunner(RoomKit kit)
    {
        const float width = 1.3f;
        foreach ((float x, float z, float along, float across) in (ReadOnlySpan<(float, float, float, float)>)
        [
            (0f, -5.6f, width, 3.5f), (-2.1f, -3.2f, 5.5f, width), (-4.2f, 0f, width, 5.1f), (-2.1f, 3.2f, 5.5f, width),
            (0f, 5.6f, width, 3.5f),
        ])
        {
            kit.Box(x, 0f, z, along, 0.012f, across, carpet, 0f);
            kit.Underfoot(Materials.Type.Rug, x, z, along, across);
        }
    }

    private static void AddDoors(RoomKit kit)
    {
        foreach ((float x, float z, float yaw, float size) in (ReadOnlySpan<(float, float, float, float)>)
        [
            (1.4f, -5f, -90f, 1f), (-5.6f, -2.3f, 90f, 0.68f), (-5.6f, 0.1f, 90f, 0.53f),
            (-5.6f, 2.2f, 90f, 0.4f), (-1.1f, 1.8f, 0f, 0.28f),
        ])
        {
            using ShapeKit.FrameScope place = kit.At(x, z, yaw, size: size);
            AddDoor(kit, ajar: 0f);
            kit.NailShut(1.1f, 2.05f, 0.15f);
        }

        using (kit.At(1.4f, 5.4f, -90f, size: 0.17f))
        {
            kit.Box(0f, 0f, 0.04f, 0.92f, 2.05f, 0.02f, kit.Shining(Looks.Warm, 1f), 0f);
            AddDoor(kit, ajar: 62f);
            kit.Box(0f, 0f, 0.9f, 1.2f, 0.06f, 0.7f, new Look(Surface.Carpet, 0.4f, 0.3f, 0.16f), 0f);
        }

        kit.Lamp(0.95f, 0.3f, 5.4f, Looks.Warm, 1.6f, 4f, Flicker.Candle);
        kit.Mark(Stain.Claws, 0.9f, 4.5f, 0.8f, 0.8f, 70f);
    }

    /// <summary>In a wall's frame: a door that has never led anywhere.</summary>
    private static void AddDoor(RoomKit kit, float ajar)
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.53f, 0.53f])
            kit.Box(side, 0f, 0.06f, 0.14f, 2.18f, 0.14f, Looks.Mahogany, 0.02f);

        kit.Box(0f, 2.05f, 0.06f, 1.2f, 0.15f, 0.16f, Looks.Mahogany, 0.02f);
        using ShapeKit.FrameScope hinge = kit.At(-0.46f, 0.07f, -ajar);
        kit.Box(0.46f, 0f, 0f, 0.92f, 2.05f, 0.06f, wood, 0f);
        foreach (float y in (ReadOnlySpan<float>)[0.18f, 1.1f])
            kit.Box(0.46f, y, 0.04f, 0.64f, 0.78f, 0.03f, wood.Shade(1.25f), 0f);
    }

    /// <summary>Where the way turns, the family looks on. Each heir is smaller than the last.</summary>
    private static void AddEnds(RoomKit kit)
    {
        using (kit.At(1.4f, 3.2f, -90f))
        {
            kit.Cupboard(1.7f, 0.95f, 0.42f, wood, Looks.Ebony, 3);
            kit.Painting(Motif.Lady, 0f, 1.85f, 1.1f, 1.35f, Looks.Brass);
            kit.Sconce(-0.95f, 1.9f);
            kit.Sconce(0.95f, 1.9f);
            kit.Lamp(0f, 2f, 1f, Looks.Warm, 2.4f, 6f, Flicker.Candle);
            kit.Loot(ValuableVolume.Type.Tiny, 0.45f, 0.95f, 0.05f);
        }

        using (kit.At(-3f, 4.6f, 180f))
        {
            float x = -1.3f;
            foreach (float size in (ReadOnlySpan<float>)[1.15f, 0.85f, 0.6f, 0.4f, 0.25f])
            {
                x += size * 0.4f;
                kit.Painting(Motif.Uncle, x, 1.27f + (size * 0.55f), size * 0.75f, size, Looks.Brass); // in line above the rail
                x += size * 0.4f + 0.18f;
            }
        }

        using (kit.At(-5.6f, -3.4f, 90f))
        {
            kit.Trophy(0f, 1.75f);
            kit.Post(0f, 1.4f, 0.25f, 0.3f, 0.8f, 0.4f);
        }
    }

    private static void AddFurniture(RoomKit kit)
    {
        using (kit.At(0f, -1.8f, 180f))
        {
            kit.Sconce(-0.95f, 1.9f);
            kit.Sconce(0.95f, 1.9f);
        }

        using (kit.At(-4.1f, -4.6f))
            kit.Painting(Motif.Uncle, 0f, 1.95f, 0.7f, 0.85f, Looks.Brass);

        using (kit.At(-4.1f, -4.16f))
        {
            kit.Table(1.9f, 0.82f, 1.17f, Looks.Mahogany);
            kit.Prop("Flower Pot", -0.6f, 1.17f, 0f);
            kit.Loot(ValuableVolume.Type.Tiny, 0.3f, 1.17f, -0.15f);
            kit.Hide(0f, 0f);
        }

        using (kit.At(-2.8f, 0f, -90f))
        {
            kit.Painting(Motif.Twins, 0f, 1.85f, 1.1f, 0.8f, Looks.Brass);
            kit.Sconce(0.95f, 1.9f);
            kit.Lamp(0f, 2.35f, 0.5f, Looks.Warm, 2.6f, 5.5f, Flicker.Dying);
        }

        using (kit.At(-4.95f, 3.95f, 135f, warp: 0.015f))
            kit.Seat(0.7f, ManorFurniture.GreenCloth);

        kit.Loot(ValuableVolume.Type.Small, -2.3f, 0f, 4.5f, 180f);
        kit.Loot(ValuableVolume.Type.Tiny, -1.2f, 0f, -5.4f, 90f);
        kit.Props(("Chair", -5.1f, 0f, -1.1f), ("Bucket", 1f, 0f, 2.2f), ("Book", -3.3f, 0f, 2.4f));
        kit.Mark(Stain.Steps, -3.9f, -0.4f, 0.6f, 1.3f, 5f);
        kit.Mark(Stain.Puddle, 0.4f, -3.1f, 1f, 0.8f);
    }
}
