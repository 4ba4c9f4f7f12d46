namespace Morvane;

/// <summary>Sends an enemy away after a long chase or when it is stuck too often.</summary>
public sealed class EnemyStateDespawn : Component
{
    public Enemy Enemy = null!;
    public bool Active;
    public bool StuckDespawn = true;
    public int StuckDespawnCount = 10;
    public bool ChaseDespawn = true;

    /// <summary>Seconds of chasing that make it leave; 0 for never.</summary>
    public float DespawnAfterChaseTime = 10f;

    public float ChaseTimer;

    /// <summary>Chases that follow within this time add up.</summary>
    public float ChaseResetTimer;

    public Signal OnDespawn = new();

    /// <summary>Leaving ends with a clip. If that was cut short, the enemy goes this long after its start.</summary>
    public float LongestLeave = 3.5f;

    /// <summary>It walks to a quiet place before the clip begins. Controllers repeat it on their way.</summary>
    public float walkTimer;

    private const float LongestWay = 30f;

    private float clipTimer;
    private float leaveTimer;

    /// <summary>Each jump to get free resets the count, so the body keeps its own.</summary>
    public bool IsStuck => Enemy.StuckCount >= StuckDespawnCount || Enemy is { HasRigidbody: true, Rigidbody.IsTrapped: true };

    public void Despawn()
    {
        OnDespawn.Raise();
        Enemy.EnemyParent.Despawn();
    }

    protected override void FirstFrame() => Enemy = Object.Get<Enemy>();

    protected override void Update()
    {
        if (World.Room.IsMaster)
        {
            if (ChaseDespawn && DespawnAfterChaseTime > 0f)
                CountChase();

            if (StuckDespawn && IsStuck && Enemy.CurrentState != EnemyState.Despawn)
                LeaveStuck();

            EndLeaving();
        }

        Active = Enemy.CurrentState == EnemyState.Despawn;
    }

    private void CountChase()
    {
        const float ResetTime = 10f;
        if (Enemy.CurrentState is not (EnemyState.Chase or EnemyState.ChaseSlow or EnemyState.LookUnder))
        {
            if (CountDown(ref ChaseResetTimer))
                ChaseTimer = 0f;

            return;
        }

        ChaseTimer += Delta;
        ChaseResetTimer = ResetTime;
        if (ChaseTimer < DespawnAfterChaseTime)
            return;

        Enemy.CurrentState = EnemyState.Despawn;
        ChaseTimer = 0f;
    }

    private void LeaveStuck()
    {
        if (Enemy.HasVision)
            Enemy.Vision.DisableTimer = 0.25f;

        Enemy.CurrentState = EnemyState.Despawn;
    }

    private void EndLeaving()
    {
        bool leaves = Enemy.CurrentState == EnemyState.Despawn;
        bool walks = !CountDown(ref walkTimer);
        leaveTimer = leaves ? leaveTimer + Delta : 0f;
        clipTimer = leaves && !walks ? clipTimer + Delta : 0f;
        if (clipTimer <= LongestLeave && leaveTimer <= LongestWay)
            return;

        leaveTimer = clipTimer = 0f;
        Enemy.EnemyParent.Despawn();
    }
}
