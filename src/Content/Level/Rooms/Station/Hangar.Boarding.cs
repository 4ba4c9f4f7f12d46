namespace Morvane.Content;

/// <summary>One passenger has been early. The plane is a little late.</summary>
public static partial class Hangar
{
    private static void AddBoarding(RoomKit kit)
    {
        using (kit.At(3.5f, 2.9f, 90f))
            AddStairs(kit);

        using (kit.At(5.6f, -1.9f, -105f))
            AddPassenger(kit);
    }

    /// <summary>They lead to where a door would be. One can hide below.</summary>
    private static void AddStairs(RoomKit kit)
    {
        const int steps = 7;
        const float rise = 0.18f, run = 0.3f, top = steps * rise;
        for (int i = 0; i < steps; i++)
        {
            // Closed below as far as it is too low for a crawling man.
            float z = i * run, height = (i + 1) * rise, thick = height > 1.05f ? 0.05f : height;
            kit.SolidBox(0f, height - thick, z, 1.2f, thick, run, silver, 0f);
        }

        const float landing = steps * run + 0.45f;
        kit.SolidBox(0f, top - 0.06f, landing, 1.3f, 0.07f, 1.2f, silver, 0.01f);
        kit.Hide(0f, landing);
        foreach (float side in (ReadOnlySpan<float>)[-0.6f, 0.6f])
        {
            kit.Tube(
                StationPieces.Yellow, 0.03f, 5, new Vector3(side, 0.95f, -0.1f), new Vector3(side, top + 0.9f, landing - 0.6f));
            kit.Tube(
                StationPieces.Yellow, 0.03f, 5, new Vector3(side, top + 0.9f, landing - 0.6f),
                new Vector3(side, top + 0.9f, landing + 0.55f));
            foreach ((float foot, float z) in (ReadOnlySpan<(float, float)>)
                [(0f, -0.1f), (0f, landing - 0.6f), (0f, landing + 0.55f)])
            {
                float head = z < 0f ? 0.95f : top + 0.9f;
                kit.Tube(StationPieces.Yellow, 0.03f, 5, new Vector3(side, foot, z), new Vector3(side, head, z));
                kit.Post(side, foot, z, 0.06f, head, 0.06f);
            }
        }

        kit.Stripes(0f, 0.02f, -0.17f, 1.2f, 0.12f);
    }

    private static void AddPassenger(RoomKit kit)
    {
        kit.Box(0f, 0.4f, 0f, 2.4f, 0.07f, 0.5f, StationPieces.Orange, 0.02f);
        kit.Box(0f, 0.6f, -0.26f, 2.4f, 0.35f, 0.05f, StationPieces.Orange, 0.02f);
        kit.Box(0f, 0f, 0f, 2.2f, 0.4f, 0.4f, Looks.Iron, 0f);

        kit.Solid(0f, 0f, 0f, 2.4f, 0.5f, 0.5f);
        using (kit.At(-0.6f, 0.02f, 8f, 0.2f))
        {
            kit.SnowMan(1.1f, sits: true);
            kit.Turned(0f, 1.42f, 0f, StationPieces.Red, 10, (0.24f, 0f), (0.25f, 0.03f), (0.15f, 0.05f),
                (0.14f, 0.2f), (0f, 0.22f));
        }

        kit.Mark(Stain.Puddle, -0.5f, 0.6f, 1.6f, 1f);
        kit.Prop("Suitcase", 0.5f, 0f, 0.55f, 12f);
    }
}
