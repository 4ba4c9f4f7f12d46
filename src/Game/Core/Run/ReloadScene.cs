namespace Morvane;

/// <summary>Between two levels: waits until every player has arrived.</summary>
[Pending]
public sealed partial class ReloadScene : Component
{
    public int PlayersReady;
    public bool Restarting;
    public float minTime = 0.1f;

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref PlayersReady);

    [Rpc(RpcSender.Anyone)]
    private void PlayerReady() => PlayersReady++;
}
