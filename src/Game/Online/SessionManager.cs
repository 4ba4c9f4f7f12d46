namespace Morvane;

/// <summary>The microphones that were seen, and who wears the crown. Lives as long as the program.</summary>
[Pending]
public sealed class SessionManager : Component
{
    public static SessionManager instance => World.Find<SessionManager>();

    public List<string> micDeviceList = [];
    public string? micDeviceCurrent;
    public int micDeviceCurrentIndex;
    public string crownedPlayerSteamID = "";

    public void CrownPlayer() { }

    public PlayerAvatar? CrownedPlayerGet() => null;

    public void ResetCrown() => crownedPlayerSteamID = "";

    public void Reset() => crownedPlayerSteamID = "";
}
