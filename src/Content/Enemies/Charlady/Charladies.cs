namespace Morvane.Content;

/// <summary>The Slow walker: a charlady. She is after dirt, and takes you for some.</summary>
internal static class Charladies
{
    /// <summary>Metres within which her cleaner draws in whoever no wall protects.</summary>
    private const float Draught = 5f;

    private static readonly Vector3 size = new(0.8f, 1.9f, 0.8f);
    private static readonly Color dust = new(0.13f, 0.115f, 0.09f, 0.5f);
    private static readonly Color cotton = new(0.2f, 0.19f, 0.15f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.7f);
        frame.Parent.enemyName = "Charlady";
        frame.Enemy.advice = "Don't hide. Leave the room";
        (frame.Enemy.EnemyNearMusic, frame.Enemy.SightingStinger) = (true, true);
        frame.Weigh(EnemyType.VeryHeavy, health: 400, mass: 5f);
        frame.Walk(1f, 6f, fastest: 2f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Controller.Get<EnemyVision>().VisionDistance = 12f;
        EnemySlowWalkerAnim anim = Show(frame);
        Animate(frame, anim);
    }

    /// <summary>For skirting boards.</summary>
    public static void DrawNozzle(PropKit kit)
    {
        using (kit.At(0f, 0f, yaw: 30f, lean: 35f))
        {
            kit.Turned(0f, -0.01f, 0f, Looks.Iron, 12, (0.02f, 0f), (0.024f, 0.008f), (0.018f, 0.03f), (0.018f, 0.09f));
            kit.Box(0f, -0.06f, 0f, 0.13f, 0.055f, 0.035f, Looks.Iron, 0.014f);
            kit.Box(0f, -0.068f, 0f, 0.11f, 0.012f, 0.02f, Looks.Ebony, 0.004f);
        }
    }

    private static EnemySlowWalkerAnim Show(MonsterFrame frame)
    {
        var walker = frame.AddMind<EnemySlowWalker>();
        var anim = frame.AddCompanion<EnemySlowWalkerAnim>();
        anim.feastClip = "LookUnderAttack";
        (anim.controller, walker.animator) = (walker, anim);
        walker.rotationSpring = new SpringQuaternion { damping = 0.7f, speed = 5f };
        (walker.lookAtTransform, walker.attackOffsetTransform) = (frame.Eye, frame.Solid.followTarget);
        anim.maceTransform = frame.Visual.Child("Cleaner Place").Transform;
        var figure = frame.AddFigure<Charlady>();
        (figure.walker, figure.anim) = (walker, anim);
        figure.Dress(Charlady.Shape, groundShadow: 0.7f);
        figure.Carry("cleaner", anim.maceTransform);

        frame.MakeOf(ParticleLook.Splinter, cotton, 0.16f);
        anim.slowWalkerJumpEffect = frame.Effects.Child("Feet").Add<SlowWalkerJumpEffect>();
        anim.slowWalkerJumpEffect.rotationTransform = Puff(anim.slowWalkerJumpEffect.Object, "Dust", 16, 0.4f, (1f, 3f)).Transform;
        anim.slowWalkerSparkEffect = anim.maceTransform.Object.Child("Tip").Add<SlowWalkerSparkEffect>();
        MonsterEffects.Burst(
            anim.slowWalkerSparkEffect.Object, "Sparks", ParticleLook.Spark, 12, new Color(1f, 0.7f, 0.35f), 0.03f);
        walker.particleDeathImpact = Puff(frame.Effects, "Cloud", 34, 1f, (1.5f, 5f));
        walker.particleDeathSmoke = Puff(frame.Effects, "Fluff", 60, 0.16f, (2f, 7f));
        walker.particleDeathBitsFar = MonsterEffects.Burst(frame.Effects, "Strings", ParticleLook.Splinter, 90, cotton, 0.34f);
        walker.particleDeathBitsShort =
            MonsterEffects.Burst(frame.Effects, "China", ParticleLook.Shard, 24, new Color(0.4f, 0.36f, 0.32f), 0.1f);
        anim.slowWalkerAttack = AddBlow(frame);
        return anim;
    }

    private static SlowWalkerAttack AddBlow(MonsterFrame frame)
    {
        SceneObject place = frame.Parent.EnableObject.Child("Blow");
        place.Add<View>();
        var blow = place.Add<SlowWalkerAttack>();
        blow.enemy = frame.Enemy;
        Sounds.Fill(blow);
        blow.clubHitPoint = frame.Body.Child("Landing").Transform;
        blow.clubHitPoint.LocalPosition = new Vector3(0f, 0.5f, Charlady.Reach);
        blow.vacuumSphere = place.Child("Draught").Transform;
        (blow.vacuumSphere.LocalPosition, blow.vacuumSphere.LocalScale) = (new Vector3(0f, 0.4f, 0f), new Vector3(Draught));

        // Without a host: whom she had struck she would have to spare
        blow.attackVacuumHurtCollider = AddVolume(frame, place, "Pull", 3f, 10, 0f, 0f);
        blow.hurtColliderFirstHit = AddVolume(frame, place, "First Hit", 0.9f, 0, 1.5f, 4f);
        blow.attackVacuumHurtCollider.keepsTruce = blow.hurtColliderFirstHit.keepsTruce = true;
        blow.attackImpactHurtColliders = AddVolume(frame, place, "Burst", 2f, 70, 2f, 18f);
        blow.attackImpactHurtColliders.enemyHost = frame.Enemy;
        (blow.attackImpactHurtColliders.physImpact, blow.attackImpactHurtColliders.physHitForce) = (HurtCollider.BreakImpact.Medium, 6f);
        blow.attackImpactHurtColliders.onImpactPlayer += static () => World.Find<MusicEnemyCatch>()?.Play();

        Particles draught = Puff(place, "Dust Drawn In", 0, 0.18f, (-7f, -3f));
        (draught.Rate, draught.Loops, draught.Duration) = (70f, false, 1.4f);
        (draught.ShapeSize, draught.Lifetime, draught.Drag, draught.Gravity) = (3.2f, (0.35f, 0.6f), 0f, 0f);
        blow.vacuumParticles = [draught];
        blow.impactParticles = [Puff(place, "Bag", 60, 1.1f, (2f, 8f)), Puff(place, "Lint", 70, 0.14f, (3f, 10f))];
        return blow;
    }

