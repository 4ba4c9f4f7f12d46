namespace Morvane;

/// <summary>The enemy gives up: it stands for a moment before it wanders on.</summary>
public sealed class EnemyStateChaseEnd : EnemySharedState
{
    public float StateTimeMin = 2f;
    public float StateTimeMax = 2f;
    public float StateTimer;

    protected override EnemyState State => EnemyState.ChaseEnd;

    protected override void Begin()
    {
        Enemy.NavMeshAgent.ResetPath();
        StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);
    }

    protected override void Run()
    {
        Enemy.NavMeshAgent.UpdateAgent(0f, 5f);
        if (CountDown(ref StateTimer))
            Enemy.CurrentState = EnemyState.Roaming;
    }
}
