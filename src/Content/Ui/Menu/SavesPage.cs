using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>Runs that were put aside: a log on paper, and a second sheet that tells about the chosen one.</summary>
internal static class SavesPage
{
    public const string Row = "Ui/Menu/Saved Run";

    private const float RowHeight = 34f;
    private const int Rows = 6;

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
        for (int line = 0; line <= Rows; line++)
            sheet.Image(PictureAtlas.Plain, 150f, 290f - line * RowHeight, 256f, 0.8f).In(Dark, 0.3f);

        (saves.saveFilePrefab, saves.Scroller) = (Row, sheet.Scroll(22f, 86f, 256f, 204f));
        (saves.saveFilePosition, saves.saveFileYOffset) = (new Vector2(119f, -RowHeight * 0.5f), RowHeight);
        Label empty = sheet.Text(Lettering.Typed, 11.5f, "No runs put aside yet.", 30f, 290f - RowHeight, 240f, RowHeight);
        saves.emptyText = empty.Object;
        sheet.Entry("NEW RUN", 24f, 42f, saves.OnNewGame, 22f);
        sheet.Text(Lettering.Typed, 9.5f, "your current run is kept", 26f, 31f, 200f, 12f);
        sheet.Entry("BACK", 236f, 36f, saves.OnGoBack, 14f);
        AddInfo(item, saves);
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

    private static void AddInfo(SceneObject item, MenuPageSaves saves)
    {
        const float width = 290f, height = 186f;
        SceneObject sheet = item.Area("Info", 382f, 40f, width, height).Object;
        Rectangle place = saves.saveFileInfo = sheet.Get<Rectangle>();
        place.Pivot = new Vector2(0.5f);
        place.Position += place.Size * 0.5f;
        sheet.Add<MenuElementAnimations>();
        sheet.Shade();
        saves.saveFileInfoPanel = sheet.Cover("paper");
        sheet.Image("tape", width / 2f, height - 2f, 58f, 19f).In(0xF0E3C0, 0.85f).Turned(-3f);

        SceneObject chosen = saves.saveInfoSelected = sheet.Fill("Chosen").Object;
        saves.saveFileHeader = chosen.Text(Lettering.Sign, 27f, "", 20f, 138f, 160f, 32f);
        saves.saveFileHeaderDate = chosen.Text(Lettering.Typed, 10f, "", 168f, 144f, 102f, 14f, AlignX.Right);
        saves.saveFileInfoRow1 = chosen.Text(Lettering.Typed, 10.5f, "", 20f, 118f, 250f, 14f);
        saves.saveFileInfoRow2 = chosen.Text(Lettering.Typed, 13f, "", 20f, 74f, 250f, 42f);
        (saves.saveFileInfoRow2.Wraps, saves.saveFileInfoRow2.AlignY) = (true, AlignY.Top);
        saves.saveFileInfoRow3 = chosen.Text(Lettering.Typed, 10.5f, "", 20f, 56f, 250f, 14f);
        saves.loadButton = chosen.SmallEntry("GO ON", 20f, 14f, saves.OnLoadGame, 24f, Lettering.Sign.In(Red)).Object;
        chosen.SmallEntry("THROW AWAY", 178f, 16f, () => { }, 12.5f, Lettering.Sign)
            .AskFirst("BURN IT?", "Its levels, tools and upgrades burn. Your money stays.", saves.OnDeleteGame);
    }
}
