namespace Morvane;

/// <summary>
/// Brings the player into a room, then goes with the scene. A host opens the lobby first; a guest has joined one already.
/// </summary>
public sealed class NetworkConnect : Component
{
    private const string LocalTest = "local test";

    public static NetworkConnect instance => World.Find<NetworkConnect>();

    /// <summary>The id of the lobby.</summary>
    public string RoomName = "";

    public bool joinedRoom;

    /// <summary>What holds the voices of a session, by its template.</summary>
    public string punVoiceClient = "Player/Voice Client";

    private static TolvarRelayManager Lobbies => TolvarRelayManager.Instance;

    /// <summary>Goes from the lobby into its room. Only a host makes one.</summary>
    public void TryJoiningRoom()
    {
        Log.Info("Trying to join room: " + RoomName, this);
        if (Lobbies.lobbyEvents is not { } line)
        {
            OnJoinRoomFailed(RoomFault.HostLeft);
            return;
        }

        line.Enter();
        World.Room.Open(line);
    }

    protected override void Created()
    {
        World.Room.onJoined += OnJoinedRoom;
        World.Room.onFailed += OnJoinRoomFailed;
        World.Room.onDisconnected += OnDisconnected;
    }

    protected override void FirstFrame()
    {
        if (PunVoiceClientLogic.instance is null)
            World.Templates.Find(punVoiceClient)?.Create();

        StartRoutine(CreateLobby());
    }

    /// <summary>The host's way goes on to a level with his friends.</summary>
    protected override void Destroyed()
    {
        if (joinedRoom)
        {
            Log.Info("Game Mode: Multiplayer");
            GameManager.instance.SetGameMode(1);
        }

        Log.Info("NetworkConnect destroyed.");
        RunManager.instance.waitToChangeScene = false;
    }

    private IEnumerator<Wait> CreateLobby()
    {
        while (World.Room.Connection is not (ConnectionState.New or ConnectionState.Disconnected))
            yield return Wait.NextFrame;

        if (GameManager.instance.localTest)
            yield return Wait.For(FindTest());

        if (Lobbies.currentLobby is null)
        {
            Log.Info("Created lobby on Network Connect.", this);
            SteamManager.instance.HostLobby();
            while (Lobbies.currentLobby is null && Lobbies.LastFault == RoomFault.None)
                yield return Wait.NextFrame;
        }
        else if (!IsOfThisBuild(SteamManager.instance.GetLobbyData("BuildName")))
        {
            yield break;
        }

        if (Lobbies.LastFault != RoomFault.None)
            OnCreateRoomFailed(Lobbies.LastFault);
        else
            OnConnectedToMaster();
    }

    /// <summary>Several windows of one developer find each other: the first one hosts.</summary>
    private IEnumerator<Wait> FindTest()
    {
        Log.Info("Local test mode.", this);
        RunManager.instance.ResetProgress();
        SteamManager.instance.Lobby_RoomName = LocalTest;
        Task<IReadOnlyList<Lobby>> search = World.Lobbies.FindAsync(25);
        yield return Wait.For(search);
        if (!search.IsCompletedSuccessfully)
            yield break;

        Lobby? other = search.GetAwaiter().GetResult().FirstOrDefault(static lobby => lobby.Name == LocalTest);
        if (other is null)
            yield break;

        Lobbies.TolvarJoinLobbyWithId(other.Id, static () => { });
        while (Lobbies.currentLobby is null && Lobbies.LastFault == RoomFault.None)
            yield return Wait.NextFrame;
    }

    private bool IsOfThisBuild(string build)
    {
        if (build == BuildManager.instance.version.title)
        {
            Log.Info("Already in lobby on Network Connect. Connecting to region: " + SteamManager.instance.GetLobbyData("Region"), this);
            return true;
        }

        if (build.Length > 0)
        {
            Log.Info($"Build name mismatch. Leaving lobby. Build name is ''{build}''", this);
            string shown = ForeignText.Show(build, 40);
            GoHome("Wrong Game Version", $"Game lobby is using version\n<color=#FDFF00><b>{shown}</b>");
        }
        else
        {
            Log.Info("Lobby closed. Leaving lobby.", this);
            GoHome("Lobby Closed", "The lobby has closed.");
        }

        return false;
    }

    private void OnConnectedToMaster()
    {
        Log.Info("Connected to Master Server", this);
        bool isOwner = Lobbies.currentLobby!.HostId == Lobbies.PlayerId;
        Log.Info(isOwner ? "I am the owner." : "I am not the owner.", this);
        if (isOwner)
            SteamManager.instance.SetLobbyData();

        RoomName = Lobbies.currentLobby.Id;
        TryJoiningRoom();
    }

    private void OnJoinedRoom()
    {
        Log.Info($"Joined room: {RoomName} {SteamManager.instance.GetLobbyData("Region")}", this);
        joinedRoom = true;
        RunManager.instance.waitToChangeScene = false;
        if (!GameManager.instance.localTest || !World.Room.IsMaster)
            return;

        Log.Info("Loading scene Reload", this); // nobody has a menu here to lead on from
        World.LoadSceneInBackground("Reload");
    }

    /// <summary>Where the host can do something about it, the menu asks him again, with his wishes as they were.</summary>
    private void OnCreateRoomFailed(RoomFault fault)
    {
        Log.Warning("Failed to create room: " + fault, this);
        if (fault is RoomFault.WantsPassword or RoomFault.ServerFull)
        {
            SteamManager.instance.HostingFault = fault;
            GoHome();
        }
        else
        {
            GoHome("Disconnected", "Cause: " + FaultTexts.Of(fault, Lobbies.LastAddress));
        }
    }

    private void OnJoinRoomFailed(RoomFault fault)
    {
        Log.Warning("Failed to join room: " + fault, this);
        GoHome("Disconnected", "Cause: " + FaultTexts.Of(fault, Lobbies.LastAddress));
    }

    /// <summary>The room is lost before its first scene has come. In a level its manager leads the way home.</summary>
    private void OnDisconnected(RoomFault cause)
    {
        joinedRoom = false;
        if (NetworkManager.instance.IsAlive())
            return;

        NetworkManager.TellWhySessionEnded(cause);
        GoHome();
    }

    private void GoHome(string header, string body)
    {
        MenuManager.instance.PagePopUpScheduled(header, Color.Red, body, "Ok Dang");
        GoHome();
    }

    private void GoHome()
    {
        World.Room.Leave();
        StartRoutine(RunManager.instance.LeaveToMainMenu());
    }
}
