using static Morvane.VexoFunc;

namespace Morvane.Content;

/// <summary>
/// What the players own travels with them: there is a place for each thing that they may have, so nothing bought is ever
/// missing. In the shop the shelves stay empty.
/// </summary>
public static partial class Truck
{
    private const float ShelfDepth = 0.42f;
    private const float UrnZ = -3.22f;
    private const float NoticeWidth = 0.66f;

    private static readonly Look board = new(Surface.Wood, 0.46f, 0.3f, 0.18f);
    private static readonly Look rail = new(Surface.Metal, 0.5f, 0.34f, 0.12f);

    /// <param name="kit">The room of the truck.</param>
    /// <param name="type">Only the shop's truck comes empty; only the lobby's has sugar.</param>
    private static void AddShelves(RoomKit kit, TruckScreenText.ScreenType type)
    {
        bool isUsed = type != TruckScreenText.ScreenType.TruckShopScreen;
        if (type == TruckScreenText.ScreenType.TruckScreen)
            AddShelfLamp(kit);

        AddSideShelves(kit, isUsed);
        AddBackShelves(kit, isUsed);
        using (kit.At(Right - Thick - 0.18f, 0.34f, -90f))
            kit.LongThings(4, Looks.Brass.Shade(0.6f), isUsed ? 4 : 0);

        AddUrn(kit, type == TruckScreenText.ScreenType.TruckLobbyScreen);
    }

    /// <summary>Under the ceiling opposite, so that it shines in between the boards. What one has bought must be seen at once.</summary>
    private static void AddShelfLamp(RoomKit kit)
    {
        Light lamp = kit.Lamp(Right - 0.5f, Height - 0.3f, MiddleZ, Looks.Warm, 0.6f, 5f);
        (lamp.Kind, lamp.OuterAngle, lamp.InnerAngle) = (LightKind.Spot, 110f, 60f);
        lamp.Transform.LocalRotation = Rotations.Look(new Vector3(-2f, -0.8f, 0f), Vector3.UnitY);
    }

    /// <summary>Over the bench. What is used at once, the spare parts, stands at the height of the eyes.</summary>
    private static void AddSideShelves(RoomKit kit, bool isUsed)
    {
        const float from = Back + Thick, to = 0.42f, half = (to - from) / 2f;
        using ShapeKit.FrameScope wall = kit.At(Left + Thick, (from + to) / 2f, 90f);
        foreach (float y in (ReadOnlySpan<float>)[0.92f, 1.4f, 1.76f, 2.12f])
            AddBoard(kit, half * 2f, ShelfDepth, y);

        if (!isUsed)
            return;

        // In the frame of the wall x runs from the screen to the back.
        const float z = ShelfDepth / 2f + 0.01f;
        kit.ItemRow(itemVolume.medium, 10, -half + 0.28f, half - 0.28f, 0.92f, z);
        kit.ItemRow(itemVolume.upgrade, 9, -half + 0.2f, 0.32f, 1.4f, z);
        kit.ItemRow(itemVolume.small, 6, 0.64f, half - 0.2f, 1.4f, z);
        kit.ItemRow(itemVolume.small, 8, -half + 0.3f, half - 0.3f, 1.76f, z);
        kit.ItemRow(itemVolume.small, 9, -half + 0.3f, half - 0.3f, 2.12f, z);
    }

