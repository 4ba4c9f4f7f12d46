namespace Morvane.Content;

/// <summary>The Robe: a dressing gown with nobody in it. It doesn't like to be looked at.</summary>
internal static class DressingGowns
{
    private static readonly Vector3 size = new(0.7f, 1.9f, 0.7f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.7f);
        frame.Parent.enemyName = "Dressing gown";
        frame.Walk(1.5f, 3f, fastest: 2.5f);
        frame.Enemy.advice = "Turn your back, and sprint";
        frame.Enemy.Type = EnemyType.Heavy;
        (frame.Enemy.EnemyNearMusic, frame.Enemy.SightingStinger) = (true, true);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        SetStrength(frame);
        EnemyRobeAnim anim = Show(frame);
        Animate(frame, anim);
    }

    private static void SetStrength(MonsterFrame frame)
    {
        var health = frame.Controller.Get<EnemyHealth>();
        (health.health, health.objectHurtMultiplier) = (250, 2f);
        var vision = frame.Controller.Get<EnemyVision>();
        (vision.VisionDistance, vision.VisionDistanceClose) = (12f, 6f); // a flashlight so near is seen from behind too
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Solid.grabForceNeeded = new GrabForce { amount = 7f };
        frame.Solid.grabOverride = true;
        frame.Solid.grabPositionStrength = frame.Solid.grabRotationStrength = 0.5f;
        var jump = frame.Controller.Get<EnemyJump>();
        (jump.stuckJumpForceUp, jump.stuckJumpForceSide) = (7f, 3f);
    }

    private static EnemyRobeAnim Show(MonsterFrame frame)
    {
        var robe = frame.AddMind<EnemyRobe>();
        var anim = frame.AddCompanion<EnemyRobeAnim>();
        anim.feastClip = "attack";
        (anim.controller, robe.robeAnim) = (robe, anim);
        robe.rotationSpring = new SpringQuaternion { damping = 0.7f, speed = 8f };
        robe.endPieceSpring = new SpringQuaternion { damping = 0.25f, speed = 12f };
        robe.endPieceTarget = frame.Visual.Child("Belt Goal").Transform;
        robe.endPieceSource = frame.Visual.Child("Belt").Transform;
        var figure = frame.AddFigure<DressingGown>();
        figure.robe = robe;
        figure.remains = frame.Effects.Child("Remains").Add<FoldedGown>();
        figure.remains.Dress(FoldedGown.Shape, groundShadow: 0f);
        figure.remains.Object.IsActive = false;
        figure.Dress(DressingGown.Shape, groundShadow: 0.5f);
        SeeBy(frame, figure);
        frame.Enemy.KillLookAtTransform = frame.Visual.Child("Face").Transform; // it bows as it strikes
        figure.Carry("hood", frame.Enemy.KillLookAtTransform);

        var dusk = Color.Black.WithAlpha(0.45f); // the dark gathers round it
        anim.teleportParticles = MonsterEffects.Haze(frame.Effects, "Fog", 40f, dusk, 0.6f);
        anim.spawnParticles = MonsterEffects.Burst(frame.Effects, "Moths", ParticleLook.Flake, 26, new Color(0.16f, 0.13f, 0.08f), 0.06f);
        (anim.spawnParticles.Gravity, anim.spawnParticles.Lifetime) = (-0.08f, (1.5f, 3f));
        var flannel = new Color(0.12f, 0.03f, 0.022f);
        frame.MakeOf(ParticleLook.Rag, flannel, 0.13f);
        Particles shreds = MonsterEffects.Burst(frame.Effects, "Shreds", ParticleLook.Rag, 30, flannel, 0.12f);
        shreds.Transform.LocalPosition = new Vector3(0f, 0.1f, 0f); // where the parcel lands
        anim.deathParticles = [shreds];
        var haze = frame.Effects.Add<EnemyRobePersistent>();
        haze.enemyRobe = robe;
        haze.particleConstant = MonsterEffects.Haze(frame.Effects, "Haze", 6f, dusk.WithAlpha(0.3f), 0.6f);
        haze.particleConstant.Transform.LocalPosition = new Vector3(0f, 0.1f, 0f);
        return anim;
    }

    /// <summary>Whoever sees any of these sees the gown.</summary>
    private static void SeeBy(MonsterFrame frame, DressingGown figure)
    {
        List<Transform> points = frame.Controller.Get<EnemyOnScreen>().points;
        points.Add(frame.Eye);
        foreach (string bone in (ReadOnlySpan<string>)["handR", "handL", DressingGown.Hem])
        {
            Transform point = frame.Visual.Child("Seen " + bone).Transform;
            figure.Carry(bone, point, new Vector3(0f, 0.05f, 0f));
            points.Add(point);
        }
    }

    private static HurtCollider Strike(MonsterFrame frame, string name, Vector3 size, int damage, float time, float force)
    {
        HurtCollider strike = frame.AddStrike(name, new Vector3(0f, size.Y / 2f, size.Z / 2f), size);
        (strike.playerDamage, strike.playerDamageCooldown) = (damage, 1.5f);
        (strike.playerTumbleTime, strike.playerTumbleForce) = (time, force);
        strike.onImpactPlayer += static () => World.Find<MusicEnemyCatch>()?.Play();
        return strike;
    }

    private static void Animate(MonsterFrame frame, EnemyRobeAnim anim)
    {
        HurtCollider high = Strike(frame, "Strike", new Vector3(1.4f, 1.9f, 2.6f), 25, 2f, 18f);
        high.physHitForce = 3f;
        HurtCollider low = Strike(frame, "Low Strike", new Vector3(0.9f, 0.7f, 2.6f), 25, 1f, 10f);
        low.physLogic = false;
        const float Always = float.PositiveInfinity;
        anim.animator
            .Add("Robe Spawn", new Clip(3f)
                .At(0f, anim.TeleportParticlesStart).At(0.8f, anim.SpawnParticlesImpulse).At(1f, anim.TeleportParticlesStop))
            .Add("Idle", new Clip(2f, loops: true)
                .At(0f, anim.SfxTargetPlayerLoop).During(0f, Always, on => anim.isPlayingHandIdle = on))
            .Add("Watched", new Clip(1f, loops: true)
                .At(0f, anim.SfxTargetPlayerLoop).During(0f, Always, on => anim.isPlayingHandAggressive = on))
            .Add("idleBreak", new Clip(2.5f).At(0.2f, anim.SfxIdleBreak))
            .Add("attack", new Clip(1.6f).At(0.3f, anim.SfxAttack).During(0.35f, 0.5f, on => high.Object.IsActive = on))
            .Add("LookUnder", new Clip(1f).At(0.3f, anim.LookUnderIntro))
            .Add("LookUnderAttack", new Clip(1.6f)
                .At(0.35f, anim.LookUnderAttack).During(0.4f, 0.55f, on => low.Object.IsActive = on))
            .Add("Stun", new Clip(1f, loops: true).At(0f, anim.TeleportParticlesStop))
            .Add("Despawn", new Clip(1.5f)
                .At(0f, anim.TeleportParticlesStart).At(1.2f, anim.TeleportParticlesStop).At(1.5f, anim.SetDespawn))
            .Add("Death", new Clip(1.2f)
                .At(0f, anim.TeleportParticlesStop).At(0.9f, anim.DeathParticlesImpulse).At(1.2f, anim.SetDespawn));
        Link(anim.animator);
    }

    private static void Link(Animator animator) => animator
        .Link("*", "Death", "Death")
        .Link("*", "Despawn", "despawn")
        .Link("*", "Stun", "Stun")
        .Link("*", "attack", "attack")
        .Link("*", "LookUnder", "LookUnder") // first: a guest may hear of both in one frame
        .Link("*", "LookUnderAttack", "LookUnderAttack")
        .Link("Robe Spawn", "Idle", "end")
        .Link("Stun", "Idle", "!Stunned")
        .Link("attack", "Idle", "end")
        .Link("LookUnderAttack", "LookUnder", "end, LookingUnder")
        .Link("LookUnderAttack", "Idle", "end")
        .Link("LookUnder", "Idle", "!LookingUnder")
        .Link("Idle", "Watched", "isOnScreen")
        .Link("Idle", "idleBreak", "idleBreak")
        .Link("idleBreak", "Watched", "isOnScreen")
        .Link("idleBreak", "Idle", "end")
        .Link("Watched", "Idle", "!isOnScreen");

    public static void DrawSlipper(PropKit kit)
    {
        var felt = new Look(Surface.Fabric, 0.75f, 0.1f, 0.07f);
        kit.Box(0f, -0.035f, 0f, 0.1f, 0.025f, 0.27f, Looks.Ebony, 0.012f);
        kit.Box(0f, -0.02f, 0.07f, 0.1f, 0.07f, 0.13f, felt, 0.03f);
        kit.Box(0f, -0.02f, -0.115f, 0.09f, 0.03f, 0.03f, felt, 0.012f);
        kit.Turned(0f, 0.045f, 0.1f, Looks.Paper.Shade(0.5f), 10, ShapeKit.Ball(0.024f, 6));
    }
}
