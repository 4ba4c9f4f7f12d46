namespace Morvane;

/// <summary>What others need to ask the desk of accounts. Empty until the player is signed in.</summary>
public sealed class GameConnection
{
    public DeskClient? Client { get; private set; }

    public DeskSession? Session { get; set; }

    /// <summary>As it was at the start; null if the desk didn't give it.</summary>
    public DeskAccount? Account { get; set; }

    public void Init(DeskClient client, DeskAccount? account, DeskSession session) =>
        (Client, Account, Session) = (client, account, session);
}

/// <summary>Keys of the preferences.</summary>
public static class GameConstants
{
    public const string DeviceIdKey = "nakama.deviceId";
    public const string AuthTokenKey = "nakama.authToken";
    public const string RefreshTokenKey = "nakama.refreshToken";
}

/// <summary>
/// Signs the player in when the program starts, by the key that is also his in rooms. What is stored here proves nothing.
/// </summary>
public sealed class NakamaManager : YSingleton<NakamaManager>
{
    private readonly GameConnection connection = new();
    private DeskClient client = null!;

    /// <summary>Carries the account, once.</summary>
    public Signal<DeskAccount?> OnAccountUpdated = new();

    private Preferences Stored => World.Preferences;

    public GameConnection GetConnection() => connection;

    protected override void Created()
    {
        base.Created();
        Object.RunsWhileHalted = true;
    }

    protected override void FirstFrame()
    {
        if (connection.Session is not null)
            return;

        if (Stored.GetString(GameConstants.DeviceIdKey).Length == 0)
            Stored.Set(GameConstants.DeviceIdKey, Guid.NewGuid().ToString());

        string data = World.Data.Path;
        client = new DeskClient(
            data.Length > 0 ? Path.Combine(data, "account") : "", World.Resources.ReadText("config/ShopConfig.json") ?? "[]");
        StartRoutine(Initialize());
    }

    protected override void Update() => client?.Receive();

    private IEnumerator<Wait> Initialize()
    {
        while (TolvarRelayManager.Instance?.Identity is null)
            yield return Wait.NextFrame;

        TolvarRelayManager player = TolvarRelayManager.Instance;
        client.SignIn(this, player.Identity, player.PlayerName, Resume, Fail);
    }

    /// <summary>Goes on with the stored session while it lasts for another day.</summary>
    private void Resume(DeskSession fresh)
    {
        var stored = new DeskSession(
            Stored.GetString(GameConstants.AuthTokenKey), Stored.GetString(GameConstants.RefreshTokenKey), fresh.UserId,
            fresh.Username);
        if (stored.AuthToken.Length == 0)
            Begin(fresh);
        else if (!stored.HasExpired(DateTime.UtcNow.AddDays(1)))
            FetchAccount(stored);
        else
            client.Ask<DeskSession>(this, DeskQuestion.Refresh, stored.RefreshToken, Refreshed, _ => Begin(fresh));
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

    private void FetchAccount(DeskSession session) => client.Ask<DeskAccount>(
        this, DeskQuestion.Account, "", account => Finish(session, account), refusal =>
        {
            Log.Warning("Error getting user account: " + refusal.Message, this);
            Finish(session, null);
        });

    private void Finish(DeskSession session, DeskAccount? account)
    {
        connection.Init(client, account, session);
        OnAccountUpdated.Raise(account);
    }

    /// <summary>The game goes on with the looks that it knows.</summary>
    private void Fail(DeskException refusal) => Log.Warning($"No account: {refusal.Message}", this);
}
