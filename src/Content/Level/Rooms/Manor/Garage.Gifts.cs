namespace Morvane.Content;

/// <summary>The presents. All guests had the same idea.</summary>
public static partial class Garage
{
    private const float CoffinHeight = 0.46f;

    private static void AddGifts(RoomKit kit)
    {
        kit.Lamp(-4.6f, 2.6f, 5.2f, new Color(0.95f, 0.36f, 0.42f), 5f, 8.5f);
        using (kit.At(-4.7f, -4.3f, 78f))
        {
            AddCoffin(kit, Looks.Mahogany, pennants[0]);
            using (kit.At(0.1f, 0.05f, 7f, CoffinHeight + 0.04f))
                AddCoffin(kit, Looks.Oak.Shade(0.6f), pennants[2]);

            kit.Solid(0.05f, 0f, 0.03f, 0.95f, CoffinHeight * 2f + 0.06f, 2.2f);
        }

        // One stands, and its lid has slipped.
        using (kit.At(-7.2f, -1.1f, 90f, 1.03f, lean: 84f))
        using (kit.At(0f, 0f, 180f))
            AddCoffin(kit, Looks.Ebony, pennants[1], isOpen: true);

        using (kit.At(-6.9f, -1.1f, 90f))
            kit.Solid(0f, 0f, 0f, 0.9f, 2f, 0.7f);

        kit.Papers(-3.2f, -3.3f, 0.7f, 5);
        using (kit.At(-2.9f, -2.9f, 40f))
            kit.Sheet(Motif.Twins, 0f, 0.012f, 0f, 0.5f, 0.4f, 20f);
    }

    /// <summary>They lean on each other behind the windscreen, lit by the dashboard. The driver has left.</summary>
    private static void AddCouple(RoomKit kit)
    {
        Look bone = new(Surface.Smooth, 0.6f, 0.55f, 0.42f);
        kit.Box(0f, 1.1f, 0.91f, 1.4f, 0.58f, 0.02f, kit.Shining(new Color(0.55f, 0.2f, 0.06f), 0.35f), 0f);
        kit.Box(0f, 1.66f, 1.08f, 1.56f, 0.08f, 0.6f, lacquer, 0.03f);
        foreach (float side in (ReadOnlySpan<float>)[-0.74f, 0.74f])
            kit.Box(side, 1.05f, 1.32f, 0.06f, 0.64f, 0.06f, chrome, 0.01f);

        using (kit.At(0f, 1.2f, y: 1.78f, lean: -6f, roll: 2f))
        {
            kit.Box(0f, 0f, 0f, 2.7f, 0.56f, 0.05f, Looks.Ebony, 0.02f);
            kit.Text("JUST BURIED", 0f, 0.28f, 0.04f, 0.42f, new Color(0.7f, 0.62f, 0.45f), board: 2.7f);
        }

        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope head = kit.At(
                side * 0.28f, 1.1f, side * -12f, 1.08f, roll: side * 12f, size: 0.85f);
            kit.Turned(0f, -0.02f, 0f, bone, 9, (0.07f, 0f), (0.1f, 0.08f), (0.16f, 0.17f), (0.17f, 0.28f), (0.1f, 0.38f), (0f, 0.4f));
            foreach (float eye in (ReadOnlySpan<float>)[-0.065f, 0.065f])
                kit.Turned(eye, 0.21f, 0.14f, Looks.Black.Shade(0.2f), 6, ShapeKit.Ball(0.045f, 4));

            kit.Box(0f, 0.06f, 0.1f, 0.12f, 0.045f, 0.03f, Looks.Black.Shade(0.2f), 0f);
            if (side > 0f)
            {
                kit.Turned(0f, 0.33f, 0f, Looks.Black, 12, (0.27f, 0f), (0.27f, 0.02f), (0.16f, 0.03f), (0.17f, 0.3f), (0f, 0.31f));
                continue;
            }

            kit.Cloth(0f, -0.2f, -0.12f, 0.55f, 0.62f, new Look(Surface.Fabric, 0.5f, 0.48f, 0.45f), 3, 0.05f);
            for (int i = 0; i < 5; i++)
                kit.Turned(-0.14f + i * 0.07f, 0.36f, 0.06f, new Look(Surface.Smooth, pennants[0]), 5, ShapeKit.Ball(0.05f, 3));
        }
    }

    /// <summary>It lies along z, with ribbon and bow.</summary>
    private static void AddCoffin(RoomKit kit, Look wood, Color ribbon, bool isOpen = false)
    {
        var silk = new Look(Surface.Fabric, ribbon);
        kit.Box(0f, 0f, 0.25f, 0.78f, CoffinHeight - 0.08f, 1.1f, wood, 0.05f);
        kit.Box(0f, 0f, -0.55f, 0.6f, CoffinHeight - 0.08f, 0.9f, wood, 0.05f);
        kit.Box(0f, 0.01f, 0.85f, 0.58f, CoffinHeight - 0.1f, 0.3f, wood, 0.05f);
        if (isOpen)
        {
            Look lining = ManorFurniture.RedCloth.Shade(0.6f);
            kit.Box(0f, CoffinHeight - 0.09f, 0.25f, 0.6f, 0.02f, 0.94f, lining, 0f);
            kit.Box(0f, CoffinHeight - 0.09f, -0.56f, 0.42f, 0.02f, 0.74f, lining, 0f);
            kit.Box(0f, CoffinHeight - 0.08f, 0.55f, 0.42f, 0.07f, 0.26f, Looks.White.Shade(0.5f), 0.03f);
            return;
        }

        using (kit.At(0f, 0f, y: CoffinHeight - 0.08f))
        {
            kit.Box(0f, 0f, 0.25f, 0.84f, 0.08f, 1.14f, wood.Shade(1.25f), 0.03f);
            kit.Box(0f, 0f, -0.58f, 0.66f, 0.08f, 0.9f, wood.Shade(1.25f), 0.03f);
            kit.Box(0f, 0.005f, 0.25f, 0.88f, 0.09f, 0.12f, silk, 0f);
            kit.Box(0f, 0.005f, -0.05f, 0.12f, 0.09f, 1.98f, silk, 0f);
        }

        kit.Box(0f, 0f, 0.25f, 0.82f, CoffinHeight - 0.06f, 0.12f, silk, 0f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using ShapeKit.FrameScope loop = kit.At(side * 0.05f, 0.25f, y: CoffinHeight + 0.06f, roll: side * -72f);
            kit.Turned(0f, 0f, 0f, silk, 6, (0.02f, 0f), (0.12f, 0.17f), (0.08f, 0.27f), (0f, 0.26f));
        }
    }
}
