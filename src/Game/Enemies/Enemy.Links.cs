namespace Morvane;

/// <summary>
/// The other parts of the enemy. Not every enemy has each of them: ask first, unless you know the kind.
/// </summary>
public sealed partial class Enemy
{
    public EnemyVision Vision = null!;
    public EnemyPlayerDistance PlayerDistance = null!;
    public EnemyOnScreen OnScreen = null!;
    public EnemyPlayerRoom PlayerRoom = null!;
    public EnemyRigidbody Rigidbody = null!;
    public EnemyNavMeshAgent NavMeshAgent = null!;
    public EnemyAttackStuckPhysObject AttackStuckPhysObject = null!;
    public EnemyStateInvestigate StateInvestigate = null!;
    public EnemyStateChaseBegin StateChaseBegin = null!;
    public EnemyStateChase StateChase = null!;
    public EnemyStateLookUnder StateLookUnder = null!;
    public EnemyStateDespawn StateDespawn = null!;
    public EnemyStateSpawn StateSpawn = null!;
    public EnemyStateStunned StateStunned = null!;
    public EnemyGrounded Grounded = null!;
    public EnemyJump Jump = null!;
    public EnemyHealth Health = null!;

    /// <summary>The mind of its kind.</summary>
    public EnemyController Controller = null!;

    public bool HasVision => Vision is not null;

    public bool HasPlayerDistance => PlayerDistance is not null;

    public bool HasOnScreen => OnScreen is not null;

    public bool HasPlayerRoom => PlayerRoom is not null;

    public bool HasRigidbody => Rigidbody is not null;

    public bool HasNavMeshAgent => NavMeshAgent is not null;

    public bool HasAttackPhysObject => AttackStuckPhysObject is not null;

    public bool HasStateInvestigate => StateInvestigate is not null;

    public bool HasStateChaseBegin => StateChaseBegin is not null;

    public bool HasStateChase => StateChase is not null;

    public bool HasStateLookUnder => StateLookUnder is not null;

    public bool HasStateDespawn => StateDespawn is not null;

    public bool HasStateSpawn => StateSpawn is not null;

    public bool HasStateStunned => StateStunned is not null;

    public bool HasGrounded => Grounded is not null;

    public bool HasJump => Jump is not null;

    public bool HasHealth => Health is not null;

    /// <summary>The body, the ground check and the jumps add themselves.</summary>
    private void LinkParts()
    {
        Vision = Object.Find<EnemyVision>()!;
        PlayerDistance = Object.Find<EnemyPlayerDistance>()!;
        OnScreen = Object.Find<EnemyOnScreen>()!;
        PlayerRoom = Object.Find<EnemyPlayerRoom>()!;
        NavMeshAgent = Object.Find<EnemyNavMeshAgent>()!;
        AttackStuckPhysObject = Object.Find<EnemyAttackStuckPhysObject>()!;
        StateInvestigate = Object.Find<EnemyStateInvestigate>()!;
        StateChaseBegin = Object.Find<EnemyStateChaseBegin>()!;
        StateChase = Object.Find<EnemyStateChase>()!;
        StateLookUnder = Object.Find<EnemyStateLookUnder>()!;
        StateDespawn = Object.Find<EnemyStateDespawn>()!;
        StateSpawn = Object.Find<EnemyStateSpawn>()!;
        StateStunned = Object.Find<EnemyStateStunned>()!;
        Health = Object.Find<EnemyHealth>()!;
        Controller = Object.Find<EnemyController>()!;
    }
}
