namespace Morvane.Content;

/// <summary>Soup for a giant is nearly done, and somebody has fallen in, or was put.</summary>
public static partial class Kitchen
{
    private static readonly Look dresser = new(Surface.Wood, 0.4f, 0.7f, 0.66f);
    private static readonly Look worktop = new(Surface.Plaster, 0.7f, 0.68f, 0.64f);
    private static readonly Look copper = new(Surface.Smooth, 0.62f, 0.26f, 0.11f);
    private static readonly Look cloth = new(Surface.Fabric, 0.62f, 0.17f, 0.13f);

    private static readonly Color[] preserves =
        [new(0.6f, 0.13f, 0.07f), new(0.65f, 0.43f, 0.09f), new(0.22f, 0.35f, 0.1f), new(
            0.6f, 0.56f, 0.45f), new(0.35f, 0.1f, 0.22f)];

    public static readonly Cladding Cladding = new(
        new Look(Surface.Plaster, 0.72f, 0.58f, 0.36f), new Look(Surface.Tile, 0.4f, 0.62f, 0.64f),
        new Look(Surface.Tile, 0.62f, 0.36f, 0.26f), new Look(Surface.Plaster, 0.34f, 0.3f, 0.25f),
        new Look(Surface.Wood, 0.42f, 0.58f, 0.56f));

    public static void Furnish(RoomKit kit)
    {
        AddCauldron(kit);
        AddRange(kit);
        AddSink(kit);
        AddStores(kit);
        AddButcher(kit);
        AddSupper(kit);
        AddDishes(kit);
        foreach (Side side in Enum.GetValues<Side>())
            kit.AtDoor(side, static wall => wall.Shelves(2.1f, 2.5f, 0.42f, 5, dresser, FillWith(wall, 0.6f)));

        // Else one would take this gap for a way.
        kit.Barrel(3.1f, 4.1f, Looks.Oak);
    }

    private static ShelfFiller FillWith(RoomKit kit, float full) =>
        (from, to, y, z, free) => kit.Vessels(from, to, y, z, free, preserves, full);

    private static void AddCauldron(RoomKit kit)
    {
        kit.Turned(
            0f, 0f, 0f, new Look(Surface.Plaster, 0.35f, 0.33f, 0.32f), 14, (1.45f, 0f), (1.4f, 0.2f), (0f, 0.2f));
        kit.Mesh.Grid(32, 4, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            float reach = (1f - v) * (0.98f + 0.07f * MathF.Sin(u * 31f) + 0.05f * MathF.Sin(u * 69f));
            return new Vector3(reach * cos, 0.19f + 0.14f * MathF.Sqrt(v) + 0.03f * MathF.Sin(u * 83f + v * 21f), reach * sin);
        }, kit.Shining(new Color(0.9f, 0.2f, 0.03f), 0.5f),
            shade: static (u, v) => 0.5f + 0.6f * MathF.Sin(u * 83f + v * 21f) * MathF.Sin(u * 50f));
        for (int i = 0; i < 9; i++)
        {
            using ShapeKit.FrameScope log = kit.At(0f, 0f, i * 40f + kit.Range(-12f, 12f));
            Look bark = Looks.Ebony.Shade(kit.Range(0.5f, 1.1f));
            kit.Limb(bark, 6, new(0f, 0.33f, 0.5f, 0.07f), new(kit.Range(-0.05f, 0.05f), 0.28f, kit.Range(0.98f, 1.08f), 0.08f));
        }

