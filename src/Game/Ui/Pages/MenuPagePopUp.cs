namespace Morvane;

/// <summary>A message with one button.</summary>
public sealed class MenuPagePopUp : Component
{
    public static MenuPagePopUp instance => World.Find<MenuPagePopUp>();

    public MenuPage menuPage = null!;
    [Authored] public Label bodyTextMesh = null!;
    [Authored] public MenuButton okButton = null!;

    public void ButtonEvent() => menuPage.GoBack();

    protected override void Created() => menuPage = Object.Get<MenuPage>();

    /// <summary>There is only one answer, so Enter gives it without a pointer too.</summary>
    private bool IsRead =>
        menuPage.TakesPointer && MenuManager.instance.currentMenuID.Length == 0
        && World.Input.HasGoneDown(DeviceKey.Enter) && !TopCanvasManager.IsAsking;

    protected override void Update()
    {
        if (menuPage.WantsBack || IsRead)
            ButtonEvent();
    }
}

/// <summary>A question with two answers.</summary>
public sealed class MenuPageTwoOptions : Component
{
    public static MenuPageTwoOptions instance => World.Find<MenuPageTwoOptions>();

    public MenuPage menuPage = null!;
    public Signal? option1Event;
    public Signal? option2Event;
    [Authored] public Label bodyTextMesh = null!;
    [Authored] public MenuButton option1Button = null!;
    [Authored] public MenuButton option2Button = null!;

    public void ButtonEventOption1() => Answer(option1Event);

    public void ButtonEventOption2() => Answer(option2Event);

    protected override void Created() => menuPage = Object.Get<MenuPage>();

    protected override void Update()
    {
        if (menuPage.WantsBack)
            Answer(option2Event);
    }

    private void Answer(Signal? chosen)
    {
        chosen?.Raise();
        menuPage.GoBack();
    }
}
