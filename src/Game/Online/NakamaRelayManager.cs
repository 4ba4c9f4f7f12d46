namespace Morvane;

/// <summary>
/// Matches of the desk as a user interface wants them: with captions while something is under way, and tips when it fails.
/// The game's own rooms don't need it.
/// </summary>
public sealed partial class NakamaRelayManager : Component
{
    private const int ShortId = 5;

    /// <summary>The one made last.</summary>
    public static NakamaRelayManager? Instance => World.Current.FindAll<NakamaRelayManager>().LastOrDefault();

    public DeskClient? client;
    public DeskSession? session;
    public DeskSocket? socket;
    public DeskAccount? account;

    /// <summary>The match hosted or joined last.</summary>
    public DeskMatch? currentMatch;

    public string PlayerId = "";
    public string PlayerName = "";

    public Signal<string> ShowConnectionFunc = new();
    public Signal HideConnectionFunc = new();
    public Signal<string> ShowTipsFunc = new();
    public Signal DisConnectFunc = new();

    public Signal<MatchPresenceEvent> OnMatchPresenceEvent = new();
    public Signal<MatchState> OnMatchStateEvent = new();
    public Signal<MatchmakerMatched> OnMatchmakerMatchedEvent = new();
    public Signal<DeskNotification> OnNotificationReceivedEvent = new();
    public Signal OnSocketDisconnectedEvent = new();

    private bool HasSession => session?.HasExpired(DateTime.UtcNow) == false;

    private bool IsReady => HasSession && socket is { IsConnected: true };

    /// <summary>Says that it didn't work, and forgets the match.</summary>
    public void ConnectionFail(string tip)
    {
        ShowTipsFunc.Raise(tip);
        HideConnectionFunc.Raise();
        DisConnectFunc.Raise();
        currentMatch = null;
    }

    protected override void Created()
    {
        Object.Persist();
        StartRoutine(WaitForDesk());
    }

    private IEnumerator<Wait> WaitForDesk()
    {
        yield return Wait.Until(static () => NakamaManager.Instance.GetConnection().Session is not null);
        Initialize(NakamaManager.Instance.GetConnection());
    }

    private void Initialize(GameConnection connection)
    {
        if (connection is not { Client: { } desk, Socket: { } line, Session: { } signedIn })
        {
            Log.Warning("NakamaManager connection not ready. Cannot initialize NakamaRelayManager.", this);
            ConnectionFail(NakamaManager.Unreachable);
            return;
        }

        (client, socket, session, account) = (desk, line, signedIn, connection.Account);
        PlayerId = signedIn.UserId;
        PlayerName = account is { Username.Length: > 0 } ? account.Username
            : signedIn.Username.Length > 0 ? signedIn.Username
            : "Player_" + PlayerId[..Math.Min(ShortId, PlayerId.Length)];
        Log.Info($"NakamaRelayManager Initialized. User ID: {PlayerId}, Username: {PlayerName}", this);
        Listen(line);
        if (line.IsConnected)
            HandleConnected();
        else
            Log.Warning("NakamaRelayManager: Socket is not connected yet.", this);
    }

    private void Listen(DeskSocket line)
    {
        line.Connected += HandleConnected;
        line.Closed += HandleClosed;
        line.ReceivedError += error => Log.Warning("NakamaRelayManager: Socket error: " + error, this);
        line.ReceivedMatchPresence += change => Pass(
            OnMatchPresenceEvent, change, $"Received Match Presence: Joins={change.Joins.Length}, Leaves={change.Leaves.Length}");
        line.ReceivedMatchState += state => Pass(OnMatchStateEvent, state, $"Received Match State: OpCode={state.OpCode}");
        line.ReceivedMatchmakerMatched += matched => Pass(
            OnMatchmakerMatchedEvent, matched, "Received Matchmaker Matched: Ticket=" + matched.Ticket);
        line.ReceivedNotification += notification => Pass(
            OnNotificationReceivedEvent, notification,
            $"Received Notification: Code={notification.Code}, Subject={notification.Subject}");
    }

    private void Pass<T>(Signal<T> signal, T what, string text)
    {
        Log.Info(text, this);
        signal.Raise(what);
    }

    private void HandleConnected()
    {
        Log.Info("NakamaRelayManager: Socket connected.", this);
        HideConnectionFunc.Raise();
    }

    private void HandleClosed()
    {
        Log.Warning("NakamaRelayManager: Socket closed.", this);
        OnSocketDisconnectedEvent.Raise();
    }
}
