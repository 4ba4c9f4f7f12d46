namespace Morvane;

/// <summary>Between two levels: waits until every player has arrived.</summary>
public sealed partial class ReloadScene : Component
{
    public int PlayersReady;
    public bool Restarting;
    public float minTime = 0.1f;

    private Engine.Barrier arrived = null!;

    protected override void Created()
    {
        arrived = new Engine.Barrier(World, "come along");
        World.Room.onDisconnected += EndSession;
    }

    protected override void FirstFrame()
    {
        if (World.Room.IsMultiplayer)
            SendPlayerReady(RpcTarget.All);
    }

    protected override void Update()
    {
        if (!CountDown(ref minTime) || Restarting || !World.Room.IsMaster)
            return;

        if (World.Room.IsMultiplayer && !arrived.IsOpen)
            return;

        Restarting = true;
        Log.Info("Loading scene Main", this);
        World.LoadSceneInBackground("Main");
    }

    /// <summary>The host is gone before the next level has begun.</summary>
    private void EndSession(RoomFault cause)
    {
        Restarting = true;
        NetworkManager.TellWhySessionEnded(cause);
        StartRoutine(RunManager.instance.LeaveToMainMenu());
    }

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref PlayersReady);

    [Rpc(RpcSender.Anyone, "speaks for himself")]
    private void PlayerReady()
    {
        arrived.Report(World.Room.Caller);
        PlayersReady = arrived.Count;
    }
}
