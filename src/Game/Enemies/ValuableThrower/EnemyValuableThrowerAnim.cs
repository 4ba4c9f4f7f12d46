using State = Morvane.EnemyValuableThrower.State;

namespace Morvane;

/// <summary>How the thrower runs, lifts, throws and falls, on every client. Its clips call the methods.</summary>
public sealed class EnemyValuableThrowerAnim : EnemyAnim
{
    [Authored] public EnemyValuableThrower controller = null!;
    [Authored] public Particles particleBits = null!;
    [Authored] public Particles particleImpact = null!;
    [Authored] public Particles particleDirectionalBits = null!;

    public bool stun;
    public Sound footstepSound = new();
    public Sound footstepSmallSound = new();
    public Sound moveShortSound = new();
    public Sound moveLongSound = new();
    public Sound spawnSound = new();
    public Sound despawnSound = new();
    public Sound jumpSound = new();
    public Sound landSound = new();
    public Sound noticeSound = new();
    public Sound pickupIntroSound = new();
    public Sound pickupOutroTellSound = new();
    public Sound pickupOutroThrowSound = new();
    public Sound stunSound = new();
    public Sound stunStopSound = new();
    public Sound hurtSound = new();
    public Sound deathSound = new();

    public override void SetSpawn()
    {
        stun = false;
        base.SetSpawn();
    }

    public void NoticeSet() => animator.SetTrigger("Notice");

    public void OnDeath()
    {
        Shake(5f);
        particleImpact.Play();
        particleBits.Play();
        particleDirectionalBits.Transform.Rotation = Rotations.Look(-Rotations.Direction(enemy.Health.hurtDirection), Vector3.UnitY);
        particleDirectionalBits.Play();
        deathSound.Play(Transform.Position);
    }

    // Called by clips

    public void SpawnStart() => spawnSound.Play(Transform.Position);

    public void DespawnStart() => despawnSound.Play(Transform.Position);

    public void Despawn() => SetDespawn();

    public void Throw()
    {
        pickupOutroThrowSound.Play(Transform.Position);
        controller.Throw();
    }

    public void ResetStateTimer() => controller.ResetStateTimer();

    public void Footstep()
    {
        footstepSound.Play(Transform.Position);
        Step(Materials.SoundType.Medium, footstep: true);
    }

    public void FootstepSmall()
    {
        footstepSmallSound.Play(Transform.Position);
        Step(Materials.SoundType.Light, footstep: true);
    }

    public void MoveShort() => moveShortSound.Play(Transform.Position);

    public void MoveLong() => moveLongSound.Play(Transform.Position);

    public void Jump() => jumpSound.Play(Transform.Position);

    public void Land() => landSound.Play(Transform.Position);

    public void PickupIntro() => pickupIntroSound.Play(Transform.Position);

    public void PickupOutro() => pickupOutroTellSound.Play(Transform.Position);

    public void StunStop() => stunStopSound.Play(Transform.Position);

    public void Notice()
    {
        noticeSound.Play(Transform.Position);
        Shake(5f);
    }

    protected override void Update()
    {
        const float Fast = 0.5f, Slow = 0.2f;
        float speed = enemy.Rigidbody.velocity.Length();
        bool leaves = enemy.CurrentState == EnemyState.Despawn;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        animator.SetBool("Move", speed > Fast);
        animator.SetBool("Move Slow", speed is > Slow and <= Fast);
        animator.SetBool("Despawn", leaves);
        animator.SetBool("Pickup", controller.currentState is State.PickUpTarget or State.TargetPlayer);
        animator.SetBool("Throwing", controller.currentState == State.Throw);
        animator.SetBool("Jumping", enemy.Jump.jumping);
        stun = enemy.IsStunned() && !leaves;
        animator.SetBool("Stun", stun);
        if (stun && animator.State != "Stun")
            animator.SetTrigger("Stun Impulse");

        stunSound.PlayLoop(stun, 10f, 10f);
    }
}
