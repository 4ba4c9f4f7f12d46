namespace Morvane;

/// <summary>The servers that this player has heard of, and what the program was started for.</summary>
public sealed partial class SteamManager
{
    private const string ServersKey = "known servers";
    private const int MostServers = 8;

    /// <summary>The servers of invitations, as ADDRESS[:PORT], the last one first.</summary>
    public IReadOnlyList<string> KnownServers =>
        World.Preferences.GetString(ServersKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Friends who met at a server once are found there again by their code alone.</summary>
    public void RememberServer(string address)
    {
        if (address.Length == 0 || address.Contains(' '))
            return;

        string[] all = [address, .. KnownServers.Where(known => known != address).Take(MostServers - 1)];
        World.Preferences.Set(ServersKey, string.Join(' ', all));
        World.Preferences.Flush();
        World.Lobbies.Servers = all;
    }

    /// <summary>Hosts, or calls on a friend, as soon as the first menu stands.</summary>
    public void BeginWith(bool hosts, string invitation) => StartRoutine(RunErrand(hosts, invitation));

    private IEnumerator<Wait> RunErrand(bool hosts, string invitation)
    {
        while (!GameDirector.IsPlaying)
            yield return Wait.NextFrame;

        if (hosts)
        {
            Lobby_RoomName = $"{SteamName}'s truck";
            RunFlow.StartHosting();
        }
        else if (invitation.Length > 0)
        {
            JoinLobbyWithCode(invitation);
        }
    }
}
