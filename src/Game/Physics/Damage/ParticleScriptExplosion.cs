namespace Morvane;

/// <summary>The colours and sounds of a kind of explosion.</summary>
public sealed class ExplosionPreset
{
    public Gradient explosionColors = new((0f, Color.White));
    public Gradient smokeColors = new((0f, Color.White));
    public Gradient lightColor = new((0f, Color.White));
    public Sound explosionSoundSmall = new();
    public Sound explosionSoundSmallGlobal = new();
    public Sound explosionSoundMedium = new();
    public Sound explosionSoundMediumGlobal = new();
    public Sound explosionSoundBig = new();
    public Sound explosionSoundBigGlobal = new();
}

/// <summary>Makes explosions. They are local: whoever wants one runs this on every client.</summary>
[Pending]
public sealed class ParticleScriptExplosion : Component
{
    [Authored] public ExplosionPreset explosionPreset = null!;

    public ParticlePrefabExplosion Spawn(
        Vector3 position, float size, int damage, int enemyDamage, float forceMulti = 1f, bool onlyParticleEffect = false,
        bool disableSound = false, float shakeMultiplier = 1f) =>
        World.Create("Effects/Part Prefab Explosion", position).Get<ParticlePrefabExplosion>();
}

/// <summary>One explosion: fire, smoke, a flash, a burst that hurts and a wider wave that pushes.</summary>
[Pending]
public sealed class ParticlePrefabExplosion : Component
{
    public Particles particleFire = null!;
    public Particles particleSmoke = null!;
    public Light light = null!;
    public Curve lightIntensityCurve = null!;
    public float lightIntensityCurveProgress;
    public Gradient lightColorOverTime = null!;
    public float explosionSize = 1f;
    public int explosionDamage;
    public int explosionDamageEnemy;
    public float smokeNullCheckTimer;
    public bool onlyParticleEffect;

    /// <summary>The caller sets up the damage by himself.</summary>
    public bool SkipHurtColliderSetup;
    public HurtCollider HurtCollider = null!;
    public bool HurtColliderActive = true;
    public bool HurtColliderFirstSetup = true;
    public bool HurtColliderSecondSetup = true;
    public float HurtColliderTimer;
}
