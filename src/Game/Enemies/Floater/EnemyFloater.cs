namespace Morvane;

/// <summary>
/// Hovers after players, and stops beside them to take their weight away: they rise, hang, and fall. After three times it
/// has had enough.
/// </summary>
public sealed partial class EnemyFloater : EnemyController<EnemyFloater.State>
{
    public enum State { Spawn, Idle, Roam, Investigate, Notice, GoToPlayer, Sneak, ChargeAttack, DelayAttack, Attack, Stun, Leave, Despawn }

    [Authored] public EnemyFloaterAnim animator = null!;
    [Authored] public Particles particleDeathImpact = null!;
    [Authored] public Particles particleDeathBitsFar = null!;
    [Authored] public Particles particleDeathBitsShort = null!;
    [Authored] public Particles particleDeathSmoke = null!;

    /// <summary>Where the target player was when it last asked for a way.</summary>
    public Vector3 targetPosition;

    /// <summary>On the floor below it.</summary>
    [Authored] public Transform feetTransform = null!;

    /// <summary>What the body follows: it bobs up and down.</summary>
    [Authored] public Transform followParentTransform = null!;
    public Curve followParentCurve = Curve.EaseInOut;
    public float followParentLerp;

    /// <summary>Metres that it hovers above the floor.</summary>
    public float hoverHeight = 0.8f;

    /// <summary>Attacks since it has come, or last walked off.</summary>
    public int attackCount;

    public override bool IsHunting => currentState is >= State.Notice and <= State.Attack;

    public bool IsAttacking => currentState is >= State.ChargeAttack and <= State.Attack;

    protected override State LeavingState => State.Leave;

    protected override State? InvestigatingState => State.Investigate;

    protected override bool IsCalm => currentState is State.Idle or State.Roam or State.Investigate;

    protected override bool StaysOnFloor => true;

    public override void OnVision()
    {
        if (IsLeavingLevel || enemy.Vision.onVisionTriggeredPlayer is not { } player)
            return;

        if (IsCalm)
            UpdateState(enemy.OnScreen.OnScreenAny ? State.Notice : State.Sneak, player);
        else if (currentState is State.GoToPlayer or State.Sneak && player == playerTarget)
            stateTimer = 2f;
    }

    public override void OnHurt()
    {
        animator.SfxHurt();
        if (currentState == State.Leave)
            UpdateState(State.Idle);
    }

    public override void OnDeath()
    {
        animator.SfxDeath();
        BurstApart(particleDeathImpact, particleDeathBitsFar, particleDeathBitsShort, particleDeathSmoke);
    }

    public override void OnGrabbed()
    {
        if (currentState != State.Leave || Body.onGrabbedPlayerAvatar is not { } player || !TakesOffenceAt(player))
            return;

        if (!enemy.IsStunned())
            SendNoticeRPC(RpcTarget.All);

        UpdateState(State.Notice, player);
    }

    public override void Attack(PlayerAvatar player) => UpdateState(State.ChargeAttack, player);

    public override void Perform(PlayerAvatar player) => UpdateState(State.Notice, player);

    protected override void StateBegan()
    {
        if (currentState != State.Spawn)
            return;

        attackCount = 0;
        animator.SetSpawn();
    }

    protected override void Update()
    {
        if (!World.Room.IsMaster || !LevelGenerator.Instance.Generated)
            return;

        Hover();
        if (IsLeavingLevel && currentState != State.Despawn)
        {
            enemy.StateDespawn.walkTimer = 0.2f; // whatever it has begun it finishes first
            if (!enemy.Stunned && currentState is State.Idle or State.Leave)
                UpdateState(State.Despawn);
        }

        if (enemy.Stunned)
            UpdateState(State.Stun);

        RunState();
        TurnTo(currentState == State.Notice && HasTarget
            ? playerTarget!.Transform.Position - Body.Transform.Position
            : Rotations.Direction(Agent.AgentVelocity));
    }

    private void Hover()
    {
        const float Pace = 0.4f, Sway = 0.2f;
        float height = hoverHeight - (Sway / 2f) + (Sway * Math.Clamp(followParentCurve.At(followParentLerp), 0f, 1f));
        followParentLerp += Pace * Delta;
        if (followParentLerp > 1f)
            followParentLerp = 0f;

        followParentTransform.LocalPosition = followParentTransform.LocalPosition with { Y = height };
    }

    [Rpc(RpcSender.Master)]
    private void NoticeRPC() => animator.NoticeSet();
}
