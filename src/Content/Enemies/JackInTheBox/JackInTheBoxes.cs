namespace Morvane.Content;

/// <summary>The Upscream: a jack-in-the-box whose surprise is that you are the one who flies up.</summary>
internal static class JackInTheBoxes
{
    private static readonly Vector3 size = new(0.45f, 0.6f, 0.45f);

    public static void Build(SceneObject monster)
    {
        var frame = new MonsterFrame(monster, size, eyeHeight: 0.5f);
        frame.Parent.enemyName = "Jack-in-the-box";
        frame.Enemy.advice = "Hold it shut, and throw it";
        frame.Enemy.adviceOnceAngry = "Dodge it, then grab it";
        frame.Enemy.EnemyNearMusic = true;
        frame.Weigh(EnemyType.Light, health: 60, mass: 1f);
        frame.Walk(1.5f, 6f, fastest: 6f);
        LooseThings.AddCapsule(frame.Body, "Capsule", new Vector3(0f, size.Y / 2f, 0f), size.X, size.Y);
        (frame.Solid.grabOverride, frame.Solid.grabStun) = (true, true);
        (frame.Solid.grabForceNeeded, frame.Solid.grabTimeNeeded) = (new GrabForce { amount = 0.4f }, 0.2f); // it weighs nothing
        frame.Solid.grabPositionStrength = frame.Solid.grabRotationStrength = 0.1f;
        frame.Controller.Get<EnemyVision>().VisionDistance = 9f;

        EnemyUpscreamAnim anim = Show(frame);
        Animate(anim);
    }

    /// <summary>The crank. It goes on turning.</summary>
    public static void DrawCrank(PropKit kit)
    {
        using (kit.At(0f, 0f, yaw: 0f, lean: 90f))
            kit.Turned(0f, -0.05f, 0f, Looks.Brass, 10, (0f, 0f), (0.012f, 0f), (0.012f, 0.1f), (0f, 0.1f));

        kit.Turned(0f, -0.005f, 0.05f, Looks.Mahogany, 12, (0f, 0f), (0.016f, 0.004f), (0.02f, 0.03f), (0.014f, 0.055f), (0f, 0.06f));
        kit.Turned(0f, -0.05f, -0.05f, Looks.Brass, 10, (0f, 0f), (0.01f, 0f), (0.01f, 0.05f), (0f, 0.05f));
    }

    private static EnemyUpscreamAnim Show(MonsterFrame frame)
    {
        var upscream = frame.AddMind<EnemyUpscream>();
        var anim = frame.AddCompanion<EnemyUpscreamAnim>();
        (anim.controller, upscream.upscreamAnim) = (upscream, anim);
        var figure = frame.AddFigure<JackInTheBox>();
        (figure.upscream, figure.anim) = (upscream, anim);
        figure.Dress(JackInTheBox.Shape, groundShadow: 0.3f);
        upscream.visionTransform = frame.Visual.Child("Face").Transform;
        upscream.visionTransform.LocalPosition = new Vector3(0f, 1.05f, 0f);
        figure.Carry("head", upscream.visionTransform);

        var canvas = new Color(0.3f, 0.05f, 0.03f);
        frame.MakeOf(ParticleLook.Rag, canvas, 0.09f);
        Particles confetti = MonsterEffects.Burst(frame.Effects, "Confetti", ParticleLook.Paper, 60, new Color(0.5f, 0.4f, 0.25f), 0.06f);
        (confetti.Gravity, confetti.Drag, confetti.Speed) = (0.25f, 0.95f, (3f, 9f));
        Particles tin = MonsterEffects.Burst(frame.Effects, "Tin", ParticleLook.Shard, 16, new Color(0.1f, 0.09f, 0.08f), 0.16f);
        tin.Speed = (3f, 7f);
        upscream.deathEffects = [confetti, tin, MonsterEffects.Burst(frame.Effects, "Canvas", ParticleLook.Rag, 22, canvas, 0.24f)];
        return anim;
    }

    private static void Animate(EnemyUpscreamAnim anim) => anim.animator
        .Add("Spawn", new Clip(0.8f).At(0f, anim.DespawnSound))
        .Add("Idle", new Clip(2f, loops: true))
        .Add("Walk", new Clip(1f, loops: true))
        .Add("IdleBreak", new Clip(2f).At(0f, anim.SfxIdleBreak))
        .Add("Notice", new Clip(0.5f).At(0f, anim.SfxNotice))
        .Add("Attack", new Clip(1.5f).At(0.05f, anim.SfxAttack).At(0.9f, anim.AttackImpulse))
        .Add("Jump", new Clip(0.3f).At(0f, anim.Jump))
        .Add("Land", new Clip(0.25f).At(0f, anim.Land))
        .Add("Stun", new Clip(1f, loops: true))
        .Add("Despawn", new Clip(1.2f).At(0f, anim.DespawnSound).At(1.2f, anim.SetDespawn))
        .Link("*", "Despawn", "despawn")
        .Link("*", "Stun", "Stun")
        .Link("*", "Attack", "Attack", blend: 0f)
        .Link("*", "Notice", "Notice")
        .Link("Spawn", "Idle", "end")
        .Link("Stun", "Idle", "!stunned")
        .Link("Notice", "Idle", "end")
        .Link("Attack", "Idle", "end")
        .Link("IdleBreak", "Idle", "end")
        .Link("Idle", "Jump", "Jump")
        .Link("Walk", "Jump", "Jump")
        .Link("Jump", "Land", "end, !jumping")
        .Link("Land", "Idle", "end")
        .Link("Idle", "IdleBreak", "IdleBreak")
        .Link("Walk", "IdleBreak", "IdleBreak")
        .Link("Idle", "Walk", "move")
        .Link("Walk", "Idle", "!move");
}
