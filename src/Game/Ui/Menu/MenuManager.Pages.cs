namespace Morvane;

public sealed partial class MenuManager
{
    /// <summary>Opens a page as the current one, or beside the current one.</summary>
    public MenuPage? PageOpen(MenuPageIndex menuPageIndex, bool addedPageOnTop = false)
    {
        if (menuPages.Find(entry => entry.menuPageIndex == menuPageIndex) is not { } entry)
        {
            Log.Error("Page not found", this);
            return null;
        }

        var page = World.Create(entry.menuPage, parent: MenuHolder.instance.Object).Get<MenuPage>();
        page.addedPageOnTop = addedPageOnTop;
        if (addedPageOnTop)
            page.parentPage = currentMenuPage;
        else
            PageSetCurrent(menuPageIndex, page);

        return page;
    }

    /// <summary>Opens a page over the current one, which gets the input back afterwards.</summary>
    public MenuPage? PageOpenOnTop(MenuPageIndex menuPageIndex)
    {
        MenuPage? below = RestCurrent();
        MenuPage? page = PageOpen(menuPageIndex);
        if (page is not null)
            PutOver(page, below);

        return page;
    }

    /// <summary>Puts a page that was made elsewhere over the current one.</summary>
    public void PageSetOver(MenuPage page)
    {
        PutOver(page, RestCurrent());
        PageSetCurrent(page.menuPageIndex, page);
    }

    /// <summary>Opens a page in place of the current one, to which it leads back.</summary>
    public MenuPage? PageSwap(MenuPageIndex menuPageIndex)
    {
        MenuPage? left = currentMenuPage;
        left?.PageStateSet(MenuPage.PageState.Closing);
        MenuPage? page = PageOpen(menuPageIndex);
        page?.cameFrom = left?.menuPageIndex;
        return page;
    }

    /// <summary>Opens a page beside the current one: it lives and works as long as that one does.</summary>
    public MenuPage? PageAddOnTop(MenuPageIndex menuPageIndex)
    {
        if (currentMenuPage is not null && addedPagesOnTop.Contains(currentMenuPage))
            return null;

        MenuPage? page = PageOpen(menuPageIndex, addedPageOnTop: true);
        if (page is not null)
            addedPagesOnTop.Add(page);

        return page;
    }

    public void PageSetCurrent(MenuPageIndex menuPageIndex, MenuPage page) =>
        (currentMenuPageIndex, currentMenuPage) = (menuPageIndex, page);

    /// <summary>Gives the input back to the page below the current one. The caller then closes the current one.</summary>
    public void PageReactivatePageUnderThisPage(MenuPage page)
    {
        if (page != currentMenuPage || !page.pageUnderThisPage.IsAlive())
            return;

        MenuPage below = page.pageUnderThisPage;
        if (below.currentPageState == MenuPage.PageState.Inactive)
            below.PageStateSet(MenuPage.PageState.Activating);

        PageSetCurrent(below.menuPageIndex, below);
    }

    public void PageClose(MenuPageIndex menuPageIndex)
    {
        if (allPages.Find(page => page.menuPageIndex == menuPageIndex) is not { } page)
            return;

        page.PageStateSet(MenuPage.PageState.Closing);
        allPages.Remove(page);
    }

    public void PageCloseAll() => Close(allPages);

    public void PageCloseAllExcept(MenuPageIndex menuPageIndex)
    {
        foreach (MenuPage page in allPages)
        {
            if (page.menuPageIndex != menuPageIndex)
                page.PageStateSet(MenuPage.PageState.Closing);
        }
    }

    public void PageCloseAllAddedOnTop()
    {
        Close(addedPagesOnTop);
        addedPagesOnTop.Clear();
    }

    public bool PageCheck(MenuPageIndex menuPageIndex) => allPages.Exists(page => page.menuPageIndex == menuPageIndex);

    public void PageAdd(MenuPage page) => AddOnce(allPages, page);

    public void PageRemove(MenuPage page) => allPages.Remove(page);

    public void PageInactiveAdd(MenuPage page) => AddOnce(inactivePages, page);

    public void PageInactiveRemove(MenuPage page) => inactivePages.Remove(page);

    private MenuPage? RestCurrent()
    {
        MenuPage? below = currentMenuPage.IsAlive() ? currentMenuPage : null;
        if (below is null)
            return null;

        PageInactiveAdd(below);
        below.PageStateSet(MenuPage.PageState.Inactive);
        return below;
    }

    private static void Close(List<MenuPage> pages)
    {
        foreach (MenuPage page in pages)
        {
            if (page.IsAlive())
                page.PageStateSet(MenuPage.PageState.Closing);
        }
    }

    private static void AddOnce(List<MenuPage> pages, MenuPage page)
    {
        pages.RemoveAll(static page => !page.IsAlive());
        if (!pages.Contains(page))
            pages.Add(page);
    }

    private static void PutOver(MenuPage page, MenuPage? below) =>
        (page.pageUnderThisPage, page.pageIsOnTopOfOtherPage) = (below, true);
}
