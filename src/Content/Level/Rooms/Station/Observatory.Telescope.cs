namespace Morvane.Content;

/// <summary>Black polish on both ends, and on whoever has looked.</summary>
public static partial class Observatory
{
    /// <summary>Where the telescope hangs in its fork, seen from the middle of the room towards the sky.</summary>
    private const float PivotHeight = 3.5f, PivotAhead = 0.55f;

    private static readonly Look enamel = new(Surface.Smooth, new Color(0.15f, 0.16f, 0.155f), Gloss: -0.5f);
    private static readonly Look brass = Looks.Brass.Shade(0.5f) with { Gloss = -0.2f };

    private static void AddTelescope(RoomKit kit)
    {
        using ShapeKit.FrameScope towards = kit.At(0f, 0f, Azimuth);
        kit.Turned(0f, Deck, PivotAhead, navy, 10, (0.62f, 0f), (0.62f, 0.12f), (0.4f, 0.2f), (0.36f, 1f), (0.5f, 1.1f), (0f, 1.12f));
        kit.Solid(0f, Deck, PivotAhead, 0.9f, 1.2f, 0.9f);
        kit.Box(0f, 2.2f, PivotAhead, 2f, 0.26f, 0.5f, navy, 0.05f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            kit.Box(side * 0.9f, 2.2f, PivotAhead, 0.2f, PivotHeight - 2f, 0.5f, navy, 0.05f);
            using (kit.At(side * 0.6f, PivotAhead, y: PivotHeight, roll: side * -90f))
                kit.Turned(0f, 0f, 0f, brass, 12, (0.3f, 0f), (0.3f, 0.46f), (0.1f, 0.52f), (0f, 0.52f));
        }

        using (kit.At(0f, PivotAhead, y: PivotHeight, lean: 66f))
            AddTube(kit);

        kit.Solid(0f, Deck + 0.3f, -0.9f, 0.9f, 1.7f, 1.5f, stopsLight: false);
    }

    /// <summary>It points up, with its back down on the side of -z.</summary>
    private static void AddTube(RoomKit kit)
    {
        kit.Turned(0f, 0f, 0f, enamel, 18, (0f, -2.3f), (0.4f, -2.26f), (0.42f, -2.2f), (0.42f, -1.2f));
        kit.Turned(0f, 0f, 0f, enamel, 18, (0.58f, -1.1f), (0.58f, 0.6f));
        kit.Turned(0f, 0f, 0f, enamel, 18, (0.58f, 0.6f), (0.76f, 1f), (0.76f, 1.9f));
        foreach ((float at, float radius) in (ReadOnlySpan<(float, float)>)[(-2.2f, 0.46f), (-1.2f, 0.62f), (0.5f, 0.63f), (1.75f, 0.81f)])
            kit.Turned(0f, at, 0f, brass, 18, (radius * 0.6f, 0f), (radius, 0f), (radius, 0.14f), (radius * 0.6f, 0.14f));

        // Somebody has been generous with the polish here.
        kit.Turned(0f, 0f, 0f, enamel, 18, (0.76f, 1.85f), (0.96f, 2.1f), (0.96f, 2.4f));
        kit.Turned(0f, 0f, 0f, polish, 18, (0.98f, 2.3f), (1f, 2.6f), (0.84f, 2.62f), (0.82f, 2.3f));
        kit.Turned(
            0f, 0f, 0f, new Look(Surface.Smooth, new Color(0.1f, 0.16f, 0.24f), Glow: 0.1f, Gloss: 1f), 18, (0.84f, 2.35f), (0.5f, 2.44f),
            (0f, 2.47f));

        // The finder, and the eyepiece, into which one looks from above.
        kit.Tube(brass, 0.08f, 7, new Vector3(0f, -1.6f, -0.72f), new Vector3(0f, 0.4f, -0.72f));
        foreach (float at in (ReadOnlySpan<float>)[-1.13f, 0.1f])
            kit.Box(0f, at, -0.62f, 0.06f, 0.06f, 0.2f, brass, 0f);

        kit.Tube(brass, 0.15f, 8, new Vector3(0f, -1.95f, -0.35f), new Vector3(0f, -1.95f, -0.72f));
        kit.Tube(polish, 0.18f, 8, new Vector3(0f, -1.95f, -0.66f), new Vector3(0f, -1.95f, -0.78f));
    }

    /// <summary>He shows everybody what he has seen, and doesn't know how he looks.</summary>
    private static void AddVictim(RoomKit kit)
    {
        using ShapeKit.FrameScope towards = kit.At(0f, 0f, Azimuth);
        using ShapeKit.FrameScope person = kit.At(1.05f, -1.55f, 75f, Deck);
        var coat = new Look(Surface.Fabric, StationPieces.Parkas[2] * 0.4f);
        kit.Turned(0f, 0f, 0f, Looks.Ice.Shade(0.5f), 9, (0.42f, 0f), (0.36f, 0.2f), (0.26f, 0.42f), (0f, 0.44f));
        kit.Legs();
        using (kit.Bend(lean: -6f))
        {
            kit.Coat(coat);
            kit.Arm(-1f, coat, new(-0.42f, 1.62f, -0.02f), new(-0.6f, 1.98f, 0f), roll: 24f, hand: new(Curl: 8f));
            kit.Arm(1f, coat, new(0.44f, 1.16f, 0.1f), new(0.36f, 1.3f, 0.36f), roll: -12f, hand: new(Curl: 12f, Spread: 2f));
            kit.Head(coat, new(0.034f, 0.06f, Lids: 0f), yaw: 4f, lean: -6f);
            using ShapeKit.FrameScope head = kit.At(0f, 0.03f, 4f, 1.7f, lean: -6f, size: 1.2f);
            using ShapeKit.FrameScope eye = kit.At(0.043f, 0.096f, 14f, 0.028f);
            kit.Hoop(0.034f, 0.009f, polish, 14, 4);
        }

        kit.Solid(0f, 0f, 0f, 0.6f, 1.8f, 0.6f, stopsLight: false);

        // The tin, and the brush.
        kit.Turned(0.1f, 0f, 0.62f, polish, 10, (0.13f, 0f), (0.13f, 0.07f), (0.11f, 0.07f), (0.11f, 0.05f), (0f, 0.05f));
        kit.Turned(0.32f, 0f, 0.7f, StationPieces.Red.Worn, 10, (0.14f, 0f), (0.14f, 0.03f), (0f, 0.03f));
    }
}
