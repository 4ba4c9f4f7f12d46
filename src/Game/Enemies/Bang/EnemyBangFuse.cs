namespace Morvane;

/// <summary>What burns on a unit of the pack: it catches a moment after the unit was lit, and spits before the end.</summary>
public sealed class EnemyBangFuse : Component
{
    private const float SpitPause = 0.2f;

    /// <summary>The director links it when the pack is there.</summary>
    public EnemyBang? controller;

    public bool setup;

    /// <summary>Its fire is to be seen.</summary>
    public bool active;

    public float delayTimer;
    [Authored] public Particles particleFire = null!;
    [Authored] public Particles particleSpark = null!;
    public float sparkTimer;

    protected override void Created() => DrawDelay();

    protected override void Disabled() => particleFire.Rate = 0f;

    protected override void Update()
    {
        if (!setup || !controller.IsAlive())
            return;

        float burnt = controller.fuseLerp;
        if (!controller.fuseActive && active)
        {
            active = false;
            DrawDelay();
        }
        else if (controller.fuseActive && !active && CountDown(ref delayTimer))
        {
            active = true;
            SparkPlay();
        }

        particleFire.Rate = active ? 4f + (40f * burnt * burnt) : 0f;
        if (active && burnt >= controller.explosionTellFuseThreshold && Every(SpitPause, ref sparkTimer))
            SparkPlay();
    }

    private void DrawDelay() => delayTimer = World.EffectRandom.Range(0.25f, 0.6f);

    private void SparkPlay()
    {
        particleSpark.Play();
        controller!.anim.soundFuseIgnite.Play(particleSpark.Transform.Position);
    }
}

/// <summary>A part that hangs from a unit and swings after it.</summary>
public sealed class EnemyBangBomb : Component
{
    public SpringQuaternion spring = new() { damping = 0.25f, speed = 9f };
    [Authored] public Transform source = null!;
    [Authored] public Transform target = null!;

    protected override void Update() => source.Rotation = SpringMotion.Move(spring, target.Rotation);
}
