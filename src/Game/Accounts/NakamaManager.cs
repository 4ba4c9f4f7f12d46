namespace Morvane;

/// <summary>
/// Signs the player in when the program starts, by the key that is also his in rooms. What is stored here proves nothing.
/// </summary>
public sealed partial class NakamaManager : YSingleton<NakamaManager>
{
    /// <summary>What players read where the desk should answer.</summary>
    internal const string Unreachable = "The accounts can't be reached.";

    private const string ToldNameKey = "name at the desk";
    private const float FirstPause = 1f, LongestPause = 30f;

    public readonly GameConnection _connection = new();
    private DeskClient? client;
    private DeskSocket socket = null!;
    private Routine? connecting;
    private bool isQuitting;

    /// <summary>Carries the account, once.</summary>
    public Signal<DeskAccount?> OnAccountUpdated = new();

    /// <summary>Nobody needs to wait any longer: the desk has answered, or won't, or the player must decide something first.</summary>
    public bool IsSettled { get; private set; }

    private Preferences Stored => World.Preferences;

    /// <summary>The desk has found the account damaged, and the player doesn't know it yet.</summary>
    internal bool hasLostAccount;

    public GameConnection GetConnection() => _connection;

    protected override void Created()
    {
        base.Created();
        Object.RunsWhileHalted = true;
    }

    protected override void FirstFrame()
    {
        if (_connection.Session is not null)
            return;

        if (Stored.GetString(GameConstants.DeviceIdKey).Length == 0)
            Stored.Set(GameConstants.DeviceIdKey, Guid.NewGuid().ToString());

        StartRoutine(Initialize());
    }

    protected override void Update() => client?.Receive();

    protected override void OnQuit()
    {
        isQuitting = true;
        client?.Close();
    }

    private IEnumerator<Wait> Initialize()
    {
        while (TolvarRelayManager.Instance?.Identity is null)
            yield return Wait.NextFrame;

        if (NeedsConsent)
            yield return Wait.For(AskForConsent());

        client = OpenDesk();
        TolvarRelayManager player = TolvarRelayManager.Instance;
        client.SignIn(this, player.Identity, player.PlayerName, Resume, Fail);
    }

    /// <summary>Goes on with the stored session while it lasts for another day.</summary>
    private void Resume(DeskSession fresh)
    {
        hasLostAccount |= fresh.WasDamaged;
        var stored = new DeskSession(
            Stored.GetString(GameConstants.AuthTokenKey), Stored.GetString(GameConstants.RefreshTokenKey), fresh.UserId,
            fresh.Username);
        if (stored.AuthToken.Length == 0)
            Begin(fresh);
        else if (!stored.HasExpired(DateTime.UtcNow.AddDays(1)))
            FetchAccount(stored);
        else
            client!.Ask<DeskSession>(this, DeskQuestion.Refresh, stored.RefreshToken, Refreshed, _ => Begin(fresh));
    }

    private void Refreshed(DeskSession session)
    {
        Stored.Set(GameConstants.AuthTokenKey, session.AuthToken);
        FetchAccount(session);
    }

    private void Begin(DeskSession session)
    {
        Stored.Set(GameConstants.RefreshTokenKey, session.RefreshToken);
        Stored.Set(GameConstants.AuthTokenKey, session.AuthToken);
        FetchAccount(session);
    }

    private void FetchAccount(DeskSession session)
    {
        socket = new DeskSocket(client!);
        socket.Closed += Connect;
        Connect();
        client!.Ask<DeskAccount>(this, DeskQuestion.Account, "", account => Finish(session, account), refusal =>
        {
            Log.Warning("Error getting user account: " + refusal.Message, this);
            Finish(session, null);
        });
    }

    private void Finish(DeskSession session, DeskAccount? account)
    {
        IsSettled = true;
        _connection.Init(client!, socket, account, session);
        if (account is not null)
            SettleName(account.Username);

        OnAccountUpdated.Raise(account);
    }

    /// <summary>Lets the desk know what the player calls himself.</summary>
    internal void TellName(string name) => client?.Call<PublicCard>(
        this, "updateName", new { name }, card => Stored.Set(ToldNameKey, card.Name),
        refusal => Log.Warning("Error updating username: " + refusal.Message, this));

    /// <summary>
    /// The player has one name on all his computers. The newer one counts: his own, if he has changed it here since the desk
    /// last heard of it.
    /// </summary>
    private void SettleName(string atDesk)
    {
        string here = TolvarRelayManager.Instance.PlayerName, told = Stored.GetString(ToldNameKey);
        if (told.Length > 0 && told != here)
        {
            TellName(here);
            return;
        }

        Stored.Set(ToldNameKey, atDesk);
        if (atDesk == here)
            return;

        TolvarRelayManager.Instance.PlayerName = atDesk;
        EventManager.TriggerEvent(GameEvent.UserNameEvent, atDesk);
    }

    /// <summary>The game goes on with the looks that it knows.</summary>
    private void Fail(DeskException refusal)
    {
        IsSettled = true;
        client?.Close();
        (fault, client) = (refusal.Message + " You keep what you wear.", null);
        Log.Warning($"No account: {refusal.Message}", this);
    }

    /// <summary>Tries until the socket is connected, each time after a longer pause.</summary>
    private void Connect()
    {
        StopRoutine(connecting);
        connecting = StartRoutine(Connecting());
    }

    private IEnumerator<Wait> Connecting()
    {
        for (float pause = FirstPause; !socket.IsConnected && !isQuitting; pause = Math.Min(pause * 2f, LongestPause))
        {
            bool isAnswered = false;
            socket.Connect(this, refusal =>
            {
                isAnswered = true;
                Log.Warning("Error connecting socket: " + refusal.Message, this);
            });
            yield return Wait.Until(() => isAnswered || socket.IsConnected);
            if (!socket.IsConnected)
                yield return Wait.SecondsOfRealTime(pause);
        }
    }
}
