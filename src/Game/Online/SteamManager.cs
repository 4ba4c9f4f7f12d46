namespace Morvane;

/// <summary>Who the player is, and his way into lobbies. Lives as long as the program.</summary>
[Order(-130)]
public sealed class SteamManager : Component
{
    private const string IdKey = "player id";
    private const string NameKey = "player name";

    public static SteamManager instance => World.Find<SteamManager>();

    public string Lobby_RoomName = "test room name";
    public bool Lobby_IsPulibc = true;
    public int Lobby_MaxPlayer = 6;

    /// <summary>A lobby was joined and the menu has not yet reacted.</summary>
    public bool joinLobby;

    /// <summary>The player's lasting id: the key of every table of players.</summary>
    public string SteamId { get; private set; } = "";

    /// <summary>As the player chose it: escape it before it goes into a rich text.</summary>
    public string SteamName
    {
        get => World.Preferences.GetString(NameKey, "Porter");
        set
        {
            World.Preferences.Set(NameKey, value);
            World.Preferences.Flush();
        }
    }

    [Pending] public void HostLobby() { }

    [Pending] public void JoinLobbyWithId(string lobbyID) { }

    [Pending] public void JoinLobbyWithCode(string lobbyCode) { }

    [Pending] public string GetLobbyData(string key) => "";

    [Pending] public void SetLobbyData() { }

    [Pending] public void LeaveLobby() { }

    [Pending] public void LockLobby() { }

    [Pending] public void UnlockLobby() { }

    [Pending] public void OpenSteamOverlayToLobby() { }

    protected override void Created()
    {
        if (instance != this)
        {
            Object.Destroy();
            return;
        }

        Object.Persist();
        if (!World.Preferences.Has(IdKey))
        {
            World.Preferences.Set(IdKey, Guid.NewGuid().ToString("N"));
            World.Preferences.Flush();
        }

        SteamId = World.Preferences.GetString(IdKey);
    }
}
