namespace Morvane;

/// <summary>A strand that trails behind the place where it grows.</summary>
[Order(1)]
public sealed class EnemyHeadHair : Component
{
    [Authored] public Transform Target = null!;

    /// <summary>0 holds it to its place.</summary>
    public float PositionSpeed;

    public float RotationSpeed = 10f;
    public Vector3 Scale = Vector3.One;

    // It hangs below the head, which moves on between two frames
    private Vector3 place;
    private Quaternion facing = Quaternion.Identity;

    /// <summary>The head has been put somewhere: it comes along.</summary>
    public void Place() => (place, facing) = (Target.Position, Target.Rotation);

    protected override void FirstFrame()
    {
        Scale = Transform.LocalScale;
        Place();
    }

    protected override void Update()
    {
        place = PositionSpeed == 0f ? Target.Position : Easing.Ease(place, Target.Position, PositionSpeed, Delta);
        facing = Easing.Ease(facing, Target.Rotation, RotationSpeed, Delta);
        Transform.SetPose(place, facing);
        Transform.LocalScale = Scale * Target.WorldScale;
    }
}

/// <summary>Swings the hair aside when the head turns.</summary>
public sealed class EnemyHeadHairTilt : Component
{
    [Authored] public Transform EnemyTransform = null!;
    public float Amount = -500f;
    public float MaxAmount = 20f;
    public float RandomMin = -8f;
    public float RandomMax = 8f;
    public float RandomCurrent;
    public float RandomTimeMin = 0.1f;
    public float RandomTimeMax = 0.4f;
    public float RandomTimer;
    public float SpringFreq = 15f;
    public float SpringDamping = 0.5f;
    public float SpringCurrent;
    public float SpringVelocity;
    public SpringUtils.tDampedSpringMotionParams SpringParams = new();

    private TurnSignal turn;

    protected override void Update()
    {
        float goal = Math.Clamp(Amount * turn.Read(EnemyTransform), -MaxAmount, MaxAmount);
        if (CountDown(ref RandomTimer) && goal > 0.1f)
        {
            RandomTimer = World.EffectRandom.Range(RandomTimeMin, RandomTimeMax);
            RandomCurrent = World.EffectRandom.Range(RandomMin, RandomMax);
        }

        SpringUtils.CalcDampedSpringMotionParams(SpringParams, Delta, SpringFreq, SpringDamping);
        SpringUtils.UpdateDampedSpringMotion(ref SpringCurrent, ref SpringVelocity, goal + RandomCurrent, SpringParams);
        Transform.LocalAngles = new Vector3(0f, SpringCurrent, 0f);
        turn.Keep(EnemyTransform);
    }
}

/// <summary>Blows the hair back when the head flies.</summary>
public sealed class EnemyHeadHairLean : Component
{
    [Authored] public EnemyNavMeshAgent Agent = null!;
    public float Amount = -500f;
    public float MaxAmount = 20f;
    public float RandomMin = -8f;
    public float RandomMax = 8f;
    public float RandomCurrent;
    public float RandomTimeMin = 0.1f;
    public float RandomTimeMax = 0.4f;
    public float RandomTimer;
    public float SpringFreq = 15f;
    public float SpringDamping = 0.5f;
    public float SpringCurrent;
    public float SpringVelocity;
    public SpringUtils.tDampedSpringMotionParams SpringParams = new();

    protected override void Update()
    {
        float speed = Agent.AgentVelocity.Length();
        bool flies = speed > 0.1f;
        if (CountDown(ref RandomTimer) && flies)
        {
            RandomTimer = World.EffectRandom.Range(RandomTimeMin, RandomTimeMax);
            RandomCurrent = World.EffectRandom.Range(RandomMin, RandomMax);
        }

        float goal = flies ? RandomCurrent + Math.Clamp(Amount * speed, -MaxAmount, MaxAmount) : 0f;
        SpringUtils.CalcDampedSpringMotionParams(SpringParams, Delta, SpringFreq, SpringDamping);
        SpringUtils.UpdateDampedSpringMotion(ref SpringCurrent, ref SpringVelocity, goal, SpringParams);
        Transform.LocalAngles = new Vector3(SpringCurrent, 0f, 0f);
    }
}
