namespace Morvane;

/// <summary>Shows panels and popups by their kind.</summary>
[Pending]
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

    public void ShowPanel(PanelMenuType menuType, float delaytime) { }

    public void ShowPopup(PopupMenuType menuType) { }
}
