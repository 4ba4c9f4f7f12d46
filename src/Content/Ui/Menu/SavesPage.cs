using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>Runs that were put aside: a list on paper, and a slate that tells about the chosen one.</summary>
internal static class SavesPage
{
    public const string Row = "Ui/Menu/Saved Run";

    private const float RowHeight = 34f;

    public static void AddTo(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Saves, darkens: false);
        var saves = item.Add<MenuPageSaves>();
        SceneObject sheet = item.TapedSheet("Sheet", 28f, 22f, 300f, 352f);
        sheet.Get<Rectangle>().Angle = 0f;
        sheet.Get<Entrance>().from = new Vector2(-380f, 0f);
        sheet.SelectionTape();
        page.menuHeader = sheet.Text(Lettering.Sign, 27f, "OTHER RUNS", 0f, 312f, 300f, 30f, AlignX.Center);
        saves.gameModeHeader = sheet.Text(Lettering.Typed, 10f, "", 0f, 298f, 300f, 13f, AlignX.Center);
        sheet.Image("track", 150f, 188f, 266f, 212f).In(White, 0.14f);
        (saves.saveFilePrefab, saves.Scroller) = (Row, sheet.Scroll(22f, 86f, 256f, 204f));
        (saves.saveFilePosition, saves.saveFileYOffset) = (new Vector2(119f, -RowHeight * 0.5f), RowHeight);
        Label empty = sheet.Text(Lettering.Typed, 11.5f, "Nothing was ever put aside.", 50f, 170f, 200f, 40f, AlignX.Center);
        (empty.Wraps, saves.emptyText) = (true, empty.Object);
        sheet.Entry("NEW RUN", 24f, 42f, saves.OnNewGame, 22f);
        sheet.Text(Lettering.Typed, 9.5f, "the one you drive is kept", 26f, 31f, 200f, 12f);
        sheet.Entry("BACK", 236f, 36f, saves.OnGoBack, 14f);
        AddSlate(item, saves);
    }

    /// <summary>A row of the list: a strip of paper that brightens under the pointer.</summary>
    public static void AddRow(SceneObject item)
    {
        var place = item.Add<Rectangle>();
        (place.AnchorMin, place.AnchorMax, place.Size) = (new Vector2(0f, 1f), new Vector2(0f, 1f), new Vector2(238f, RowHeight - 3f));
        item.Add<MenuSelectableElement>();
        item.Add<MenuElementHover>();
        item.Add<MenuElementAnimations>();
        var row = item.Add<MenuElementSaveFile>();
        row.fadePanel = item.Cover("paper").In(0xCFC2A0, 0.5f);
        SceneObject number = item.Area("Number", 6f, 3f, 34f, 25f).Object;
        number.Cover("enamel");
        row.saveFileHeaderLevel = number.Text(Lettering.Sign, 13f, "", 0f, 0f, 34f, 25f, AlignX.Center);
        row.saveFileHeader = item.Text(Lettering.Sign, 13f, "", 48f, 12f, 110f, 17f);
        row.saveFileHeader.WidthLimit = 110f;
        row.saveFileInfoRow1 = item.Text(Lettering.Typed, 8.5f, "", 48f, 2f, 110f, 11f);
        row.saveFileHeaderDate = item.Text(Lettering.Typed, 8.5f, "", 150f, 10f, 80f, 12f, AlignX.Right);
    }

    private static void AddSlate(SceneObject item, MenuPageSaves saves)
    {
        SceneObject hanging = item.Area("Slate", 378f, 96f, 290f, 196f).Object;
        Rectangle place = saves.saveFileInfo = hanging.Get<Rectangle>();
        place.Pivot = new Vector2(0.5f);
        place.Position += place.Size * 0.5f;
        hanging.Add<MenuElementAnimations>();
        hanging.Shade();
        Picture frame = hanging.Cover("paper").In(0x8A5A30);
        frame.Object.Get<Rectangle>().OffsetMin = new Vector2(-9f);
        frame.Object.Get<Rectangle>().OffsetMax = new Vector2(9f);
        saves.saveFileInfoPanel = hanging.Cover(PictureAtlas.Plain).In(Black);

        SceneObject before = saves.saveInfoDefault = hanging.Fill("Before").Object;
        Label advice = before.Text(
            Chalk, 14f, "Go on with another run, or begin a new one at level 1.\n\nThe one that you drive now is put on the list.", 26f,
            20f, 238f, 156f, AlignX.Center);
        advice.Wraps = true;

        SceneObject chosen = saves.saveInfoSelected = hanging.Fill("Chosen").Object;
        saves.saveFileHeader = chosen.Text(Lettering.Sign.In(Cream), 27f, "", 18f, 150f, 254f, 32f);
        saves.saveFileHeaderDate = chosen.Text(Chalk, 10f, "", 170f, 156f, 102f, 14f, AlignX.Right);
        saves.saveFileInfoRow1 = chosen.Text(Chalk, 10.5f, "", 20f, 130f, 250f, 14f);
        saves.saveFileInfoRow2 = chosen.Text(Chalk, 13f, "", 20f, 84f, 250f, 44f);
        (saves.saveFileInfoRow2.Wraps, saves.saveFileInfoRow2.AlignY) = (true, AlignY.Top);
        saves.saveFileInfoRow3 = chosen.Text(Chalk, 10.5f, "", 20f, 62f, 250f, 14f);
        MenuButton drive = chosen.SmallEntry("GO ON", 20f, 16f, saves.OnLoadGame, 24f, Lettering.Sign.In(Yellow));
        saves.loadButton = drive.Object;
        chosen.SmallEntry("THROW AWAY", 178f, 18f, () => { }, 12.5f, Lettering.Sign.In(Cream))
            .AskFirst("BURN IT?", "What they carried out of there stays lost for good.", saves.OnDeleteGame);
    }

    private static Lettering Chalk => Lettering.Typed.In(0xD8D4C8);
}
