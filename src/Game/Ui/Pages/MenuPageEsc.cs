namespace Morvane;

/// <summary>The page that opens with Escape while a level runs.</summary>
[Pending]
public sealed class MenuPageEsc : Component
{
    public static MenuPageEsc instance => World.Find<MenuPageEsc>();

    public MenuPage menuPage = null!;

    public void PlayerGainSlidersUpdate() { }

    public void ButtonEventContinue() { }

    public void ButtonEventSelfDestruct() { }

    public void ButtonEventQuit() { }

    public void ButtonEventQuitToMenu() { }

    public void ButtonEventChangeColor() { }

    public void ButtonEventSettings() { }
}