        kit.Turned(
            0f, 0.34f, 0f, new Look(Surface.Metal, 0.09f, 0.09f, 0.1f), 16, (0.3f, 0f), (0.85f, 0.12f), (1.12f, 0.5f),
            (1.05f, 0.95f), (0.95f, 1.05f),
            (1.08f, 1.13f), (1.05f, 1.17f), (0.93f, 1.13f), (0.95f, 0.95f));
        kit.Turned(
            0f, 1.32f, 0f, new Look(Surface.Smooth, new Color(0.3f, 0.42f, 0.08f), Glow: 0.25f), 14, (0.97f, 0f),
            (0f, 0.02f));
        for (int i = 0; i < 5; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * 2.1f);
            Look piece = i % 2 == 0 ? new Look(Surface.Smooth, 0.7f, 0.3f, 0.06f) : Looks.Paper;
            kit.Turned(0.6f * cos, 1.34f, 0.6f * sin, piece, 6, ShapeKit.Ball(0.1f, 4));
        }

        kit.Noise("Simmer", 0f, 1.3f, 0f);
        AddLegs(kit);
        kit.Tube(Looks.Oak, 0.04f, 5, new Vector3(0.5f, 1.25f, -0.5f), new Vector3(1.15f, 2.5f, -1.25f));
        kit.Solid(0f, 0f, 0f, 2.6f, 0.2f, 2.6f);
        kit.Solid(0f, 0.2f, 0f, 1.7f, 0.8f, 1.7f);
        kit.AddRing(1f, 0.2f, 1.48f, 8);
        kit.AddCauldron("Soup", 1.33f, 0.93f);
        kit.MapMark<DirtFinderMapFloor>(0f, 0f, 2f, 2f).Type = DirtFinderMapFloor.FloorType.Furniture;

        // The hood hangs from the ceiling like a bell.
        kit.Mesh.Grid(16, 3, static (u, v) =>
        {
            float radius = v < 0.34f ? 1.6f : 0.35f + 1.25f * MathF.Pow(1f - (v - 0.33f) / 0.67f, 1.6f);
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            return new Vector3(radius * cos, 2.45f + v * 1.15f, radius * sin);
        }, copper, isThin: true);
        kit.Turned(0f, 2.42f, 0f, copper.Shade(1.3f), 16, (1.58f, 0f), (1.66f, 0f), (1.66f, 0.1f), (1.58f, 0.1f));
        kit.Lamp(0f, 2.3f, 0f, Looks.Warm, 6.5f, 11f, Flicker.Candle);
        kit.Shade(0f, 2.62f, 0f, 2.6f, 0.02f, 2.6f);
        for (int i = 0; i < 8; i++)
        {
            using ShapeKit.FrameScope hook = kit.At(0f, 0f, i * 45f + 22f);
            AddPan(kit, 0f, 1.62f, 2.45f, kit.Range(0.12f, 0.2f));
        }
    }

    /// <summary>All that shows of the guest.</summary>
    private static void AddLegs(RoomKit kit)
    {
        Look sock = new(Surface.Fabric, 0.75f, 0.14f, 0.1f), boot = new(Surface.Smooth, 0.2f, 0.09f, 0.05f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope leg = kit.At(
                -0.2f + side * 0.2f, -0.2f, 200f, 1.25f, lean: -6f, roll: side * 14f, size: 1.4f);
            for (int i = 0; i < 7; i++)
                kit.Turned(0f, i * 0.07f, 0f, i % 2 == 0 ? sock : Looks.White, 7, (0.075f, 0f), (0.075f, 0.07f));

            kit.Turned(0f, 0.49f, 0f, boot, 7, (0.1f, 0f), (0.085f, 0.24f), (0f, 0.28f));
            kit.Box(0f, 0.63f, 0.09f, 0.15f, 0.13f, 0.34f, boot, 0.04f);
            kit.Box(0f, 0.76f, 0.07f, 0.15f, 0.03f, 0.38f, boot.Shade(2f), 0f);
        }
    }

    private static void AddPan(RoomKit kit, float x, float z, float y, float radius)
    {
        using ShapeKit.WornScope worn = kit.Worthless();
        float drop = kit.Range(0.1f, 0.3f);
        kit.Tube(Looks.Iron, 0.012f, 3, new Vector3(x, y, z), new Vector3(x, y - drop, z));
        using ShapeKit.FrameScope pan = kit.At(x, z, kit.Range(-30f, 30f), y - drop - radius, lean: 84f);
        kit.Turned(
            0f, 0f, 0f, copper, 9, (0f, 0f), (radius * 0.85f, 0f), (radius, 0.1f), (radius * 0.94f, 0.1f),
            (radius * 0.8f, 0.02f), (0f, 0.02f));
    }

    private static void AddRange(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.Wall(Side.Top, -4.1f);
        kit.SolidBox(0f, 0f, 0.5f, 2.6f, 1.08f, 1f, Looks.Iron, 0.03f);
        kit.Box(0f, 1.08f, 0.5f, 2.7f, 0.06f, 1.1f, Looks.Black, 0.02f);
        for (int i = 0; i < 3; i++)
        {
            float x = -0.85f + i * 0.85f;
            if (i == 1)
                kit.Grate(x, 0.3f, 1.01f, 0.6f, 0.5f);
            else
                kit.Box(x, 0.3f, 1.01f, 0.68f, 0.55f, 0.05f, Looks.Iron, 0.02f);
        }

        // One rail for towels: three short ones would be handles.
        kit.Tube(Looks.Brass, 0.02f, 4, new Vector3(-1.2f, 0.92f, 1.08f), new Vector3(1.2f, 0.92f, 1.08f));
        kit.Noise("Hearth", 0f, 0.6f, 0.8f);
        kit.Lamp(0f, 0.8f, 1.7f, Looks.Firelight, 4f, 6.5f, Flicker.Fire);
        kit.Tube(Looks.Iron, 0.16f, 8, new Vector3(0.9f, 1.1f, 0.3f), new Vector3(0.9f, kit.Ceiling, 0.3f));
        kit.WallMark(Stain.Soot, 0f, 2f, 3.2f, 2.2f);
        kit.Loot(ValuableVolume.Type.Small, 0.05f, 1.14f, 0.1f);
    }

    private static void AddSink(RoomKit kit)
    {
        using (kit.Wall(Side.Right, -4.6f))
        {
            kit.Cupboard(4.4f, 1.1f, 0.7f, dresser, worktop, 6);
            kit.Box(-0.3f, 1.02f, 0.4f, 0.9f, 0.1f, 0.5f, Looks.White.Shade(0.7f), 0.02f);
            kit.Box(-0.3f, 1.125f, 0.4f, 0.78f, 0.004f, 0.4f, Looks.Black, 0f);
            kit.Tube(
                Looks.Brass, 0.025f, 5, new Vector3(-0.3f, 1.1f, 0.08f), new Vector3(-0.3f, 1.5f, 0.1f),
                new Vector3(-0.3f, 1.55f, 0.25f), new Vector3(-0.3f, 1.4f, 0.34f));
            kit.Loot(ValuableVolume.Type.Small, -1.5f, 1.1f, 0.08f);
            kit.Loot(ValuableVolume.Type.Tiny, 1.6f, 1.1f, 0.2f);
            kit.Window(-0.2f, 1.7f, cloth, 2f);
        }

        kit.Mark(Stain.Puddle, 5.6f, -4.2f, 2.2f, 1.6f, 10f);
    }

    /// <summary>Shelves, sacks and barrels, which are the gate at the lower door.</summary>
    private static void AddStores(RoomKit kit)
    {
        using (kit.At(-1.8f, -4.4f, 98f, warp: 0.015f))
            kit.Shelves(1.9f, 2.3f, 0.42f, 5, dresser, FillWith(kit, 0.9f));

        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(1.8f, -4.7f), (2.5f, -4.3f), (2.1f, -3.9f)])
            AddSack(kit, x, z);

        kit.Heap(1.5f, -3.5f, 0.6f, 0.6f, 0.1f, Looks.Paper);
        kit.Barrel(2.7f, -5.2f, Looks.Oak, 1.05f, 0.38f);
        kit.Loot(ValuableVolume.Type.Tiny, 2.7f, 1.05f, -5.35f);
        using (kit.Wall(Side.Bottom, -5.4f))
            kit.Shelves(2.6f, 2.4f, 0.42f, 5, dresser, FillWith(kit, 0.5f));

        kit.LootOr(ValuableVolume.Type.Medium, -3.4f, 0f, -4.9f, -30f, static place => AddSack(place, 0f, 0.45f));
        kit.Hide(-2.8f, -3.6f);
    }

    private static void AddSack(RoomKit kit, float x, float z)
    {
        kit.FloorIrons(x, z, 0.72f, 0.72f);
        kit.Turned(
            x, 0f, z, new Look(Surface.Fabric, 0.55f, 0.42f, 0.27f), 9, (0.3f, 0f), (0.4f, 0.2f), (0.36f, 0.65f),
            (0.14f, 0.88f), (0.2f, 1.02f), (0f, 0.95f));
        kit.Solid(x, 0f, z, 0.65f, 0.95f, 0.65f);
    }

    /// <summary>His block, and hams on a line. One hook is empty.</summary>
    private static void AddButcher(RoomKit kit)
    {
        using (kit.At(-5f, 1.9f, 90f))
        {
            kit.Table(2.4f, 1.2f, 1.17f, Looks.Oak);
            kit.Mark(Stain.Ring, 0.9f, 0.9f, 1.3f, 1.2f);
            kit.Loot(ValuableVolume.Type.Tiny, -0.5f, 1.17f, -0.3f);
            kit.Hide(0f, 0f);
        }

        kit.Tube(Looks.Iron, 0.02f, 4, new Vector3(-6.6f, 3.1f, 3.7f), new Vector3(-2.2f, 3.1f, 3.7f));
        for (int i = 0; i < 6; i++)
        {
            float x = -6.2f + i * 0.75f;
            kit.Tube(Looks.Black, 0.012f, 3, new Vector3(x, 3.1f, 3.7f), new Vector3(x, 2.5f, 3.7f));
            if (i != 4)
            {
                kit.Turned(
                    x, 1.85f, 3.7f, new Look(Surface.Fabric, 0.7f, 0.28f, 0.2f), 6, (0f, 0f), (0.14f, 0.14f),
                    (0.1f, 0.4f), (0.02f, 0.68f));
            }
        }

        kit.Mark(Stain.Drips, -4f, 3.5f, 3f, 1f);
        kit.LootOr(
            ValuableVolume.Type.Big, -5.8f, 0f, -2.6f, 90f,
            static place => place.Barrel(0f, 0.6f, Looks.Oak, 1.1f, 0.42f));
    }

    /// <summary>Laid for three. One left quickly.</summary>
    private static void AddSupper(RoomKit kit)
    {
        using (kit.At(4.4f, 4.1f, 160f, warp: 0.01f))
        {
            kit.Table(1.9f, 1.3f, 1.17f, Looks.Oak);
            kit.Cloth(0f, 0.72f, 0.69f, 1.7f, 0.46f, cloth, 5, 0.03f);
            kit.Box(0f, 1.171f, 0f, 1.7f, 0.012f, 1.34f, cloth, 0f);
            kit.CandleStump(0.2f, 1.18f, -0.3f, 3.5f, 7f);
            kit.Loot(ValuableVolume.Type.Tiny, -0.45f, 1.18f, -0.55f);
            kit.Hide(0f, 0f);
            kit.Prop("Chair", -1.4f, 0f, 0f, 90f);
            kit.Prop("Chair", 0.3f, 0f, -1.1f, 10f);
            kit.Prop("Chair", 1.5f, 0f, 0.9f, -60f);
            foreach (float x in (ReadOnlySpan<float>)[0.55f, 0f])
                kit.Prop("Plate", x, 1.19f, 0.3f);
        }

        kit.Fixture("Cupboard", -7.05f, -4.6f, 90f, new Vector3(1f, 1.9f, 0.5f));
        kit.Props(
            ("Bucket", 4.3f, 0f, -1.6f), ("Crate", -6.7f, 0f, 6.6f), ("Bottle", -5.2f, 1.17f, 2.6f),
            ("Tin Can", 1.6f, 0f, -2.6f), ("Stool", -3.3f, 0f, 0.5f));
        using (kit.Wall(Side.Top, 5.6f))
            kit.Shelves(1.9f, 2.3f, 0.42f, 4, dresser, FillWith(kit, 0.5f));

        using (kit.Wall(Side.Right, 5.4f))
            kit.Painting(Motif.Clock, 0f, 2.3f, 0.6f, 0.6f, Looks.Oak);

        kit.Loot(ValuableVolume.Type.Small, 7.1f, 0f, 2f, -90f);
        kit.Loot(ValuableVolume.Type.Medium, 3.4f, 0f, 7f, 180f);
        kit.Mark(Stain.Steps, 2.4f, 1.9f, 0.7f, 1.4f, 110f);
    }
}