    private static HurtCollider AddVolume(
        MonsterFrame frame, SceneObject place, string name, float radius, int damage, float time, float force)
    {
        SceneObject carrier = place.Child(name);
        carrier.Transform.LocalPosition = new Vector3(0f, 0.5f, 0f);
        carrier.Add<SphereCollider>().Radius = radius;
        HurtCollider volume = Explosions.AddHarmless(carrier);
        (volume.playerDamage, volume.playerDamageCooldown, volume.playerRayCast) = (damage, 3f, true);
        (volume.playerTumbleTime, volume.playerTumbleForce, volume.physDamageCooldown) = (time, force, 3f);
        (volume.enemyLogic, volume.physRayCast) = (false, true);
        volume.ignoreObjects.Add(frame.Body.Get<PhysGrabObject>());
        carrier.IsActive = false;
        return volume;
    }

    private static Particles Puff(SceneObject parent, string name, int count, float width, (float Least, float Most) speed)
    {
        Particles puff = MonsterEffects.Burst(parent, name, ParticleLook.Smoke, count, dust, width);
        (puff.Speed, puff.Gravity, puff.Drag, puff.Lifetime) = (speed, 0.02f, 0.96f, (0.9f, 2.2f));
        return puff;
    }

    private static void Animate(MonsterFrame frame, EnemySlowWalkerAnim anim)
    {
        HurtCollider lunge = frame.AddStrike("Lunge", new Vector3(0f, 0.4f, 1.3f), new Vector3(1f, 0.8f, 2.6f));
        (lunge.playerDamage, lunge.playerDamageCooldown, lunge.physLogic) = (40, 1.5f, false);
        (lunge.playerTumbleTime, lunge.playerTumbleForce) = (1f, 8f);
        anim.animator
            .Add("Spawn", new Clip(1f).At(0f, anim.SfxMoveLong))
            .Add("Idle", new Clip(4f, loops: true).At(2f, anim.SfxNoiseShort))
            .Add("Walk",
                new Clip(2.2f, loops: true).At(0.3f, anim.SfxMaceTrailing).At(1f, anim.SfxNoiseLong).At(1.4f, anim.SfxMaceTrailing))
            .Add("Notice", new Clip(1f).At(0.05f, anim.SfxNoticeVoice))
            .Add("Attack", new Clip(5f)
                .At(0.1f, anim.SfxAttackBuildupVoice).At(1.6f, anim.SfxSwingLong).At(1.7f, anim.AttackOffsetStart)
                .At(2.4f, anim.VfxSparkStart).At(2.4f, anim.SfxAttackImpact).At(2.4f, anim.AttackStart)
                .At(2.55f, anim.VfxSparkStop).At(2.7f, anim.AttackOffsetStop))
            .Add("StuckAttack", new Clip(3f)
                .At(0.3f, anim.SfxSwingShort).At(0.8f, anim.SfxAttackImpact).At(0.8f, anim.AttackStart))
            .Add("LookUnder", new Clip(2f, loops: true).At(0.1f, anim.SfxLookUnderIntro))
            .Add("LookUnderAttack", new Clip(0.6f).At(0.05f, anim.SfxLookUnderAttack).During(0.2f, 0.35f, on => lunge.Object.IsActive = on))
            .Add("Get Up", new Clip(0.8f).At(0f, anim.SfxLookUnderOutro))
            .Add("Jump", new Clip(0.5f).At(0f, anim.SfxJump))
            .Add("Land", new Clip(0.3f).At(0f, anim.SfxLand))
            .Add("Stun", new Clip(1.5f, loops: true))
            .Add("Despawn", new Clip(1.8f).At(0.1f, anim.SfxMoveLong).At(0.4f, anim.SfxSwingLong).At(1.8f, anim.Despawn));
        anim.animator
            .Link("*", "Despawn", "despawning")
            .Link("*", "Stun", "Stun")
            .Link("*", "Notice", "Notice")
            .Link("*", "Attack", "Attack")
            .Link("*", "StuckAttack", "StuckAttack")
            .Link("*", "LookUnderAttack", "LookUnderAttack")
            .Link("*", "LookUnder", "LookUnder")
            .Link("LookUnderAttack", "LookUnder", "end, lookingUnder")
            .Link("LookUnderAttack", "Get Up", "!lookingUnder")
            .Link("LookUnder", "Get Up", "!lookingUnder")
            .Link("Get Up", "Idle", "end")
            .Link("Spawn", "Idle", "end")
            .Link("Stun", "Idle", "!stunned")
            .Link("Notice", "Idle", "!noticing")
            .Link("Attack", "Idle", "!attacking")
            .Link("StuckAttack", "Idle", "!freeing")
            .Link("Idle", "Jump", "Jump")
            .Link("Walk", "Jump", "Jump")
            .Link("Jump", "Land", "Land")
            .Link("Jump", "Land", "end, !jumping")
            .Link("Land", "Idle", "end")
            .Link("Idle", "Walk", "moving")
            .Link("Walk", "Idle", "!moving");
    }
}
