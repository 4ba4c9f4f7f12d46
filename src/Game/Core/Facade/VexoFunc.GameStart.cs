namespace Morvane;

/// <summary>How a game begins, and what happens between two levels.</summary>
public static partial class VexoFunc
{
    public static bool MainMenuIsSingleplayer() =>
        MainMenuOpen.instance.mainMenuGameModeState == MainMenuOpen.MainMenuGameModeState.SinglePlayer;

    public static bool MainMenuIsMultiplayer() =>
        MainMenuOpen.instance.mainMenuGameModeState == MainMenuOpen.MainMenuGameModeState.MultiPlayer;

    public static void MainMenuSetSingleplayer() =>
        MainMenuOpen.instance.mainMenuGameModeState = MainMenuOpen.MainMenuGameModeState.SinglePlayer;

    public static void MainMenuSetMultiplayer() =>
        MainMenuOpen.instance.mainMenuGameModeState = MainMenuOpen.MainMenuGameModeState.MultiPlayer;

    /// <summary>Goes on with the saved run: in the shop if it was left there.</summary>
    public static void MenuActionSingleplayerGame(string saveFileName, int loadLevel)
    {
        RunManager run = RunManager.instance;
        if (loadLevel != 0)
            run.loadLevel = loadLevel;

        DataDirector.instance.RunsPlayedAdd();
        run.ChangeLevel(
            true, false, run.loadLevel != 0 ? RunManager.ChangeLevelType.Shop : RunManager.ChangeLevelType.RunLevel);
    }

    public static void MenuActionHostGame(string saveFileName)
    {
        GameManager.instance.localTest = false;
        RunManager.instance.waitToChangeScene = true;
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.LobbyMenu);
        MainMenuOpen.instance.NetworkConnect();
    }

    /// <summary>
    /// What has to be put away, saved and shared whenever the level changes. The current level is already the new one.
    /// Managers that this scene never had, or has just lost, are skipped.
    /// </summary>
    public static void OnSceneSwitch(bool _gameOver, bool _leaveGame)
    {
        if (ItemManager.instance is { itemIconLights: { } lights })
            lights.IsActive = true;

        if (IsMultiplayer() && ChatManager.instance.IsAlive())
        {
            ChatManager.instance.ForceSendMessage(":o");
            ChatManager.instance.ClearAllChatBatches();
        }

        if (TutorialDirector.instance.IsAlive())
            PutTipsAway(TutorialDirector.instance);

        StatsManager.instance?.StuffNeedingResetAtTheEndOfAScene();
        if (ItemManager.instance.IsAlive())
        {
            ItemManager.instance.FetchLocalPlayersInventory();
            ItemManager.instance.powerCrystals.Clear();
        }

        if (!_gameOver && ChargingStation.instance.IsAlive())
            PunManager.instance?.SetRunStatSet("chargingStationCharge", ChargingStation.instance.chargeInt);

        StatsManager.instance?.SaveFileSave();
        DataDirector.instance?.SaveDeleteCheck(_leaveGame);
        if (_leaveGame)
        {
            SessionManager.instance?.Reset();
            StatsManager.instance?.ReturnFromGuesting();
        }
        else if (StatsManager.instance.IsAlive() && PunManager.instance.IsAlive())
        {
            StatSyncAll();
        }
    }

    public static void OnLevelGenDone()
    {
        ItemManager.instance?.TurnOffIconLightsAgain();
        if (RunIsLobby())
            TutorialDirector.instance?.TipsShow();
    }

    /// <summary>Called after a level was mastered; nothing hangs on it.</summary>
    public static void LevelSuccessful() { }

    private static void PutTipsAway(TutorialDirector tips)
    {
        if (RunIsLobby())
        {
            tips.UpdateRoundEnd();
            tips.TipsStore();
        }

        tips.TipCancel();
    }
}
