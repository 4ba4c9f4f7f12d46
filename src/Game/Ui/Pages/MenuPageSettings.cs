namespace Morvane;

/// <summary>The hub from which the pages of settings open, beside it.</summary>
public sealed class MenuPageSettings : Component
{
    public static MenuPageSettings instance => World.Find<MenuPageSettings>();

    public MenuPage menuPage = null!;

    private static MenuManager Menu => MenuManager.instance;

    public void ButtonEventGameplay() => Show(MenuPageIndex.SettingsGameplay);

    public void ButtonEventAudio() => Show(MenuPageIndex.SettingsAudio);

    public void ButtonEventControls() => Show(MenuPageIndex.SettingsControls);

    public void ButtonEventGraphics() => Show(MenuPageIndex.SettingsGraphics);

    public void ButtonEventBack()
    {
        menuPage.GoBack();
        Menu.PageCloseAllAddedOnTop();
    }

    protected override void Created() => menuPage = Object.Get<MenuPage>();

    /// <summary>A first page lies open, so that nobody has to guess what the words hide.</summary>
    protected override void FirstFrame() => ButtonEventGameplay();

    protected override void Update()
    {
        if (menuPage is { currentActiveSettingElement: -1, WantsBack: true })
            ButtonEventBack();
    }

    private static void Show(MenuPageIndex page)
    {
        if (Menu.PageCheck(page))
            return;

        bool isFirst = Menu.addedPagesOnTop.Count == 0;
        Menu.PageCloseAllAddedOnTop();
        MenuPage? sheet = Menu.PageAddOnTop(page);
        if (!isFirst)
            sheet?.Object.FindBelow<Entrance>()?.Skip(); // takes the place of the one that hung there
    }
}
