namespace Morvane.Content;

/// <summary>Forty receivers, a mast, and all of it is wired to a tin can on a string. The string is tight.</summary>
public static class RadioRoom
{
    private const float Half = 3.9f;
    private const float End = 2.8f;

    private static readonly Look rack = new(Surface.Metal, 0.26f, 0.3f, 0.26f);

    public static readonly Cladding Cladding = new(
        new Look(Surface.Padding, 0.3f, 0.28f, 0.24f), new Look(Surface.Wood, 0.42f, 0.32f, 0.24f),
        new Look(Surface.Carpet, 0.2f, 0.22f, 0.2f),
        new Look(Surface.Padding, 0.16f, 0.15f, 0.14f), Looks.Oak.Shade(0.6f), Height: 3f);

    public static void Furnish(RoomKit kit)
    {
        kit.Partitions(Cladding, new(Half, -7.35f), new(Half, End), new(-Half, End), new(-Half, -7.35f));
        AddDesk(kit);
        AddString(kit);
        AddRacks(kit);
        AddSpeakers(kit);
        AddThings(kit);
    }

    private static void AddDesk(RoomKit kit)
    {
        using ShapeKit.FrameScope desk = kit.At(0f, -0.4f, 180f);
        kit.Table(2.2f, 1.1f, 1.17f, Looks.Oak.Shade(0.7f));
        kit.Hide(0f, 0f);

        // All microphones bow to the can. They hang from the ceiling: on the desk they would look like something to take.
        kit.Turned(0f, 1.17f, 0f, Looks.Rusty.Shade(0.4f), 10, (0.3f, 0f), (0.3f, 0.05f), (0.1f, 0.1f), (0.08f, 0.3f));
        using (kit.At(0f, 0.06f, y: 1.62f, lean: -84f))
        {
            kit.Turned(0f, -0.2f, 0f, new Look(Surface.Rust, 0.4f, 0.14f, 0.1f), 10, (0.13f, 0f), (0.13f, 0.34f));
            kit.Turned(0f, -0.2f, 0f, Looks.DullSteel, 10, (0f, 0f), (0.135f, 0f), (0.135f, 0.02f));
            kit.Turned(0f, 0.12f, 0f, Looks.Black, 8, (0.12f, 0f), (0f, 0.005f));
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope microphone = kit.At(side * 0.62f, 0.1f, y: 1.85f);
            kit.Tube(Looks.Black, 0.012f, 4, new Vector3(0f, 0.1f, 0f), new Vector3(0f, kit.Ceiling - 1.85f, 0f));
            using ShapeKit.FrameScope head = kit.At(0f, 0f, roll: side * -30f);
            kit.Turned(0f, -0.05f, 0f, Looks.Iron, 8, (0.05f, 0f), (0.04f, 0.2f), (0f, 0.22f));
            kit.Turned(0f, -0.1f, 0f, Looks.DullSteel, 7, ShapeKit.Ball(0.09f, 5));
        }

        kit.Pendant(
            0f, -0.1f, 0.7f, new Look(Surface.Metal, 0.1f, 0.3f, 0.18f), Looks.Warm, 5f, 7f, Flicker.Tube, size: 0.32f);
        kit.Loot(ValuableVolume.Type.Tiny, -0.85f, 1.17f, -0.45f);
    }

    /// <summary>It leads through the wall, where the ice is four thousand metres thick.</summary>
    private static void AddString(RoomKit kit)
    {
        Vector3 can = new(0f, 1.64f, -0.24f), hole = new(0.1f, 1.5f, End - 0.05f);
        kit.Tube(Looks.White, 0.012f, 4, can, hole);
        kit.Post(0.05f, 1.46f, 1.25f, 0.06f, 0.18f, 3f); // tight enough to stop a man
        using ShapeKit.FrameScope wall = kit.At(0.1f, End, 180f);
        using (kit.At(0f, 0.1f, y: 1.5f, lean: 90f))
        {
            kit.Turned(
                0f, 0f, 0f, new Look(Surface.Ice, 0.3f, 0.44f, 0.5f), 11, (0.52f, -0.08f), (0.5f, 0.03f),
                (0.3f, 0.05f));
            kit.Turned(0f, 0.02f, 0f, Looks.Black.Shade(0.05f) with { Gloss = -1f }, 10, (0.34f, 0f), (0f, 0.004f));
        }

        kit.WallMark(Stain.Crack, 0f, 1.5f, 2.4f, 2.4f, 30f, standsOut: 0.14f);
        kit.Text("HE IS LISTENING", 0f, 2.45f, 0.16f, 0.4f, new Color(0.5f, 0.08f, 0.05f), roll: -2f);
    }

