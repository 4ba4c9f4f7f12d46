namespace Morvane.Content;

/// <summary>The Gnomes: five purses that bite whatever is worth most.</summary>
internal static class Purses
{
    private static readonly Vector3 size = new(0.4f, 0.6f, 0.4f);

    public static void Build(SceneObject monster, int number)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 0.6f);
        frame.Parent.enemyName = "Purse";
        frame.Enemy.advice = "They are slow: walk off";
        frame.Enemy.EnemyNearMusic = number == 0;
        frame.Weigh(EnemyType.VeryLight, health: 20, mass: 1f);
        frame.Walk(1.5f, 8f, fastest: 2.5f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        (frame.Solid.grabOverride, frame.Solid.grabStun) = (true, true);
        frame.Solid.grabPositionStrength = frame.Solid.grabRotationStrength = 0.2f;
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        var vision = frame.Controller.Get<EnemyVision>();
        (vision.VisionDistance, vision.PhysObjectVisionRadius) = (8f, 8f);

        EnemyGnomeAnim anim = Show(frame, number);
        HurtCollider bite = Bite(frame);
        bite.onImpactPhysObject += anim.enemyGnome.OnBite;
        Animate(anim, bite);
    }

    /// <summary>A coin that was bitten to see if it is real.</summary>
    public static void DrawCoin(PropKit kit)
    {
        using (kit.At(0f, 0f, yaw: 30f, lean: 70f))
        {
            kit.Turned(0f, 0f, 0f, Looks.Brass, 20, (0f, -0.006f), (0.05f, -0.006f), (0.054f, 0f), (0.05f, 0.006f), (0f, 0.006f));
            kit.Turned(0.038f, 0.004f, 0.02f, Looks.Ebony, 8, (0.012f, 0f), (0f, 0.004f));
        }
    }

    private static EnemyGnomeAnim Show(MonsterFrame frame, int number)
    {
        var gnome = frame.AddMind<EnemyGnome>();
        var anim = frame.AddCompanion<EnemyGnomeAnim>();
        anim.feastClip = "Attack";
        (anim.enemyGnome, gnome.enemyGnomeAnim) = (gnome, anim);
        Sounds.Fill(gnome);
        gnome.rotationSpring = new SpringQuaternion { damping = 0.6f, speed = 12f };
        SceneObject room = frame.Body.Child("Elbow Room");
        room.Transform.LocalPosition = new Vector3(0f, size.Y / 2f, 0f);
        gnome.avoidCollider = room.Add<BoxCollider>();
        (gnome.avoidCollider.Size, room.IsActive) = (new Vector3(0.9f, 0.6f, 0.9f), false);
        frame.Enemy.onStruckPlayer += gnome.OnBite;
        frame.Solid.onImpactLight += gnome.OnImpactLight;
        frame.Solid.onImpactMedium += gnome.OnImpactMedium;
        frame.Solid.onImpactHeavy += gnome.OnImpactHeavy;
        var flight = frame.Effects.Add<EnemyGnomeStunFly>();
        (flight.enemy, flight.enemyGnome) = (frame.Enemy, gnome);
        Sounds.Fill(flight);

        Color hide = Purse.LeatherOf(number);
        frame.MakeOf(ParticleLook.Rag, hide, 0.08f);
        Particles change = MonsterEffects.Burst(frame.Effects, "Change", ParticleLook.Shard, 36, new Color(0.65f, 0.45f, 0.12f), 0.05f);
        change.Speed = (2f, 6f);
        gnome.deathEffects = [change, MonsterEffects.Burst(frame.Effects, "Leather", ParticleLook.Rag, 14, hide, 0.17f)];

        var figure = frame.AddFigure<Purse>();
        (figure.gnome, figure.Number) = (gnome, number);
        figure.Dress(Purse.Shapes[number], figure.Spot);
        return anim;
    }

    private static HurtCollider Bite(MonsterFrame frame)
    {
        HurtCollider bite = frame.AddStrike("Bite", new Vector3(0f, 0.4f, 0.35f), new Vector3(0.5f, 0.8f, 0.7f));
        (bite.playerDamage, bite.playerDamageCooldown) = (5, 0.6f);
        (bite.physImpact, bite.physDamageCooldown) = (HurtCollider.BreakImpact.Light, 0.6f);
        return bite;
    }

    private static void Animate(EnemyGnomeAnim anim, HurtCollider bite)
    {
        anim.animator
            .Add("Spawn", new Clip(0.8f).At(0f, anim.Spawn))
            .Add("Idle", new Clip(2f, loops: true))
            .Add("Walk", new Clip(0.4f, loops: true).At(0.1f, anim.Footstep).At(0.12f, anim.MoveShort).At(0.3f, anim.Footstep))
            .Add("IdleBreaker", new Clip(1.2f).At(0f, anim.IdleBreaker))
            .Add("Notice", new Clip(0.5f).At(0f, anim.Notice))
            .Add("Attack", new Clip(1f)
                .At(0.15f, anim.PickaxeTell).At(0.45f, anim.PickaxeHit).At(0.9f, anim.AttackDone)
                .During(0.45f, 0.55f, on => bite.Object.IsActive = on))
            .Add("Jump", new Clip(0.4f).At(0f, anim.Jump))
            .Add("Land", new Clip(0.25f).At(0f, anim.Land))
            .Add("Stun", new Clip(0.6f, loops: true).At(0.1f, anim.MoveLong))
            .Add("Get Up", new Clip(0.4f).At(0f, anim.StunOutro))
            .Add("Despawn", new Clip(0.8f).At(0f, anim.Despawn).At(0.8f, anim.DespawnSet));
        anim.animator
            .Link("*", "Stun", "Stun")
            .Link("*", "Despawn", "Despawning")
            .Link("*", "Attack", "Attack", blend: 0f)
            .Link("*", "Notice", "Notice")
            .Link("Spawn", "Idle", "end")
            .Link("Stun", "Get Up", "!Stunned")
            .Link("Get Up", "Idle", "end")
            .Link("Notice", "Idle", "end")
            .Link("Attack", "Idle", "end")
            .Link("IdleBreaker", "Idle", "end")
            .Link("Idle", "Jump", "Jump")
            .Link("Walk", "Jump", "Jump")
            .Link("Jump", "Land", "Land")
            .Link("Jump", "Land", "end, !Jumping")
            .Link("Land", "Idle", "end")
            .Link("Idle", "IdleBreaker", "IdleBreaker")
            .Link("Idle", "Walk", "Moving")
            .Link("Walk", "Idle", "!Moving");
    }
}
