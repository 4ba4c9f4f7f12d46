namespace Morvane;

/// <summary>A timer of random length whose start, ticks and end reach every player.</summary>
public sealed partial class SyncedEventTimer : Component
{
    public float timerMin = 4f;
    public float timerMax = 5f;
    public float timer;
    public bool timerActive;
    public Signal onTimerStart = new();
    public Signal onTimerTick = new();
    public Signal onTimerEnd = new();

    /// <summary>Starts the timer for all. Only the master decides; a running timer starts anew.</summary>
    public void StartTimer()
    {
        if (!World.Room.IsMaster)
            return;

        timer = World.Random.Range(timerMin, timerMax);
        SendStartTimerRPC(RpcTarget.All);
    }

    /// <summary>Ends the timer for all before its time.</summary>
    public void EndTimer()
    {
        if (timerActive && World.Room.IsMaster)
            SendEndTimerRPC(RpcTarget.All);
    }

    protected override void Update()
    {
        if (!timerActive)
            return;

        onTimerTick.Raise();
        if (CountDown(ref timer))
            EndTimer();
    }

    [Rpc(RpcSender.Master)]
    private void StartTimerRPC()
    {
        timerActive = true;
        onTimerStart.Raise();
    }

    [Rpc(RpcSender.Master)]
    private void EndTimerRPC()
    {
        timerActive = false;
        onTimerEnd.Raise();
    }
}
