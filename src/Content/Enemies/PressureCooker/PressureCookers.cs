namespace Morvane.Content;

/// <summary>The Bangs: four pressure cookers that whistle for fifteen seconds, and then burst.</summary>
internal static class PressureCookers
{
    private static readonly Vector3 size = new(0.45f, 0.5f, 0.45f);
    private static readonly Color aluminium = new(0.2f, 0.2f, 0.19f);

    public static void Build(SceneObject monster, int number)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 0.4f);
        frame.Parent.enemyName = "Pressure cooker";
        frame.Enemy.advice = "Throw them away, and run";
        frame.Enemy.EnemyNearMusic = number == 0;
        frame.Weigh(EnemyType.VeryLight, health: 30, mass: 1f);
        frame.Walk(2.5f, 10f, fastest: 3f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        (frame.Solid.grabOverride, frame.Solid.grabStun, frame.Solid.grabTimeNeeded) = (true, true, 0.2f);
        frame.Solid.grabPositionStrength = frame.Solid.grabRotationStrength = 0.2f;
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Controller.Get<EnemyVision>().VisionDistance = 8f;

        Animate(Show(frame, number));
    }

    /// <summary>The weight, with a bit of its hose. It never comes to rest.</summary>
    public static void DrawWeight(PropKit kit)
    {
        kit.Turned(0f, -0.02f, 0f, Looks.Brass, 14, (0f, 0f), (0.03f, 0f), (0.042f, 0.012f), (0.042f, 0.036f), (0.026f, 0.05f),
            (0.012f, 0.062f), (0f, 0.062f));
        kit.Turned(0f, -0.06f, 0f, Looks.Ebony, 10, (0f, 0f), (0.014f, 0f), (0.014f, 0.04f), (0f, 0.04f));
    }

    private static EnemyBangAnim Show(MonsterFrame frame, int number)
    {
        var bang = frame.AddMind<EnemyBang>();
        var anim = frame.AddCompanion<EnemyBangAnim>();
        (anim.controller, bang.anim) = (bang, anim);
        anim.voicePitch = 0.8f + (0.15f * number);
        bang.rotationSpring = new SpringQuaternion { damping = 0.6f, speed = 10f };
        bang.particleScriptExplosion = Explosions.AddExplosion(frame.Controller, Blast.Cooker);
        SceneObject room = frame.Body.Child("Elbow Room");
        room.Transform.LocalPosition = new Vector3(0f, size.Y / 2f, 0f);
        bang.avoidCollider = room.Add<BoxCollider>();
        (bang.avoidCollider.Size, room.IsActive) = (new Vector3(0.9f, 0.6f, 0.9f), false);
        frame.Solid.onImpactLight += bang.OnImpactLight;
        frame.Solid.onImpactMedium += bang.OnImpactMedium;
        frame.Solid.onImpactHeavy += bang.OnImpactHeavy;

        frame.MakeOf(ParticleLook.Shard, aluminium, 0.07f);
        Particles sheet = MonsterEffects.Burst(frame.Effects, "Sheet Metal", ParticleLook.Shard, 18, aluminium, 0.14f);
        sheet.Speed = (3f, 9f);
        Particles soup = MonsterEffects.Burst(frame.Effects, "Soup", ParticleLook.Drop, 40, new Color(0.2f, 0.12f, 0.03f), 0.07f);
        soup.Speed = (2f, 6f);
        bang.deathEffects = [sheet, soup];

        var figure = frame.AddFigure<PressureCooker>();
        (figure.bang, figure.anim) = (bang, anim);
        figure.bomb = frame.Visual.Child("Bomb").Add<EnemyBangBomb>();
        (figure.bomb.source, figure.bomb.target) = (figure.bomb.Object.Child("Swing").Transform, frame.Visual.Transform);
        figure.Dress(PressureCooker.Shapes[number], groundShadow: 0.32f);
        AddFuse(frame.Visual, figure);
        return anim;
    }

    /// <summary>It spits out of the weight, and in the end out of everything.</summary>
    private static void AddFuse(SceneObject visual, PressureCooker figure)
    {
        var fuse = visual.Child("Fuse").Add<EnemyBangFuse>();
        fuse.particleFire = MonsterEffects.Haze(visual, "Steam", 0f, new Color(0.5f, 0.5f, 0.48f, 0.3f), 0.16f);
        (fuse.particleFire.Gravity, fuse.particleFire.StartsByItself, fuse.particleFire.Lifetime) = (-0.12f, true, (0.5f, 1.1f));
        fuse.particleSpark = MonsterEffects.Burst(visual, "Spit", ParticleLook.Spark, 9, new Color(1f, 0.5f, 0.15f), 0.05f);
        (fuse.particleSpark.Speed, fuse.particleSpark.Lifetime) = ((1f, 3f), (0.2f, 0.5f));
        figure.Carry("weight", fuse.particleFire.Transform);
        figure.Carry("weight", fuse.particleSpark.Transform);
    }

    private static void Animate(EnemyBangAnim anim) => anim.animator
        .Add("Spawn", new Clip(0.8f).At(0f, anim.MoveLongPlay))
        .Add("Idle", new Clip(2f, loops: true).At(1.2f, anim.MoveShortPlay))
        .Add("Walk", new Clip(0.4f, loops: true).At(0.1f, anim.FootstepPlay).At(0.12f, anim.MoveShortPlay).At(0.3f, anim.FootstepPlay))
        .Add("Fuse", new Clip(1.5f).At(0.1f, anim.FuseTellPlay))
        .Add("Jump", new Clip(0.3f).At(0f, anim.JumpPlay))
        .Add("Land", new Clip(0.3f).At(0f, anim.LandPlay))
        .Add("Stun", new Clip(0.7f, loops: true).At(0.1f, anim.MoveShortPlay))
        .Add("Despawn", new Clip(0.8f).At(0f, anim.MoveLongPlay).At(0.8f, anim.Despawn))
        .Link("*", "Despawn", "despawning")
        .Link("*", "Stun", "stun")
        .Link("*", "Fuse", "fuse")
        .Link("Spawn", "Idle", "end")
        .Link("Stun", "Idle", "!stunned")
        .Link("Fuse", "Idle", "end")
        .Link("Idle", "Jump", "jump")
        .Link("Walk", "Jump", "jump")
        .Link("Jump", "Land", "end, !jumping")
        .Link("Land", "Idle", "end")
        .Link("Idle", "Walk", "moving")
        .Link("Walk", "Idle", "!moving");
}
