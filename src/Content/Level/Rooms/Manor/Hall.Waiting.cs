namespace Morvane.Content;

/// <summary>Where the guests were asked to wait.</summary>
public static partial class Hall
{
    private static void AddWaiting(RoomKit kit)
    {
        AddRoundSettee(kit, -2.8f, 4.7f);
        kit.Fixture("Chest", -6.95f, -1.75f, 90f, new Vector3(0.9f, 0.5f, 0.5f));
        using (kit.At(4.5f, 2.2f, 70f, warp: 0.01f))
        {
            kit.Table(1.8f, 0.9f, 1.17f, Looks.Mahogany);
            kit.Hide(0f, 0f);
        }
    }

    /// <summary>One sits around the palm, back to back, and sees nobody.</summary>
    private static void AddRoundSettee(RoomKit kit, float x, float z)
    {
        Look cloth = ManorFurniture.RedCloth;
        kit.Turned(x, 0f, z, Looks.Ebony, 14, (1.12f, 0f), (1.12f, 0.14f));
        kit.Turned(
            x, 0.14f, z, cloth, 14, (1.16f, 0f), (1.2f, 0.2f), (1.12f, 0.32f), (0.66f, 0.3f), (0.6f, 0.8f),
            (0.5f, 0.84f), (0.46f, 0.5f));
        kit.Turned(x, 0.76f, z, Looks.Ebony, 14, (0.5f, 0f), (0f, 0.04f));
        kit.Palm(x, z, 2.1f);
        kit.Solid(x, 0f, z, 2f, 0.45f, 2f);
    }

    /// <summary>He stood under it. One of the others has gone for help.</summary>
    private static void AddUnluckyGuard(RoomKit kit)
    {
        using (kit.At(-0.55f, -0.35f, 200f, 0.16f, lean: -90f, size: 1.15f))
            kit.Armour(headTurn: 35f);

        for (int i = 0; i < 8; i++)
        {
            // What was the ceiling's rose.
            (float angle, float far) = (i * 67f, kit.Range(0.8f, 2.5f));
            using ShapeKit.FrameScope piece = kit.At(0.2f, 0f, angle);
            using ShapeKit.FrameScope turned = kit.At(0f, far, kit.Range(0f, 90f), lean: kit.Range(-20f, 20f));
            kit.Box(0f, -0.02f, 0f, kit.Range(0.15f, 0.4f), kit.Range(0.08f, 0.16f), kit.Range(0.1f, 0.25f), marble, 0f);
        }
    }
}
