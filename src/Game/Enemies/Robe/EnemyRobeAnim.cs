namespace Morvane;

/// <summary>Moves and sounds the robe. Its clips call the methods.</summary>
[Pending]
public sealed class EnemyRobeAnim : Component
{
    [Authored] public EnemyRobe controller = null!;
    public Animator animator = null!;

    [Authored] public Particles teleportParticles = null!;
    [Authored] public Particles[] deathParticles = [];
    [Authored] public Particles spawnParticles = null!;

    [Authored] public Sound sfxTargetPlayerLoop = new();
    [Authored] public Sound sfxIdleBreak = new();
    [Authored] public Sound sfxAttack = new();
    [Authored] public Sound sfxAttackGlobal = new();
    [Authored] public Sound sfxHurt = new();
    [Authored] public Sound sfxHandIdle = new();
    [Authored] public Sound sfxHandAggressive = new();
    [Authored] public Sound sfxStunStart = new();
    [Authored] public Sound sfxStunLoop = new();
    [Authored] public Sound sfxAttackUnder = new();
    [Authored] public Sound sfxAttackUnderGlobal = new();

    // Loops that sound while these are set; clips set the hands
    public bool isPlayingTargetPlayerLoop;
    public bool isPlayingHandIdle;
    public bool isPlayingHandAggressive;

    public bool stunImpulse;
    public bool despawnImpulse;
    public bool lookUnderImpulse;

    public void SetSpawn() { }

    public void SetDespawn() => controller.enemy.EnemyParent.Despawn();

    public void TeleportParticlesStart() => teleportParticles.Play();

    public void TeleportParticlesStop() => teleportParticles.Stop();

    public void SpawnParticlesImpulse() => spawnParticles.Play();

    public void DeathParticlesImpulse() { }

    public void LookUnderIntro() { }

    public void SfxTargetPlayerLoop() => isPlayingTargetPlayerLoop = controller.isOnScreen;

    public void SfxIdleBreak() => sfxIdleBreak.Play(controller.Transform.Position);

    public void SfxAttack() { }

    public void LookUnderAttack() { }
}
