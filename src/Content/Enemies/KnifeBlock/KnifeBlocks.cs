namespace Morvane.Content;

/// <summary>The Tumbler: a knife block that jumps where you stand.</summary>
internal static class KnifeBlocks
{
    private static readonly Vector3 size = new(0.6f, 1f, 0.6f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 0.6f);
        frame.Parent.enemyName = "Knife block";
        frame.Enemy.advice = "Step aside as its knives rise";
        frame.Enemy.adviceOnceAngry = "Step aside, then grab it";
        frame.Enemy.EnemyNearMusic = true;
        frame.Weigh(EnemyType.Medium, health: 90, mass: 5f);
        frame.Walk(2f, 20f, fastest: 3f);
        (frame.Solid.grabOverride, frame.Solid.grabStun) = (true, true);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        frame.Controller.Get<EnemyVision>().VisionDistance = 10f;
        Animate(Show(frame));
    }

    /// <summary>A paring knife, from the slot that nobody misses.</summary>
    public static void DrawParingKnife(PropKit kit)
    {
        using (kit.At(0f, 0f, yaw: 0f, lean: 35f))
        {
            kit.Turned(0f, -0.09f, 0f, Looks.Ebony, 10, (0f, 0f), (0.016f, 0.006f), (0.012f, 0.04f), (0.017f, 0.08f), (0f, 0.085f));
            kit.Turned(0f, -0.005f, 0f, Looks.Iron, 4, (0f, 0f), (0.014f, 0f), (0.012f, 0.06f), (0f, 0.1f));
        }
    }

    private static EnemyTumblerAnim Show(MonsterFrame frame)
    {
        var tumbler = frame.AddMind<EnemyTumbler>();
        var anim = frame.AddCompanion<EnemyTumblerAnim>();
        (anim.enemyTumbler, tumbler.enemyTumblerAnim) = (tumbler, anim);
        tumbler.rotationSpring = new SpringQuaternion { damping = 0.5f, speed = 10f };
        var figure = frame.AddFigure<KnifeBlock>();
        figure.tumbler = tumbler;
        figure.Dress(KnifeBlock.Shape, groundShadow: 0.4f);

        HurtCollider blow = frame.AddStrike("Blades", new Vector3(0f, 0.7f, 0.1f), new Vector3(0.6f, 1.4f, 0.9f));
        (blow.playerDamage, blow.playerDamageCooldown) = (30, 2f);
        (blow.playerTumbleTime, blow.playerTumbleForce) = (1.5f, 12f);
        (blow.physImpact, blow.physDamageCooldown, blow.physHitForce) = (HurtCollider.BreakImpact.Medium, 1f, 4f);
        blow.onImpactAny += tumbler.OnHurtColliderImpactAny;
        blow.onImpactPlayer += tumbler.OnHurtColliderImpactPlayer;
        tumbler.hurtCollider = blow;

        var oak = new Color(0.16f, 0.09f, 0.04f);
        frame.MakeOf(ParticleLook.Splinter, oak, 0.12f);
        anim.splinters = MonsterEffects.Jet(frame.Effects, "Splinters", ParticleLook.Splinter, 50, oak, 0.26f);
        Particles blades = MonsterEffects.Burst(frame.Effects, "Knives", ParticleLook.Splinter, 9, new Color(0.6f, 0.62f, 0.62f), 0.42f);
        blades.Speed = (3f, 7f);
        anim.deathEffects = [blades, MonsterEffects.Burst(frame.Effects, "Oak", ParticleLook.Chunk, 26, oak * 0.8f, 0.17f)];
        return anim;
    }

    private static void Animate(EnemyTumblerAnim anim) => anim.animator
        .Add("Spawn", new Clip(0.8f).At(0f, anim.SfxMoveLong))
        .Add("Idle", new Clip(2f, loops: true).At(1.3f, anim.SfxMoveShort))
        .Add("Jump", new Clip(0.3f).At(0f, anim.SfxJump))
        .Add("Land", new Clip(0.3f).At(0f, anim.SfxLand))
        .Add("Notice", new Clip(1f).At(0.05f, anim.SfxNotice))
        .Add("Tell", new Clip(KnifeBlock.WindUp).At(0f, anim.SfxCharge))
        .Add("Ready", new Clip(0.9f).At(0f, anim.SfxKnives))
        .Add("Tumble", new Clip(0.6f, loops: true).At(0f, anim.SfxCleaverSwing))
        .Add("Stuck", new Clip(0.5f, loops: true).At(0f, anim.SfxMoveLong))
        .Add("Stun", new Clip(1f, loops: true).At(0.2f, anim.SfxMoveShort))
        .Add("Despawn", new Clip(1.2f).At(0f, anim.SfxMoveLong).At(1.2f, anim.Despawn))
        .Link("*", "Despawn", "despawning")
        .Link("*", "Stun", "stun")
        .Link("*", "Notice", "notice")
        .Link("Spawn", "Idle", "end")
        .Link("Stun", "Idle", "!stunned")
        .Link("Notice", "Idle", "end")
        .Link("Idle", "Tell", "tell", blend: 0f)
        .Link("Land", "Tell", "tell", blend: 0f)
        .Link("Notice", "Tell", "tell", blend: 0f)
        .Link("Tell", "Ready", "ready", blend: 0f)
        .Link("Ready", "Tumble", "flying", blend: 0f)
        .Link("Ready", "Tell", "tell, !ready")
        .Link("Ready", "Idle", "!tell, !tumble")
        .Link("Tell", "Idle", "!tell, !tumble")
        .Link("Idle", "Tumble", "flying", blend: 0f)
        .Link("Tumble", "Stuck", "!flying")
        .Link("Stuck", "Tumble", "flying", blend: 0f)
        .Link("Stuck", "Idle", "!tumble")
        .Link("Idle", "Jump", "jump")
        .Link("Jump", "Land", "end, !jumping")
        .Link("Land", "Idle", "end");
}
