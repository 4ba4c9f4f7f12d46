namespace Morvane.Content;

/// <summary>The presents. All guests had the same idea.</summary>
public static partial class Garage
{
    private const float CoffinHeight = 0.46f;

    private static void AddGifts(RoomKit kit)
    {
        using (kit.At(-4.7f, -4.3f, 78f))
        {
            AddCoffin(kit, Looks.Mahogany, pennants[0]);
            using (kit.At(0.1f, 0.05f, 7f, CoffinHeight + 0.04f))
                AddCoffin(kit, Looks.Oak.Shade(0.6f), pennants[2]);

            kit.Solid(0f, 0f, 0f, 0.85f, CoffinHeight * 2f + 0.06f, 2.1f);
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
