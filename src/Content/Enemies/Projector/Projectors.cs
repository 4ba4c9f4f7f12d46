namespace Morvane.Content;

/// <summary>The Beamer: a projector that shows its holiday pictures, right through whoever looks on.</summary>
internal static class Projectors
{
    /// <summary>Of its trunk, when that points at somebody.</summary>
    private const float LensHeight = 1.02f;

    private static readonly Vector3 size = new(0.6f, 1.5f, 0.6f);
    private static readonly Color limelight = new(1f, 0.82f, 0.6f);
    private static readonly Color celluloid = new(0.05f, 0.03f, 0.02f);
    private static readonly Color tin = new(0.05f, 0.05f, 0.055f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.3f);
        frame.Parent.enemyName = "Projector";
        frame.Enemy.advice = "Duck once its beam has begun";
        frame.Enemy.EnemyNearMusic = true;
        frame.Weigh(EnemyType.Heavy, health: 250, mass: 3f);
        frame.Walk(1.5f, 6f, fastest: 3.3f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Controller.Get<EnemyVision>().VisionDistance = 12f;

        EnemyBeamerAnim anim = Show(frame);
        Animate(anim, AddKick(frame));
    }

    /// <summary>A slide of somebody's beach.</summary>
    public static void DrawSlide(PropKit kit)
    {
        using (kit.At(0f, 0f, yaw: 15f, lean: -8f))
        {
            kit.Box(0f, -0.06f, 0f, 0.13f, 0.12f, 0.008f, Looks.Paper.Shade(0.8f), 0.002f);
            kit.Picture(Motif.Sea, 0f, 0f, 0.0055f, 0.095f, 0.07f, glow: 0.8f);
            using (kit.At(0f, 0f, yaw: 180f))
                kit.Picture(Motif.Sea, 0f, 0f, 0.0055f, 0.095f, 0.07f, glow: 0.8f);
        }
    }

    private static EnemyBeamerAnim Show(MonsterFrame frame)
    {
        var beamer = frame.AddMind<EnemyBeamer>();
        var anim = frame.AddCompanion<EnemyBeamerAnim>();
        (anim.controller, beamer.anim) = (beamer, anim);
        beamer.aimHorizontalCurve = new Curve(new CurveKey(0f, 0f, 1f), new CurveKey(1f, 1f, 1f));
        beamer.aimVerticalTransform = At(frame, "Aim", new Vector3(0f, LensHeight, 0f));
        beamer.laserRayTransform = At(frame, "Lamp", new Vector3(0f, LensHeight, 0f));
        beamer.laserStartTransform = beamer.aimVerticalTransform.Object.Child("Lens").Transform;
        beamer.laserStartTransform.LocalPosition = new Vector3(0f, 0f, 1.05f);
        beamer.hatTransform = At(frame, "Hat", new Vector3(0f, 1.7f, 0f));
        beamer.bottomTransform = At(frame, "Bottom", default);
        var figure = frame.AddFigure<Projector>();
        figure.beamer = beamer;
        figure.Dress(Projector.Shape, groundShadow: 0.4f);
        beamer.laser = AddLaser(frame);
        figure.slide = beamer.laser.enableLaser.Child("Slide").Add<Slide>();

        frame.MakeOf(ParticleLook.Shard, tin, 0.07f);
        beamer.particleDeathSmoke = Burst(frame, "Smoke", ParticleLook.Smoke, 22, Color.Black.WithAlpha(0.5f), 0.6f);
        beamer.particleDeathBody = Burst(frame, "Tin", ParticleLook.Shard, 50, tin, 0.12f);
        beamer.particleDeathNose = Burst(frame, "Lenses", ParticleLook.Shard, 26, new Color(0.8f, 0.85f, 0.9f), 0.06f);
        beamer.particleDeathHat = Burst(frame, "Film", ParticleLook.Paper, 60, celluloid, 0.12f);
        beamer.particleBottomSmoke = Burst(frame, "Dust", ParticleLook.Smoke, 12, new Color(0.2f, 0.18f, 0.15f, 0.35f), 0.35f);
        foreach (Particles smoke in (ReadOnlySpan<Particles>)[beamer.particleDeathSmoke, beamer.particleBottomSmoke])
            (smoke.Gravity, smoke.Drag) = (-0.03f, 0.95f);

        (beamer.particleDeathHat.Gravity, beamer.particleDeathHat.Drag) = (0.25f, 0.9f);
        return anim;
    }

