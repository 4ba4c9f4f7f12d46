namespace Morvane;

public sealed partial class MenuManager
{
    public MenuPage? PageOpen(MenuPageIndex menuPageIndex, bool addedPageOnTop = false) => null;

    public MenuPage? PageOpenOnTop(MenuPageIndex menuPageIndex) => null;

    public MenuPage? PageSwap(MenuPageIndex menuPageIndex) => null;

    public MenuPage? PageAddOnTop(MenuPageIndex menuPageIndex) => null;

    public void PageSetCurrent(MenuPageIndex menuPageIndex, MenuPage page) { }

    /// <summary>Gives the input back to the page below the current one. The caller then closes the current one.</summary>
    public void PageReactivatePageUnderThisPage(MenuPage page) { }

    public void PageClose(MenuPageIndex menuPageIndex) { }

    public void PageCloseAll() { }

    public void PageCloseAllExcept(MenuPageIndex menuPageIndex) { }

    public void PageCloseAllAddedOnTop() { }

    public bool PageCheck(MenuPageIndex menuPageIndex) => false;

    public void PageAdd(MenuPage page) { }

    public void PageRemove(MenuPage page) { }

    public void PageInactiveAdd(MenuPage page) { }

    public void PageInactiveRemove(MenuPage page) { }

    public void PagePopUp(string headerText, Color headerColor, string bodyText, string buttonText) { }

    public void PagePopUpTwoOptions(
        MenuButtonPopUp menuButtonPopUp, string headerText, Color headerColor, string bodyText,
        string option1Text, string option2Text)
    { }

    /// <summary>Keeps a message for the next main menu, such as why a session ended.</summary>
    public void PagePopUpScheduled(string headerText, Color headerColor, string bodyText, string buttonText) { }

    public void PagePopUpScheduledShow() { }

    public void PagePopUpScheduledReset() => pagePopUpScheduled = false;
}
