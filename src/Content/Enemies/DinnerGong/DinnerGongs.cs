namespace Morvane.Content;

/// <summary>The Bowtie: a dinner gong that strikes itself when it has seen something to eat.</summary>
internal static class DinnerGongs
{
    private static readonly Vector3 size = new(0.9f, 1.8f, 0.6f);
    private static readonly Color brass = new(0.22f, 0.15f, 0.05f);
    private static readonly Color air = new(0.3f, 0.24f, 0.13f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.2f);
        frame.Parent.enemyName = "Dinner gong";
        (frame.Enemy.advice, frame.Enemy.adviceEmptyHanded) = ("Throw something, or step aside", "Step aside. It turns slowly");
        (frame.Enemy.EnemyNearMusic, frame.Enemy.SightingStinger) = (true, true);
        frame.Weigh(EnemyType.Heavy, health: 200, mass: 4f);
        (frame.Solid.grabOverride, frame.Solid.grabStun) = (true, true);
        frame.Walk(1.5f, 6f, fastest: 5.5f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), 0.8f, size.Y);
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Controller.Get<EnemyVision>().VisionDistance = 12f;
        EnemyBowtieAnim anim = Show(frame);
        AddBlast(frame, anim.controller);
        anim.particleYellEchoes = AddWaves(anim);
        Animate(anim);
    }

    public static void DrawBowTie(PropKit kit)
    {
        var silk = new Look(Surface.Smooth, 0.1f, 0.09f, 0.13f);
        kit.Box(0f, -0.02f, 0f, 0.025f, 0.04f, 0.03f, silk, 0.01f);
        foreach (float side in (ReadOnlySpan<float>)[-1f, 1f])
        {
            using (kit.At(side * 0.01f, 0f, yaw: side * 90f, lean: 90f))
                kit.Turned(0f, 0f, 0f, silk, 8, (0.008f, 0f), (0.02f, 0.02f), (0.04f, 0.055f), (0f, 0.06f));
        }
    }

    private static EnemyBowtieAnim Show(MonsterFrame frame)
    {
        var bowtie = frame.AddMind<EnemyBowtie>();
        var anim = frame.AddCompanion<EnemyBowtieAnim>();
        (anim.controller, bowtie.anim) = (bowtie, anim);
        bowtie.rotationSpring = new SpringQuaternion { damping = 0.6f, speed = 8f };
        bowtie.verticalRotationSpring = new SpringQuaternion { damping = 0.6f, speed = 8f };
        bowtie.verticalRotationTransform = frame.Body.Child("Aim").Transform;
        bowtie.verticalRotationTransform.LocalPosition = new Vector3(0f, 1.1f, 0f);
        frame.Enemy.onStruckPlayer += bowtie.OnStruckPlayer;
        bowtie.hurtColliderLeave = frame.AddStrike("Shove", new Vector3(0f, 0.9f, 0.3f), new Vector3(1.4f, 1.7f, 1f));
        (bowtie.hurtColliderLeave.playerDamage, bowtie.hurtColliderLeave.playerDamageCooldown) = (20, 3f);
        (bowtie.hurtColliderLeave.playerTumbleTime, bowtie.hurtColliderLeave.playerTumbleForce) = (1f, 8f);

        var figure = frame.AddFigure<DinnerGong>();
        (figure.bowtie, figure.anim) = (bowtie, anim);
        figure.Dress(DinnerGong.Shape, groundShadow: 0.55f);
        AddParticles(frame, anim, bowtie.verticalRotationTransform);
        return anim;
    }

    /// <summary>
    /// What a stroke does: no harm, but it throws over who stands before it. Then it lets him be: he shall get up before the guests are
    /// there. It has no host, or that would spare him from them.
    /// </summary>
    private static void AddBlast(MonsterFrame frame, EnemyBowtie bowtie)
    {
        SceneObject carrier = bowtie.verticalRotationTransform.Object.Child("Blast");
        carrier.Transform.LocalPosition = new Vector3(0f, 0f, 3.2f);
        carrier.Add<BoxCollider>().Size = new Vector3(3f, 2f, 6f);
        HurtCollider blast = Explosions.AddHarmless(carrier);
        (blast.playerTumbleTime, blast.playerTumbleForce) = (1f, 12f);
        (blast.playerDamageCooldown, blast.playerRayCast) = (0.5f, true);
        (blast.physImpact, blast.physHitForce, blast.physDamageCooldown) = (HurtCollider.BreakImpact.Light, 2f, 0.5f);
        (blast.enemyLogic, blast.hitSpread, blast.physRayCast) = (false, 20f, true);
        blast.onImpactPlayer += bowtie.OnThrown;
        blast.ignoreObjects.Add(frame.Body.Get<PhysGrabObject>());
        (bowtie.blast, blast.source) = (blast, bowtie.verticalRotationTransform);
        carrier.IsActive = false;
    }

    private static void AddParticles(MonsterFrame frame, EnemyBowtieAnim anim, Transform aim)
    {
        Transform middle = frame.Center;
        var mahogany = new Color(0.07f, 0.022f, 0.014f);
        frame.MakeOf(ParticleLook.Splinter, mahogany, 0.14f);
        anim.particleImpact = MonsterEffects.Burst(frame.Effects, "Bow Tie", ParticleLook.Rag, 14, new Color(0.02f, 0.02f, 0.025f), 0.2f);
        anim.particleBits = MonsterEffects.Burst(frame.Effects, "Mahogany", ParticleLook.Splinter, 40, mahogany, 0.34f);
        anim.particleDirectionalBits = MonsterEffects.Jet(frame.Effects, "Brass", ParticleLook.Shard, 44, brass * 2f, 0.24f);
        anim.particleEyes = MonsterEffects.Burst(frame.Effects, "Rivets", ParticleLook.Chunk, 26, new Color(0.8f, 0.6f, 0.24f), 0.06f);
        anim.particleDespawnSpark = MonsterEffects.Burst(frame.Effects, "Sparks", ParticleLook.Spark, 24, new Color(1f, 0.7f, 0.3f), 0.05f);
        anim.particleDespawnSpark.Transform.LocalPosition = new Vector3(0f, 0.1f, 0f);
        foreach (Particles burst in (ReadOnlySpan<Particles>)[
            anim.particleImpact, anim.particleBits, anim.particleDirectionalBits, anim.particleEyes])
        {
            burst.Transform.LocalPosition = middle.LocalPosition;
        }

        anim.particleYell = Wave(aim.Object, "Wave", 0.7f, 0.8f);
        anim.particleYellSmall = MonsterEffects.Jet(aim.Object, "Polish", ParticleLook.Spark, 8, brass, 0.03f);
        anim.particleYellSmall.Transform.LocalPosition = new Vector3(0f, 0f, 0.3f);
        anim.particleStompL = Stomp(frame, "Left Paw", -0.27f);
        anim.particleStompR = Stomp(frame, "Right Paw", 0.27f);
    }

    /// <summary>Those that follow the first one. They begin before the frame, which would cut them to pieces.</summary>
    private static Particles[] AddWaves(EnemyBowtieAnim anim)
    {
        SceneObject aim = anim.particleYell.Object.Parent!;
        return [Wave(aim, "Second Wave", 1.05f, 0.6f), Wave(aim, "Third Wave", 1.4f, 0.4f)];
    }

    /// <summary>Air that is struck away from the brass: one thin ring, which flies as far as the blow is felt.</summary>
    private static Particles Wave(SceneObject aim, string name, float width, float strength)
    {
        Particles wave = aim.Child(name).AddBurst(ParticleLook.Hoop, 1, EmitterShape.Edge, 0f);
        wave.Transform.LocalPosition = new Vector3(0f, 0f, 0.75f);
        (wave.Size, wave.Speed, wave.Lifetime) = ((width, width), (9f, 9f), (0.6f, 0.6f));
        wave.SizeOverLife = new Curve(new CurveKey(0f, 0.8f), new CurveKey(1f, 2f));
        wave.Color = air.WithAlpha(strength);
        wave.ColorOverLife = new Gradient((0f, Color.White), (0.6f, Color.White), (1f, Color.White.WithAlpha(0f)));
        return wave;
    }

    private static Particles Stomp(MonsterFrame frame, string name, float x)
    {
        Particles dust = MonsterEffects.Burst(frame.Body, name, ParticleLook.Smoke, 6, new Color(0.2f, 0.17f, 0.13f, 0.25f), 0.3f);
        dust.Transform.LocalPosition = new Vector3(x, 0.05f, 0.1f);
        (dust.Speed, dust.Gravity, dust.Lifetime) = ((0.3f, 1f), 0f, (0.4f, 0.8f));
        return dust;
    }

    private static void Animate(EnemyBowtieAnim anim)
    {
        Particles[] waves = anim.particleYellEchoes;
        Clip yell = new Clip(5f).At(1.5f, anim.EnemyInvestigate);
        for (float stroke = 0.5f; stroke < 5f; stroke++)
        {
            yell.At(stroke - 0.4f, anim.DrawBack);
            yell.At(stroke, anim.YellStart).At(stroke, anim.yellShake).During(stroke, stroke + 0.15f, anim.controller.Strike);
            yell.At(stroke + 0.15f, waves[0].Play).At(stroke + 0.3f, waves[1].Play);
        }

        anim.animator
            .Add("Spawn", new Clip(1f).At(0f, anim.MoveLong))
            .Add("Idle", new Clip(4f, loops: true).At(2.5f, anim.MoveShort))
            .Add("Notice", new Clip(1f).At(0f, anim.GroanPause).At(0.1f, anim.Notice))
            .Add("Yell", yell)
            .Add("Yell End", new Clip(1f).At(0f, anim.YellStop))
            .Add("Jump", new Clip(0.4f).At(0f, anim.Jump))
            .Add("Land", new Clip(0.3f).At(0f, anim.Land).At(0f, anim.StompLeft).At(0f, anim.StompRight))
            .Add("Stun", new Clip(1.4f, loops: true).At(0.4f, anim.MoveShort))
            .Add("Despawn", new Clip(1.6f).At(0f, anim.DespawnStart).At(1.6f, anim.Despawn))
            .Link("*", "Despawn", "despawn")
            .Link("*", "Stun", "Stun Impulse")
            .Link("*", "Notice", "Notice")
            .Link("Spawn", "Idle", "end")
            .Link("Stun", "Idle", "!stunned")
            .Link("Notice", "Yell", "yell")
            .Link("Notice", "Yell End", "!noticing, !yell")
            .Link("Idle", "Yell", "yell")
            .Link("Yell", "Yell End", "!yell")
            .Link("Yell End", "Idle", "end")
            .Link("Idle", "Jump", "Jump Impulse")
            .Link("Jump", "Land", "Land Impulse")
            .Link("Jump", "Land", "end, !jumping")
            .Link("Land", "Idle", "end");
    }
}
