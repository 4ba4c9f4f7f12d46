namespace Morvane;

/// <summary>Makes explosions. They are local: whoever wants one runs this on every client.</summary>
public sealed class ParticleScriptExplosion : Component
{
    private const string TemplatePath = "Effects/Part Prefab Explosion", Nameless = "THAT WAS AN EXPLOSION";

    [Authored] public ExplosionPreset explosionPreset = null!;

    // What those read whom it kills
    public string verdict = Nameless;
    public string advice = "If it hisses, ticks or smokes, get round a corner";

    /// <summary>Whom it strikes reads what it was, and whose.</summary>
    internal string Deed => verdict == Nameless && Object.FindAbove<PhysGrabObject>() is { isEnemy: false } thing
        ? $"{HurtCollider.NameOf(thing, PlayerAvatar.instance).ToUpperInvariant()} BLEW UP" : verdict;

    /// <summary>The result has not run a frame yet: its damage may still be set up by the caller.</summary>
    public ParticlePrefabExplosion Spawn(
        Vector3 position, float size, int damage, int enemyDamage, float forceMulti = 1f, bool onlyParticleEffect = false,
        bool disableSound = false, float shakeMultiplier = 1f)
    {
        (Sound near, Sound far, float impactShake, float shake, float reach) = size switch
        {
            < 0.25f => (explosionPreset.explosionSoundSmall, explosionPreset.explosionSoundSmallGlobal, 3f, 3f, 3f),
            < 0.5f => (explosionPreset.explosionSoundMedium, explosionPreset.explosionSoundMediumGlobal, 5f, 5f, 4f),
            _ => (explosionPreset.explosionSoundBig, explosionPreset.explosionSoundBigGlobal, 10f, 5f, 6f),
        };
        if (!disableSound)
        {
            near.Play(position);
            far.Play(position);
        }

        if (shakeMultiplier != 0f && GameDirector.instance is { } director)
        {
            Vector3 place = Transform.Position;
            director.CameraImpact?.ShakeDistance(impactShake * shakeMultiplier, reach, reach * 2f, place, 0.2f);
            director.CameraShake?.ShakeDistance(shake * shakeMultiplier, reach, reach * 2f, place, 0.5f);
        }

        ParticlePrefabExplosion explosion = World.Create(TemplatePath, position).Get<ParticlePrefabExplosion>();
        (explosion.explosionSize, explosion.explosionDamage, explosion.explosionDamageEnemy) = (size, damage, enemyDamage);
        (explosion.HurtCollider.playerVerdict, explosion.HurtCollider.playerAdvice) = (Deed, advice);
        explosion.lightColorOverTime = explosionPreset.lightColor;
        explosion.particleFire.ColorOverLife = explosionPreset.explosionColors;
        explosion.particleSmoke.ColorOverLife = explosionPreset.smokeColors;
        explosionPreset.shape(explosion);
        return explosion;
    }
}
