namespace Morvane;

/// <summary>Shows panels and popups by their kind. One without a template shows nothing.</summary>
public sealed class GameMenuManager : YSingleton<GameMenuManager>
{
    public enum PanelMenuType { MainMenu_Panel, MainGame_Panel, LobbyList_Panel, LobbyRoom_Panel, ShopCharacter_Panel }

    public enum PopupMenuType
    {
        CreateLobby_Popup,
        ChangeName_Popup,
        ProfileInfo_Popup,
        GamePause_Popup,
        GameSetting_Popup,
        GameContinue_Popup,
        GameTipAds_Popup,
    }

    public Dictionary<PanelMenuType, Template> panelMenuPages = [];
    public Dictionary<PopupMenuType, Template> popupMenuPages = [];

    /// <summary>The last request that runs out stays. A level change on the way doesn't matter.</summary>
    public void ShowPanel(PanelMenuType menuType, float delaytime)
    {
        Log.Info($"ShowPanel PanelMenuType: {menuType}", this);
        if (GetPanelMenuType(menuType) is { } panel)
            StartRoutine(ShowLater(panel, delaytime, menuType));
    }

    public void ShowPopup(PopupMenuType menuType)
    {
        if (GetPopupMenuType(menuType) is { } popup)
            GameCanvasManager.Instance.LoadPopup(popup);
    }

    public Template? GetPanelMenuType(PanelMenuType menuType) => panelMenuPages.GetValueOrDefault(menuType);

    public Template? GetPopupMenuType(PopupMenuType menuType) => popupMenuPages.GetValueOrDefault(menuType);

    /// <summary>Who has left the game meanwhile is in a menu: that of the game mustn't take its place.</summary>
    private static IEnumerator<Wait> ShowLater(Template panel, float delay, PanelMenuType type)
    {
        yield return Wait.Seconds(delay);
        while (type == PanelMenuType.MainGame_Panel && LobbyMenuOpen.instance.IsAlive())
            yield return Wait.NextFrame; // a friend leaves it slowly

        if (type != PanelMenuType.MainGame_Panel || !MenuManager.IsMenuScene)
            GameCanvasManager.Instance.LoadGameObject(panel);
    }
}
