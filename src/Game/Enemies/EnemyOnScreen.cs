namespace Morvane;

/// <summary>
/// Whether players see the enemy. Each client looks for its own player and tells the others. "Culled" is what lies outside
/// the view or too far away; what is on the screen is not hidden by walls either.
/// </summary>
[Pending]
public sealed partial class EnemyOnScreen : Component
{
    public Enemy Enemy = null!;
    public Camera MainCamera = null!;

    /// <summary>What has to be seen of it; empty for the centre.</summary>
    [Authored] public List<Transform> points = [];

    public float maxDistance = 20f;

    /// <summary>Widens the view, in parts of the screen.</summary>
    public float paddingWidth = 0.1f;

    /// <inheritdoc cref="paddingWidth"/>
    public float paddingHeight = 0.1f;

    public bool LogicActive;
    public float OnScreenTimer = 0.25f;
    public bool OnScreenLocal;
    public bool OnScreenLocalPrevious;
    public bool CulledLocal;
    public bool CulledLocalPrevious;
    public bool OnScreenAny;
    public bool CulledAny;

    /// <summary>What each player's client reported, by the avatar's view id.</summary>
    public Dictionary<int, bool> OnScreenPlayer = [];

    /// <inheritdoc cref="OnScreenPlayer"/>
    public Dictionary<int, bool> CulledPlayer = [];

    /// <summary>Does this player see the enemy?</summary>
    public bool GetOnScreen(PlayerAvatar player) =>
        World.Room.IsMultiplayer ? OnScreenPlayer.GetValueOrDefault(player.View.Id) : OnScreenLocal;

    /// <summary>Tells everybody what the local player sees.</summary>
    public void OnScreenPlayerUpdate(PlayerAvatar player, bool onScreen, bool culled) =>
        SendOnScreenPlayerUpdateRPC(RpcTarget.All, player, onScreen, culled);

    public void PlayerAdded(int playerID)
    {
        OnScreenPlayer.TryAdd(playerID, false);
        CulledPlayer.TryAdd(playerID, false);
    }

    public void PlayerRemoved(int playerID)
    {
        OnScreenPlayer.Remove(playerID);
        CulledPlayer.Remove(playerID);
    }

    [Rpc(RpcSender.Anyone)]
    private void OnScreenPlayerUpdateRPC([SendersOwn] PlayerAvatar player, bool onScreen, bool culled)
    {
        OnScreenPlayer[player.View.Id] = onScreen;
        CulledPlayer[player.View.Id] = culled;
    }
}
