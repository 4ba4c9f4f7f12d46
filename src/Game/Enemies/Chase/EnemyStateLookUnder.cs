namespace Morvane;

/// <summary>The enemy goes to where a player crawled out of its reach, waits, and looks under there.</summary>
public sealed class EnemyStateLookUnder : EnemySharedState
{
    public float Speed = 3f;
    public float Acceleration = 10f;
    public float WaitTimerMin = 0.5f;
    public float WaitTimerMax = 1.5f;
    public float WaitTimer = 999f;

    /// <summary>It looks under there now. On every client.</summary>
    public bool WaitDone;

    public float LookTimerMin = 3f;
    public float LookTimerMax = 5f;
    public float LookTimer = 999f;

    protected override EnemyState State => EnemyState.LookUnder;

    protected override void Begin()
    {
        WaitTimer = World.Random.Range(WaitTimerMin, WaitTimerMax);
        LookTimer = World.Random.Range(LookTimerMin, LookTimerMax);
    }

    protected override void End() => WaitDone = false;

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref WaitDone);

    protected override void Run()
    {
        const float Near = 0.1f;
        Vector3 place = Enemy.StateChase.SawPlayerNavmeshPosition;
        Enemy.NavMeshAgent.SetDestination(place);
        Enemy.NavMeshAgent.UpdateAgent(Speed, Acceleration);
        if (WaitDone)
        {
            if (CountDown(ref LookTimer))
            {
                Enemy.CurrentState = EnemyState.ChaseSlow;
                return;
            }
        }
        else if (((Transform.Position - place) with { Y = 0f }).Length() < Near || Enemy.NavMeshAgent.Agent.IsAtTakenGoal())
        {
            WaitDone = CountDown(ref WaitTimer);
        }

        if (Enemy.TargetPlayerAvatar.IsAlive() && Enemy.Vision.VisionTriggered.GetValueOrDefault(Enemy.TargetPlayerViewID)
            && Vector3.DistanceSquared(Enemy.TargetPlayerAvatar.LastNavmeshPosition, place) >= 1e-10f)
        {
            Enemy.CurrentState = EnemyState.Chase;
        }
    }
}
