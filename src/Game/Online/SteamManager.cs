namespace Morvane;

/// <summary>Who the player is, and his way into lobbies. Lives as long as the program.</summary>
[Order(-130)]
public sealed partial class SteamManager : Component
{
    private const float Patience = 20f;
    private const string OldIdKey = "player id";

    public static SteamManager instance => World.Find<SteamManager>();

    public string Lobby_RoomName = "test room name";
    public bool Lobby_IsPulibc = true;
    public int Lobby_MaxPlayer = Room.MostPlayers;

    /// <summary>The server that holds the next lobby, as ADDRESS[:PORT]; empty for this computer.</summary>
    public string Server = "";

    /// <summary>What that server wants to hear, if it has a password.</summary>
    public string ServerPassword = "";

    /// <summary>Why the server didn't take the last lobby, until the host has been asked what to do about it.</summary>
    public RoomFault HostingFault;

    /// <summary>A lobby was joined and the menu has not yet reacted.</summary>
    public bool joinLobby;

    public Lobby? currentLobby => TolvarRelayManager.Instance.currentLobby;

    /// <summary>The player's lasting id: the key of every table of players.</summary>
    public string SteamId => TolvarRelayManager.Instance.PlayerId;

    /// <inheritdoc cref="TolvarRelayManager.PlayerName"/>
    public string SteamName
    {
        get => TolvarRelayManager.Instance.PlayerName;
        set => TolvarRelayManager.Instance.PlayerName = value;
    }

    /// <summary>What was typed or sent last: after a lost line one can call again.</summary>
    public string LastCode
    {
        get => World.Preferences.GetString("last code");
        private set => World.Preferences.Set("last code", value);
    }

    /// <summary>What friends need to come here, as CODE or CODE@ADDRESS[:PORT]; empty outside a lobby.</summary>
    public string Invitation => TolvarRelayManager.Instance.GetInviteCode() ?? "";

    public void HostLobby() =>
        TolvarRelayManager.Instance.HostLobby(Lobby_RoomName, Lobby_MaxPlayer, Lobby_IsPulibc, static () => { });

    public void JoinLobbyWithId(string lobbyID)
    {
        LastCode = lobbyID;
        TolvarRelayManager.Instance.TolvarJoinLobbyWithId(lobbyID, GoToLobby);
    }

    public void JoinLobbyWithCode(string lobbyCode)
    {
        LastCode = lobbyCode;
        TolvarRelayManager.Instance.TolvarJoinLobbyWithCode(lobbyCode, GoToLobby);
    }

    public void GetLobbiesList(Action<IReadOnlyList<Lobby>> onDone, int startIndex, int itemCount) =>
        TolvarRelayManager.Instance.GetLobbiesList(onDone, startIndex, itemCount);

    public string GetLobbyData(string key) => TolvarRelayManager.Instance.GetLobbyData(key);

    /// <summary>Tells those who join where the room lies, which build it takes, and where the run goes on.</summary>
    public void SetLobbyData()
    {
        Log.Info("Steam: Setting lobby data...");
        TolvarRelayManager.Instance.UpdateLobbyData(new()
        {
            ["Region"] = TolvarRelayManager.Instance.lobbyEvents?.Region ?? "",
            ["BuildName"] = BuildManager.instance.version.title,
            ["Next"] = RunManager.instance.NextPlace,
        });
    }

    /// <summary>A host says before that it is over.</summary>
    public void LeaveLobby()
    {
        if (currentLobby is { } lobby && lobby.HostId == SteamId)
            TolvarRelayManager.Instance.UpdateLobbyData(new() { ["BuildName"] = "" });

        TolvarRelayManager.Instance.LeaveCurrentLobby();
    }

    public void LockLobby() => Log.Info("Steam: Locking lobby...");

    public void UnlockLobby() => Log.Info("Steam: Unlocking lobby...");

    /// <summary>Copies the invitation, for the player to paste it to his friends.</summary>
    public void OpenSteamOverlayToLobby() => World.Program.WriteClipboard(Invitation);

    public void OnGameOverlayActivated(bool active) => InputManager.instance.ResetInput();

    protected override void Created()
    {
        if (instance != this)
            Object.Destroy();
        else
            Object.Persist();
    }

    protected override void FirstFrame()
    {
        TolvarRelayManager lobbies = TolvarRelayManager.Instance;
        lobbies.ShowConnectionFunc += ShowConnectionFunc;
        lobbies.HideConnectionFunc += HideConnectionFunc;
        lobbies.ShowTipsFunc += ShowTipsFunc;
        lobbies.OnPlayerJoinedEvent += OnLobbyMemberJoined;
        World.Lobbies.Servers = KnownServers;
        TakeOverOldId();
    }

    /// <summary>Players had an id before they had a key. What their run holds under it moves over once.</summary>
    private void TakeOverOldId()
    {
        if (!World.Preferences.Has(OldIdKey))
            return;

        StatsManager.instance?.PlayerRename(World.Preferences.GetString(OldIdKey), SteamId);
        World.Preferences.Delete(OldIdKey);
        World.Preferences.Flush();
    }

    private void ShowConnectionFunc(string key) => Messages()?.ShowPopupConnection(key, Patience);

    private void HideConnectionFunc() => Messages()?.HidePopupConnection();

    private void ShowTipsFunc(string key) => Messages()?.ShowPopupError(key);

    private static TopCanvasManager? Messages() => World.Find<TopCanvasManager>();

    private void OnLobbyMemberJoined(RoomPlayer player) => onLobbyMemberJoined.Raise(player.Name);

    /// <summary>Somebody is in the lobby's hall; his avatar will follow. Carries his name.</summary>
    public Signal<string> onLobbyMemberJoined = new();

    /// <summary>The level fades out, and the next scene leads into the room.</summary>
    private void GoToLobby()
    {
        foreach (PlayerAvatar player in GameDirector.instance.PlayerList)
            player.OutroStart();

        RunManager.instance.lobbyJoin = true;
        RunManager.instance.ChangeLevel(true, false, RunManager.ChangeLevelType.LobbyMenu);
        joinLobby = true;
    }
}