    private static void AddRacks(RoomKit kit)
    {
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope wall = kit.At(side * Half, -0.4f, side * -90f);
            for (int i = 0; i < 4; i++)
            {
                float x = -2.4f + i * 1.15f;
                kit.Instruments(x, i % 2 == 0 ? 2.2f : 1.7f, rack, i % 2 == 0 ? Motif.Wave : Motif.Panel, 0.45f);
                for (int j = 0; j < 3; j++)
                {
                    Color light = j == 1 ? Looks.Alarm : new Color(0.2f, 0.9f, 0.3f);
                    kit.Bit(
                        x - 0.3f + j * 0.3f, 1f, 0.745f, 0.05f, 0.05f, 0.02f,
                        new Look(Surface.Smooth, light, Glow: 0.9f));
                }

                // All cables run to the desk.
                kit.Sag(
                    i % 2 == 0 ? Looks.Black : StationPieces.Red, 0.02f, new Vector3(x, i % 2 == 0 ? 2.2f : 1.7f, 0.4f),
                    new Vector3(side * 0.1f, 2.7f, 3.3f), 0.3f);
            }
        }

        kit.Lamp(-2f, 1.5f, -1.2f, new Color(0.25f, 1f, 0.45f), 3f, 5f, Flicker.Tube);
        kit.Lamp(2f, 1.5f, 0.8f, Looks.Amber, 3f, 5f, Flicker.Pulse);
        kit.Noise("Tube Lamp", 0f, 1.5f, 0f);
    }

    /// <summary>Turned to the wall, so that they can't hear.</summary>
    private static void AddSpeakers(RoomKit kit)
    {
        foreach ((float x, float z, float yaw) in (ReadOnlySpan<(float, float, float)>)
            [(-2.3f, -5.5f, -80f), (2.3f, -5.6f, 76f)])
        {
            using ShapeKit.FrameScope stack = kit.At(x, z, yaw);
            for (int i = 0; i < 3; i++)
            {
                using ShapeKit.FrameScope box = kit.At(0f, 0f, kit.Range(-10f, 10f), i * 0.72f);
                kit.Box(0f, 0f, 0f, 0.9f, 0.7f, 0.6f, Looks.Ebony, 0.03f);
                using ShapeKit.FrameScope front = kit.At(0f, 0.3f, y: 0.35f, lean: 90f);
                kit.Turned(0f, 0f, 0f, Looks.Iron, 10, (0.28f, 0f), (0.26f, 0.02f), (0.08f, -0.06f), (0f, -0.03f));
            }

            kit.Solid(0f, 0f, 0f, 0.9f, 2.16f, 0.6f);
        }

        kit.Hide(-3.3f, -6.4f);
    }

    private static void AddThings(RoomKit kit)
    {
        kit.Loot(ValuableVolume.Type.Tiny, 3.3f, 0f, -6.9f);
        kit.Loot(ValuableVolume.Type.Small, -2.4f, 0f, 2.6f, 180f);
        kit.Papers(1.4f, -2.6f, 0.7f, 7);
        kit.Props(("Chair", 0.3f, 0f, -1.9f), ("Tin Can", 0.9f, 0f, -3.6f), ("Tin Can", 1.2f, 0f, -3.4f), ("Desk Lamp", 1.9f, 0f, -4.3f));
    }
}
