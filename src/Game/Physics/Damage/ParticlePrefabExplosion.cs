namespace Morvane;

/// <summary>One explosion: fire, smoke, a flash, a burst that hurts and a wider wave that pushes.</summary>
public sealed class ParticlePrefabExplosion : Component
{
    private const float BurstTime = 0.2f;
    private const float WaveTime = 1f;
    private const float SmallSize = 0.25f;

    [Authored] public Particles particleFire = null!;
    [Authored] public Particles particleSmoke = null!;

    /// <summary>What it has torn out of whatever stood there, and what glows among that.</summary>
    [Authored] public Particles pieces = null!;
    [Authored] public Particles embers = null!;
    [Authored] public Burn burn = null!;
    [Authored] public Light light = null!;
    [Authored] public Curve lightIntensityCurve = null!;
    public float lightIntensityCurveProgress;
    public Gradient lightColorOverTime = new((0f, Color.White));
    public float explosionSize = 1f;
    public int explosionDamage;
    public int explosionDamageEnemy;
    public float smokeNullCheckTimer;
    public bool onlyParticleEffect;

    /// <summary>The caller sets up the damage by himself.</summary>
    public bool SkipHurtColliderSetup;
    [Authored] public HurtCollider HurtCollider = null!;
    public bool HurtColliderActive = true;
    public bool HurtColliderFirstSetup = true;
    public bool HurtColliderSecondSetup = true;
    public float HurtColliderTimer;

    protected override void FirstFrame()
    {
        bool isSmall = explosionSize <= SmallSize;
        float share = explosionSize * (isSmall ? 0.5f : 1f);
        float fireSize = isSmall ? 0.8f : 1f;
        Scale(particleFire, share, share, 0.2f, fireSize);
        Scale(particleSmoke, explosionSize, explosionSize * 1.2f, 2f, fireSize * 1.2f);
        World.Scenery.Blow(Transform.Position, 0.6f * MathF.Min(explosionSize, 1f));
        burn.Reach *= MathF.Sqrt(explosionSize);
        pieces.Play();
        embers.Play();
        particleFire.Play();
        particleSmoke.Play();
        particleSmoke.FinishAlone();
        light.IsEnabled = true;
    }

    protected override void Update()
    {
        if (!onlyParticleEffect && HurtColliderActive)
            RunDamage();

        if (Every(1f, ref smokeNullCheckTimer) && !particleSmoke.IsAlive())
            Object.Destroy();

        if (light.IsEnabled)
            Flash();
    }

    private static void Scale(Particles system, float speed, float life, float leastLife, float size)
    {
        system.Speed = (system.Speed.Min * speed, system.Speed.Max * speed);
        system.Lifetime = (
            MathF.Max(system.Lifetime.Min * life, leastLife), MathF.Max(system.Lifetime.Max * life, leastLife));
        system.Size = (system.Size.Min * size, system.Size.Max * size);
    }

    private void RunDamage()
    {
        HurtColliderTimer += Delta;
        if (Take(ref HurtColliderFirstSetup))
            Burst();

        if (HurtColliderTimer > BurstTime && Take(ref HurtColliderSecondSetup))
            Widen();

        if (HurtColliderTimer <= WaveTime)
            return;

        HurtCollider.Object.IsActive = HurtColliderActive = false;
    }

    private void Burst()
    {
        if (!SkipHurtColliderSetup)
        {
            HurtCollider.playerDamage = explosionDamage;
            HurtCollider.enemyDamage = explosionDamageEnemy;
            HurtCollider.physHitForce = explosionDamage * 0.5f;
            HurtCollider.physHingeDestroy |= explosionDamage >= 50;
            HurtCollider.physImpact = explosionDamage switch
            {
                >= 50 => HurtCollider.BreakImpact.Heavy,
                >= 15 => HurtCollider.BreakImpact.Medium,
                _ => HurtCollider.BreakImpact.Light,
            };
        }

        HurtCollider.Transform.LocalScale = new Vector3(explosionSize);
        HurtCollider.Object.IsActive = true;
    }

    private void Widen()
    {
        HurtCollider.playerDamage = 0;
        HurtCollider.playerHitForce *= 0.25f;
        HurtCollider.physHitForce *= 0.25f;
        if (HurtCollider.physImpact != HurtCollider.BreakImpact.None)
            HurtCollider.physImpact--;

        HurtCollider.Transform.LocalScale = new Vector3(explosionSize * 2f);
    }

    private void Flash()
    {
        lightIntensityCurveProgress += Delta * 0.5f;
        float strength = MathF.Max(explosionSize, 0.8f) * 10f * lightIntensityCurve.At(lightIntensityCurveProgress);
        (light.Intensity, light.Range) = (strength, strength);
        light.Color = lightColorOverTime.At(lightIntensityCurveProgress);
        if (lightIntensityCurveProgress <= lightIntensityCurve.End)
            return;

        light.IsEnabled = false;
        lightIntensityCurveProgress = 0f;
    }
}
