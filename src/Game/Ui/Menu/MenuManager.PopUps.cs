namespace Morvane;

public sealed partial class MenuManager
{
    public bool pagePopUpScheduled;
    public string pagePopUpScheduledHeaderText = "";
    public Color pagePopUpScheduledHeaderColor;
    public string pagePopUpScheduledBodyText = "";
    public string pagePopUpScheduledButtonText = "";

    /// <summary>Shows a message with one button.</summary>
    public void PagePopUp(string headerText, Color headerColor, string bodyText, string buttonText)
    {
        // A question that is open stays where it is; the message goes over the page below it.
        if (currentMenuPage is { menuPageIndex: MenuPageIndex.PopUpTwoOptions, pageUnderThisPage: { } asked })
            currentMenuPage = asked;

        if (OpenPopUp(MenuPageIndex.PopUp, headerText, headerColor) is not { } page)
            return;

        var popUp = page.Object.Get<MenuPagePopUp>();
        popUp.bodyTextMesh.Text = bodyText;
        popUp.okButton.SetText(buttonText);
        MenuEffectPopUpOpen();
    }

    /// <summary>Asks what a button is to ask before it acts.</summary>
    public void PagePopUpTwoOptions(
        MenuButtonPopUp menuButtonPopUp, string headerText, Color headerColor, string bodyText,
        string option1Text, string option2Text)
    {
        if (OpenPopUp(MenuPageIndex.PopUpTwoOptions, headerText, headerColor) is not { } page)
            return;

        var question = page.Object.Get<MenuPageTwoOptions>();
        (question.option1Event, question.option2Event) = (menuButtonPopUp.option1Event, menuButtonPopUp.option2Event);
        question.bodyTextMesh.Text = bodyText;
        question.option1Button.SetText(option1Text);
        question.option2Button.SetText(option2Text);
    }

    /// <summary>Keeps a message for the next main menu, such as why a session ended.</summary>
    public void PagePopUpScheduled(string headerText, Color headerColor, string bodyText, string buttonText)
    {
        pagePopUpScheduled = true;
        (pagePopUpScheduledHeaderText, pagePopUpScheduledHeaderColor) = (headerText, headerColor);
        (pagePopUpScheduledBodyText, pagePopUpScheduledButtonText) = (bodyText, buttonText);
    }

    public void PagePopUpScheduledShow()
    {
        if (!Take(ref pagePopUpScheduled))
            return;

        PagePopUp(
            pagePopUpScheduledHeaderText, pagePopUpScheduledHeaderColor,
            pagePopUpScheduledBodyText, pagePopUpScheduledButtonText);
    }

    public void PagePopUpScheduledReset() => pagePopUpScheduled = false;

    private MenuPage? OpenPopUp(MenuPageIndex menuPageIndex, string headerText, Color headerColor)
    {
        MenuPage? below = currentMenuPage;
        below?.PageStateSet(MenuPage.PageState.Inactive);
        if (PageOpen(menuPageIndex) is not { } page)
            return null;

        PutOver(page, below);
        page.menuHeaderName = headerText;
        (page.menuHeader.Text, page.menuHeader.Color) = (headerText, headerColor);
        return page;
    }
}
