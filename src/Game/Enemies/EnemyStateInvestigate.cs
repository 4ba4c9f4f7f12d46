namespace Morvane;

/// <summary>Tells an enemy's controller of a noise, and leads an enemy without one to the place.</summary>
public sealed partial class EnemyStateInvestigate : EnemySharedState
{
    public EnemyStateRoaming? Roaming;

    /// <summary>Above 1 the enemy hears farther.</summary>
    public float rangeMultiplier = 1f;

    /// <summary>The controller decides what follows from a noise.</summary>
    public bool OnlyEvent = true;

    public bool PhysObjectHitImpulse;
    public int PhysObjectHitCount;
    public int PhysObjectHitMax = 3;
    public float Speed;
    public float Acceleration;

    /// <summary>On every client, with <see cref="onInvestigateTriggeredPosition"/>.</summary>
    public Signal onInvestigateTriggered = new();

    public Vector3 onInvestigateTriggeredPosition;
    public LevelPoint? InvestigateLevelPoint;

    protected override EnemyState State => EnemyState.Investigate;

    /// <summary>The enemy hears something there. Only the master's calls count.</summary>
    public void Set(Vector3 position)
    {
        if (!World.Room.IsMaster)
            return;

        SendSetRPC(RpcTarget.All, position);
        if (!OnlyEvent && !HasLookedAt(position))
            GoTo(position);
    }

    [Rpc(RpcSender.Master)]
    private void SetRPC(Vector3 position)
    {
        onInvestigateTriggeredPosition = position;
        onInvestigateTriggered.Raise();
    }

    protected override void FirstFrame()
    {
        base.FirstFrame();
        Roaming = Object.Find<EnemyStateRoaming>();
    }

    protected override void Begin() => (PhysObjectHitCount, PhysObjectHitImpulse) = (0, true);

    protected override void Run()
    {
        Enemy.NavMeshAgent.UpdateAgent(Speed, Acceleration);
        if (Enemy.HasRigidbody)
            Enemy.Rigidbody.IdleSet(0.1f);

        bool hasAttack = Enemy.HasAttackPhysObject;
        bool wasStuck = hasAttack && Enemy.AttackStuckPhysObject.Check();
        bool isAttacking = hasAttack && Enemy.AttackStuckPhysObject.Active;
        if (!isAttacking)
            PhysObjectHitImpulse = true;
        else if (Take(ref PhysObjectHitImpulse))
            PhysObjectHitCount++;

        bool givesUp = PhysObjectHitCount >= PhysObjectHitMax;
        if (!Enemy.NavMeshAgent.IsUnderWay() || (wasStuck && !isAttacking) || givesUp)
            RoamOn(givesUp);
    }

    /// <summary>It has stood there for long. Whoever it pens in a corner would call it back with each step.</summary>
    private bool HasLookedAt(Vector3 position)
    {
        const float Long = 10f, Near = 2f;
        return Enemy is { HasRigidbody: true, Rigidbody: var body } && body.notMovingTimer > Long
            && Vector3.Distance(body.Transform.Position, position) < Near;
    }

    private void GoTo(Vector3 position)
    {
        switch (Enemy.CurrentState)
        {
            case EnemyState.Roaming or EnemyState.ChaseEnd or EnemyState.Investigate:
                Enemy.CurrentState = EnemyState.Investigate;
                InvestigateLevelPoint = Enemy.LevelPointNearest(position);
                Enemy.NavMeshAgent.SetDestination(position);
                break;
            case EnemyState.ChaseSlow:
                Enemy.StateChase.ChasePosition = position;
                Enemy.NavMeshAgent.SetDestination(position);
                break;
        }
    }

    private void RoamOn(bool elsewhere)
    {
        Enemy.CurrentState = EnemyState.Roaming;
        if (Roaming is null)
            return;

        Roaming.RoamingLevelPoint = InvestigateLevelPoint;
        Roaming.RoamingChangeCurrent =
            elsewhere ? 0 : World.Random.Range(Roaming.RoamingChangeMin, Roaming.RoamingChangeMax + 1);
    }
}
