namespace Morvane.Content;

/// <summary>A glass bridge, high above the ice. Somebody taller has breathed on the panes, and still looks in.</summary>
public static class Bridge
{
    private const float Half = 1.7f;

    private static readonly Look night = new(Surface.Smooth, new Color(0.01f, 0.025f, 0.05f), Gloss: 0.6f);
    private static readonly Look frost = new(Surface.Ice, 0.4f, 0.55f, 0.62f);

    public static readonly Cladding Cladding = new(
        new Look(Surface.Metal, 0.42f, 0.5f, 0.56f), StationPieces.Orange, new Look(Surface.Tread, 0.42f, 0.48f, 0.52f),
        new Look(Surface.Metal, 0.2f, 0.24f, 0.28f), StationPieces.Yellow, Height: 3f);

    public static void Furnish(RoomKit kit)
    {
        kit.Partitions(
            Cladding, new(Half, -7.35f), new(Half, -1.6f), new(3.6f, -1.6f), new(3.6f, 1.6f), new(Half, 1.6f),
            new(Half, 7.35f));
        kit.Partitions(Cladding, new(-Half, 7.35f), new(-Half, -7.35f));
        AddPanes(kit);
        AddEye(kit);
        AddLookout(kit);
        AddFloor(kit);
        AddThings(kit);
    }

    private static void AddPanes(RoomKit kit)
    {
        using (kit.At(-Half, 0f, 90f))
        {
            for (int i = 0; i < 5; i++)
            {
                if (i != 2)
                    AddPane(kit, -5.6f + i * 2.8f, i);
            }
        }

        using (kit.At(Half, 0f, -90f))
        {
            foreach (float x in (ReadOnlySpan<float>)[-5.8f, -3.2f, 3.2f, 5.8f])
                AddPane(kit, x, (int)x);
        }
    }

    private static void AddPane(RoomKit kit, float x, int number)
    {
        kit.Box(x, 0.95f, 0.13f, 2.1f, 1.6f, 0.04f, night, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1.08f, 0f, 1.08f])
            kit.Box(x + side, 0.9f, 0.17f, 0.08f, 1.7f, 0.08f, Looks.Steel.Shade(0.6f), 0.01f);

        foreach (float y in (ReadOnlySpan<float>)[0.88f, 2.52f])
            kit.Box(x, y, 0.17f, 2.3f, 0.08f, 0.1f, Looks.Steel.Shade(0.6f), 0.01f);

        // Breath, and what a finger as thick as an arm drew into it.
        kit.Mesh.Grid(12, 1, (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            float reach = (1f - v) * (0.42f + 0.05f * MathF.Sin(u * 31f + number));
            return new Vector3(x + 0.5f + reach * cos, 1.75f + reach * sin, 0.155f);
        }, frost.Shade(0.5f));
        foreach (float eye in (ReadOnlySpan<float>)[-0.14f, 0.14f])
            kit.Bit(x + 0.5f + eye, 1.78f, 0.16f, 0.06f, 0.14f, 0.006f, night);

