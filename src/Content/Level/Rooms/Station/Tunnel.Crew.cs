namespace Morvane.Content;

/// <summary>One knocks, one shows a picture, one smiles for another. The last has got out as far as the hip.</summary>
public static partial class Tunnel
{
    private const float Apart = 1.05f;

    private static void AddCrew(RoomKit kit)
    {
        for (int i = 0; i < 4; i++)
        {
            using ShapeKit.FrameScope place = kit.At(4.56f, -1.32f + i * Apart, -90f);
            AddNiche(kit, i == 0 ? [-0.5f, 0.5f] : [0.5f]);
            using ShapeKit.FrameScope person = kit.At(0f, 0.2f, size: 1f + i % 2 * 0.05f);
            var coat = new Look(Surface.Fabric, StationPieces.Parkas[i] * 0.36f);
            kit.Legs();
            switch (i)
            {
                case 0:
                    AddKnocking(kit, coat);
                    break;
                case 1:
                    AddShowing(kit, coat);
                    break;
                case 2:
                    AddSmiling(kit, coat);
                    break;
                default:
                    AddReaching(kit, coat);
                    break;
            }
        }

        AddBank(kit);
        kit.Solid(4.28f, 0f, 0.25f, 0.56f, 1.8f, 4.2f, stopsLight: false);
        kit.Solid(3.65f, 0f, 1.7f, 0.7f, 1.8f, 1.2f, stopsLight: false); // the one who leans out
        using (kit.At(3.77f, 0.82f, 50f)) // who walks along the ice glides past him
            kit.Solid(0f, 0.35f, 0f, 1.1f, 1.45f, 0.3f, stopsLight: false);

        // One of them dropped his lamp. It shines out of the ice that has closed over it, and lights their faces from below.
        kit.Heap(3.5f, -0.5f, 0.3f, 0.3f, 0.08f, kit.Shining(new Color(0.5f, 0.9f, 1f), 0.4f));
        kit.Lamp(3f, 1.1f, -0.5f, new Color(0.5f, 0.88f, 1f), 5.5f, 8f, Flicker.Pulse);
        kit.Mark(Stain.Puddle, 3.5f, 1.9f, 1.4f, 1.2f);
    }

    /// <summary>In front, the ice still holds their legs.</summary>
    private static void AddBank(RoomKit kit) =>
        kit.Mesh.Grid(34, 5, static (u, v) =>
        {
            float z = float.Lerp(-1.92f, 2.65f, u), end = MathF.Pow(MathF.Max(MathF.Sin(u * MathF.PI), 0f), 0.16f);
            float height = 0.74f + 0.11f * MathF.Sin(z * 5.1f) + 0.06f * MathF.Sin(z * 13f);
            height += 0.26f * (MathF.Exp(-9f * (z - 1.83f) * (z - 1.83f)) + MathF.Exp(-9f * (z + 1.5f) * (z + 1.5f)));
            float foot = 0.64f + 0.07f * MathF.Sin(z * 7.3f), bulge = 0.05f * MathF.Sin(v * 8f + z * 3f);
            return new Vector3(4.56f - (foot * (1f - v * v * v) + bulge) * end, height * MathF.Sqrt(v) * end - 0.02f, z);
        }, ice.Shade(0.9f));

    /// <summary>Light shines through the ice behind them.</summary>
    private static void AddNiche(RoomKit kit, ReadOnlySpan<float> pillars)
    {
        kit.Box(
            0f, 0.04f, 0.01f, Apart, 3.2f, 0.03f,
            new Look(Surface.Ice, new Color(0.2f, 0.5f, 0.66f), Glow: 0.14f, Lamp: 0), 0f);
        foreach (float side in pillars)
        {
            kit.Tube(
                ice, 0.13f, 6, new Vector3(side * Apart, 0f, 0.08f), new Vector3(side * Apart * 0.94f, 0.8f, 0.12f),
                new Vector3(side * Apart, 1.9f, 0.04f), new Vector3(side * Apart * 0.9f, 3.2f, 0.06f));
        }
    }

    private static void AddKnocking(RoomKit kit, Look coat)
    {
        using ShapeKit.FrameScope body = kit.Bend(lean: 8f, yaw: 8f);
        kit.Coat(coat);
        kit.Arm(-1f, coat, new(-0.46f, 1.26f, 0.12f), new(-0.37f, 1.52f, 0.32f), hand: new(Curl: 72f));
        kit.Arm(1f, coat, new(0.43f, 1.16f, 0.1f), new(0.33f, 1.2f, 0.36f), roll: -12f, hand: new(Curl: 4f, Spread: 2f));
        kit.Head(coat, new(0.032f, 0.055f, Lids: 0f), yaw: 6f, lean: -12f, roll: 6f);
    }

