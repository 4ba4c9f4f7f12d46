namespace Morvane;

/// <summary>How a Bang waddles, mutters and whistles. Its clips call the methods.</summary>
public sealed class EnemyBangAnim : EnemyAnim
{
    [Authored] public EnemyBang controller = null!;

    /// <summary>No two of a pack have the same voice.</summary>
    public float voicePitch = 1f;

    /// <summary>What it says, if anybody is near enough to hear it.</summary>
    public AudioSource? talkSource;

    public float moveTimer;
    public bool stunImpulse;
    public bool jumpImpulse;
    public bool fuseImpulse;
    public float stunLoopPauseTimer;

    public Sound soundImpactLight = new();
    public Sound soundImpactMedium = new();
    public Sound soundImpactHeavy = new();
    public Sound soundMoveShort = new();
    public Sound soundMoveLong = new();
    public Sound soundFootstep = new();
    public Sound soundHurt = new();
    public Sound soundDeathSFX = new();
    public Sound soundDeathVO = new();
    public Sound soundJumpSFX = new();
    public Sound soundJumpVO = new();
    public Sound soundLandSFX = new();
    public Sound soundLandVO = new();
    public Sound soundStunIntro = new();
    public Sound soundStunLoop = new();
    public Sound soundStunOutro = new();
    public Sound soundIdleBreaker = new();
    public Sound soundAttackBreaker = new();
    public Sound soundFuseTell = new();
    public Sound soundExplosionTell = new();
    public Sound soundFuseIgnite = new();
    public Sound soundFuseLoop = new();


    /// <summary>How loud it speaks: its mouth follows.</summary>
    public float talkClipLoudness => (talkSource?.Loudness ?? 0f) + (soundStunLoop.Source?.Loudness ?? 0f);

    public void Talk(Sound line)
    {
        stunLoopPauseTimer = 1.1f;
        Say(line);
    }

    public void Hurt()
    {
        stunLoopPauseTimer = 0.5f;
        Say(soundHurt);
    }

    public void Die()
    {
        soundDeathSFX.Play(Center);
        soundDeathVO.Play(Center);
    }

    private void Say(Sound line) => talkSource = line.Play(Center);

    // Called by clips

    public void Despawn() => SetDespawn();

    public void FuseTellPlay() => Say(soundFuseTell);

    public void FootstepPlay()
    {
        soundFootstep.Play(Center);
        Step(Materials.SoundType.Medium, footstep: true);
    }

    public void JumpPlay()
    {
        soundJumpSFX.Play(Center);
        Say(soundJumpVO);
    }

    public void LandPlay()
    {
        Step(Materials.SoundType.Heavy, footstep: true);
        soundLandSFX.Play(Center);
        Say(soundLandVO);
    }

    public void MoveShortPlay() => soundMoveShort.Play(Center);

    public void MoveLongPlay() => soundMoveLong.Play(Center);

    protected override void Created()
    {
        foreach (Sound voice in (ReadOnlySpan<Sound>)[soundHurt, soundDeathVO, soundJumpVO, soundLandVO, soundStunIntro, soundStunLoop,
            soundStunOutro, soundIdleBreaker, soundAttackBreaker, soundFuseTell, soundExplosionTell])
        {
            voice.Pitch *= voicePitch;
        }
    }

    protected override void Update()
    {
        const float Moving = 0.4f, HighestWhistle = 1.4f;
        EnemyBang.State state = controller.currentState;
        bool isStunned = state == EnemyBang.State.Stun;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        CountDown(ref moveTimer);
        if (enemy.Rigidbody.velocity.Length() > Moving)
            moveTimer = 0.1f;

        animator.SetBool("moving", moveTimer > 0f);
        Enter("fusing", "fuse", state == EnemyBang.State.Fuse, ref fuseImpulse);
        Enter("jumping", "jump", enemy.Jump.jumping && !isStunned, ref jumpImpulse);
        if (!isStunned && stunImpulse)
            Say(soundStunOutro);

        if (Enter("stunned", "stun", isStunned, ref stunImpulse))
            Say(soundStunIntro);

        bool isLit = controller.fuseActive;
        soundFuseLoop.PlayLoop(isLit, 2f, 2f, 1f + (HighestWhistle * controller.fuseLerp * controller.fuseLerp));
        soundStunLoop.PlayLoop(isStunned && CountDown(ref stunLoopPauseTimer), 5f, 5f);
        animator.SetBool("despawning", enemy.CurrentState == EnemyState.Despawn);
    }
}
