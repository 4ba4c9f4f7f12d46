namespace Morvane;

public static class VexoFunc
{
    public static bool IsMasterClientOrSingleplayer() => World.Current.Room.IsMaster;

    public static bool FPSImpulse5() => GameDirector.instance.fpsImpulse5;

    public static bool RunIsLevel() => RunManager.instance.levelCurrent == LevelKind.Level;

    public static bool RunIsShop() => RunManager.instance.levelCurrent == LevelKind.Shop;

    public static bool RunIsArena() => RunManager.instance.levelCurrent == LevelKind.Arena;

    public static bool RunIsLobbyMenu() => RunManager.instance.levelCurrent == LevelKind.LobbyMenu;

    public static bool MenuLevel() => RunManager.instance.levelCurrent is LevelKind.LobbyMenu or LevelKind.MainMenu;
}
