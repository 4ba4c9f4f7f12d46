namespace Morvane;

/// <summary>How fast something turns: the change of its forward axis, as seen from above.</summary>
internal struct TurnSignal
{
    /// <summary>Seconds in which the change is counted, however many frames they have.</summary>
    private const float Span = 1f / 30f;

    private Vector3 before;

    /// <summary>Positive to the right.</summary>
    public readonly float Read(Transform turning, float delta) =>
        before == default || delta <= 0f ? 0f : Vector3.Cross(before, turning.Forward).Y * (Span / delta);

    public void Keep(Transform turning) => before = turning.Forward;
}

/// <summary>Leans the head into its flight.</summary>
public sealed class EnemyHeadLean : Component
{
    [Authored] public Enemy Enemy = null!;
    public float Amount = -500f;
    public float MaxAmount = 20f;
    public float Speed = 10f;

    protected override void Update()
    {
        const float Standing = 0.1f, StopSpeed = 50f;
        if (Enemy.FreezeTimer > 0f)
            return;

        float speed = Enemy.NavMeshAgent.AgentVelocity.Length();
        bool stands = speed < Standing;
        float angle = stands ? 0f : Math.Clamp(Amount * speed, -MaxAmount, MaxAmount);
        Transform.LocalRotation = Easing.Ease(
            Transform.LocalRotation, Rotations.FromAngles(new Vector3(angle, 0f, 0f)), stands ? StopSpeed : Speed, Delta);
    }
}

/// <summary>Tilts the head into its turns.</summary>
public sealed class EnemyHeadTilt : Component
{
    public float Amount = -500f;
    public float MaxAmount = 20f;
    public float Speed = 10f;

    private TurnSignal turn;

    protected override void Update()
    {
        float angle = Math.Clamp(Amount * turn.Read(Transform, Delta), -MaxAmount, MaxAmount);
        Transform.LocalRotation = Easing.Ease(
            Transform.LocalRotation, Rotations.FromAngles(new Vector3(0f, 0f, angle)), Speed, Delta);
        turn.Keep(Transform);
    }
}

/// <summary>The lower half swings after the upper one.</summary>
public sealed class EnemyHeadBotTilt : Component
{
    public float Amount = -500f;
    public float MaxAmount = 20f;
    public float SpringFreq = 15f;
    public float SpringDamping = 0.5f;
    public float SpringCurrent;
    public float SpringVelocity;
    public SpringUtils.tDampedSpringMotionParams SpringParams = new();

    private TurnSignal turn;

    protected override void Update()
    {
        float goal = Math.Clamp(Amount * turn.Read(Transform, Delta), -MaxAmount, MaxAmount);
        SpringUtils.CalcDampedSpringMotionParams(SpringParams, Delta, SpringFreq, SpringDamping);
        SpringUtils.UpdateDampedSpringMotion(ref SpringCurrent, ref SpringVelocity, goal, SpringParams);
        Transform.LocalAngles = new Vector3(0f, -0.5f * SpringCurrent, SpringCurrent);
        turn.Keep(Transform);
    }
}
