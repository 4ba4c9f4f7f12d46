namespace Morvane.Content;

/// <summary>The Thin man: a coat stand where none has stood. It has nothing against those who look past it.</summary>
internal static class CoatStands
{
    private static readonly Vector3 size = new(0.4f, 2f, 0.4f);
    private static readonly Color wood = new(0.06f, 0.025f, 0.01f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.85f, MonsterTraits.StandsFixed | MonsterTraits.IsBlind);
        frame.Parent.enemyName = "Coat stand";
        frame.Enemy.advice = "Look away: its arms shrink";
        frame.Enemy.SightingStinger = true;
        frame.Weigh(EnemyType.Medium, health: 100, mass: 2f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);

        EnemyThinManAnim anim = Show(frame);
        Animate(anim);
    }

    /// <summary>A hook, with what it has torn off somebody.</summary>
    public static void DrawHook(PropKit kit)
    {
        kit.Turned(
            0f, -0.08f, 0f, Looks.Oak, 10, (0.012f, 0f), (0.02f, 0.02f), (0.014f, 0.06f), (0.012f, 0.1f), (0.026f, 0.13f), (0f, 0.15f));
        using (kit.At(0f, 0f, yaw: 0f, lean: 60f))
            kit.Turned(0f, 0f, 0f, Looks.Oak, 10, (0.012f, 0f), (0.012f, 0.07f), (0.03f, 0.08f), (0f, 0.11f));
    }

    private static EnemyThinManAnim Show(MonsterFrame frame)
    {
        var thinMan = frame.AddMind<EnemyThinMan>();
        var anim = frame.AddCompanion<EnemyThinManAnim>();
        (anim.controller, thinMan.anim) = (thinMan, anim);
        var figure = frame.AddFigure<CoatStand>();
        figure.thinMan = thinMan;
        figure.tentacles = [.. Enumerable.Range(0, CoatStand.Arms)
            .Select(number => frame.Visual.Child($"Tentacle {number}").Add<EnemyThinManTentacle>())];
        foreach (EnemyThinManTentacle tentacle in figure.tentacles)
            tentacle.wiggleCurve = Curves.Ease;

        figure.Dress(CoatStand.Shape, groundShadow: 0.4f);

        // Whoever sees the hat or the middle of the stem sees it
        thinMan.head = frame.Visual.Child("Head").Transform;
        figure.Carry("hat", thinMan.head, new Vector3(0f, 0.1f, 0f));
        frame.Enemy.KillLookAtTransform = thinMan.head;
        frame.Controller.Get<EnemyOnScreen>().points.AddRange([thinMan.head, frame.Center]);

        HurtCollider blow = frame.AddStrike("Blow", Vector3.Zero, new Vector3(1.5f, 3f, 1.5f));
        (blow.playerDamage, blow.playerDamageCooldown, blow.playerRayCast) = (0, 6f, false);
        blow.playerDamageSent = EnemyThinMan.Damage;
        (blow.playerTumbleTime, blow.playerTumbleForce, blow.physLogic) = (1.5f, 12f, false);
        blow.onImpactPlayer += static () => World.Find<MusicEnemyCatch>()?.Play();
        thinMan.hurtCollider = blow;

        anim.extendedTentacles = [AddArm(frame, 1.2f), AddArm(frame, 1.45f), AddArm(frame, 1.7f)];
        frame.MakeOf(ParticleLook.Splinter, wood, 0.16f);
        anim.particleSmoke = Smoke(frame, "Dust", 12, new Color(0.1f, 0.06f, 0.03f, 0.4f));
        anim.particleSmokeCalmFill = Smoke(frame, "Smoke", 26, Color.Black.WithAlpha(0.5f));
        anim.particleSmokeCalmFill.Transform.LocalPosition = frame.Center.LocalPosition;
        anim.particleImpact = Smoke(frame, "Impact", 14, new Color(0.12f, 0.08f, 0.05f, 0.4f));
        anim.particleDirectionalBits = MonsterEffects.Jet(frame.Effects, "Splinters", ParticleLook.Splinter, 70, wood, 0.36f);
        anim.particleDirectionalBits.Transform.LocalPosition = frame.Center.LocalPosition;
        return anim;
    }

    private static Particles Smoke(MonsterFrame frame, string name, int count, Color color)
    {
        Particles smoke = MonsterEffects.Burst(frame.Effects, name, ParticleLook.Smoke, count, color, 0.6f);
        (smoke.Gravity, smoke.Drag, smoke.Speed, smoke.Lifetime) = (-0.02f, 0.95f, (0.5f, 2.5f), (0.6f, 1.4f));
        smoke.Transform.LocalPosition = frame.Center.LocalPosition;
        return smoke;
    }

    private static TremblingLine AddArm(MonsterFrame frame, float height)
    {
        SceneObject root = frame.Visual.Child($"Arm {height}");
        root.Transform.LocalPosition = new Vector3(0f, height, 0.1f);
        var arm = root.Add<TremblingLine>();
        arm.line = root.Add<LineStrip>();
        (arm.line.Color, arm.line.StartWidth, arm.line.EndWidth) = ((wood * 0.25f).WithAlpha(1f), 0.06f, 0.012f);
        (arm.sag, arm.tremble, arm.pace, arm.fadeSpeed) = (1.6f - height, 0.12f, 40f, 12f);
        arm.offset = new Vector3(0f, -0.5f, 0f);
        return arm;
    }

    private static void Animate(EnemyThinManAnim anim) => anim.animator
        .Add("Idle", new Clip(2f, loops: true))
        .Add("Rattle1", new Clip(0.5f))
        .Add("Rattle2", new Clip(0.8f))
        .Add("Scream", new Clip(1f).At(0.05f, anim.Scream))
        .Add("Stun", new Clip(1f, loops: true))
        .Add("Despawn", new Clip(0.8f).At(0.2f, anim.DespawnSmoke).At(0.8f, anim.SetDespawn))
        .Add("Death", new Clip(0.8f).At(0.5f, anim.DeathEffect))
        .Add("Spawn", new Clip(0.3f))
        .Link("*", "Death", "Death")
        .Link("*", "Despawn", "DespawnTrigger")
        .Link("*", "Stun", "StunTrigger")
        .Link("*", "Scream", "Scream")
        .Link("Idle", "Rattle1", "Rattle1")
        .Link("Idle", "Rattle2", "Rattle2")
        .Link("Rattle1", "Idle", "end")
        .Link("Rattle2", "Idle", "end")
        .Link("Scream", "Idle", "end")
        .Link("Stun", "Idle", "!Stun")
        .Link("Spawn", "Idle", "end");
}
