namespace Morvane.Content;

/// <summary>The Runner: a tailor's dummy that takes one's measure from behind.</summary>
internal static class TailorsDummies
{
    private static readonly Vector3 size = new(0.6f, 1.75f, 0.6f);
    private static readonly Color straw = new(0.16f, 0.11f, 0.035f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.6f);
        frame.Parent.enemyName = "Tailor's dummy";
        frame.Enemy.advice = "Sprint away at once";
        frame.Enemy.EnemyNearMusic = true;
        frame.Weigh(EnemyType.Medium, health: 200, mass: 1.5f);
        frame.Walk(1.5f, 8f, fastest: 4f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Controller.Get<EnemyVision>().VisionDistance = 12f;
        frame.Solid.grabOverride = true;
        frame.Solid.grabPositionStrength = frame.Solid.grabRotationStrength = 0.4f;
        Animate(frame, Show(frame));
    }

    public static void DrawThimble(PropKit kit)
    {
        kit.Turned(0f, -0.045f, 0f, Looks.Brass, 16, (0.036f, 0f), (0.042f, 0.004f), (0.038f, 0.012f), (0.03f, 0.07f), (0.02f, 0.086f),
            (0f, 0.09f));
        kit.Turned(0f, -0.045f, 0f, Looks.Ebony, 16, (0f, 0.002f), (0.034f, 0.002f));
    }

    private static EnemyRunnerAnim Show(MonsterFrame frame)
    {
        var runner = frame.AddMind<EnemyRunner>();
        var anim = frame.AddCompanion<EnemyRunnerAnim>();
        anim.feastClip = "Attack";
        (anim.controller, runner.anim) = (runner, anim);
        runner.rotationSpring = new SpringQuaternion { damping = 0.6f, speed = 10f };
        (runner.agentSpeed, runner.rbCheckHeightOffset) = (4.4f, -0.2f); // its body's origin is its feet
        frame.Enemy.onStruckPlayer += runner.OnStruckPlayer;
        var figure = frame.AddFigure<TailorsDummy>();
        figure.runner = runner;
        figure.Dress(TailorsDummy.Shape, groundShadow: 0.4f);

        runner.hayParticlesBig = MonsterEffects.Burst(frame.Effects, "Straw", ParticleLook.Splinter, 130, straw, 0.2f);
        runner.hayParticlesSmall = MonsterEffects.Burst(frame.Effects, "Chaff", ParticleLook.Shard, 60, straw * 1.6f, 0.05f);
        foreach (Particles hay in (ReadOnlySpan<Particles>)[runner.hayParticlesBig, runner.hayParticlesSmall])
            (hay.Gravity, hay.Drag, hay.Speed) = (0.35f, 0.94f, (2f, 7f));

        var linen = new Color(0.2f, 0.165f, 0.11f);
        frame.MakeOf(ParticleLook.Splinter, straw, 0.12f);
        runner.bitsParticlesFar = MonsterEffects.Burst(frame.Effects, "Linen", ParticleLook.Rag, 26, linen, 0.28f);
        runner.bitsParticlesShort =
            MonsterEffects.Burst(frame.Effects, "Pins", ParticleLook.Splinter, 30, new Color(0.6f, 0.6f, 0.6f), 0.07f);
        return anim;
    }

    private static HurtCollider Cut(MonsterFrame frame, string name, Vector3 middle, Vector3 reach, int damage)
    {
        HurtCollider cut = frame.AddStrike(name, middle, reach);
        (cut.playerDamage, cut.playerDamageCooldown, cut.playerHitForce) = (damage, 2f, 2f);
        (cut.physImpact, cut.physDamageCooldown, cut.physHitForce) = (HurtCollider.BreakImpact.Medium, 1f, 4f);
        cut.onImpactPlayer += static () => World.Find<MusicEnemyCatch>()?.Play();
        return cut;
    }

    private static void Animate(MonsterFrame frame, EnemyRunnerAnim anim)
    {
        HurtCollider high = Cut(frame, "Cut", new Vector3(0f, 0.95f, 0.75f), new Vector3(1.1f, 1.7f, 1.2f), 25);
        HurtCollider low = Cut(frame, "Low Cut", new Vector3(0f, 0.35f, 1.2f), new Vector3(1f, 0.6f, 2f), 15);
        low.physLogic = false;
        anim.animator
            .Add("Spawn", new Clip(1f).At(0f, anim.SfxMoveLong))
            .Add("Idle", new Clip(5f, loops: true).At(3f, anim.SfxMoveShort))
            .Add("Walk", new Clip(1.26f, loops: true).At(0.3f, anim.SfxFootstepSlow)) // as often as its shears close
            .Add("Notice", new Clip(0.9f).At(0.05f, anim.SfxAttackGrunt))
            .Add("Attack", new Clip(1.6f, loops: true)
                .At(0.05f, anim.SfxFootstepFast).At(0.3f, anim.SfxAttackSlash).At(0.45f, anim.SfxFootstepFast)
                .At(0.85f, anim.SfxFootstepFast).At(1.1f, anim.SfxAttackSlash).At(1.25f, anim.SfxFootstepFast)
                .During(0.3f, 0.45f, on => high.Object.IsActive = on).During(1.1f, 1.25f, on => high.Object.IsActive = on))
            .Add("LookUnder", new Clip(1.25f, loops: true)
                .At(0.5f, anim.SfxAttackUnderGrunt).At(0.6f, anim.SfxAttackSlash).During(0.6f, 0.75f, on => low.Object.IsActive = on))
            .Add("Bow", new Clip(0.6f).At(0f, anim.ResetAttackGruntCounter).At(0.2f, anim.LookUnderIntro))
            .Add("Jump", new Clip(0.4f).At(0f, anim.SfxJump))
            .Add("Land", new Clip(0.2f).At(0f, anim.SfxMoveShort))
            .Add("Stun", new Clip(1f, loops: true))
            .Add("Despawn", new Clip(1.2f).At(0.1f, anim.SfxMoveLong).At(1.2f, anim.Despawn))
            .Link("*", "Despawn", "Despawn")
            .Link("*", "Stun", "Stun")
            .Link("*", "Notice", "Notice")
            .Link("*", "Bow", "LookUnder")
            .Link("Bow", "LookUnder", "end")
            .Link("LookUnder", "Idle", "!lookingUnder")
            .Link("Bow", "Idle", "!lookingUnder")
            .Link("Spawn", "Idle", "end")
            .Link("Stun", "Idle", "!stunned")
            .Link("Notice", "Idle", "!noticing")
            .Link("Idle", "Jump", "Jump")
            .Link("Walk", "Jump", "Jump")
            .Link("Jump", "Land", "Land")
            .Link("Jump", "Land", "end, !jumping")
            .Link("Land", "Idle", "end")
            .Link("Idle", "Attack", "attacking")
            .Link("Walk", "Attack", "attacking")
            .Link("Attack", "Idle", "!attacking")
            .Link("Idle", "Walk", "moving")
            .Link("Walk", "Idle", "!moving");
    }
}
