namespace Morvane;

/// <summary>The main menu is open in this scene. Its panel goes with it.</summary>
public sealed class MainMenuOpen : Component
{
    public enum MainMenuGameModeState { SinglePlayer, MultiPlayer }

    public static MainMenuOpen instance => World.Find<MainMenuOpen>();

    public static bool IsOpen => instance.IsAlive();

    public MainMenuGameModeState mainMenuGameModeState;

    /// <summary>The template of what opens a room.</summary>
    public string networkConnect = "Network Connect";

    /// <summary>Connects and opens a room.</summary>
    public void NetworkConnect() => World.Templates.Find(networkConnect)?.Create(Transform.Position);

    public void MainMenuSetState(MainMenuGameModeState state) => mainMenuGameModeState = state;

    public MainMenuGameModeState MainMenuGetState() => mainMenuGameModeState;

    protected override void FirstFrame()
    {
        RunManager.instance.ReadStatistics(); // the run that was left may have got farther since the program began
        GameMenuManager.Instance.ShowPanel(GameMenuManager.PanelMenuType.MainMenu_Panel, 0f);
    }

    protected override void Destroyed() => GameCanvasManager.ClearMenu();
}
