namespace Morvane;

/// <summary>Shows and sounds what the head does. The clips call the methods of the other half.</summary>
public sealed partial class EnemyHeadAnimationSystem : EnemyAnim
{
    /// <summary>Holds the head down while it looks under something.</summary>
    [Authored] public AnimatedOffset LookUnderOffset = null!;

    [Authored] public EnemyHeadFloat EnemyHeadFloat = null!;
    [Authored] public Particles TeleportParticlesTop = null!;
    [Authored] public Particles TeleportParticlesBot = null!;
    [Authored] public EnemyTriggerAttack EnemyTriggerAttack = null!;

    public Sound ChaseBegin = new();
    public Sound ChaseBeginGlobal = new();
    public Sound ChaseBeginToChase = new();
    public Sound ChaseToIdle = new();
    public Sound ChaseLoop = new();
    public Sound ChaseLoop2 = new();
    public Sound TeethChatter = new();
    public Sound MoveLong = new();
    public Sound MoveShort = new();
    public Sound BiteStart = new();
    public Sound BiteEnd = new();
    public Sound Spawn = new();
    public Sound Despawn = new();
    public Sound Hurt = new();

    /// <summary>Clips switch the loops of the chase.</summary>
    public bool ChaseLoopActive;

    public float IdleTeethTimeMin = 6f;
    public float IdleTeethTimeMax = 16f;
    public float IdleTeethTime;
    public bool IdleTeethTrigger;

    /// <summary>It is biting at something in its way.</summary>
    public bool IdleBiteTrigger;

    private const string Bite = "Chase Bite";

    public override void SetSpawn()
    {
        base.SetSpawn();
        IdleBiteTrigger = IdleTeethTrigger = EnemyTriggerAttack.Attack = false;
    }

    public void IdleTeeth() => SendIdleTeethRPC(RpcTarget.All);

    public void ChaseBiteTrigger() => SendChaseBiteTriggerRPC(RpcTarget.All);

    /// <summary>It is stuck at something, and bites it.</summary>
    public void AttackStuckPhysObject()
    {
        if (IdleBiteTrigger)
            return;

        IdleBiteTrigger = true;
        SendIdleBiteRPC(RpcTarget.All);
    }

    protected override void Created() => IdleTeethTime = World.EffectRandom.Range(IdleTeethTimeMin, IdleTeethTimeMax);

    protected override void Update()
    {
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        EnemyState state = enemy.CurrentState;
        bool isIdle = state is EnemyState.Spawn or EnemyState.Roaming or EnemyState.ChaseEnd or EnemyState.Investigate;
        ShowIdle(isIdle || enemy.Stunned);
        IdleBiteTrigger &= isIdle && !enemy.Stunned; // a bite cut short would block all later ones
        animator.SetBool("Stunned", enemy.Stunned);
        animator.SetBool("ChaseBegin", state == EnemyState.ChaseBegin);
        animator.SetBool("Chase", state is EnemyState.Chase or EnemyState.ChaseSlow);
        if (animator.State == Bite)
            EnemyTriggerAttack.Attack = false;
        else if (EnemyTriggerAttack.Attack && World.Room.IsMaster)
            ChaseBiteTrigger();

        if (enemy.StateLookUnder.WaitDone && state == EnemyState.LookUnder)
            LookUnder();

        ChaseLoop.PlayLoop(ChaseLoopActive, 5f, 5f);
        ChaseLoop2.PlayLoop(ChaseLoopActive, 5f, 5f);
        if (animator.State != Bite)
            TellOfLeaving("Despawn");
    }

    private void ShowIdle(bool isIdle)
    {
        animator.SetBool("Idle", isIdle);
        if (!isIdle)
        {
            if (IdleTeethTime < IdleTeethTimeMin)
                IdleTeethTime = World.EffectRandom.Range(IdleTeethTimeMin, IdleTeethTimeMax);

            return;
        }

        if (World.Room.IsMaster && CountDown(ref IdleTeethTime))
        {
            IdleTeeth();
            IdleTeethTime = World.EffectRandom.Range(IdleTeethTimeMin, IdleTeethTimeMax);
        }

        if (Take(ref IdleTeethTrigger))
            animator.SetTrigger("IdleTeeth");
    }

    private void LookUnder()
    {
        enemy.Rigidbody.OverrideFollowPosition(0.1f, 50f);
        enemy.Rigidbody.OverrideFollowRotation(0.1f, 2f);
        LookUnderOffset.Active(0.1f);
        EnemyHeadFloat.Disable(0.5f);
    }

    [Rpc(RpcSender.Master)]
    private void IdleTeethRPC() => IdleTeethTrigger = true;

    [Rpc(RpcSender.Master)]
    private void IdleBiteRPC() => animator.SetTrigger("IdleBite");

    [Rpc(RpcSender.Master)]
    private void ChaseBiteTriggerRPC() => animator.SetTrigger("ChaseBite");
}
