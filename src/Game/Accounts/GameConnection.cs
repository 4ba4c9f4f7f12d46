namespace Morvane;

/// <summary>What others need to ask the desk of accounts. Empty until the player is signed in.</summary>
public sealed class GameConnection
{
    public DeskClient? Client { get; private set; }

    /// <summary>Brings what the desk says unasked.</summary>
    public DeskSocket? Socket { get; private set; }

    public DeskSession? Session { get; set; }

    /// <summary>As it was at the start; null if the desk didn't give it.</summary>
    public DeskAccount? Account { get; set; }

    public void Init(DeskClient client, DeskSocket socket, DeskAccount? account, DeskSession session) =>
        (Client, Socket, Account, Session) = (client, socket, account, session);
}

/// <summary>Keys of the preferences.</summary>
public static class GameConstants
{
    public const string DeviceIdKey = "nakama.deviceId";
    public const string AuthTokenKey = "nakama.authToken";
    public const string RefreshTokenKey = "nakama.refreshToken";
}
