namespace Morvane.Content;

/// <summary>The yard of the station. A man of snow keeps the gate; around him are no steps but his own.</summary>
public static class Dock
{
    private static readonly Look wall = new(Surface.Metal, 0.5f, 0.18f, 0.05f);

    public static readonly Cladding Cladding = StationOutside.Yard(8f, eaves: 4.2f);

    public static void Furnish(RoomKit kit)
    {
        kit.LootBehindFrontDoor();
        ExtractionMachine.AddTo(kit, 3.6f, -4.4f); // a way to run, once it has been paid
        AddHouse(kit);
        AddSign(kit);
        AddGuard(kit);
        AddSledge(kit);
        AddBanks(kit);
        kit.NorthernLights();
        kit.Props(("Fuel Canister", 5.2f, 0f, 5.9f), ("Crate", 3.9f, 0f, 6.2f), ("Lantern", -1.9f, 0f, 5.6f));
    }

    private static void AddHouse(RoomKit kit)
    {
        using ShapeKit.FrameScope front = kit.Wall(Side.Top);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            // It ends beside the door's frame: their fronts lie in one plane, and would flicker where they overlap.
            kit.Box(side * 4.125f, 0f, 0.05f, 6.35f, 4.2f, 0.1f, wall, 0f);
            for (int i = 0; i < 4; i++)
                kit.Box(side * (1.3f + i * 1.95f), 0f, 0.08f, 0.14f, 4.2f, 0.1f, Looks.Girder, 0.02f);

            // Round windows; in one of them there is still light.
            using ShapeKit.FrameScope window = kit.At(side * 4.2f, 0.1f, y: 2.3f, lean: 90f);
            kit.Turned(
                0f, 0f, 0f, Looks.Steel.Shade(0.6f), 14, (0.56f, 0f), (0.54f, 0.1f), (0.42f, 0.1f), (0.42f, 0.02f));
            Look pane = side > 0f
                ? new Look(Surface.Smooth, new Color(0.85f, 0.45f, 0.14f), Glow: 0.6f)
                : new Look(Surface.Glass, 0.05f, 0.08f, 0.1f);
            kit.Turned(0f, 0.03f, 0f, pane, 12, (0.43f, 0f), (0f, 0.01f));
            if (side > 0f)
                kit.Turned(0.1f, 0.045f, 0.12f, Looks.Black.Shade(0.1f), 8, (0.2f, 0f), (0f, 0.005f));
        }

        kit.Box(0f, 2.5f, 0.06f, 1.9f, 1.7f, 0.12f, wall, 0f);
        kit.Box(0f, 4.2f, 0.4f, 14.6f, 0.36f, 1f, Looks.Snow.Shade(0.6f), 0.12f);
        kit.Text("HALVARD STATION", 0f, 3.3f, 0.2f, 0.62f, new Color(0.75f, 0.7f, 0.55f));
        for (int i = 0; i < 16; i++)
            kit.Icicle(-6.8f + i * 0.9f, 4.22f, 0.84f, kit.Range(0.2f, 0.7f));

