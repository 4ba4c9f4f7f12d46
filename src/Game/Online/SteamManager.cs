namespace Morvane;

/// <summary>Who the player is, and his way into lobbies. Lives as long as the program.</summary>
[Pending]
public sealed class SteamManager : Component
{
    public static SteamManager instance => World.Find<SteamManager>();

    public string Lobby_RoomName = "test room name";
    public bool Lobby_IsPulibc = true;
    public int Lobby_MaxPlayer = 6;

    /// <summary>A lobby was joined and the menu has not yet reacted.</summary>
    public bool joinLobby;

    /// <summary>The player's lasting id: the key of every table of players.</summary>
    public string SteamId => "";

    public string SteamName => "";

    public void HostLobby() { }

    public void JoinLobbyWithId(string lobbyID) { }

    public void JoinLobbyWithCode(string lobbyCode) { }

    public string GetLobbyData(string key) => "";

    public void SetLobbyData() { }

    public void LeaveLobby() { }

    public void LockLobby() { }

    public void UnlockLobby() { }

    public void OpenSteamOverlayToLobby() { }
}