        for (int i = 0; i < 5; i++)
            kit.Bit(x + 0.3f + i * 0.1f, 1.6f + MathF.Abs(i - 2f) * 0.035f, 0.16f, 0.11f, 0.05f, 0.006f, night);
    }

    /// <summary>It fills the middle window.</summary>
    private static void AddEye(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.At(-Half, 0f, 90f);
        Look skin = new(Surface.Fur, 0.07f, 0.08f, 0.1f);
        kit.Box(0f, 0.85f, 0.12f, 2.5f, 1.8f, 0.04f, skin, 0f);
        using (kit.At(0f, 0.1f, y: 1.75f, lean: 90f))
        {
            kit.Turned(
                0f, 0f, 0f, new Look(Surface.Smooth, new Color(0.46f, 0.44f, 0.34f), Glow: 0.12f), 18, (0.8f, 0f),
                (0.72f, 0.1f), (0.4f, 0.2f), (0f, 0.24f));
            kit.Turned(
                0.12f, 0.1f, 0f, new Look(Surface.Smooth, new Color(0.5f, 0.3f, 0.03f), Glow: 0.3f), 14, (0.4f, 0f),
                (0.36f, 0.13f), (0f, 0.16f));
            kit.Turned(0.14f, 0.12f, 0f, Looks.Black.Shade(0.1f), 10, (0.16f, 0f), (0.15f, 0.145f), (0f, 0.16f));
        }

        // Lids, so that it seems to have just opened.
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Mesh.Grid(10, 3, (u, v) =>
            {
                float x = (u - 0.5f) * 2.4f, edge = 0.55f * MathF.Cos(x * 1.15f);
                float y = side * float.Lerp(MathF.Max(edge, 0.02f), 0.95f, side > 0f ? v : 1f - v);
                return new Vector3(x, 1.72f + y, 0.36f - 0.2f * MathF.Abs(y));
            }, skin.Shade(1.6f), isThin: true);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1.28f, 1.28f])
            kit.Box(side, 0.8f, 0.2f, 0.1f, 1.95f, 0.3f, Looks.Steel.Shade(0.6f), 0.01f);

        foreach (float y in (ReadOnlySpan<float>)[0.78f, 2.66f])
            kit.Box(0f, y, 0.2f, 2.66f, 0.1f, 0.3f, Looks.Steel.Shade(0.6f), 0.01f);

        kit.Solid(0f, 0.8f, 0.15f, 2.6f, 1.9f, 0.3f);
        kit.Noise("Breath", 0f, 1.7f, 0.3f, 7f);
    }

    /// <summary>A telescope for the view, and a guest book that ends in the middle of a word.</summary>
    private static void AddLookout(RoomKit kit)
    {
        using ShapeKit.FrameScope wall = kit.At(3.6f, 0f, -90f);
        AddPane(kit, 0f, 3);
        kit.Box(-0.9f, 0.42f, 0.45f, 1.1f, 0.08f, 0.44f, StationPieces.Orange, 0.02f);
        kit.Box(-0.9f, 0f, 0.45f, 0.9f, 0.42f, 0.08f, Looks.Iron, 0f);
        kit.Solid(-0.9f, 0f, 0.45f, 1.1f, 0.5f, 0.44f, stopsLight: false);
        kit.Turned(0.95f, 0f, 0.9f, Looks.Iron, 7, (0.2f, 0f), (0.05f, 0.08f), (0.05f, 1.15f));
        using (kit.At(0.95f, 0.85f, y: 1.22f, lean: -100f))
            kit.Turned(0f, -0.3f, 0f, StationPieces.Yellow, 8, (0.06f, 0f), (0.08f, 0.25f), (0.1f, 0.6f), (0f, 0.6f));

        kit.Solid(0.95f, 0f, 0.9f, 0.3f, 1.3f, 0.3f, stopsLight: false);
        kit.Loot(ValuableVolume.Type.Tiny, -0.9f, 0.5f, 0.28f);
        kit.Hide(-0.3f, 1.1f);
    }

    private static void AddFloor(RoomKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1.38f, 1.38f])
            kit.Box(side, 0f, 0f, 0.1f, 0.015f, 14.6f, StationPieces.Yellow, 0f);

        // Through the grating one sees how far down it is, and that something is lit there.
        kit.Box(0f, 0f, -3.6f, 1.6f, 0.012f, 1.6f, Looks.Black.Shade(0.05f) with { Gloss = -1f }, 0f);
        kit.Turned(
            0.2f, 0.014f, -3.5f, new Look(Surface.Smooth, Looks.Warm, Glow: 0.7f), 6, (0.035f, 0f), (0f, 0.002f));
        for (int i = 0; i < 9; i++)
        {
            kit.Bit(-0.8f + i * 0.2f, 0.012f, -3.6f, 0.03f, 0.012f, 1.6f, Looks.Steel.Shade(0.5f));
            kit.Bit(0f, 0.012f, -4.4f + i * 0.2f, 1.6f, 0.012f, 0.03f, Looks.Steel.Shade(0.5f));
        }
    }

    private static void AddThings(RoomKit kit)
    {
        kit.TubeLamp(0f, -5f, 90f, Looks.Cool, 4f, Flicker.Tube, 7f);
        kit.TubeLamp(0f, 5.4f, 90f, Looks.Cool, 3f, Flicker.Dying, 6f);
        kit.Lamp(0.4f, 2.2f, 0f, new Color(1f, 0.75f, 0.35f), 2.4f, 5f, Flicker.Pulse);
        kit.Loot(ValuableVolume.Type.Tiny, 1.5f, 0f, 4.4f, -90f);
        kit.LootOr(
            ValuableVolume.Type.Small, -1.5f, 0f, -6.2f, 90f,
            static place => place.Heap(0f, 0.2f, 0.3f, 0.25f, 0.3f, Looks.Snow.Shade(0.6f)));
        kit.Props(
            ("Bottle", 1.2f, 0f, -2.6f), ("Suitcase", -1.2f, 0f, 3.6f), ("Lantern", 1.2f, 0f, 6.4f),
            ("Tin Can", -1.1f, 0f, -2.6f));
        kit.Mark(Stain.Crack, -0.4f, 1.9f, 1.8f, 2f, 30f);
    }
}
