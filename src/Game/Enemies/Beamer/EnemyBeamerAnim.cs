namespace Morvane;

/// <summary>How the beamer walks, kicks and sounds. Its clips call the methods.</summary>
public sealed class EnemyBeamerAnim : EnemyAnim
{
    [Authored] public EnemyBeamer controller = null!;

    /// <summary>Its nose glows; switched by clips.</summary>
    public bool noseEmission;
    public Color emissionColor = Color.Black;

    /// <summary>Switched by clips.</summary>
    public bool soundAttackLoopActive;
    public float soundHurtPauseTimer;
    public float moveTimer;

    public Sound soundMoveShort = new();
    public Sound soundMoveLong = new();
    public Sound soundFootstepSmall = new();
    public Sound soundFootstepBig = new();
    public Sound soundFootstepHuge = new();
    public Sound soundStunIntro = new();
    public Sound soundStunLoop = new();
    public Sound soundStunOutro = new();
    public Sound soundJump = new();
    public Sound soundLand = new();
    public Sound soundMeleeTell = new();
    public Sound soundMeleeKick = new();
    public Sound soundAttackIntro = new();
    public Sound soundAttackLoop = new();
    public Sound soundAttackOutro = new();
    public Sound soundHurt = new();
    public Sound soundDeath = new();

    private const float FadeSpeed = 5f;

    private bool stunImpulse;
    private bool jumpImpulse;
    private bool meleeImpulse;
    private bool attackImpulse;

    private bool IsStunned => controller.currentState == EnemyBeamer.State.Stun;

    private bool IsJumping => enemy.Jump.jumping || enemy.Jump.jumpingDelay;

    /// <summary>What else it was saying breaks off.</summary>
    public void OnHurt()
    {
        soundHurtPauseTimer = 0.5f;
        soundHurt.Play(Transform.Position);
    }

    // Called by clips

    public void Despawn() => SetDespawn();

    public void FootstepSmall()
    {
        soundFootstepSmall.Play(Transform.Position);
        Step(Materials.SoundType.Light, footstep: false);
    }

    public void FootstepBig()
    {
        Shake(2f, 5f, 10f, 0.25f);
        soundFootstepBig.Play(Transform.Position);
        Step(Materials.SoundType.Heavy, footstep: false);
    }

    public void FootstepHuge()
    {
        Shake(2.5f, 5f, 15f, 0.25f);
        soundFootstepHuge.Play(Transform.Position);
        Step(Materials.SoundType.Heavy, footstep: false);
    }

    public void Jump() => Stamp(soundJump);

    public void Land() => Stamp(soundLand);

    public void MoveShort() => soundMoveShort.Play(Transform.Position);

    public void MoveLong() => soundMoveLong.Play(Transform.Position);

    public void MeleeTell() => soundMeleeTell.Play(Transform.Position);

    public void MeleeKick() => soundMeleeKick.Play(Transform.Position);

    public void AttackIntro() => soundAttackIntro.Play(Transform.Position);

    public void AttackOutro() => soundAttackOutro.Play(Transform.Position);

    protected override void Update()
    {
        EnemyBeamer.State state = controller.currentState;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        bool wasStunned = stunImpulse;
        if (Enter("stunned", "stun", IsStunned, ref stunImpulse))
            soundStunIntro.Play(Transform.Position);
        else if (wasStunned && !IsStunned)
            soundStunOutro.Play(Transform.Position);

        emissionColor = Easing.Ease(emissionColor, noseEmission ? Color.White : Color.Black, 10f, Delta);
        Enter("kicking", "melee", state is EnemyBeamer.State.MeleeStart or EnemyBeamer.State.Melee, ref meleeImpulse);
        Enter("attacking", "attack", state is EnemyBeamer.State.AttackStart or EnemyBeamer.State.Attack, ref attackImpulse);
        Enter("jumping", "jump", IsJumping && !IsStunned, ref jumpImpulse);
        animator.SetBool("despawning", state == EnemyBeamer.State.Despawn);
        MeasureMoves(state);
        bool isSilenced = !CountDown(ref soundHurtPauseTimer);
        soundStunLoop.PlayLoop(IsStunned && !isSilenced, FadeSpeed, FadeSpeed);
        soundAttackLoop.PlayLoop(soundAttackLoopActive && state == EnemyBeamer.State.Attack && !isSilenced, FadeSpeed, FadeSpeed);
    }

    private void MeasureMoves(EnemyBeamer.State state)
    {
        const float Slowest = 0.5f, SlowestTurn = 5f, MoveTime = 0.25f;
        bool walks = state is EnemyBeamer.State.Roam or EnemyBeamer.State.Investigate or EnemyBeamer.State.Seek or EnemyBeamer.State.Leave;
        if (walks && (enemy.Rigidbody.velocity.Length() > Slowest || enemy.Rigidbody.rb.AngularVelocity.Length() > SlowestTurn))
            moveTimer = MoveTime;

        animator.SetBool("moving", !CountDown(ref moveTimer));
        animator.SetBool("movingFast", controller.moveFast);
    }

    private void Stamp(Sound sound)
    {
        controller.particleBottomSmoke.Transform.Position = controller.bottomTransform.Position;
        controller.particleBottomSmoke.Play();
        sound.Play(Transform.Position);
        Shake(5f, 5f, 10f);
        Step(Materials.SoundType.Heavy, footstep: false);
    }
}
