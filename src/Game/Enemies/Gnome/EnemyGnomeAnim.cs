namespace Morvane;

/// <summary>How a gnome moves and sounds. Its clips call the methods.</summary>
public sealed class EnemyGnomeAnim : EnemyAnim
{
    [Authored] public EnemyGnome enemyGnome = null!;

    public bool attackImpulse;
    public bool stunImpulse;
    public bool jumpImpulse;
    public bool landImpulse;
    public bool idleBreakerImpulse;
    public bool noticeImpulse;

    public Sound soundFootstep = new();
    public Sound soundMoveShort = new();
    public Sound soundMoveLong = new();
    public Sound soundPickaxeTell = new();
    public Sound soundPickaxeHit = new();
    public Sound soundIdleBreaker = new();
    public Sound soundNotice = new();
    public Sound soundSpawn = new();
    public Sound soundDespawn = new();
    public Sound soundJump = new();
    public Sound soundLand = new();
    public Sound soundStun = new();
    public Sound soundStunOutro = new();

    private bool IsStunned => enemyGnome.currentState == EnemyGnome.State.Stun;

    private bool IsJumping => enemy.Jump.jumping;

    // Called by clips

    /// <summary>The bite is over.</summary>
    public void AttackDone() => enemyGnome.UpdateState(EnemyGnome.State.AttackDone);

    public void DespawnSet() => SetDespawn();

    public void Footstep()
    {
        soundFootstep.Play(Center);
        Step(Materials.SoundType.Light, footstep: true);
    }

    public void PickaxeTell() => soundPickaxeTell.Play(Center);

    public void PickaxeHit()
    {
        Shake(2f, 2f, 5f);
        soundPickaxeHit.Play(Center);
    }

    public void MoveShort() => soundMoveShort.Play(Center);

    public void MoveLong() => soundMoveLong.Play(Center);

    public void IdleBreaker() => soundIdleBreaker.Play(Center);

    public void Notice() => soundNotice.Play(Center);

    public void Jump() => soundJump.Play(Center);

    public void Land() => soundLand.Play(Center);

    public void Spawn() => soundSpawn.Play(Center);

    public void Despawn() => soundDespawn.Play(Center);

    public void StunOutro() => soundStunOutro.Play(Center);

    protected override void Update()
    {
        float speed = MeasureSpeed();
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : IsStunned ? Math.Clamp(speed, 1f, 3f) : 1f;
        Enter("Attacking", "Attack", enemyGnome.currentState == EnemyGnome.State.Attack, ref attackImpulse);
        Enter("Noticing", "Notice", enemyGnome.currentState == EnemyGnome.State.Notice, ref noticeImpulse);
        if (Enter("Stunned", "Stun", IsStunned, ref stunImpulse))
            soundStun.Play(Center);

        Enter("Jumping", "Jump", IsJumping && !IsStunned, ref jumpImpulse);
        if (IsJumping)
            landImpulse = true;
        else if (Take(ref landImpulse) && !IsStunned)
            animator.SetTrigger("Land");

        if (Take(ref idleBreakerImpulse))
            animator.SetTrigger("IdleBreaker");

        animator.SetBool("Moving", speed > 0.2f);
        animator.SetBool("Despawning", enemy.CurrentState == EnemyState.Despawn && !IsStunned);
    }
}
