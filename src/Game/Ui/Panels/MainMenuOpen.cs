namespace Morvane;

/// <summary>The main menu is open in this scene.</summary>
[Pending]
public sealed class MainMenuOpen : Component
{
    public enum MainMenuGameModeState { SinglePlayer, MultiPlayer }

    public static MainMenuOpen instance => World.Find<MainMenuOpen>();

    public MainMenuGameModeState mainMenuGameModeState;

    /// <summary>Connects and opens a room.</summary>
    public void NetworkConnect() { }
}
