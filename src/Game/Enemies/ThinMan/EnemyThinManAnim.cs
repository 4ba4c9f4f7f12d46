namespace Morvane;

/// <summary>How the thin man creaks, screams and reaches out. Its clips call the methods.</summary>
public sealed class EnemyThinManAnim : EnemyAnim
{
    [Authored] public EnemyThinMan controller = null!;

    /// <summary>Parts of their length that the arms grow in a second.</summary>
    public float tentacleSpeed = 0.2f;

    /// <summary>From its stem to the victim, while it strikes.</summary>
    [Authored] public TremblingLine[] extendedTentacles = [];

    public bool rattleImpulse;
    [Authored] public Particles particleSmoke = null!;
    [Authored] public Particles particleSmokeCalmFill = null!;
    [Authored] public Particles particleImpact = null!;
    [Authored] public Particles particleDirectionalBits = null!;
    public Sound teleportIn = new();
    public Sound teleportOut = new();
    public Sound notice = new();
    public Sound growLoop = new();
    public Sound zoom = new();
    public Sound attack = new();
    public Sound screamLocal = new();
    public Sound screamGlobal = new();
    public Sound hurtSound = new();
    public Sound deathSound = new();

    public bool stunImpulse;

    private bool wasReaching;

    /// <summary>It screams, and its victim can't look away.</summary>
    public void NoticeSet()
    {
        const float Time = 0.75f, Far = 5f;
        if (enemy.Health.IsDying)
            return;

        animator.SetTrigger("Scream");
        if (!controller.HasTarget || !controller.playerTarget!.isLocal)
            return;

        bool isFar = Vector3.Distance(controller.playerTarget.Transform.Position, Center) > Far;
        CameraGlitch.Instance.PlayShort();
        CameraAim.Instance.AimTargetSet(controller.head.Position, Time, 2f, controller.Object, 90);
        CameraZoom.Instance.OverrideZoomSet(isFar ? 20f : 30f, Time, 3f, 1f, controller.Object, 50);
        zoom.Play(Transform.Position);
    }

    public void OnDeath()
    {
        animator.ResetTriggers();
        animator.SetTrigger("Death");
    }

    // Called by clips

    public void Scream()
    {
        screamLocal.Play(controller.head.Position);
        screamGlobal.Play(controller.head.Position);
    }

    public void DeathEffect()
    {
        Shake(5f);
        particleImpact.Play();
        particleDirectionalBits.Transform.Rotation = Rotations.Look(-Rotations.Direction(enemy.Health.hurtDirection), Vector3.UnitY);
        particleDirectionalBits.Play();
        deathSound.Play(Center);
        SetDespawn();
    }

    public void DespawnSmoke()
    {
        particleSmokeCalmFill.Play();
        teleportOut.Play(Center);
    }

    protected override void Update()
    {
        float grown = controller.tentacleLerp;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        growLoop.PlayLoop(grown > 0f, 5f, 5f, 0.8f + (0.6f * grown));
        Reach(controller.IsReaching && controller.HasTarget);
        if (Take(ref rattleImpulse) && !enemy.Health.IsDying)
            animator.SetTrigger(World.EffectRandom.Range(0, 2) == 0 ? "Rattle1" : "Rattle2");

        Enter("Stun", "StunTrigger", enemy.IsStunned() && enemy.CurrentState != EnemyState.Despawn, ref stunImpulse);
        TellOfLeaving("DespawnTrigger");
    }

    private void Reach(bool isReaching)
    {
        Transform? goal = isReaching ? controller.playerTarget!.PlayerVisionTarget.VisionTransform : null;
        foreach (TremblingLine arm in extendedTentacles)
            arm.lineTarget = goal;

        if (isReaching && !wasReaching)
        {
            Vector3 place = controller.playerTarget!.Transform.Position;
            particleSmoke.Play();
            attack.Play(Center);
            GameDirector.instance.CameraShake.ShakeDistance(5f, 3f, 8f, place, 0.3f);
            GameDirector.instance.CameraImpact.ShakeDistance(10f, 3f, 8f, place, 0.1f);
        }

        wasReaching = isReaching;
    }
}
