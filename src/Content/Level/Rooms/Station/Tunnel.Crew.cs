namespace Morvane.Content;

/// <summary>One knocks, one points, one smiles. The last has got out as far as the hip.</summary>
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
                    AddPointing(kit, coat);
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
        kit.Solid(3.75f, 0f, 1.83f, 0.5f, 1.8f, 0.9f, stopsLight: false); // the one who leans out

        // It lies where one of them dropped it, and lights their faces from below.
        kit.Box(3.5f, 0f, -0.5f, 0.22f, 0.1f, 0.22f, kit.Shining(new Color(0.5f, 0.9f, 1f)), 0.03f);
        kit.Heap(3.5f, -0.5f, 0.3f, 0.3f, 0.08f, ice);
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
            0f, 0.04f, 0.01f, Apart, 2.4f, 0.03f,
            new Look(Surface.Ice, new Color(0.2f, 0.5f, 0.66f), Glow: 0.14f, Lamp: 0), 0f);
        foreach (float side in pillars)
        {
            kit.Tube(
                ice, 0.13f, 6, new Vector3(side * Apart, 0f, 0.08f), new Vector3(side * Apart * 0.94f, 0.8f, 0.12f),
                new Vector3(side * Apart, 1.7f, 0.04f), new Vector3(side * Apart * 0.9f, 2.6f, 0.02f));
        }
    }

    private static void AddKnocking(RoomKit kit, Look coat)
    {
        using ShapeKit.FrameScope body = kit.Bend(lean: 6f);
        kit.Coat(coat);
        kit.Arm(-1f, coat, new Vector3(-0.42f, 1.3f, 0.14f), new Vector3(-0.3f, 1.66f, 0.34f));
        kit.Arm(1f, coat, new Vector3(0.42f, 1.2f, 0.14f), new Vector3(0.27f, 1.46f, 0.36f));
        kit.Head(coat, new FrozenCrew.Face(0.036f, 0.065f), yaw: 14f, lean: -6f, roll: 5f);
    }

    private static void AddPointing(RoomKit kit, Look coat)
    {
        using ShapeKit.FrameScope body = kit.Bend(lean: 0f, yaw: -14f, roll: 7f);
        kit.Coat(coat);
        kit.Arm(-1f, coat, new Vector3(-0.36f, 1.16f, 0.16f), new Vector3(-0.12f, 1.44f, 0.3f), roll: -30f);
        kit.Arm(1f, coat, new Vector3(0.42f, 1.22f, 0.2f), new Vector3(0.68f, 1.2f, 0.38f), roll: -80f);
        kit.Head(coat, new FrozenCrew.Face(0.03f, 0.03f, HasBeard: true), yaw: 34f);
    }

    private static void AddSmiling(RoomKit kit, Look coat)
    {
        using ShapeKit.FrameScope body = kit.Bend(lean: 0f, yaw: -10f);
        kit.Coat(coat);
        kit.Arm(-1f, coat, new Vector3(-0.43f, 1.3f, 0.08f), new Vector3(-0.42f, 1.74f, 0.22f), roll: 12f);
        kit.Arm(1f, coat, new Vector3(0.34f, 1.1f, 0.06f), new Vector3(0.3f, 0.84f, 0.2f), roll: 180f);
        kit.Head(coat, new FrozenCrew.Face(0.066f, 0.02f, Grins: true), yaw: -22f, roll: 19f);
    }

    private static void AddReaching(RoomKit kit, Look coat)
    {
        AddHole(kit);
        using (kit.Bend(lean: 36f, yaw: -18f))
        {
            kit.Coat(coat);
            kit.Arm(-1f, coat, new Vector3(-0.3f, 1.5f, 0.3f), new Vector3(-0.2f, 1.86f, 0.52f), lean: 20f);
            kit.Arm(1f, coat, new Vector3(0.42f, 1.16f, 0.12f), new Vector3(0.44f, 0.9f, 0.36f), lean: 30f);
            kit.Head(coat, new FrozenCrew.Face(0.042f, 0.08f, HasHood: false), yaw: -14f, lean: -34f, roll: -8f);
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
