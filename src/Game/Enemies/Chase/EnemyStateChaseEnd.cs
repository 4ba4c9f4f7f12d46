namespace Morvane;

/// <summary>The enemy gives up: it stands for a moment before it wanders on.</summary>
public sealed class EnemyStateChaseEnd : Component
{
    public Enemy Enemy = null!;
    public bool Active;
    public float StateTimeMin = 2f;
    public float StateTimeMax = 2f;
    public float StateTimer;

    protected override void FirstFrame() => Enemy = Object.Get<Enemy>();

    protected override void Update()
    {
        if (Enemy.CurrentState != EnemyState.ChaseEnd)
        {
            Active = false;
            return;
        }

        if (!Enemy.MasterClient)
            return;

        if (!Active)
        {
            Active = true;
            Enemy.NavMeshAgent.ResetPath();
            StateTimer = World.Random.Range(StateTimeMin, StateTimeMax);
        }

        Enemy.NavMeshAgent.UpdateAgent(0f, 5f);
        if (CountDown(ref StateTimer))
            Enemy.CurrentState = EnemyState.Roaming;
    }
}
