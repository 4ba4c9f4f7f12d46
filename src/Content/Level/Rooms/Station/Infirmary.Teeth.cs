namespace Morvane.Content;

/// <summary>What has come out so far, and what made it bearable.</summary>
public static partial class Infirmary
{
    private static void AddPulledTeeth(RoomKit kit)
    {
        using (kit.At(4.8f, -1.8f, -70f))
        {
            // Under the pillow, a fairy could not lift it.
            kit.Box(0f, 0f, 0f, 2f, 0.34f, 1.3f, Looks.White.Shade(0.42f), 0.15f);
            kit.Solid(0f, 0f, 0f, 1.9f, 0.32f, 1.2f);
            using (kit.At(0f, 0f, 12f, 0.24f))
                AddMolar(kit);

            kit.Solid(0f, 0.32f, 0f, 0.9f, 1.1f, 0.8f);
            kit.Box(0.75f, 0.3f, 0.45f, 0.5f, 0.3f, 0.02f, Looks.Paper.Shade(0.6f), 0f);
            kit.Text("$1", 0.75f, 0.45f, 0.47f, 0.22f, new Color(0.08f, 0.2f, 0.1f));
        }

        // This one still grows.
        using (kit.At(3.2f, 2.2f, 40f))
        using (kit.At(0f, 0.45f))
        {
            using (kit.At(0f, 0f, 0f, -0.57f, size: 0.75f))
                AddMolar(kit);

            kit.Turned(0f, 0f, 0f, gum, 14, (0.6f, 0f), (0.56f, 0.1f), (0.48f, 0.15f), (0.36f, 0.1f));
            kit.Mark(Stain.Crack, 0f, 0f, 1.7f, 1.5f, 30f);
            kit.Solid(0f, 0f, 0f, 0.75f, 0.3f, 0.7f);
        }
    }

    /// <summary>It stands on its roots.</summary>
    private static void AddMolar(RoomKit kit)
    {
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)[(-0.24f, 0.18f), (0.24f, 0.18f), (0f, -0.22f)])
            kit.Turned(x, 0f, z, tooth.Shade(0.75f), 6, (0f, 0f), (0.07f, 0.06f), (0.2f, 0.6f));

        kit.Box(0f, 0.5f, 0f, 0.96f, 0.6f, 0.84f, tooth, 0.16f);
        foreach ((float x, float z) in (ReadOnlySpan<(float, float)>)
            [(-0.25f, 0.2f), (0.25f, 0.2f), (-0.25f, -0.2f), (0.25f, -0.2f)])
        {
            kit.Turned(x, 1.04f, z, tooth, 7, (0.22f, 0f), (0.16f, 0.12f), (0f, 0.17f));
        }

        kit.Turned(0.12f, 1.1f, 0.02f, Looks.Black, 7, (0.17f, 0f), (0f, 0.06f));
    }

    private static void AddLaughingGas(RoomKit kit)
    {
        using ShapeKit.FrameScope place = kit.At(-4.8f, -1.9f, 80f);
        kit.Box(0f, 0f, 0f, 1.2f, 0.1f, 0.6f, Looks.Iron, 0.02f);
        for (int i = 0; i < 3; i++)
            kit.GasBottle(-0.38f + i * 0.38f, 0f, i == 1 ? StationPieces.Yellow : StationPieces.Teal, 1.7f - i % 2 * 0.2f);

        kit.Box(0f, 0.75f, 0f, 1.2f, 0.12f, 0.4f, Looks.Black, 0.02f);
        kit.Box(0f, 1f, 0.2f, 1.05f, 0.42f, 0.04f, enamel, 0.01f);
        kit.Text("HA HA", 0f, 1.21f, 0.23f, 0.3f, new Color(0.5f, 0.1f, 0.08f), roll: 3f, board: 1.05f);
        kit.Sag(Looks.Black, 0.03f, new Vector3(0.38f, 1.66f, 0f), new Vector3(0.62f, 0.1f, 0.2f), 0.1f);
    }

    /// <summary>Read this aloud, please.</summary>
    private static void AddChart(RoomKit kit)
    {
        using ShapeKit.FrameScope place = kit.At(-3.4f, 5.1f, -45f);
        foreach (float side in (ReadOnlySpan<float>)[-0.55f, 0.55f])
            kit.Tube(Looks.Steel, 0.03f, 5, new Vector3(side, 0f, 0f), new Vector3(side, 2.2f, 0f));

        kit.Box(0f, 0.7f, 0f, 1.1f, 1.45f, 0.06f, Looks.White.Shade(0.5f), 0.01f);
        var ink = new Color(0.05f, 0.06f, 0.06f);
        foreach (float turn in (ReadOnlySpan<float>)[0f, 180f])
        {
            using ShapeKit.FrameScope side = kit.At(0f, 0f, turn);
            kit.Text("A", 0f, 1.82f, 0.04f, 0.55f, ink);
            kit.Text("AA", 0f, 1.4f, 0.04f, 0.4f, ink);
            kit.Text("AAAH", 0f, 1.02f, 0.04f, 0.28f, ink);
        }

        kit.Solid(0f, 0f, 0f, 1.2f, 2.1f, 0.2f);
    }
}
