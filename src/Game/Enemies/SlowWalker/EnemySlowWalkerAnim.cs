using State = Morvane.EnemySlowWalker.State;

namespace Morvane;

/// <summary>How the slow walker drags itself along, swings and bends, on every client. Its clips call the methods.</summary>
public sealed class EnemySlowWalkerAnim : EnemyAnim
{
    private const float NoiseChance = 0.6f;

    [Authored] public EnemySlowWalker controller = null!;
    [Authored] public Transform maceTransform = null!;
    [Authored] public SlowWalkerAttack slowWalkerAttack = null!;

    /// <summary>Dust under its feet.</summary>
    [Authored] public SlowWalkerJumpEffect slowWalkerJumpEffect = null!;

    /// <summary>Where its weapon scrapes the floor.</summary>
    [Authored] public SlowWalkerSparkEffect slowWalkerSparkEffect = null!;

    public bool stunned;
    public float moveTimer;
    public bool stunImpulse;
    public bool noticeImpulse;
    public bool attackImpulse;
    public bool jumpImpulse;
    public bool landImpulse;
    public bool lookUnderImpulse;
    public bool lookUnderAttackImpulse;
    public bool stuckAttackImpulse;
    public Sound sfxFootstepSmall = new();
    public Sound sfxFootstepBig = new();
    public Sound sfxJump = new();
    public Sound sfxLand = new();
    public Sound sfxMoveShort = new();
    public Sound sfxMoveLong = new();
    public Sound sfxAttackBuildupVoice = new();
    public Sound sfxAttackImpact = new();
    public Sound sfxDeath = new();
    public Sound sfxHurt = new();
    public Sound sfxNoiseShort = new();
    public Sound sfxNoiseLong = new();
    public Sound sfxNoticeVoice = new();
    public Sound sfxSwingShort = new();
    public Sound sfxSwingLong = new();
    public Sound sfxMaceTrailing = new();
    public Sound sfxLookUnderIntro = new();
    public Sound sfxLookUnderAttack = new();
    public Sound sfxLookUnderOutro = new();
    public Sound sfxStunnedLoop = new();

    // Called by clips

    public void AttackStart() => slowWalkerAttack.AttackStart();

    public void AttackOffsetStart() => controller.attackOffsetActive = World.Room.IsMaster;

    public void AttackOffsetStop() => controller.attackOffsetActive = false;

    public void VfxSparkStart() => slowWalkerSparkEffect.PlaySparkEffect();

    public void VfxSparkStop() => slowWalkerSparkEffect.StopSparkEffect();

    public void SfxFootstepSmall() => Stamp(sfxFootstepSmall, 1f, Materials.SoundType.Light);

    public void SfxFootstepBig() => Stamp(sfxFootstepBig, 2f, Materials.SoundType.Heavy);

    public void SfxJump()
    {
        Stamp(sfxJump, 5f, Materials.SoundType.Heavy);
        slowWalkerJumpEffect.JumpEffect();
    }

    public void SfxLand()
    {
        Stamp(sfxLand, 6f, Materials.SoundType.Heavy);
        slowWalkerJumpEffect.LandEffect();
    }

    public void SfxMoveShort()
    {
        sfxMoveShort.Play(Transform.Position);
        SfxNoiseShort();
    }

    public void SfxMoveLong()
    {
        sfxMoveLong.Play(Transform.Position);
        SfxNoiseLong();
    }

    public void SfxNoiseShort() => Mutter(sfxNoiseShort);

    public void SfxNoiseLong() => Mutter(sfxNoiseLong);

    public void SfxAttackBuildupVoice() => sfxAttackBuildupVoice.Play(Transform.Position);

    public void SfxAttackImpact() => sfxAttackImpact.Play(Transform.Position);

    public void SfxDeath() => sfxDeath.Play(Transform.Position);

    public void SfxHurt() => sfxHurt.Play(Transform.Position);

    public void SfxNoticeVoice() => sfxNoticeVoice.Play(Transform.Position);

    public void SfxSwingShort() => sfxSwingShort.Play(Transform.Position);

    public void SfxSwingLong() => sfxSwingLong.Play(Transform.Position);

    public void SfxMaceTrailing() => sfxMaceTrailing.Play(maceTransform.Position);

    public void SfxLookUnderIntro() => sfxLookUnderIntro.Play(Transform.Position);

    public void SfxLookUnderAttack() => sfxLookUnderAttack.Play(Transform.Position);

    public void SfxLookUnderOutro() => sfxLookUnderOutro.Play(Transform.Position);

    public void Despawn() => SetDespawn();

    protected override void Update()
    {
        const float Falling = -1f;
        State state = controller.currentState;
        PhysGrabObject body = enemy.Rigidbody.physGrabObject;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        stunned = state == State.Stun;
        bool isJumping = enemy.Jump is { jumping: true } or { jumpingDelay: true } && !stunned;
        Enter("jumping", "Jump", isJumping, ref jumpImpulse);
        if (isJumping)
            landImpulse = true;
        else if (Take(ref landImpulse) && !stunned)
            animator.SetTrigger("Land");

        animator.SetBool("falling", isJumping && enemy.Rigidbody.velocity.Y < Falling);
        Enter("lookingUnder", "LookUnder", controller.IsLookingUnder, ref lookUnderImpulse);
        Enter("lunging", "LookUnderAttack", state == State.LookUnderAttack, ref lookUnderAttackImpulse);
        Enter("stunned", "Stun", stunned, ref stunImpulse);
        sfxStunnedLoop.PlayLoop(stunned, 5f, 5f);
        Enter("noticing", "Notice", state == State.Notice, ref noticeImpulse);
        Enter("attacking", "Attack", state == State.Attack, ref attackImpulse);
        Enter("freeing", "StuckAttack", state == State.StuckAttack, ref stuckAttackImpulse);
        animator.SetBool("despawning", state == State.Despawn);
        bool walks = state is State.Roam or State.Investigate or State.GoToPlayer or State.Sneak or State.LookUnderStart or State.Leave;
        if (walks && (enemy.Rigidbody.velocity.Length() > 0.05f || body.rb.AngularVelocity.Length() > 0.05f))
            moveTimer = 0.1f;

        animator.SetBool("moving", !CountDown(ref moveTimer));
    }

    private void Stamp(Sound sound, float strength, Materials.SoundType weight)
    {
        sound.Play(Transform.Position);
        GameDirector.instance.CameraShake.ShakeDistance(strength, 5f, 10f, Transform.Position, 0.25f);
        GameDirector.instance.CameraImpact.ShakeDistance(strength, 5f, 10f, Transform.Position, 0.1f);
        Step(weight, footstep: false);
    }

    private void Mutter(Sound sound)
    {
        if (World.EffectRandom.Range(0f, 1f) <= NoiseChance)
            sound.Play(Transform.Position);
    }
}
