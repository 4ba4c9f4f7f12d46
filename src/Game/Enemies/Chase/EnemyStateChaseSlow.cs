namespace Morvane;

/// <summary>The enemy searches on along the waypoints beyond the place where it lost the player.</summary>
public sealed class EnemyStateChaseSlow : EnemySharedState
{
    public float Speed = 2f;
    public float Acceleration = 5f;
    public float StateTimeMin = 4f;
    public float StateTimeMax = 8f;
    public float StateTimer;

    protected override EnemyState State => EnemyState.ChaseSlow;

    /// <summary>One waypoint on.</summary>
    public void ChaseAhead()
    {
        if (Enemy.GetLevelPointAhead(Enemy.StateChase.ChasePosition) is { } ahead)
            Enemy.StateChase.ChasePosition = ahead.Transform.Position;

        Enemy.NavMeshAgent.SetDestination(Enemy.StateChase.ChasePosition);
    }

    protected override void Begin()
    {
        ChaseAhead();
        StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);
    }

    protected override void Run()
    {
        Enemy.NavMeshAgent.UpdateAgent(Speed, Acceleration);
        if (Vector3.Distance(Transform.Position, Enemy.NavMeshAgent.GetDestination()) < 1f)
            ChaseAhead();

        if (CountDown(ref StateTimer))
            Enemy.CurrentState = EnemyState.ChaseEnd;
    }
}
