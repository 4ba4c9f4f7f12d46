namespace Morvane.Content;

/// <summary>What stays of a player who has lost his feet, or his life.</summary>
public static partial class Players
{
    /// <summary>Who comes back stands half of this below its middle: a smaller one would put him into the floor.</summary>
    private const float HeadWidth = 0.5f;

    /// <summary>One friend can carry it, and it fits a crawl gap.</summary>
    private static void Tumble(SceneObject body)
    {
        LooseThings.AddBody(body, new Vector3(0.6f, 0.92f, 0.6f)).isPlayer = true;

        // Whoever falls out of the level dies, but his body must be there when friends bring him back.
        var detector = body.Get<PhysGrabObjectImpactDetector>();
        (detector.destroyDisable, detector.destroyDisableTeleport) = (true, false);
        LooseThings.AddCapsule(body, "Capsule", new Vector3(0f, 0.16f, 0f), 0.6f, 0.92f);
        Soften(body, mass: 2f, fragility: 12f);

        var tumble = body.Add<PlayerTumble>();
        tumble.followPosition = body.Child("Feet").Transform;
        tumble.followPosition.LocalPosition = new Vector3(0f, -0.3f, 0f);
        Sounds.Fill(tumble);
        tumble.impactParticle = Burst(body.Child("Stars"), ParticleLook.Star, 12, new Color(1f, 0.9f, 0.4f));
        tumble.hurtCollider = HarmlessVolume(body.Child("Strike"), 0.45f);
        (tumble.hurtCollider.playerTumbleTime, tumble.hurtCollider.enemyDamage) = (1.5f, 10);
        (tumble.hurtCollider.enemyStun, tumble.hurtCollider.enemyStunTime) = (true, 2f);
        tumble.hurtCollider.enemyHitForce = 5f;
        tumble.hurtCollider.onImpactPlayer += tumble.TumbleImpact;
        tumble.hurtCollider.onImpactEnemy += tumble.HitEnemy;
        detector.onAllBreaks += tumble.BreakImpact;
    }

    private static void DeathHead(SceneObject body)
    {
        LooseThings.AddBody(body, new Vector3(HeadWidth));
        LooseThings.AddBall(body, "Ball", Vector3.Zero, HeadWidth);
        Soften(body, mass: 0.8f, fragility: 12f);
        body.Get<PhysGrabObjectImpactDetector>().destroyDisable = true;

        var head = body.Add<PlayerDeathHead>();
        head.smokeParticles = Smoke(body.Child("Smoke"));
        head.mapCustom = body.Add<MapCustom>();
        head.mapCustom.sprite = MapMarks.Head;
        head.onColor += head.mapCustom.Paint;
        head.eyeFlashLight = body.Child("Eyes").Add<Light>();
        (head.eyeFlashLight.Range, head.eyeFlashLight.IsEnabled) = (3f, false);
        Sounds.Fill(head);
        head.seenSound = Sounds.Clip("PlayerDeathHead/seenSound");

        SceneObject figure = body.Child("Kettle");
        figure.Transform.LocalScale = new Vector3(HeadWidth / PorterHead.Width);
        figure.Transform.LocalPosition = -PorterHead.Middle * (HeadWidth / PorterHead.Width);
        var kettle = figure.Add<PorterHead>();
        kettle.head = head;
        kettle.Dress(PorterLook.Kettle.Severed, groundShadow: 0f);
        head.eyeMaterial = kettle.MaterialOf("Eyes");
        head.onColor += kettle.Paint;
        head.arenaCrown = Crown(kettle);
    }

    /// <summary>Without a durability no break event comes, and falls would never hurt.</summary>
    private static void Soften(SceneObject body, float mass, float fragility)
    {
        body.Get<Rigidbody>().RollingResistance = LooseThings.RollingResistance; // it shall stay where it has fallen
        var thing = body.Add<NotValuableObject>();
        thing.physAttributePreset = new PhysAttribute { mass = mass };
        thing.durabilityPreset = new Durability { fragility = fragility };
        thing.audioPreset = SoundPresets.Thing("Plastic");
    }

