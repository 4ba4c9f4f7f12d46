namespace Morvane;

/// <summary>The enemy goes to where a player crawled out of its reach, waits, and looks under there.</summary>
public sealed class EnemyStateLookUnder : Component
{
    public Enemy Enemy = null!;
    public bool Active;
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

    protected override void FirstFrame() => Enemy = Object.Get<Enemy>();

    protected override void Update()
    {
        if (Enemy.CurrentState != EnemyState.LookUnder)
        {
            if (Take(ref Active))
                WaitDone = false;

            return;
        }

        if (!Active)
        {
            (Active, WaitDone) = (true, false);
            WaitTimer = World.Random.Range(WaitTimerMin, WaitTimerMax);
            LookTimer = World.Random.Range(LookTimerMin, LookTimerMax);
        }

        if (Enemy.MasterClient)
            Search();
    }

    protected override void SyncState(ref StateStream stream) => stream.Sync(ref WaitDone);

    private void Search()
    {
        const float Near = 0.1f;
        Vector3 place = Enemy.StateChase.SawPlayerNavmeshPosition;
        Enemy.SetChaseTimer();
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
