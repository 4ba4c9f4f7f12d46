namespace Morvane;

/// <summary>Tears loose and goes for the nearest player. After some bites it has had enough.</summary>
public sealed partial class ChompBookTrap : Trap
{
    private const float SightRange = 10f;
    private const float PauseAfterLunge = 0.5f;

    /// <summary>Runs its clip while it hunts.</summary>
    [Authored] public Animator animator = null!;
    [Authored] public SceneObject closedBookTop = null!;
    [Authored] public SceneObject closedBookBot = null!;
    [Authored] public SceneObject chainLock = null!;
    [Authored] public SceneObject biteBookTop = null!;
    [Authored] public SceneObject biteBookBot = null!;
    [Authored] public HurtCollider bite = null!;
    public Sound chomp = new();
    public Sound lockBreak = new();
    [Authored] public Particles lockParticle = null!;

    /// <summary>Whom it hunts.</summary>
    public Transform? targetTransform;
    public Vector3 playerDirection;

    /// <summary>Bites before it stops.</summary>
    public int biteAmount = 6;
    public int biteCount;
    public Quaternion lookRotation = Quaternion.Identity;
    public float attackedTimer;
    public bool trapStopped;

    private Rigidbody rb = null!;

    public void TrapActivate()
    {
        if (trapTriggered)
            return;

        trapTriggered = trapActive = true;
        if (isLocal)
            PhysGrabber.DropAll(physGrabObject.playerGrabbing, 1f);

        lookRotation = Transform.Rotation;
        Open(true);
        lockBreak.Play(physGrabObject.centerPoint);
        lockParticle.Play();
        animator.IsEnabled = true;
    }

    /// <summary>Every client counts: a guest may hear too late that it has had enough.</summary>
    public void Attack()
    {
        if (!trapActive)
            return;

        if (isLocal)
            Lunge();

        biteCount++;
        if (biteCount < biteAmount)
            return;

        if (isLocal)
            TrapStop();
        else
            Calm();
    }

    public void ChompSound() => chomp.Play(physGrabObject.centerPoint);

    public void StopAnimation()
    {
        if (!trapStopped)
            return;

        animator.IsEnabled = false;
        Open(false);
    }

    public void TrapStop() => SendTrapStopRPC(RpcTarget.All);

    protected override void FirstFrame()
    {
        base.FirstFrame();
        rb = Object.Get<Rigidbody>();
        animator.IsEnabled = bite.Object.IsActive = false;
        Open(false);
    }

    protected override void Update()
    {
        base.Update();
        if (trapStart)
            TrapActivate();

        if (!trapActive)
            return;

        physGrabObject.OverrideIndestructible();
        enemyInvestigate = true;
    }

    protected override void PhysicsStep()
    {
        if (!trapActive || !isLocal || rb.IsKinematic || !targetTransform.IsAlive())
            return;

        Vector3 way = targetTransform.Position - physGrabObject.midPoint;
        playerDirection = Rotations.Direction(way);
        lookRotation = Quaternion.Slerp(lookRotation, Rotations.Look(way, Vector3.UnitY), 5f * Delta);
        Vector3 turn = Steering.FollowRotation(Transform, lookRotation, rb, 0.3f);
        rb.AddTorque(turn * (physGrabObject.grabbed ? 0.25f : 1f), ForceMode.Impulse);
        if (CountDown(ref attackedTimer))
        {
            Vector3 pull = Steering.FollowPosition(Transform.Position, targetTransform.Position, rb.Velocity, 1.5f);
            rb.AddForce(pull * (10f * Delta), ForceMode.Impulse);
        }

        physGrabObject.OverrideZeroGravity();
    }

    /// <summary>At whom it sees, or somewhere.</summary>
    private void Lunge()
    {
        targetTransform = PlayerSight.NearestWithin(
            SightRange, physGrabObject.centerPoint, true, 1 << Layers.Default)?.PlayerVisionTarget.VisionTransform;
        if (targetTransform.IsAlive())
        {
            attackedTimer = PauseAfterLunge;
            rb.AddForce(Rotations.Direction(targetTransform.Position - physGrabObject.midPoint) * 2f, ForceMode.Impulse);
        }
        else
        {
            Vector3 way = Rotations.Direction(World.Random.InSphere());
            rb.AddForce((Vector3.UnitY + way) * 3f, ForceMode.Impulse);
            rb.AddTorque(way, ForceMode.Impulse);
        }
    }

    private void Open(bool isOpen)
    {
        closedBookTop.IsActive = closedBookBot.IsActive = !isOpen;
        biteBookTop.IsActive = biteBookBot.IsActive = isOpen;
        chainLock.IsActive &= !isOpen;
    }

    private void Calm()
    {
        (trapActive, trapStopped) = (false, true);
        DeparentAndDestroy(lockParticle);
    }

    [Rpc(RpcSender.Master)]
    private void TrapStopRPC() => Calm();
}
