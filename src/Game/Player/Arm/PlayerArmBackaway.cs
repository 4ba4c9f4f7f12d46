namespace Morvane;

/// <summary>Notices whether a wall is where the arm wants to be.</summary>
public sealed class PlayerArmCollision : Component
{
    public bool Blocked;
    public float BlockedTimer;

    private const float HoldTime = 0.25f;
    private const float Radius = 0.1f;
    private const float LookTime = 0.1f;

    private float lookTimer;

    protected override void PhysicsStep()
    {
        CountDown(ref BlockedTimer);
        if (Every(LookTime, ref lookTimer) && IsTouching())
            BlockedTimer = HoldTime;

        Blocked = BlockedTimer > 0f;
    }

    private bool IsTouching()
    {
        using Borrowed<Collider> near = World.Borrow<Collider>();
        World.Physics.OverlapSphere(Transform.Position, Radius, near.List, 1 << Layers.Default);
        return near.List.Count > 0;
    }
}

/// <summary>Pulls the arm back while it touches a wall.</summary>
public sealed class PlayerArmBackaway : Component
{
    [Authored] public PlayerArmCollision ArmCollision = null!;

    /// <summary>How far back.</summary>
    public float BackAwayTarget;
    public float SpringFreq = 15f;
    public float SpringDamping = 0.5f;

    private readonly SpringUtils.tDampedSpringMotionParams springParams = new();
    private float springCurrent;
    private float springVelocity;

    protected override void Update()
    {
        SpringUtils.CalcDampedSpringMotionParams(springParams, Delta, SpringFreq, SpringDamping);
        SpringUtils.UpdateDampedSpringMotion(
            ref springCurrent, ref springVelocity, ArmCollision.Blocked ? BackAwayTarget : 0f, springParams);
        Transform.LocalPosition = new Vector3(0f, 0f, springCurrent);
    }
}