        kit.CageLamp(-1.25f, 2.3f, Looks.Warm, 6f, 9f, Flicker.Tube);
    }

    /// <summary>Kept with care, as long as there was somebody to keep it.</summary>
    private static void AddSign(RoomKit kit)
    {
        using ShapeKit.FrameScope sign = kit.At(2.6f, 5.4f, 200f, roll: -4f);
        foreach (float x in (ReadOnlySpan<float>)[-0.7f, 0.7f])
            kit.Box(x, 0f, -0.06f, 0.1f, 2.2f, 0.08f, Looks.Pine.Shade(0.5f), 0.01f);

        kit.Box(0f, 0.9f, 0f, 1.9f, 1.3f, 0.06f, Looks.White.Shade(0.45f), 0.02f);
        kit.Text("CREW", 0f, 1.95f, 0.04f, 0.34f, new Color(0.04f, 0.05f, 0.06f));
        string[] counts = ["14", "9", "4", "15"];
        for (int i = 0; i < counts.Length; i++)
        {
            (float x, float y) = (0.45f - i % 2 * 0.9f, 1.55f - i / 2 * 0.4f);
            bool isLast = i == counts.Length - 1;
            kit.Text(
                counts[i], x, y, 0.04f, 0.34f, isLast ? new Color(0.5f, 0.05f, 0.03f) : new Color(0.04f, 0.05f, 0.06f));
            if (!isLast)
            {
                using ShapeKit.FrameScope stroke = kit.At(x, 0.05f, y: y, roll: 14f);
                kit.Bit(0f, -0.02f, 0f, 0.5f, 0.04f, 0.01f, Looks.Black);
            }
        }

        kit.Solid(0f, 0f, -0.03f, 2f, 2.2f, 0.3f, stopsLight: false);
    }

    private static void AddGuard(RoomKit kit)
    {
        using ShapeKit.FrameScope place = kit.At(-2.6f, 4.9f, 160f);
        kit.SnowMan(1.35f);
        kit.Turned(
            0f, 2f, 0f, new Look(Surface.Fur, 0.16f, 0.12f, 0.09f), 9, (0.27f, -0.08f), (0.3f, 0.08f), (0.24f, 0.3f),
            (0f, 0.36f));
        kit.Box(0f, 1.28f, 0.38f, 0.3f, 0.22f, 0.04f, Looks.Brass, 0.02f);
        kit.Tube(Looks.Ebony, 0.03f, 4, new Vector3(0.6f, 0f, 0.36f), new Vector3(0.64f, 2.4f, 0.26f));
        kit.Turned(0.64f, 2.4f, 0.26f, Looks.Steel, 5, (0.07f, 0f), (0f, 0.34f));
        for (int i = 0; i < 4; i++)
            kit.Mark(Stain.Ring, -0.2f - i * 0.3f, -0.9f - i * 0.6f, 0.8f, 0.8f, i * 50f, 0.8f);
    }

    private static void AddSledge(RoomKit kit)
    {
        using ShapeKit.FrameScope place = kit.At(5.9f, 3.4f, 196f);
        kit.Box(0f, 0.04f, 0f, 0.58f, 0.3f, 1.9f, Looks.Black, 0.04f);
        kit.Box(0f, 0.3f, 0f, 0.7f, 0.35f, 2f, StationPieces.Yellow, 0.08f);
        kit.Box(0f, 0.6f, 0.7f, 0.64f, 0.3f, 0.7f, StationPieces.Yellow, 0.1f);
        kit.Box(0f, 0.64f, -0.3f, 0.4f, 0.14f, 1.1f, Looks.Black, 0.05f);
        kit.Tube(
            Looks.Black, 0.025f, 5, new Vector3(-0.4f, 1.05f, 0.35f), new Vector3(0f, 0.95f, 0.5f),
            new Vector3(0.4f, 1.05f, 0.35f));
        foreach (float side in (ReadOnlySpan<float>)[-0.4f, 0.4f])
            kit.Box(side, 0.02f, 0.8f, 0.16f, 0.06f, 1.2f, Looks.Black, 0.02f);

        kit.Heap(0f, -0.7f, 0.8f, 0.9f, 0.9f, Looks.Snow.Shade(0.6f));
        kit.Solid(0f, 0f, 0f, 0.9f, 0.9f, 2.1f);
    }

    private static void AddBanks(RoomKit kit)
    {
        kit.Drifts(house: Side.Top);
        using (kit.Wall(Side.Right))
            kit.SnowBank(-7.2f, 7.2f, 1.7f, 1f);

        using (kit.Wall(Side.Bottom))
            kit.SnowBank(-7.2f, 7.2f, 2f, 1.3f);

        using (kit.Wall(Side.Left))
            kit.SnowBank(-7.2f, -4f, 1.4f, 1.3f);

        kit.MastLamp(5.9f, -0.4f, -80f, Looks.Cool, 6f);
        kit.MastLamp(-3.3f, -5.3f, 20f, Looks.Cool, 0f);
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(1.6f, 1.6f), (-2.6f, -2f), (-1.2f, 3f)])
            kit.Mark(Stain.Steps, x, z, 0.7f, 1.2f, x * 40f);
    }
}
