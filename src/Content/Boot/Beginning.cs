namespace Morvane.Content;

/// <summary>What the program does before the main menu, and what it has to do with the world outside.</summary>
internal static class Beginning
{
    public static void Register(World world) => world.Templates.Add("Ui/Panels/WebPage", AddWebPage);

    /// <summary>A card that waits while the player is in his browser.</summary>
    private static void AddWebPage(SceneObject item)
    {
        const float width = 300f;
        MenuPage page = item.Page(MenuPageIndex.Panel);
        page.popUpAnimation = true;
        var web = item.Add<WebPage>();
        SceneObject card = item.TapedSheet("Card", 210f, 124f, width, 150f);
        card.SelectionTape();
        page.menuHeader = card.Text(Lettering.Sign.In(HouseColors.Red), 22f, "OVER THERE", 0f, 108f, width, 26f, AlignX.Center);
        web.text = card.Text(
            Lettering.Typed, 12f, "The page is open in your browser. CLOSE when you are done.", 28f, 50f, width - 56f, 54f, AlignX.Center);
        web.text.Wraps = true;
        card.CenteredEntry("CLOSE", width / 2f, 16f, web.Close, 20f);
    }
}
