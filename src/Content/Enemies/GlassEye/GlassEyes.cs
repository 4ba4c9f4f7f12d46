namespace Morvane.Content;

/// <summary>The Ceiling eye: of glass, in its leather case, and it never looks away first.</summary>
internal static class GlassEyes
{
    private static readonly Vector3 size = new(0.6f);
    private static readonly Vector3 middle = new(0f, -GlassEye.Drop, 0f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: -GlassEye.Drop, MonsterTraits.StandsFixed);
        frame.Parent.enemyName = "Glass eye";
        frame.Enemy.advice = "Get behind something";
        frame.Enemy.SightingStinger = true;
        frame.Weigh(EnemyType.Medium, health: 60, mass: 2f);
        LooseThings.AddBall(frame.Body, "Glass", middle, 2.2f * GlassEye.Radius);
        frame.Center.LocalPosition = frame.Controller.Get<RoomVolumeCheck>().CheckPosition = middle;
        frame.Effects.Child("Lint").Transform.LocalPosition = middle;
        SetSight(frame);
        Animate(Show(frame));
    }

    /// <summary>An iris, as they lie in a drawer by the dozen.</summary>
    public static void DrawIris(PropKit kit)
    {
        using (kit.At(0f, 0f, yaw: 25f, lean: 70f))
        {
            kit.Turned(0f, 0f, 0f, Looks.White.Shade(0.6f), 20, (0f, -0.02f), (0.04f, -0.014f), (0.056f, 0f), (0.045f, 0.008f));
            kit.Turned(
                0f, 0f, 0f, new Look(Surface.Smooth, new Color(0.8f, 0.45f, 0.12f), Glow: 0.4f), 20, (0.045f, 0.007f), (0.02f, 0.016f));
            kit.Turned(0f, 0f, 0f, Looks.Ebony, 14, (0.021f, 0.015f), (0f, 0.02f));
        }
    }

    /// <summary>It looks down on all sides. Whoever goes low is seen only when he is nearly below it.</summary>
    private static void SetSight(MonsterFrame frame)
    {
        frame.Eye.LocalAngles = new Vector3(90f, 0f, 0f);
        var vision = frame.Controller.Get<EnemyVision>();
        (vision.VisionDistance, vision.VisionDistanceClose, vision.VisionDistanceCloseCrouch) = (9f, 3f, 1.5f);
        (vision.VisionDotStanding, vision.VisionDotCrouch, vision.VisionDotCrawl) = (0.02f, 0.45f, 0.8f);
        vision.PhysObjectVision = false;
    }

    private static EnemyCeilingEyeAnim Show(MonsterFrame frame)
    {
        var mind = frame.AddMind<EnemyCeilingEye>();
        var anim = frame.AddCompanion<EnemyCeilingEyeAnim>();
        (anim.controller, mind.eyeAnim) = (mind, anim);
        anim.sfxStaringStart = Sounds.Clip("EnemyCeilingEyeAnim/sfxStaringStart");
        mind.rotationSpring = new SpringQuaternion { damping = 0.9f, speed = 3f };
        mind.eyeTransform = frame.Visual.Child("Gaze").Transform;
        mind.eyeTransform.LocalPosition = middle;

        var figure = frame.AddFigure<GlassEye>();
        (figure.mind, figure.anim) = (mind, anim);
        figure.Dress(GlassEye.Shape, groundShadow: 0f);
        (mind.eyeBeamLeft, mind.eyeBeamRight) = (AddThread(frame, figure, -1f), AddThread(frame, figure, 1f));
        AddLaser(frame, anim);

        anim.TeleportParticles = MonsterEffects.Haze(frame.Effects, "Plaster", 30f, new Color(0.3f, 0.28f, 0.24f, 0.3f), 0.4f);
        anim.TeleportParticles.Transform.LocalPosition = new Vector3(0f, -0.1f, 0f);
        frame.MakeOf(ParticleLook.Shard, new Color(0.7f, 0.66f, 0.55f), 0.07f);
        anim.particleImpact =
            MonsterEffects.Burst(frame.Effects, "Tears", ParticleLook.Drop, 40, new Color(0.5f, 0.65f, 0.65f, 0.6f), 0.05f);
        anim.particleBits = MonsterEffects.Burst(frame.Effects, "Glass", ParticleLook.Shard, 70, new Color(0.7f, 0.66f, 0.55f), 0.09f);
        anim.particleBits.Speed = (1.5f, 5f);
        anim.particleImpact.Transform.LocalPosition = anim.particleBits.Transform.LocalPosition = middle;
        return anim;
    }

    private static CeilingEyeLine AddThread(MonsterFrame frame, GlassEye figure, float side)
    {
        SceneObject root = frame.Visual.Child($"Thread Root {side}");
        figure.Carry("iris", root.Transform, new Vector3(side * 0.05f, 0f, GlassEye.Radius));
        var thread = frame.Visual.Child($"Thread {side}").Add<CeilingEyeLine>();
        (thread.followTransform, thread.side) = (root.Transform, side);
        thread.line = AddLine(thread.Object, 0.03f);
        thread.line.fadeSpeed = 2f;
        return thread;
    }

    private static TremblingLine AddLine(SceneObject carrier, float width)
    {
        var line = carrier.Add<TremblingLine>();
        line.line = carrier.Add<LineStrip>();
        (line.line.Color, line.line.StartWidth, line.line.EndWidth) = (new Color(0.9f, 0.25f, 0.1f, 0.8f), width, 0.4f * width);
        return line;
    }

    private static void AddLaser(MonsterFrame frame, EnemyCeilingEyeAnim anim)
    {
        anim.particleScriptExplosion = Explosions.AddExplosion(frame.Controller, Blast.Glare);
        (anim.particleScriptExplosion.verdict, anim.particleScriptExplosion.advice) =
            ("THE GLASS EYE GOT YOU", "When it hums, run. It burns everything within five steps");
        SceneObject beam = frame.Visual.Child("Laser");
        beam.Transform.LocalPosition = middle;
        anim.laser = AddLine(beam, 0.16f);
        (anim.laser.sag, anim.laser.line.Color) = (0f, new Color(2f, 0.45f, 0.18f, 0.9f));
        SceneObject end = frame.Effects.Child("Laser End");
        anim.laserEnd = end.Transform;
        var scorch = end.Child("Scorch").Add<Light>();
        scorch.Transform.LocalPosition = 0.25f * Vector3.UnitY;
        (scorch.Color, scorch.Range, scorch.Halo) = (new Color(1f, 0.16f, 0.05f), 2.4f, 0.25f);
        end.IsActive = false;
    }

    private static void Animate(EnemyCeilingEyeAnim anim) => anim.animator
        .Add("Ceiling Eye Spawn", new Clip(5f)
            .At(0f, anim.TeleportParticlesStart).At(0.2f, anim.SfxSpawn).At(2f, anim.TeleportParticlesStop).At(3.4f, anim.SfxBlink))
        .Add("Idle", new Clip(8.6f, loops: true).At(4.3f, anim.SfxBlink).At(8.5f, anim.SfxBlink))
        .Add("Stare", new Clip(2f).At(0f, anim.SfxStaringStart))
        .Add("Ceiling Eye Attack", new Clip(4.5f)
            .At(0f, anim.SfxLaserBuildup).During(0.3f, GlassEye.Burns + 0.4f, anim.AimLaser)
            .At(GlassEye.Burns, anim.SfxLaserBeam).At(GlassEye.Burns, anim.Explosion)
            .At(4.4f, anim.AttackFinished))
        .Add("Despawn", new Clip(1.6f)
            .At(0f, anim.SfxDespawn).At(0.1f, anim.TeleportParticlesStart).At(1.3f, anim.TeleportParticlesStop).At(1.6f, anim.SetDespawn))
        .Add("Death", new Clip(1f).At(0.1f, anim.DeathEffect).At(1f, anim.SetDespawn))
        .Link("*", "Death", "Death")
        .Link("Idle", "Despawn", "despawn")
        .Link("Stare", "Despawn", "despawn")
        .Link("Ceiling Eye Attack", "Despawn", "end, despawn")
        .Link("Ceiling Eye Attack", "Idle", "end")
        .Link("Ceiling Eye Spawn", "Idle", "end")
        .Link("Ceiling Eye Spawn", "Stare", "hasTarget")
        .Link("Idle", "Stare", "hasTarget")
        .Link("Stare", "Idle", "!hasTarget");
}
