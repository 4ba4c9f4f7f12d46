namespace Morvane;

/// <summary>
/// Lets an enemy without a controller of its own chase a player. It follows him for a while after it last saw him, then goes
/// on ahead, and remembers where it saw him hide.
/// </summary>
public sealed class EnemyStateChase : EnemySharedState
{
    public float Speed = 4f;
    public float Acceleration = 10f;
    public float StateTimeMin = 6f;
    public float StateTimeMax = 10f;
    public float StateTimer;

    /// <summary>Seconds for which it still knows where he is when it has lost sight of him.</summary>
    public float VisionTime = 1f;

    public float VisionTimer;

    /// <summary>Whoever is seen for so many checks in a row is chased for longer.</summary>
    public int VisionsToReset = 4;

    /// <summary>Where the chase leads.</summary>
    public Vector3 ChasePosition;

    /// <summary>The way ends at the player.</summary>
    public bool ChaseCanReach = true;

    public bool ChaseCanReachSet;
    public bool SawPlayerHide;

    /// <summary>Where it can stand to look at the hiding place.</summary>
    public Vector3 SawPlayerNavmeshPosition;

    public Vector3 SawPlayerHidePosition;
    public float CantReachTime;

    /// <summary>It never leaves the walkable floor to come at a player straight.</summary>
    public bool ChaseOnlyOnNavmesh = true;

    protected override EnemyState State => EnemyState.Chase;

    protected override void Begin()
    {
        if (Enemy.TargetPlayerAvatar is { } target && target.IsAlive())
            (target.LastNavMeshPositionTimer, ChasePosition) = (0f, target.Transform.Position);

        (ChaseCanReachSet, SawPlayerHide, VisionTimer, CantReachTime) = (false, false, VisionTime, 0f);
        StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);
    }

    protected override void Run()
    {
        if (!Enemy.TargetPlayerAvatar.IsAlive())
        {
            Enemy.CurrentState = EnemyState.Roaming;
            return;
        }

        PlayerAvatar target = Enemy.TargetPlayerAvatar;
        Enemy.NavMeshAgent.UpdateAgent(Speed, Acceleration);
        if (Enemy.Vision.VisionTriggered.GetValueOrDefault(target.View.Id))
            VisionTimer = VisionTime;
        else
            CountDown(ref VisionTimer);

        if (VisionTimer > 0f)
        {
            Follow(target);
        }
        else if (SawPlayerHide)
        {
            Enemy.CurrentState = EnemyState.LookUnder;
            return;
        }
        else
        {
            GoAhead();
        }

        CountTime(target);
    }

    private void Follow(PlayerAvatar target)
    {
        const float OffFloor = 0.25f;
        Vector3 place = target.Transform.Position;
        EnemyNavMeshAgent agent = Enemy.NavMeshAgent;
        if (!ChaseOnlyOnNavmesh && target.LastNavMeshPositionTimer > OffFloor)
        {
            agent.Disable(0.1f);
            Transform.Position = Easing.Toward(Transform.Position, place, Speed * Delta);
            return;
        }

        agent.Enable();
        agent.SetDestination(target.LastNavmeshPosition);
        if (ChaseCanReachSet && agent.Agent.HasPath)
            JudgeWay(target, place);

        ChaseCanReachSet = true;
    }

    private void JudgeWay(PlayerAvatar target, Vector3 place)
    {
        const float Near = 0.5f;
        ChasePosition = Enemy.NavMeshAgent.GetPoint();
        ChaseCanReach = Vector3.Distance(ChasePosition, place) <= Near;
        if (ChaseCanReach || !target.isCrawling)
            return;

        (SawPlayerHidePosition, SawPlayerNavmeshPosition, SawPlayerHide) = (place, target.LastNavmeshPosition, true);
    }

    /// <summary>To where he was last, and from waypoint to waypoint beyond that.</summary>
    private void GoAhead()
    {
        Enemy.NavMeshAgent.SetDestination(ChasePosition);
        if (Vector3.Distance(Transform.Position, ChasePosition) >= 1f)
            return;

        if (Enemy.GetLevelPointAhead(ChasePosition) is { } ahead)
            Enemy.NavMeshAgent.SetDestination(ahead.Transform.Position);

        ChasePosition = Enemy.NavMeshAgent.GetDestination();
        (ChaseCanReach, ChaseCanReachSet) = (true, false);
    }

    private void CountTime(PlayerAvatar target)
    {
        const float Patience = 2f;
        int id = target.View.Id;
        if (ChaseCanReach)
        {
            CantReachTime = 0f;
            if (Enemy.Vision.VisionsTriggered.GetValueOrDefault(id) >= VisionsToReset)
                StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);
        }
        else
        {
            CantReachTime += Delta;
            if (CantReachTime > Patience)
            {
                Enemy.Vision.VisionsTriggered[id] = 0;
                Enemy.CurrentState = EnemyState.ChaseSlow;
                return;
            }
        }

        if (CountDown(ref StateTimer))
            Enemy.CurrentState = EnemyState.ChaseSlow;

        if (!target.isDisabled)
            return;

        Enemy.Vision.VisionsTriggered[id] = 0;
        Enemy.CurrentState = EnemyState.Roaming;
    }
}
