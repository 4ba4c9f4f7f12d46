namespace Morvane.Content;

/// <summary>The Valuable thrower: a child's high chair. Whatever you carry is a toy.</summary>
internal static class HighChairs
{
    private static readonly Vector3 size = new(0.6f, 1.55f, 0.6f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 1.45f);
        frame.Parent.enemyName = "High chair";
        frame.Enemy.advice = "Grab the loot that it throws";
        (frame.Enemy.EnemyNearMusic, frame.Enemy.SightingStinger) = (true, true);
        frame.Weigh(EnemyType.Medium, health: 150, mass: 2f);
        frame.Walk(2f, 8f, fastest: 3.5f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        frame.Controller.Get<EnemyNavMeshAgent>().updateRotation = false;
        (frame.Solid.grabOverride, frame.Solid.grabStun) = (true, true);
        frame.Solid.grabPositionStrength = frame.Solid.grabRotationStrength = 0.3f;
        Animate(Show(frame));
    }

    public static void DrawRattle(PropKit kit)
    {
        using (kit.At(0f, 0f, yaw: 20f, lean: 40f))
        {
            kit.Turned(0f, -0.08f, 0f, Looks.Oak, 10, (0f, 0f), (0.016f, 0.006f), (0.01f, 0.03f), (0.009f, 0.075f));
            kit.Turned(0f, 0.025f, 0f, new Look(Surface.Smooth, 0.7f, 0.2f, 0.14f), 12, ShapeKit.Ball(0.04f, 8));
            kit.Turned(0f, 0.02f, 0f, Looks.Brass, 14, (0.038f, 0f), (0.044f, 0.005f), (0.038f, 0.01f));
        }
    }

    private static EnemyValuableThrowerAnim Show(MonsterFrame frame)
    {
        var thrower = frame.AddMind<EnemyValuableThrower>();
        var anim = frame.AddCompanion<EnemyValuableThrowerAnim>();
        (anim.controller, thrower.anim) = (thrower, anim);
        SceneObject arms = frame.Parent.EnableObject.Child("Arms");
        thrower.pickupTargetParent = arms.Transform;
        thrower.pickupTarget = arms.Child("Toy").Transform;
        thrower.pickupTarget.LocalPosition = new Vector3(0f, 1.95f, 0.1f);
        var figure = frame.AddFigure<HighChair>();
        (figure.thrower, figure.anim) = (thrower, anim);
        figure.Dress(HighChair.Shape, groundShadow: 0.4f);

        Color beech = new(0.2f, 0.12f, 0.05f), linen = new(0.3f, 0.27f, 0.2f);
        frame.MakeOf(ParticleLook.Splinter, beech, 0.12f);
        anim.particleImpact = MonsterEffects.Burst(frame.Effects, "Chair", ParticleLook.Splinter, 30, beech, 0.38f);
        anim.particleBits = MonsterEffects.Burst(frame.Effects, "Bib", ParticleLook.Rag, 30, linen, 0.16f);
        (anim.particleBits.Gravity, anim.particleBits.Drag) = (0.4f, 0.94f);
        anim.particleDirectionalBits =
            MonsterEffects.Jet(frame.Effects, "China", ParticleLook.Shard, 26, new Color(0.28f, 0.2f, 0.17f), 0.12f);
        foreach (Particles burst in (ReadOnlySpan<Particles>)[anim.particleImpact, anim.particleBits, anim.particleDirectionalBits])
            burst.Transform.LocalPosition = frame.Center.LocalPosition;

        return anim;
    }

    private static void Animate(EnemyValuableThrowerAnim anim) => anim.animator
        .Add("Spawn", new Clip(1f).At(0f, anim.SpawnStart))
        .Add("Idle", new Clip(5f, loops: true).At(2.5f, anim.MoveLong))
        .Add("Walk", new Clip(1.2f, loops: true).At(0.4f, anim.MoveShort))
        .Add("Notice", new Clip(0.9f).At(0.05f, anim.Notice))
        .Add("Pickup", new Clip(1.3f).At(0.1f, anim.PickupIntro).At(1.3f, anim.ResetStateTimer))
        .Add("Hold", new Clip(1f, loops: true))
        .Add("Throw", new Clip(1f).At(0.1f, anim.PickupOutro).At(0.6f, anim.Throw))
        .Add("Jump", new Clip(0.4f).At(0f, anim.Jump))
        .Add("Land", new Clip(0.25f).At(0f, anim.Land))
        .Add("Stun", new Clip(1f, loops: true))
        .Add("Get Up", new Clip(0.4f).At(0f, anim.StunStop))
        .Add("Despawn", new Clip(1.4f).At(0f, anim.DespawnStart).At(1.4f, anim.Despawn))
        .Link("*", "Despawn", "Despawn")
        .Link("*", "Stun", "Stun Impulse")
        .Link("*", "Notice", "Notice")
        .Link("Spawn", "Idle", "end")
        .Link("Stun", "Get Up", "!Stun")
        .Link("Get Up", "Idle", "end")
        .Link("Notice", "Idle", "end")
        .Link("Notice", "Pickup", "Pickup")
        .Link("Idle", "Pickup", "Pickup")
        .Link("Walk", "Pickup", "Pickup")
        .Link("Pickup", "Throw", "Throwing")
        .Link("Hold", "Throw", "Throwing")
        .Link("Idle", "Throw", "Throwing")
        .Link("Pickup", "Hold", "end, Pickup")
        .Link("Pickup", "Idle", "!Pickup, !Throwing")
        .Link("Hold", "Idle", "!Pickup, !Throwing")
        .Link("Throw", "Idle", "!Throwing")
        .Link("Idle", "Jump", "Jumping")
        .Link("Walk", "Jump", "Jumping")
        .Link("Jump", "Land", "end, !Jumping")
        .Link("Land", "Idle", "end")
        .Link("Idle", "Walk", "Move")
        .Link("Idle", "Walk", "Move Slow")
        .Link("Walk", "Idle", "!Move, !Move Slow");
}
