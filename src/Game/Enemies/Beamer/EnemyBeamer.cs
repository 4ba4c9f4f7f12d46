namespace Morvane;

/// <summary>
/// Sweeps a beam across whom it sees, and kicks who stands too near. While the beam cools it runs to where he was.
/// </summary>
public sealed partial class EnemyBeamer : EnemyController<EnemyBeamer.State>
{
    public enum State
    {
        Spawn, Idle, Roam, Investigate, AttackStart, Attack, AttackEnd, MeleeStart, Melee, Seek, Leave, Stun, Despawn,
    }

    [Authored] public EnemyBeamerAnim anim = null!;
    [Authored] public Transform hatTransform = null!;
    [Authored] public Transform bottomTransform = null!;
    [Authored] public Particles particleDeathSmoke = null!;
    [Authored] public Particles particleDeathBody = null!;
    [Authored] public Particles particleDeathNose = null!;
    [Authored] public Particles particleDeathHat = null!;
    [Authored] public Particles particleBottomSmoke = null!;

    /// <summary>Where he was, or will be by now.</summary>
    public Vector3 seekDestination;
    public Vector3 meleeTarget;

    /// <summary>It kicks a player, and no mere thing.</summary>
    public bool meleePlayer;

    /// <summary>It runs, on every client.</summary>
    public bool moveFast;

    private const float MeleeReach = 2.5f;

    /// <summary>Not when it only kicks what is in its way.</summary>
    public override bool IsHunting => playerTarget is not null && currentState is >= State.AttackStart and <= State.Seek;

    protected override State LeavingState => State.Leave;

    private bool MayTakeNotice => currentState is State.Idle or State.Roam or State.Investigate or State.Seek or State.Leave;

    public override void OnVision()
    {
        if (IsJumping || enemy.Vision.onVisionTriggeredPlayer is not { } player)
            return;

        Vector3 place = player.Transform.Position;
        if (currentState is State.AttackStart or State.Attack or State.AttackEnd && player == playerTarget)
            seekDestination = place;

        if (!MayTakeNotice)
            return;

        Vector3 way = place - Body.Transform.Position;
        if (way.Length() < MeleeReach && MathF.Abs(way.Y) < 1f)
        {
            (meleeTarget, meleePlayer) = (place, true);
            UpdateState(State.MeleeStart, player);
        }
        else if (laserCooldown <= 0f)
        {
            UpdateState(State.AttackStart, player);
        }
        else
        {
            seekDestination = place;
            UpdateState(State.Seek, player);
        }
    }

    public override void OnInvestigate()
    {
        if (currentState is State.Idle or State.Roam or State.Investigate or State.Seek)
            GoToNoise(State.Investigate);
    }

    public override void OnHurt()
    {
        anim.OnHurt();
        if (currentState == State.Leave)
            UpdateState(State.Idle);
    }

    public override void OnDeath()
    {
        anim.soundDeath.Play(anim.Transform.Position);
        Burst(particleDeathNose, laserStartTransform.Position);
        Burst(particleDeathHat, hatTransform.Position);
        BurstApart(particleDeathSmoke, particleDeathBody);

        static void Burst(Particles particles, Vector3 place)
        {
            particles.Transform.Position = place;
            particles.Play();
        }
    }

    public override void Attack(PlayerAvatar player) => UpdateState(State.AttackStart, player);

    /// <summary>Kicks, however far he is.</summary>
    public override void Perform(PlayerAvatar player)
    {
        (meleeTarget, meleePlayer) = (player.Transform.Position, true);
        UpdateState(State.MeleeStart, player);
    }

    protected override void StateBegan()
    {
        if (!IsHunting)
            (meleePlayer, hitPositionImpact, playerTarget) = (false, false, null);

        if (currentState == State.Spawn)
            anim.SetSpawn();
    }

    protected override void Update()
    {
        AimVertically();
        MoveLaser();
        if (!World.Room.IsMaster || !LevelGenerator.Instance.Generated)
            return;

        if (currentState != State.Seek)
            SetMoveFast(false);

        BreakOff(State.Stun, State.Despawn);
        RunState();
        Turn();
    }

    /// <summary>The others hear of what they see, and of the beam.</summary>
    protected override void SyncState(ref StateStream stream)
    {
        stream.Sync(ref aimVerticalTarget);
        stream.Sync(ref hitPosition);
        stream.Sync(ref hitPositionImpact);
        if (stream.IsReading)
            hitPositionClientDistance = Vector3.Distance(hitPositionSmooth, hitPosition);
    }

    private void Turn()
    {
        (rotationSpring.speed, rotationSpring.damping) = currentState switch
        {
            State.Spawn or State.Idle or State.Roam or State.Investigate or State.Leave => (5f, 0.7f),
            State.AttackStart or State.Attack or State.AttackEnd => (15f, 0.8f),
            _ => (10f, 0.8f),
        };
        if (currentState is State.AttackStart or State.Attack or State.AttackEnd)
        {
            rotationTarget = aimHorizontalTarget * Rotations.FromAngles(new Vector3(0f, aimHorizontalResult, 0f));
            TurnTo(default);
        }
        else if (currentState == State.MeleeStart)
        {
            TurnTo(meleeTarget - Body.Transform.Position);
        }
        else
        {
            TurnTo(Agent.AgentVelocity);
        }
    }

    private void SetMoveFast(bool isFast)
    {
        if (moveFast != isFast)
            SendMoveFastRPC(RpcTarget.All, isFast);
    }

    [Rpc(RpcSender.Master)]
    private void MoveFastRPC(bool isFast) => moveFast = isFast;
}