    private static Transform At(MonsterFrame frame, string name, Vector3 place)
    {
        Transform transform = frame.Visual.Child(name).Transform;
        transform.LocalPosition = place;
        return transform;
    }

    private static Particles Burst(MonsterFrame frame, string name, ParticleLook look, int count, Color color, float width) =>
        MonsterEffects.Burst(frame.Effects, name, look, count, color, width);

    private static VexoLaser AddLaser(MonsterFrame frame)
    {
        VexoLaser laser = LaserBeams.Add(frame.Effects, limelight, hasFlare: false);
        var burn = laser.Object.FindBelow<HurtCollider>(alsoInactive: true)!;
        (burn.enemyHost, burn.enemyLogic, burn.playerRayCast) = (frame.Enemy, false, true);
        (burn.playerDamage, burn.playerDamageCooldown, burn.playerHitForce) = (35, 2f, 4f);
        (burn.physImpact, burn.physDamageCooldown) = (HurtCollider.BreakImpact.Light, 0.5f);
        burn.ignoreObjects.Add(frame.Body.Get<PhysGrabObject>());
        burn.onImpactPlayer += static () => World.Find<MusicEnemyCatch>()?.Play();
        return laser;
    }

    private static HurtCollider AddKick(MonsterFrame frame)
    {
        HurtCollider kick = frame.AddStrike("Kick", new Vector3(0f, 0.75f, 1f), new Vector3(1f, 1.5f, 2f));
        (kick.playerDamage, kick.playerDamageCooldown) = (25, 1.5f);
        (kick.playerTumbleTime, kick.playerTumbleForce) = (1f, 16f);
        (kick.physHitForce, kick.physImpact) = (8f, HurtCollider.BreakImpact.Light);
        kick.onImpactPlayer += static () => World.Find<MusicEnemyCatch>()?.Play();
        return kick;
    }

    private static void Animate(EnemyBeamerAnim anim, HurtCollider kick)
    {
        const float Always = float.PositiveInfinity;
        anim.animator
            .Add("Spawn", new Clip(2f).At(0.2f, anim.MoveLong).At(1.2f, anim.Land))
            .Add("Idle", new Clip(4f, loops: true).At(0.5f, anim.MoveShort).At(2.2f, anim.MoveLong))
            .Add("Walk", new Clip(1.2f, loops: true).At(0.2f, anim.MoveShort))
            .Add("Run", new Clip(0.5f, loops: true).At(0.1f, anim.MoveShort))
            .Add("Attack", new Clip(3.2f)
                .At(0f, anim.AttackIntro)
                .During(0.3f, Always, on => anim.noseEmission = on)
                .During(1.5f, Always, on => anim.soundAttackLoopActive = on))
            .Add("Attack End", new Clip(2f).At(0f, anim.AttackOutro).At(0.9f, anim.MoveLong))
            .Add("Melee", new Clip(1.4f)
                .At(0.05f, anim.MeleeTell).At(0.5f, anim.MeleeKick).During(0.5f, 0.62f, on => kick.Object.IsActive = on))
            .Add("Jump", new Clip(0.4f).At(0f, anim.Jump))
            .Add("Land", new Clip(0.4f).At(0f, anim.Land))
            .Add("Stun", new Clip(1f, loops: true))
            .Add("Despawn", new Clip(1.5f).At(0.1f, anim.MoveLong).At(0.7f, anim.MoveShort).At(1.5f, anim.Despawn));
        anim.animator
            .Link("*", "Despawn", "despawning")
            .Link("*", "Stun", "stun")
            .Link("*", "Melee", "melee")
            .Link("*", "Attack", "attack")
            .Link("Spawn", "Idle", "end")
            .Link("Stun", "Idle", "!stunned")
            .Link("Attack", "Attack End", "!attacking")
            .Link("Attack End", "Idle", "end")
            .Link("Melee", "Idle", "end")
            .Link("Idle", "Jump", "jump")
            .Link("Walk", "Jump", "jump")
            .Link("Run", "Jump", "jump")
            .Link("Jump", "Land", "end, !jumping")
            .Link("Land", "Idle", "end")
            .Link("Idle", "Walk", "moving")
            .Link("Walk", "Run", "movingFast")
            .Link("Run", "Walk", "!movingFast")
            .Link("Run", "Idle", "!moving")
            .Link("Walk", "Idle", "!moving");
    }
}
