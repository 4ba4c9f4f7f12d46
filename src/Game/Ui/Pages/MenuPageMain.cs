namespace Morvane;

/// <summary>The main menu page.</summary>
[Pending]
public sealed class MenuPageMain : Component
{
    public static MenuPageMain instance => World.Find<MenuPageMain>();

    public MenuPage menuPage = null!;
    public MenuButton? tutorialButton;
    public bool tutorialButtonBlinkActive;
    public bool tutorialButtonBlink;
    public float tutorialButtonTimer;
    public float joinLobbyTimer = 0.1f;
    public float popUpTimer = 1.5f;

    public void ButtonEventSinglePlayer() { }

    public void ButtonEventHostGame() { }

    public void ButtonEventTutorial() { }

    public void ButtonEventJoinGame() { }

    public void ButtonEventQuit() { }

    public void ButtonEventSettings() { }
}