    private static void DeathBurst(PlayerDeathEffects effects, PlayerAvatar player)
    {
        SceneObject carrier = effects.Object.Child("Burst");
        effects.playerAvatarVisuals = player.playerAvatarVisuals;
        effects.followTransform = player.PlayerVisionTarget.VisionTransform;
        effects.enableTransform = carrier.Transform;
        effects.deathLight = Glow(carrier, new Color(1f, 0.5f, 0.2f));
        Particles smoke = effects.smokeParticles = carrier.Child("Smoke").AddBillows(16, EmitterShape.Sphere, 0.2f);
        (smoke.Color, smoke.Drag, smoke.Gravity) = (new Color(0.1f, 0.09f, 0.08f), 0.95f, -0.05f);
        (smoke.Speed, smoke.Size, smoke.Lifetime) = ((0.4f, 2.4f), (0.25f, 0.7f), (0.9f, 1.7f));
        Particles fire = effects.fireParticles = carrier.Child("Fire").AddBillows(16, EmitterShape.Sphere, 0.2f);
        (fire.Color, fire.Drag, fire.IsGlowing) = (new Color(1f, 0.4f, 0.06f), 0.99f, true);
        (fire.Speed, fire.Size, fire.Lifetime) = ((1f, 5f), (0.25f, 0.6f), (0.25f, 0.5f));
        effects.bitWeakParticles = Burst(carrier.Child("Bits"), ParticleLook.Shard, 16, Color.White);
        effects.bitStrongParticles = Burst(carrier.Child("Far Bits"), ParticleLook.Shard, 10, Color.White);
        effects.bitStrongParticles.Speed = (4f, 8f);
        Sounds.Fill(effects);

        HurtCollider volume = effects.hurtCollider = HarmlessVolume(carrier.Child("Volume"), 1.5f);
        (volume.enemyStun, volume.enemyStunTime, volume.enemyStunType) = (true, 2f, EnemyType.VeryHeavy);
    }

    private static void RevivalBurst(PlayerReviveEffects effects, PlayerAvatar player)
    {
        SceneObject carrier = effects.Object.Child("Burst");
        effects.PlayerAvatar = player;
        effects.enableTransform = carrier.Transform;
        effects.reviveLight = Glow(carrier, new Color(0.3f, 1f, 0.5f));
        effects.impactParticle = Burst(carrier.Child("Flash"), ParticleLook.Star, 5, new Color(0.12f, 0.75f, 0.3f));
        (effects.impactParticle.Size, effects.impactParticle.Speed) = ((0.25f, 0.5f), (0.5f, 1.5f));
        (effects.impactParticle.Lifetime, effects.impactParticle.IsGlowing) = ((0.3f, 0.6f), true);
        effects.swirlParticle = HealingStars(carrier.Child("Swirl"));
        Sounds.Fill(effects);
    }

    private static Particles HealingStars(SceneObject item)
    {
        Particles stars = Burst(item, ParticleLook.Star, 30, new Color(0.15f, 0.8f, 0.32f));
        (stars.ShapeSize, stars.Size, stars.Lifetime) = (0.5f, (0.1f, 0.22f), (1f, 2f));
        (stars.Speed, stars.Gravity, stars.IsGlowing) = ((0.3f, 1f), -0.15f, true);
        return stars;
    }

    private static Particles Steam(SceneObject item, float height)
    {
        item.Transform.LocalPosition = new Vector3(0f, height, 0f);
        Particles steam = Burst(item, ParticleLook.Smoke, 12, new Color(0.5f, 0.46f, 0.4f, 0.4f));
        (steam.Size, steam.Lifetime, steam.Drag) = ((0.1f, 0.22f), (0.3f, 0.7f), 4f); // he lies in it: more would hide all he sees
        return steam;
    }

    private static Light Glow(SceneObject carrier, Color color)
    {
        var light = carrier.Child("Light").Add<Light>();
        (light.Color, light.Range, light.Intensity) = (color, 5f, 3f);
        return light;
    }

    private static Particles Burst(SceneObject item, ParticleLook look, int count, Color color)
    {
        Particles burst = item.AddBurst(look, count, EmitterShape.Sphere, 0.15f);
        burst.Color = color;
        (burst.Speed, burst.Size, burst.Lifetime) = ((1f, 3f), (0.05f, 0.15f), (0.5f, 1.5f));
        (burst.Gravity, burst.Drag) = (look is ParticleLook.Shard or ParticleLook.Spark ? 1f : 0f, 1f);
        burst.SizeOverLife = Curves.Fall;
        return burst;
    }

    private static Particles Smoke(SceneObject item)
    {
        Particles smoke = Burst(item, ParticleLook.Smoke, 0, new Color(0.35f, 0.35f, 0.38f, 0.5f));
        (smoke.Loops, smoke.Rate, smoke.RatePerMetre) = (true, 20f, 15f);
        (smoke.Speed, smoke.Gravity) = ((0.1f, 0.3f), -0.05f);
        return smoke;
    }

    /// <summary>A ball that strikes nobody until somebody says what it does.</summary>
    private static HurtCollider HarmlessVolume(SceneObject item, float radius)
    {
        var ball = item.Add<SphereCollider>();
        (ball.Radius, ball.IsTrigger) = (radius, true);
        var volume = item.Add<HurtCollider>();
        volume.playerKill = volume.physDestroy = volume.physHingeDestroy = volume.enemyKill = volume.enemyStun = false;
        volume.physLogic = false;
        volume.playerDamage = 0;
        item.IsActive = false;
        return volume;
    }
}
