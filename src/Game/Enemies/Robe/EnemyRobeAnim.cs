namespace Morvane;

/// <summary>Moves and sounds the robe. Its clips call the methods.</summary>
[Order(1)] // shows what the controller has just decided
public sealed class EnemyRobeAnim : Component
{
    [Authored] public EnemyRobe controller = null!;
    [Authored] public Animator animator = null!;

    [Authored] public Particles teleportParticles = null!;
    [Authored] public Particles[] deathParticles = [];
    [Authored] public Particles spawnParticles = null!;

    public Sound sfxTargetPlayerLoop = new();
    public Sound sfxIdleBreak = new();
    public Sound sfxAttack = new();
    public Sound sfxAttackGlobal = new();
    public Sound sfxHurt = new();
    public Sound sfxHandIdle = new();
    public Sound sfxHandAggressive = new();
    public Sound sfxStunStart = new();
    public Sound sfxStunLoop = new();
    public Sound sfxAttackUnder = new();
    public Sound sfxAttackUnderGlobal = new();

    // Loops that sound while these are set; clips set the hands
    public bool isPlayingTargetPlayerLoop;
    public bool isPlayingHandIdle;
    public bool isPlayingHandAggressive;

    public bool stunImpulse;
    public bool despawnImpulse;
    public bool lookUnderImpulse;

    private const float FadeSpeed = 2f;

    private Enemy Enemy => controller.enemy;

    /// <summary>It rises, and has forgotten what it was about to do.</summary>
    public void SetSpawn()
    {
        animator.ResetTriggers();
        animator.Play("Robe Spawn");
    }

    public void SetDespawn() => Enemy.EnemyParent.Despawn();

    public void TeleportParticlesStart() => teleportParticles.Play();

    public void TeleportParticlesStop() => teleportParticles.Stop();

    public void SpawnParticlesImpulse() => spawnParticles.Play();

    public void DeathParticlesImpulse()
    {
        foreach (Particles particles in deathParticles)
            particles.Play();
    }

    public void LookUnderIntro()
    {
        if (controller.targetPlayer is { isLocal: true })
            AudioScare.instance?.PlaySoft();

        Shake();
    }

    public void SfxTargetPlayerLoop() => isPlayingTargetPlayerLoop = controller.isOnScreen;

    public void SfxIdleBreak() => sfxIdleBreak.Play(controller.Transform.Position);

    public void SfxAttack() => Strike(sfxAttack, sfxAttackGlobal);

    public void LookUnderAttack() => Strike(sfxAttackUnder, sfxAttackUnderGlobal);

    protected override void Update()
    {
        animator.Speed = Enemy.FreezeTimer > 0f ? 0f : 1f;
        animator.SetBool("isOnScreen", controller.isOnScreen);
        bool isStunned = Enemy.IsStunned();
        if (Take(ref controller.attackImpulse) && !isStunned)
            animator.SetTrigger("attack");

        if (Take(ref controller.idleBreakTrigger) && !isStunned)
            animator.SetTrigger("idleBreak");

        if (Take(ref controller.lookUnderAttackImpulse))
            animator.SetTrigger("LookUnderAttack");

        bool looksUnder = controller.currentState is EnemyRobe.State.LookUnder or EnemyRobe.State.LookUnderAttack;
        Enter("LookingUnder", "LookUnder", looksUnder, ref lookUnderImpulse);
        bool isDown = controller.currentState == EnemyRobe.State.Stun;
        if (Enter("Stunned", "Stun", isDown, ref stunImpulse))
            sfxStunStart.Play(controller.Transform.Position);

        TellOfLeaving();
        isPlayingTargetPlayerLoop &= controller.isOnScreen;
        sfxStunLoop.PlayLoop(isDown, FadeSpeed, FadeSpeed);
        sfxTargetPlayerLoop.PlayLoop(isPlayingTargetPlayerLoop, FadeSpeed, FadeSpeed);
        sfxHandIdle.PlayLoop(isPlayingHandIdle, FadeSpeed, FadeSpeed);
        sfxHandAggressive.PlayLoop(isPlayingHandAggressive, FadeSpeed, FadeSpeed);
    }

    /// <summary>Whoever was killed neither walks off nor strikes once more.</summary>
    private void TellOfLeaving()
    {
        bool leaves = Enemy.CurrentState == EnemyState.Despawn;
        if (leaves && !despawnImpulse && !Enemy.Health.IsDying)
            animator.SetTrigger("despawn");

        despawnImpulse = leaves;
        if (!Take(ref controller.deathImpulse))
            return;

        animator.ResetTriggers();
        animator.SetTrigger("Death");
    }

    /// <summary>Keeps a state of the controller as a bool, and tells of its beginning. True then.</summary>
    private bool Enter(string name, string trigger, bool isOn, ref bool wasOn)
    {
        bool begins = isOn && !wasOn;
        wasOn = isOn;
        animator.SetBool(name, isOn);
        if (begins)
            animator.SetTrigger(trigger);

        return begins;
    }

    private void Strike(Sound near, Sound everywhere)
    {
        Shake();
        near.Play(controller.Transform.Position);
        everywhere.Play(controller.Transform.Position);
    }

    private void Shake()
    {
        GameDirector.instance.CameraShake.ShakeDistance(5f, 3f, 8f, Transform.Position, 0.5f);
        GameDirector.instance.CameraImpact.ShakeDistance(5f, 3f, 8f, Transform.Position, 0.1f);
    }
}