    private static void AddBackShelves(RoomKit kit, bool isUsed)
    {
        const float deep = 0.62f, width = 1.82f;
        const float corner = 0.5f; // beside the urn; whoever jumped in there never got out
        kit.SolidBox(Right - Thick - corner / 2f, 0f, Back + Thick + deep / 2f, corner, Height, deep, lining);
        using ShapeKit.FrameScope wall = kit.At(Left + Thick + ShelfDepth + 0.02f + width / 2f, Back + Thick);
        AddBoard(kit, width, deep, 0.26f);
        kit.SolidBox(0f, 0f, deep / 2f, width, 0.23f, deep, board.Shade(0.6f), 0f);
        AddBoard(kit, width, ShelfDepth, 1f);
        AddBoard(kit, width, ShelfDepth, 1.5f);
        foreach (float side in (ReadOnlySpan<float>)[-0.5f, 0.5f])
            kit.Box(side * (width - 0.04f), 0f, 0.04f, 0.04f, 1.9f, 0.04f, Looks.Girder, 0f);

        if (!isUsed)
            return;

        const float z = ShelfDepth / 2f + 0.01f;
        kit.ItemRow(itemVolume.large, 2, -0.44f, 0.44f, 0.26f, deep / 2f);
        kit.ItemRow(itemVolume.medium, 4, -0.66f, 0.66f, 1f, z);
        kit.ItemRow(itemVolume.healthPack, 6, -0.75f, 0.75f, 1.5f, z);
    }

    /// <summary>A board on the wall behind the frame, with a rail that keeps things in when the truck brakes.</summary>
    private static void AddBoard(RoomKit kit, float width, float depth, float top)
    {
        const float thick = 0.03f, high = 0.045f;
        kit.SolidBox(0f, top - thick, depth / 2f, width, thick, depth, board, 0.005f);
        kit.SolidBox(0f, top, depth - 0.012f, width, high, 0.02f, rail, 0.005f);
        for (float x = -width / 2f + 0.2f; x < width / 2f; x += 1.1f)
            kit.Box(x, top - 0.12f, 0.06f, 0.025f, 0.09f, 0.1f, Looks.Girder, 0f);
    }

    /// <summary>It follows after the first address. The sugar that one owns stands above it.</summary>
    private static void AddUrn(RoomKit kit, bool hasSugar)
    {
        const float shelf = 1.74f;
        using ShapeKit.FrameScope wall = kit.At(Right - Thick, UrnZ, -90f);
        kit.Fixture("Charging Station", 0f, 0.34f, 0f, new Vector3(0.9f, 1.5f, 0.6f));
        kit.Box(0f, shelf - 0.025f, 0.13f, 1f, 0.025f, 0.26f, board, 0.005f);
        kit.Solid(0f, shelf - 0.025f, 0.13f, 1f, 0.025f, 0.26f);
        kit.SolidBox(0f, shelf, 0.25f, 1f, 0.04f, 0.015f, rail, 0f);
        if (hasSugar)
            kit.ItemRow(itemVolume.power_crystal, 6, -0.4f, 0.4f, shelf, 0.13f);

        SceneObject notice = kit.Put("Urn Notice", 0f, 0f, 0f);
        notice.Add<FirstLevelNotice>();
        noticeShape.Show(notice);
        foreach ((string line, float y) in (ReadOnlySpan<(string, float)>)[("URN FOLLOWS.", 1.27f), ("HEAD OFFICE", 1.15f)])
            RoomKit.Text(notice, line, new Vector3(0f, y, 0.03f), 0.085f, Looks.Ink, board: NoticeWidth);
    }

    private static readonly PropShape noticeShape = new("Urn Notice", static kit =>
    {
        // Where it will hang the paint is fresh, and flat: brackets were taken for the lever that starts the truck.
        kit.Box(0f, 0.4f, 0.005f, 0.8f, 0.58f, 0.01f, paint.Shade(1.5f), 0f);
        foreach (float x in (ReadOnlySpan<float>)[-0.34f, 0.34f])
        {
            foreach (float y in (ReadOnlySpan<float>)[0.45f, 0.9f])
                kit.Box(x, y, 0.015f, 0.04f, 0.04f, 0.015f, Looks.Iron, 0.005f);
        }

        kit.Box(0f, 1.06f, 0.02f, NoticeWidth, 0.32f, 0.01f, Looks.Paper.Shade(0.6f), 0f);
        kit.Turned(0f, 1.36f, 0.03f, new Look(Surface.Smooth, Looks.Ember), 8, ShapeKit.Ball(0.014f, 4));
    });
}
