namespace Morvane;

public enum LevelKind { Level, Shop, Lobby, LobbyMenu, MainMenu, Arena }

public sealed class RunManager : Component
{
    public static RunManager instance => World.Find<RunManager>();

    public LevelKind levelCurrent;
    public bool runStarted;
    public bool allPlayersDead;
}
