namespace Morvane;

/// <summary>Moves and sounds the robe. Its clips call the methods.</summary>
public sealed class EnemyRobeAnim : EnemyAnim
{
    [Authored] public EnemyRobe controller = null!;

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
    public bool lookUnderImpulse;

    private const float FadeSpeed = 2f;

    protected override string SpawnClip => "Robe Spawn";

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
        if (controller.playerTarget is { isLocal: true })
            AudioScare.instance?.PlaySoft();

        Shake(5f);
    }

    public void SfxTargetPlayerLoop() => isPlayingTargetPlayerLoop = controller.isOnScreen;

    public void SfxIdleBreak() => sfxIdleBreak.Play(controller.Transform.Position);

    public void SfxAttack() => Strike(sfxAttack, sfxAttackGlobal);

    public void LookUnderAttack() => Strike(sfxAttackUnder, sfxAttackUnderGlobal);

    protected override void Update()
    {
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        animator.SetBool("isOnScreen", controller.isOnScreen);
        bool isStunned = enemy.IsStunned();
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

        TellOfLeaving("despawn");
        if (Take(ref controller.deathImpulse))
        {
            animator.ResetTriggers();
            animator.SetTrigger("Death");
        }

        isPlayingTargetPlayerLoop &= controller.isOnScreen;
        sfxStunLoop.PlayLoop(isDown, FadeSpeed, FadeSpeed);
        sfxTargetPlayerLoop.PlayLoop(isPlayingTargetPlayerLoop, FadeSpeed, FadeSpeed);
        sfxHandIdle.PlayLoop(isPlayingHandIdle, FadeSpeed, FadeSpeed);
        sfxHandAggressive.PlayLoop(isPlayingHandAggressive, FadeSpeed, FadeSpeed);
    }

    private void Strike(Sound near, Sound everywhere)
    {
        Shake(5f);
        near.Play(controller.Transform.Position);
        everywhere.Play(controller.Transform.Position);
    }
}
