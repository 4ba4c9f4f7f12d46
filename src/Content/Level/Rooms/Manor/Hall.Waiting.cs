namespace Morvane.Content;

/// <summary>Where the guests were asked to wait.</summary>
public static partial class Hall
{
    private static readonly Look polished = Looks.DullSteel.Shade(1.7f);

    private static void AddWaiting(RoomKit kit)
    {
        AddRoundSettee(kit, -4.2f, 5.75f); // beside the way between two doors
        kit.Fixture("Chest", -6.95f, -1.75f, 90f, new Vector3(0.9f, 0.5f, 0.5f));
        using (kit.At(6.25f, 3.35f, 92f, warp: 0.01f))
        {
            kit.Table(1.8f, 0.9f, 1.17f, Looks.Mahogany);
            kit.Hide(0f, 0f);
        }
    }

    /// <summary>One sits around the palm, back to back, and sees nobody.</summary>
    private static void AddRoundSettee(RoomKit kit, float x, float z)
    {
        Look cloth = ManorFurniture.RedCloth;
        kit.Turned(x, 0f, z, Looks.Ebony, 12, (1.12f, 0f), (1.12f, 0.14f));
        kit.Turned(
            x, 0.14f, z, cloth, 12, (1.16f, 0f), (1.2f, 0.2f), (1.12f, 0.32f), (0.66f, 0.3f), (0.6f, 0.8f),
            (0.5f, 0.84f), (0.46f, 0.5f));
        kit.Turned(x, 0.76f, z, Looks.Ebony, 12, (0.5f, 0f), (0f, 0.04f));
        kit.Palm(x, z, 2.1f);
        kit.Solid(x, 0f, z, 2f, 0.45f, 2f);
    }

    /// <summary>He stood under it. One of the others has gone for help.</summary>
    private static void AddUnluckyGuard(RoomKit kit)
    {
        using (kit.At(-0.55f, -0.35f, 200f, 0.16f, lean: -90f, size: 1.15f))
            kit.Armour(headTurn: 35f, polished);

        kit.Post(0.1f, 0f, 2.2f, 0.12f, 0.55f, 0.45f); // the head of his weapon
        AddCloak(kit);
        AddLastGreeting(kit);

        // The moon looks in where the chandelier has torn the ceiling open.
        kit.Turned(
            -0.9f, kit.Ceiling - 0.03f, 1.1f, new Look(Surface.Smooth, new Color(0.3f, 0.5f, 0.9f), Glow: 0.7f), 7,
            (0f, 0f), (0.62f, 0.02f));
        kit.Lamp(-0.7f, 1.7f, 0.9f, new Color(0.25f, 0.5f, 1f), 9f, 4.5f);

        for (int i = 0; i < 8; i++)
        {
            // What was the ceiling's rose.
            (float angle, float far) = (i * 67f, kit.Range(0.8f, 2.5f));
            using ShapeKit.FrameScope piece = kit.At(0.2f, 0f, angle);
            using ShapeKit.FrameScope turned = kit.At(0f, far, kit.Range(0f, 90f), lean: kit.Range(-20f, 20f));
            kit.Box(0f, -0.02f, 0f, kit.Range(0.15f, 0.4f), kit.Range(0.08f, 0.16f), kit.Range(0.1f, 0.25f), marble, 0f);
        }
    }

    /// <summary>It has spread like something else.</summary>
    private static void AddCloak(RoomKit kit) =>
        kit.Mesh.Grid(42, 3, static (u, v) =>
        {
            (float sin, float cos) = MathF.SinCos(-u * MathF.Tau);
            float fold = MathF.Sin(u * MathF.Tau * 11f);
            float reach = (1f - v) * (1.25f + 0.2f * MathF.Sin(u * MathF.Tau * 3f) + 0.1f * MathF.Sin(u * MathF.Tau * 7f) + 0.05f * fold);
            return new Vector3(-0.15f + reach * cos, 0.014f + 0.05f * v * (1f + 0.6f * fold), 0.75f + reach * sin);
        }, new Look(Surface.Fabric, 0.34f, 0.025f, 0.03f),
            shade: static (u, v) => 0.85f + 0.4f * (1f - v) * MathF.Sin(u * MathF.Tau * 11f));

    /// <summary>One hand has come up between the candles. Its fingers are spread.</summary>
    private static void AddLastGreeting(RoomKit kit)
    {
        using ShapeKit.FrameScope arm = kit.At(-0.4f, 1.25f, 30f, 0.15f, lean: 8f, roll: 10f);
        kit.Turned(
            0f, 0f, 0f, polished, 6, (0.08f, 0f), (0.07f, 0.4f), (0.1f, 0.46f), (0.06f, 0.52f), (0.075f, 0.85f),
            (0.12f, 1.02f), (0.05f, 1.02f));
        kit.Box(0f, 1f, 0f, 0.15f, 0.15f, 0.07f, polished, 0.02f);
        for (int i = 0; i < 5; i++)
        {
            float side = i - 2f;
            kit.Tube(
                polished, 0.022f, 5, new Vector3(side * 0.035f, 1.12f, 0f),
                new Vector3(side * 0.08f, 1.33f - MathF.Abs(side) * 0.04f, 0.03f));
        }
    }
}
