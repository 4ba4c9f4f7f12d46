namespace Morvane;

/// <summary>Hisses and flickers where something broke that will blow up, so that whoever stands there can run.</summary>
public sealed class ExplosionFuse : Component
{
    public const string TemplatePath = "Effects/Explosion Fuse";

    /// <summary>Seconds.</summary>
    public const float BurnTime = 1f;

    [Authored] public ParticleScriptExplosion explosion = null!;
    [Authored] public Light glow = null!;
    public Sound hiss = new();

    private (float Size, int Damage, int EnemyDamage) blast;
    private float timer = BurnTime;

    /// <summary>For everybody, where he sees it.</summary>
    /// <param name="source">What it looks and sounds like, and what those read whom it kills.</param>
    /// <param name="place">Where it stays, whatever happens to the source.</param>
    /// <param name="size">Of the explosion, and so its damage.</param>
    /// <param name="damage">To players.</param>
    /// <param name="enemyDamage">To enemies.</param>
    public static void Light(ParticleScriptExplosion source, Vector3 place, float size, int damage, int enemyDamage)
    {
        var fuse = World.Current.Create(TemplatePath, place).Get<ExplosionFuse>();
        (fuse.explosion.explosionPreset, fuse.explosion.verdict, fuse.explosion.advice) =
            (source.explosionPreset, source.Deed, source.advice);
        fuse.blast = (size, damage, enemyDamage);
    }

    protected override void FirstFrame() => hiss.Play(Transform.Position);

    protected override void Update()
    {
        glow.Intensity = World.EffectRandom.Range(1f, 2f + (6f * (1f - (timer / BurnTime))));
        if (!CountDown(ref timer))
            return;

        explosion.Spawn(Transform.Position, blast.Size, blast.Damage, blast.EnemyDamage);
        Object.Destroy();
    }
}
