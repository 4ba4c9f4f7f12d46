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

/// <summary>The place where a strand grows: it rides on the head, while the strand trails behind.</summary>
public sealed class EnemyHeadHairTarget : Component
{
    [Authored] public Transform Parent = null!;

    protected override void FirstFrame() => Object.SetParent(Parent.Object, keepWorldPose: false);
}

/// <summary>What swings the hair: a damped spring, which wind pulls at from time to time.</summary>
public abstract class EnemyHeadHairSwing : Component
{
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

    /// <summary>Degrees that a movement asks for.</summary>
    protected float Limit(float movement) => Math.Clamp(Amount * movement, -MaxAmount, MaxAmount);

    protected void Blow(bool moves)
    {
        if (!CountDown(ref RandomTimer) || !moves)
            return;

        RandomTimer = World.EffectRandom.Range(RandomTimeMin, RandomTimeMax);
        RandomCurrent = World.EffectRandom.Range(RandomMin, RandomMax);
    }

    protected void Swing(float goal)
    {
        SpringUtils.CalcDampedSpringMotionParams(SpringParams, Delta, SpringFreq, SpringDamping);
        SpringUtils.UpdateDampedSpringMotion(ref SpringCurrent, ref SpringVelocity, goal, SpringParams);
    }
}

/// <summary>Swings the hair aside when the head turns.</summary>
public sealed class EnemyHeadHairTilt : EnemyHeadHairSwing
{
    [Authored] public Transform EnemyTransform = null!;

    private TurnSignal turn;

    protected override void Update()
    {
        float goal = Limit(turn.Read(EnemyTransform, Delta));
        Blow(goal > 0.1f);
        Swing(goal + RandomCurrent);
        Transform.LocalAngles = new Vector3(0f, SpringCurrent, 0f);
        turn.Keep(EnemyTransform);
    }
}

/// <summary>Blows the hair back when the head flies.</summary>
public sealed class EnemyHeadHairLean : EnemyHeadHairSwing
{
    [Authored] public EnemyNavMeshAgent Agent = null!;

    protected override void Update()
    {
        float speed = Agent.AgentVelocity.Length();
        bool flies = speed > 0.1f;
        Blow(flies);
        Swing(flies ? RandomCurrent + Limit(speed) : 0f);
        Transform.LocalAngles = new Vector3(SpringCurrent, 0f, 0f);
    }
}