    /// <summary>He shows whom he was to be home for.</summary>
    private static void AddShowing(RoomKit kit, Look coat)
    {
        using ShapeKit.FrameScope body = kit.Bend(lean: 6f, yaw: 8f, roll: -5f);
        kit.Coat(coat);
        using (kit.At(0f, 0.31f, y: 1.06f, lean: -16f, roll: 5f))
        {
            // The ice has closed over its rim and his hands, and won't give it back.
            kit.Egg(0f, 0f, 0f, 0.22f, 0.075f, 0.085f, ice.Shade(1.2f), 9);
            for (int i = 0; i < 4; i++)
            {
                float x = -0.105f + i * 0.07f;
                kit.Icicle(x, 0.335f, 0.02f, 0.08f + i % 2 * 0.07f);
                kit.Icicle(x * 1.4f, -0.03f, 0.03f, 0.22f - i % 2 * 0.08f);
            }

            kit.Box(0f, 0f, 0f, 0.27f, 0.33f, 0.025f, Looks.Mahogany, 0.008f);
            kit.Mesh.Cell(
                new(0f, 0.165f, 0.016f), new(-0.11f, 0f, 0f), new(0f, 0.14f, 0f), (int)Motif.Lady,
                new Look(Surface.Pictures, 0.4f, 0.4f, 0.4f));
        }

        kit.Arm(-1f, coat, new(-0.4f, 1.08f, 0.08f), new(-0.19f, 1.08f, 0.29f), roll: -52f, hand: new(Curl: 50f));
        kit.Arm(1f, coat, new(0.4f, 1.08f, 0.08f), new(0.19f, 1.1f, 0.29f), roll: 52f, hand: new(Curl: 50f));
        kit.Head(coat, new(0.026f, 0.008f, Lids: 0.9f, HasBeard: true), yaw: 4f, lean: 16f);
    }

    /// <summary>He holds his friend upright, and it is for the picture.</summary>
    private static void AddSmiling(RoomKit kit, Look coat)
    {
        using ShapeKit.FrameScope body = kit.Bend(lean: 0f, roll: 6f);
        kit.Coat(coat);
        kit.Arm(
            -1f, coat, new(-0.44f, 1.36f, 0.1f), new(-0.64f, 1.46f, 0.15f), roll: 112f,
            hand: new(Curl: 20f, Mitten: Looks.Black));
        kit.Arm(1f, coat, new(0.43f, 1.26f, 0.08f), new(0.42f, 1.56f, 0.18f), roll: -8f, hand: new(Curl: 8f, Spread: 1.6f));
        Transform head = kit.Moving("Head", 0f, 1.62f, 0.02f, part => part.Head(
            coat, new(0.05f, 0.014f, Smile: 0.018f, Lids: 0.1f, HasTeeth: true, HasTears: true), yaw: -6f, roll: 9f));
        TurningHead.Add(head, new Vector2(14f, 55f), "House Door/moveLoopEnd", "House Door/moveLoopEnd");
    }

    private static void AddReaching(RoomKit kit, Look coat)
    {
        AddHole(kit);
        using (kit.Bend(lean: 36f, yaw: -18f))
        {
            kit.Coat(coat);
            kit.Arm(-1f, coat, new(-0.34f, 1.5f, 0.28f), new(-0.24f, 1.8f, 0.5f), lean: 24f, hand: new(Curl: 22f, Spread: 2f));
            kit.Arm(1f, coat, new(0.42f, 1.16f, 0.12f), new(0.44f, 0.92f, 0.36f), lean: 70f, hand: new(Curl: 30f));
            kit.Head(coat, new(0.036f, 0.06f, Lids: 0.1f, HasHood: false), yaw: -8f, lean: -34f, roll: -8f);
        }

        kit.Noise("Breath", 0f, 1.4f, 0.5f, 5f);
    }

    private static void AddHole(RoomKit kit)
    {
        kit.Mesh.Grid(18, 1, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(u * MathF.Tau);
            float reach = (1f - v) * (1f + 0.16f * MathF.Sin(u * MathF.Tau * 9f));
            return new Vector3(0.42f * reach * cos, 1.35f + 0.78f * reach * sin, -0.14f);
        }, hollow);
        for (int i = 0; i < 12; i++)
        {
            // The rim, broken outwards, and what fell from it.
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / 12f);
            using (kit.At(0.46f * cos, -0.12f, y: 1.35f + 0.84f * sin, lean: 55f, roll: kit.Range(-40f, 40f)))
                kit.Turned(0f, 0f, 0f, Looks.Ice, 3, (kit.Range(0.05f, 0.1f), 0f), (0f, kit.Range(0.14f, 0.32f)));

            using (kit.At(kit.Range(-0.7f, 0.7f), kit.Range(0.35f, 1.1f), kit.Range(0f, 360f), lean: 80f, y: 0.03f))
                kit.Turned(0f, 0f, 0f, Looks.Ice, 3, (kit.Range(0.04f, 0.1f), 0f), (0f, kit.Range(0.12f, 0.3f)));
        }
    }
}
