namespace Morvane;

/// <summary>A message with one button.</summary>
[Pending]
public sealed class MenuPagePopUp : Component
{
    public static MenuPagePopUp instance => World.Find<MenuPagePopUp>();

    public MenuPage menuPage = null!;
    public Signal option1Event = new();
    public Signal option2Event = new();
    [Authored] public Label bodyTextMesh = null!;
    [Authored] public MenuButton okButton = null!;

    public void ButtonEvent() { }
}

/// <summary>A question with two answers.</summary>
[Pending]
public sealed class MenuPageTwoOptions : Component
{
    public static MenuPageTwoOptions instance => World.Find<MenuPageTwoOptions>();

    public MenuPage menuPage = null!;
    public Signal? option1Event;
    public Signal? option2Event;
    [Authored] public Label bodyTextMesh = null!;
    [Authored] public MenuButton option1Button = null!;
    [Authored] public MenuButton option2Button = null!;

    public void ButtonEventOption1() { }

    public void ButtonEventOption2() { }
}
