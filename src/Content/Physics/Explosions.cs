namespace Morvane.Content;

/// <summary>Fire, smoke and what they do to those who stand near.</summary>
public static class Explosions
{
    public static void Register(World world) => world.Templates.Add("Effects/Part Prefab Explosion", explosion =>
    {
        var effect = explosion.Add<ParticlePrefabExplosion>();
        effect.particleFire = Fire(explosion.Child("Fire"));
        effect.particleSmoke = Smoke(explosion.Child("Smoke"));
        Throw(explosion.Child("Crumbs"), ParticleLook.Chunk, 40, 0.09f, new Color(0.05f, 0.04f, 0.035f));
        Throw(explosion.Child("Embers"), ParticleLook.Splinter, 30, 0.12f, new Color(1f, 0.42f, 0.08f)).IsGlowing = true;
        effect.light = explosion.Child("Flash").Add<Light>();
        effect.lightIntensityCurve = new Curve(new CurveKey(0f, 1f), new CurveKey(0.05f, 0.7f), new CurveKey(0.25f, 0f));
        effect.HurtCollider = AddDamage(explosion.Child("Damage"));
    });

    /// <summary>Lets an object make explosions of fire.</summary>
    public static ParticleScriptExplosion AddExplosion(SceneObject item)
    {
        var explosion = item.Add<ParticleScriptExplosion>();
        explosion.explosionPreset = SoundPresets.Explosion();
        explosion.explosionPreset.explosionColors = new Gradient(
            (0f, new Color(1f, 0.6f, 0.2f, 0.9f)), (0.4f, new Color(1f, 0.26f, 0.04f, 0.7f)), // forty flames add up
            (1f, new Color(0.35f, 0.04f, 0.02f, 0f)));
        explosion.explosionPreset.smokeColors = new Gradient(
            (0f, new Color(0.08f, 0.065f, 0.055f, 0f)), (0.2f, new Color(0.08f, 0.065f, 0.055f, 0.7f)), // first one sees the fire
            (1f, new Color(0.16f, 0.15f, 0.14f, 0f)));
        explosion.explosionPreset.lightColor = new Gradient((0f, new Color(1f, 0.8f, 0.5f)), (1f, new Color(1f, 0.3f, 0.1f)));
        return explosion;
    }

    /// <summary>Lets a prop blow up when it is destroyed.</summary>
    public static void MakeExplosive(SceneObject prop)
    {
        var exploding = prop.Add<ExplodingProp>();
        exploding.explosion = AddExplosion(prop);
        prop.Get<PhysGrabObjectImpactDetector>().onDestroy += exploding.Explode;
    }

    /// <summary>A volume that does nothing yet: every use switches on what it needs.</summary>
    public static HurtCollider AddHarmless(SceneObject carrier)
    {
        carrier.Layer = Layers.Triggers;
        var damage = carrier.Add<HurtCollider>();
        (damage.playerKill, damage.enemyKill, damage.enemyStun) = (false, false, false);
        (damage.physDestroy, damage.physHingeDestroy) = (false, false);
        (damage.playerDamage, damage.enemyDamage) = (0, 0);
        (damage.physImpact, damage.enemyImpact) = (HurtCollider.BreakImpact.None, HurtCollider.BreakImpact.None);
        return damage;
    }

    private static HurtCollider AddDamage(SceneObject carrier)
    {
        carrier.Add<SphereCollider>().Radius = 2f;
        HurtCollider damage = AddHarmless(carrier);
        (damage.playerHitForce, damage.playerTumbleForce, damage.playerTumbleTime) = (12f, 15f, 2f);
        (damage.playerTumbleTorque, damage.physHitTorque) = (5f, 5f);
        (damage.playerRayCast, damage.physRayCast, damage.enemyRayCast) = (true, true, true);
        (damage.enemyStun, damage.enemyHitForce, damage.enemyHitTorque) = (true, 12f, 5f);
        damage.enemyDamageCooldown = 1f; // once, also for who stays in the wave that follows
        carrier.IsActive = false;
        return damage;
    }

    private static Particles Fire(SceneObject carrier)
    {
        Particles fire = carrier.AddBurst(ParticleLook.Smoke, 40, EmitterShape.Sphere, 0.3f);
        fire.IsGlowing = true;
        (fire.Lifetime, fire.Speed, fire.Size, fire.Drag) = ((0.3f, 0.5f), (2f, 6f), (0.5f, 1.1f), 3f);
        fire.SizeOverLife = new Curve(new CurveKey(0f, 0.5f), new CurveKey(1f, 1.4f));
        return fire;
    }

    /// <summary>What it has torn out of whatever stood there.</summary>
    private static Particles Throw(SceneObject carrier, ParticleLook look, int count, float size, Color color)
    {
        Particles pieces = carrier.AddBurst(look, count, EmitterShape.Sphere, 0.2f);
        (pieces.StartsByItself, pieces.Color, pieces.Gravity) = (true, color, 1f);
        (pieces.Lifetime, pieces.Speed, pieces.Size) = ((0.8f, 2.2f), (3f, 11f), (size * 0.4f, size));
        pieces.SizeOverLife = Curves.Fall;
        return pieces;
    }

    private static Particles Smoke(SceneObject carrier)
    {
        Particles smoke = carrier.AddBurst(ParticleLook.Smoke, 30, EmitterShape.Sphere, 0.4f);
        (smoke.Lifetime, smoke.Speed, smoke.Size) = ((1.4f, 2f), (0.5f, 2f), (0.7f, 1.4f));
        (smoke.Gravity, smoke.Drag) = (-0.06f, 1.5f);
        smoke.SizeOverLife = new Curve(new CurveKey(0f, 0.6f), new CurveKey(1f, 2f));
        return smoke;
    }
}
