namespace Morvane.Content;

/// <summary>Last winter's crew stands in the ice.</summary>
public static partial class Tunnel
{
    private static readonly Look ice = new(Surface.Ice, 0.34f, 0.55f, 0.66f);
    private static readonly Look hollow = new(Surface.Smooth, new Color(0.012f, 0.02f, 0.03f), Gloss: -1f);

    public static readonly Cladding Cladding = new(
        ice, ice, new Look(Surface.Snow, 0.3f, 0.36f, 0.44f), ice.Shade(0.6f), ice.Shade(0.8f), Height: 3.2f,
        IsBare: true);

    public static void Furnish(RoomKit kit)
    {
        kit.Partitions(
            Cladding, new(1.5f, -7.35f), new(1.5f, -5.2f), new(4.6f, -2.6f), new(4.6f, 2.6f),
            new(3.9f, 2.6f), new(3.9f, 3.19f), // or one would get caught behind the one who leans out
            new(1.5f, 5.2f), new(1.5f, 7.35f));
        kit.Partitions(
            Cladding, new(-1.5f, 7.35f), new(-1.5f, 4f), new(1.1f, 1.7f), new(1.1f, -1.7f), new(-1.5f, -4f),
            new(-1.5f, -7.35f));
        AddCrew(kit);
        AddIce(kit);
        AddRails(kit);
        AddThings(kit);
    }

    private static void AddIce(RoomKit kit)
    {
        for (int i = 0; i < 22; i++)
        {
            float z = -6.8f + i * 0.64f, bend = 2.9f * MathF.Exp(-z * z / 9f);
            kit.Icicle(bend + kit.Range(-1.2f, 1.2f), kit.Ceiling, z, kit.Range(0.15f, 0.6f));
        }

        foreach ((float x, float z, float width) in (ReadOnlySpan<(float, float, float)>)
        [
            (-1.4f, -6f, 0.4f), (1.45f, -6.2f, 0.35f), (1.2f, 0.9f, 0.3f), (-1.45f, 5.4f, 0.45f), (1.4f, 6.2f, 0.35f),
            (4.5f, -3f, 0.4f),
        ])
        {
            kit.Heap(x, z, width, width * 2f, kit.Range(0.3f, 0.7f), Looks.Snow.Shade(0.6f));
        }

        // Beams that hold the roof, at least in the middle. Their posts stand close to the walls, or one would get caught between.
        foreach ((float x, float z, float yaw, float half) in (ReadOnlySpan<(float, float, float, float)>)
            [(0f, -5.6f, 0f, 1.4f), (2.85f, -1.84f, 5.5f, 1.65f), (2.85f, 2.1f, -12f, 1.69f), (0f, 5.8f, 0f, 1.4f)])
        {
            using ShapeKit.FrameScope frame = kit.At(x, z, yaw, warp: 0.03f);
            foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
            {
                kit.Box(side * half, 0f, 0f, 0.16f, 3f, 0.18f, Looks.Pine.Shade(0.45f), 0.02f);
                kit.Post(side * half, 0f, 0f, 0.16f, 3f, 0.18f);
            }

            kit.Box(0f, 2.9f, 0f, half * 2f + 0.2f, 0.18f, 0.2f, Looks.Pine.Shade(0.45f), 0.02f);
        }
    }

    private static void AddRails(RoomKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-0.35f, 0.35f])
        {
            kit.Tube(
                Looks.Rusty, 0.03f, 4, new Vector3(side, 0.04f, -7.3f), new Vector3(side, 0.04f, -5f),
                new Vector3(2.6f + side, 0.04f, -2.2f),
                new Vector3(2.8f + side, 0.04f, 0f), new Vector3(2.6f + side, 0.04f, 2.2f),
                new Vector3(side, 0.04f, 5f),
                new Vector3(side, 0.04f, 7.3f));
        }

        foreach (float z in (ReadOnlySpan<float>)[-7f, -6.3f, -5.5f, 5.5f, 6.3f, 7f])
            kit.Box(0f, 0f, z, 1f, 0.03f, 0.16f, Looks.Pine.Shade(0.4f), 0f);
    }

    private static void AddThings(RoomKit kit)
    {
        kit.CageLampOn(1.5f, -4.6f, Looks.Warm, 3f);
        kit.CageLampOn(1.5f, 6.1f, Looks.Amber, 3f);
        using (kit.At(-1.5f, -5.4f, 90f))
            kit.Text("SMILE", 0f, 1.9f, 0.02f, 0.5f, new Color(0.05f, 0.08f, 0.1f), roll: 4f);

        kit.Loot(ValuableVolume.Type.Tiny, 3.5f, 0f, 0.6f, -90f);
        kit.Loot(ValuableVolume.Type.Tiny, -1.4f, 0f, 4.4f, 90f);
        kit.LootOr(
            ValuableVolume.Type.Small, 4.3f, 0f, -2.3f, -90f,
            static place => place.Heap(0f, 0.25f, 0.3f, 0.3f, 0.3f, Looks.Snow.Shade(0.6f)));
        kit.Props(("Lantern", 1.2f, 0f, -4.9f), ("Bucket", 1.1f, 0f, 4.6f), ("Crate", 1.8f, 0f, 1.2f));
    }

    /// <summary>On the wall to the right of who comes in from below.</summary>
    private static void CageLampOn(this RoomKit kit, float x, float z, Color color, float power)
    {
        using ShapeKit.FrameScope wall = kit.At(x, z < 0f ? z - 1.6f : z, -90f);
        kit.CageLamp(0f, 2.2f, color, power, 6f, Flicker.Dying);
    }
}
