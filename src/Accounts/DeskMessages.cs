namespace Morvane.Accounts;

/// <summary>
/// What one can ask an <see cref="AccountDesk"/>. Only the first two are answered to strangers. The numbers go over the
/// network: add at the end.
/// </summary>
public enum DeskQuestion : byte
{
    /// <summary>Which number must be signed?</summary>
    Greet = 17,
    SignIn,
    Refresh,
    Account,
    ReadObjects,
    WriteObjects,
    Call,
    TitleData,

    /// <summary>From now on tell me what others do.</summary>
    Connect,
    CreateMatch,
    JoinMatch,
    LeaveMatch,
    SendMatchState,
    ListMatches,
    AddMatchmaker,
    RemoveMatchmaker,
}

/// <summary>The desk refuses.</summary>
/// <param name="message">For the player, or for the log.</param>
/// <param name="statusCode">As in HTTP.</param>
/// <param name="cause">For the log of the server alone: it may name folders.</param>
public sealed class DeskException(string message, int statusCode, Exception? cause = null) : Exception(message, cause)
{
    public int StatusCode { get; } = statusCode;
}

/// <summary>Proves who asks: the public key, and the desk's own number signed with the private one.</summary>
public sealed record SignInQuestion(byte[] PublicKey, byte[] Signature, string Name);

/// <summary>Who is signed in, and until when. It is worth nothing on a line that has not signed.</summary>
public sealed record DeskSession(string AuthToken, string RefreshToken, string UserId, string Username)
{
    private const char Separator = '.';

    /// <summary>What the desk had of the player was damaged, and he begins anew. It is said once.</summary>
    public bool WasDamaged { get; init; }

    /// <summary>When the token ends. One that can't be read has ended.</summary>
    public DateTime ExpireTime => TimeOf(AuthToken);

    public bool HasExpired(DateTime time) => ExpireTime <= time;

    internal static string TokenFor(string id, DateTime end) => $"{id}{Separator}{new DateTimeOffset(end).ToUnixTimeSeconds()}";

    internal static DateTime TimeOf(string token) =>
        long.TryParse(token.Split(Separator)[^1], out long seconds) && seconds is > 0 and < 100_000_000_000
            ? DateTimeOffset.FromUnixTimeSeconds(seconds).UtcDateTime
            : DateTime.MinValue;

    internal static string OwnerOf(string token) => token.Split(Separator)[0];
}

/// <summary>A player as the desk knows him.</summary>
/// <param name="Id">His lasting id.</param>
/// <param name="Username">What he calls himself.</param>
/// <param name="Wallet">A JSON object: how much he has of each currency.</param>
/// <param name="BestLevel">The deepest level that he completed.</param>
/// <param name="BestMoney">What that run had earned, in thousands.</param>
public sealed record DeskAccount(string Id, string Username, string Wallet, int BestLevel, int BestMoney);

/// <summary>Something that is kept for a player. Without a key it stands for the whole collection.</summary>
public sealed record StorageObject(string Collection, string Key, string Value = "");

/// <summary>One of the desk's functions by its name.</summary>
public sealed record FunctionCall(string Function, string Payload);
