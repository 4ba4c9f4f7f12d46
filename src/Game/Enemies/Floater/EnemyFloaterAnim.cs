namespace Morvane;

/// <summary>How the floater moves and sounds. Its clips call the methods, and those time the attack.</summary>
public sealed class EnemyFloaterAnim : EnemyAnim
{
    [Authored] public EnemyFloater controller = null!;
    [Authored] public FloaterAttackLogic attackLogic = null!;

    public Sound sfxNotice = new();
    public Sound sfxChargeAttackStart = new();
    public Sound sfxChargeAttackLoop = new();
    public Sound sfxDelayAttackLocal = new();
    public Sound sfxDelayAttackGlobal = new();
    public Sound sfxDelayAttackLoop = new();
    public Sound sfxAttackUpLocal = new();
    public Sound sfxAttackUpGlobal = new();
    public Sound sfxAttackDownLocal = new();
    public Sound sfxAttackDownGlobal = new();
    public Sound sfxMoveShort = new();
    public Sound sfxMoveLong = new();
    public Sound sfxHurt = new();
    public Sound sfxDeath = new();
    public Sound sfxStunnedLoop = new();

    // Switched by clips
    public bool sfxChargeAttackLoopPlaying;
    public bool sfxDelayAttackLoopPlaying;

    private const float FadeSpeed = 5f;

    private bool stunImpulse;
    private bool noticeImpulse;
    private bool chargeAttackImpulse;
    private bool delayAttackImpulse;
    private bool attackImpulse;

    /// <summary>Seconds that it has been charging.</summary>
    private float chargeTime;

    public void NoticeSet() => animator.SetTrigger("Notice");

    // Called by clips

    /// <summary>All that floats stops.</summary>
    public void DelayAttack()
    {
        attackLogic.StateSet(FloaterAttackLogic.FloaterAttackState.stop);
        SfxDelayAttack();
    }

    /// <summary>All of it falls.</summary>
    public void Attack() => attackLogic.StateSet(FloaterAttackLogic.FloaterAttackState.smash);

    public void SfxDelayAttack() => PlayBoth(sfxDelayAttackLocal, sfxDelayAttackGlobal);

    public void SfxAttackUp() => PlayBoth(sfxAttackUpLocal, sfxAttackUpGlobal);

    public void SfxAttackDown() => PlayBoth(sfxAttackDownLocal, sfxAttackDownGlobal);

    public void SfxMoveShort() => sfxMoveShort.Play(Transform.Position);

    public void SfxMoveLong() => sfxMoveLong.Play(Transform.Position);

    public void SfxNotice() => sfxNotice.Play(Transform.Position);

    public void SfxHurt() => sfxHurt.Play(Transform.Position);

    public void SfxDeath() => sfxDeath.Play(Transform.Position);

    public void Despawn() => SetDespawn();

    protected override void Update()
    {
        const float Semitone = 1.0595f;
        EnemyFloater.State state = controller.currentState;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        Enter("stunned", "Stun", state == EnemyFloater.State.Stun, ref stunImpulse);
        Enter("noticing", "Notice", state == EnemyFloater.State.Notice, ref noticeImpulse);
        if (Enter("charging", "ChargeAttack", state == EnemyFloater.State.ChargeAttack, ref chargeAttackImpulse))
            sfxChargeAttackStart.Play(Transform.Position);

        Enter("delaying", "DelayAttack", state == EnemyFloater.State.DelayAttack, ref delayAttackImpulse);
        Enter("attacking", "Attack", state == EnemyFloater.State.Attack, ref attackImpulse);
        animator.SetBool("despawning", state == EnemyFloater.State.Despawn);
        chargeTime = sfxChargeAttackLoopPlaying ? chargeTime + Delta : 0f;
        sfxStunnedLoop.PlayLoop(state == EnemyFloater.State.Stun, FadeSpeed, FadeSpeed);
        sfxChargeAttackLoop.PlayLoop(sfxChargeAttackLoopPlaying, FadeSpeed, FadeSpeed, MathF.Pow(Semitone, chargeTime));
        sfxDelayAttackLoop.PlayLoop(sfxDelayAttackLoopPlaying, FadeSpeed, FadeSpeed);
    }

    private void PlayBoth(Sound near, Sound far)
    {
        near.Play(Transform.Position);
        far.Play(Transform.Position);
    }
}
