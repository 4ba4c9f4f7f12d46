namespace Morvane;

/// <summary>How the hunter walks, aims and reloads. Its clips call the methods.</summary>
public sealed class EnemyHunterAnim : EnemyAnim
{
    [Authored] public EnemyHunter enemyHunter = null!;
    [Authored] public Particles[] teleportEffects = [];
    public float moveTimer;
    public bool stunImpulse;

    public Sound soundFootstepShort = new();
    public Sound soundFootstepLong = new();
    public Sound soundReload01 = new();
    public Sound soundReload02 = new();
    public Sound soundAimStart = new();
    public Sound soundAimStartGlobal = new();
    public Sound soundMoveShort = new();
    public Sound soundMoveLong = new();
    public Sound soundGunLong = new();
    public Sound soundGunShort = new();
    public Sound soundSpawn = new();
    public Sound soundDespawn = new();
    public Sound soundLeaveStart = new();

    /// <summary>Its breaths. Each has an echo of the same number that is heard everywhere.</summary>
    [Authored] public AudioClip[] aimStartClips = [];
    [Authored] public AudioClip[] aimStartGlobalClips = [];

    private bool IsStunned => enemyHunter.currentState == EnemyHunter.State.Stun;

    // Called by clips

    public void TeleportEffect()
    {
        Shake(3f, 3f, 10f);
        foreach (Particles effect in teleportEffects)
            effect.Play();
    }

    public void FootstepShort() => Footstep(soundFootstepShort);

    public void FootstepLong() => Footstep(soundFootstepLong);

    public void AimStart()
    {
        int breath = World.EffectRandom.Range(0, aimStartClips.Length);
        (soundAimStart.Sounds[0], soundAimStartGlobal.Sounds[0]) = (aimStartClips[breath], aimStartGlobalClips[breath]);
        soundAimStart.Play(Center);
        soundAimStartGlobal.Play(Center);
    }

    public void Despawn() => SetDespawn();

    public void Reload01() => soundReload01.Play(Center);

    public void Reload02() => soundReload02.Play(Center);

    public void MoveShort() => soundMoveShort.Play(Center);

    public void MoveLong() => soundMoveLong.Play(Center);

    public void GunLong() => soundGunLong.Play(Center);

    public void GunShort() => soundGunShort.Play(Center);

    public void Spawn() => soundSpawn.Play(Center);

    public void DespawnSound() => soundDespawn.Play(Center);

    public void LeaveStartSound() => soundLeaveStart.Play(Center);

    public void LeaveStartDone()
    {
        if (World.Room.IsMaster && enemyHunter.currentState == EnemyHunter.State.LeaveStart)
            enemyHunter.stateTimer = 0f;
    }

    /// <summary>The lists of clips are shared by all: it needs places of its own.</summary>
    protected override void Created() => (soundAimStart.Sounds, soundAimStartGlobal.Sounds) = (new AudioClip[1], new AudioClip[1]);

    protected override void Update()
    {
        const float Slowest = 0.2f, SlowestTurn = 0.25f, MoveTime = 0.1f;
        EnemyHunter.State state = enemyHunter.currentState;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        bool walks = state is EnemyHunter.State.Roam or EnemyHunter.State.InvestigateWalk or EnemyHunter.State.Leave;
        if (walks && (enemy.Rigidbody.velocity.Length() > Slowest || enemy.Rigidbody.rb.AngularVelocity.Length() > SlowestTurn))
            moveTimer = MoveTime;

        animator.SetBool("Moving", !CountDown(ref moveTimer));
        animator.SetBool("Leaving", state == EnemyHunter.State.LeaveStart);
        animator.SetBool("Aiming", state == EnemyHunter.State.Aim);
        animator.SetBool("Shooting", state is EnemyHunter.State.Shoot or EnemyHunter.State.ShootEnd);
        Enter("Stunned", "Stun", IsStunned, ref stunImpulse);
        animator.SetBool("Despawning", state == EnemyHunter.State.Despawn);
    }

    private void Footstep(Sound sound)
    {
        sound.Play(Center);
        Step(Materials.SoundType.Medium, footstep: true);
    }
}
