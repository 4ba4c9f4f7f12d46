namespace Morvane;

/// <summary>How the Upscream hops, plays and screams. Its clips call the methods.</summary>
public sealed class EnemyUpscreamAnim : EnemyAnim
{
    [Authored] public EnemyUpscream controller = null!;

    public bool idleBreakImpulse;
    public bool stunImpulse;
    public bool jumpImpulse;

    /// <summary>It counts as moving while this runs.</summary>
    public float moveTimer;

    public Sound sfxAttackLocal = new();
    public Sound sfxAttackGlobal = new();
    public Sound hurtSound = new();
    public Sound deathSound = new();
    public Sound jumpSound = new();
    public Sound landSound = new();
    public Sound stepSound = new();
    public Sound sfxIdleBreak = new();
    public Sound sfxNotice = new();
    public Sound despawnSound = new();

    /// <summary>Its music, as fast as it runs.</summary>
    public Sound huntLoop = new();

    public void NoticeSet() => animator.SetTrigger("Notice");

    public void Burst()
    {
        Shake(3f, 3f, 10f);
        deathSound.Play(Center);
    }

    // Called by clips

    /// <summary>The victim flies.</summary>
    public void AttackImpulse() => controller.Throw();

    /// <summary>Whenever its spring comes down.</summary>
    public void SfxImpactFootstep()
    {
        if (!enemy.Grounded.grounded)
            return;

        stepSound.Play(Transform.Position);
        Step(Materials.SoundType.Medium, footstep: true);
    }

    public void SfxIdleBreak() => sfxIdleBreak.Play(Transform.Position);

    public void SfxNotice() => sfxNotice.Play(Transform.Position);

    public void SfxAttack()
    {
        sfxAttackLocal.Play(Transform.Position);
        sfxAttackGlobal.Play(Transform.Position);
    }

    public void Jump() => jumpSound.Play(Transform.Position);

    public void Land() => landSound.Play(Transform.Position);

    public void DespawnSound() => despawnSound.Play(Transform.Position);

    protected override void Update()
    {
        const float Moving = 0.1f, Turning = 0.5f;
        EnemyRigidbody body = enemy.Rigidbody;
        bool isStunned = controller.currentState == EnemyUpscream.State.Stun;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        CountDown(ref moveTimer);
        if (body.velocity.Length() > Moving || body.rb.AngularVelocity.Length() > Turning)
            moveTimer = 0.2f;

        animator.SetBool("move", moveTimer > 0f);
        animator.SetBool("despawn", enemy.CurrentState == EnemyState.Despawn);
        Enter("playing", "IdleBreak", controller.currentState == EnemyUpscream.State.IdleBreak, ref idleBreakImpulse);
        Enter("jumping", "Jump", enemy.Jump.jumping && !isStunned, ref jumpImpulse);
        Enter("stunned", "Stun", isStunned, ref stunImpulse);
        huntLoop.PlayLoop(controller.currentState == EnemyUpscream.State.GoToPlayer, 8f, 8f);
    }
}
