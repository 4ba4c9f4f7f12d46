namespace Morvane;

/// <summary>What happens in the current lobby, and whom it is told.</summary>
public sealed partial class TolvarRelayManager
{
    /// <summary>The interface is to say that something is on its way.</summary>
    public Signal<string> ShowConnectionFunc = new();

    public Signal HideConnectionFunc = new();

    /// <summary>The interface is to say what went wrong.</summary>
    public Signal<string> ShowTipsFunc = new();

    public Signal DisConnectFunc = new();

    public Signal<Lobby> OnLobbyChangedEvent = new();

    public Signal OnLobbyDeletedEvent = new();

    public Signal<RoomPlayer> OnPlayerJoinedEvent = new();

    /// <summary>Carries the place in the list that the player had.</summary>
    public Signal<int> OnPlayerLeftEvent = new();

    /// <summary>From now on the lobby's changes are told here, in the frame after they arrive.</summary>
    public void SubscribeToLobbyEvents()
    {
        if (lobbyEvents is null)
            return;

        seenLobby = lobbyEvents.Lobby;
        Log.Info("Lobby event subscription established.");
    }

    protected override void Update()
    {
        if (lobbyEvents is null || seenLobby is not { } before)
            return;

        if (lobbyEvents.State == ConnectionState.Disconnected)
        {
            seenLobby = null;
            OnLobbyDeleted();
        }
        else if (lobbyEvents.Lobby != before)
        {
            seenLobby = lobbyEvents.Lobby;
            Compare(before, seenLobby);
        }
    }

    private void Compare(Lobby before, Lobby now)
    {
        OnLobbyChanged(now);
        for (int i = before.Players.Count - 1; i >= 0; i--)
        {
            if (!Has(now, before.Players[i]))
                OnPlayerLeft(i);
        }

        foreach (RoomPlayer player in now.Players)
        {
            if (!Has(before, player))
                OnPlayerJoined(player);
        }
    }

    /// <summary>His number changes as he enters the room.</summary>
    private static bool Has(Lobby lobby, RoomPlayer player) => lobby.Players.Any(present => present.Id == player.Id);

    private void OnLobbyChanged(Lobby lobby) => OnLobbyChangedEvent.Raise(lobby);

    private void OnLobbyDeleted()
    {
        OnLobbyDeletedEvent.Raise();
        Log.Info("[LobbyDeleted] This lobby has been deleted.");
    }

    private void OnPlayerJoined(RoomPlayer player)
    {
        OnPlayerJoinedEvent.Raise(player);
        Log.Info("[PlayerJoined] Player joined: " + player.Id);
    }

    private void OnPlayerLeft(int index)
    {
        OnPlayerLeftEvent.Raise(index);
        Log.Info("[PlayerLeft] Player left: " + index);
    }
}
