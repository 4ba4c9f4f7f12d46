namespace Morvane;

/// <summary>How the bowtie hums, yells and falls, on every client. Its clips call the methods.</summary>
public sealed class EnemyBowtieAnim : EnemyAnim
{
    [Authored] public EnemyBowtie controller = null!;

    public bool stunImpulse;
    public bool jumpImpulse;
    public bool landImpulse;
    public bool yell;

    // While these run, a blow is heard instead
    public float soundStunPauseTimer;
    public float soundGroanPauseTimer;

    [Authored] public Particles particleBits = null!;
    [Authored] public Particles particleImpact = null!;
    [Authored] public Particles particleDirectionalBits = null!;
    [Authored] public Particles particleEyes = null!;
    [Authored] public Particles particleDespawnSpark = null!;
    [Authored] public Particles particleYell = null!;

    /// <summary>The rings that follow the first one.</summary>
    [Authored] public Particles[] particleYellEchoes = null!;
    [Authored] public Particles particleYellSmall = null!;
    [Authored] public Particles particleStompL = null!;
    [Authored] public Particles particleStompR = null!;
    public Sound footstepSound = new();
    public Sound footstepSmallSound = new();
    public Sound moveShortSound = new();
    public Sound moveLongSound = new();
    public Sound GroanLoopSound = new();
    public Sound despawnSound = new();
    public Sound despawnSparkSound = new();
    public Sound jumpSound = new();
    public Sound landSound = new();
    public Sound noticeSound = new();
    public Sound drawBackSound = new();
    public Sound yellStartSound = new();
    public Sound yellStartSoundGlobal = new();
    public Sound yellEndSound = new();
    public Sound yellEndSoundGlobal = new();
    public Sound YellLoopSound = new();
    public Sound YellLoopSoundGlobal = new();
    public Sound stunSound = new();
    public Sound hurtSound = new();
    public Sound deathSound = new();

    private const float FadeSpeed = 5f;

    public void NoticeSet() => animator.SetTrigger("Notice");

    /// <summary>Its rings burst: whoever has struck it sees that they are over.</summary>
    public void OnHurt()
    {
        GroanPause();
        StunPause();
        hurtSound.Play(Transform.Position);
        particleYell.Clear();
        foreach (Particles echo in particleYellEchoes)
            echo.Clear();
    }

    public void OnDeath()
    {
        GroanPause();
        StunPause();
        deathSound.Play(Center);
        Shake(5f);
        particleImpact.Play();
        particleBits.Play();
        particleEyes.Play();
        particleDirectionalBits.Transform.Rotation = Rotations.Look(-Rotations.Direction(enemy.Health.hurtDirection), Vector3.UnitY);
        particleDirectionalBits.Play();
    }

    // Called by clips

    public void GroanPause() => soundGroanPauseTimer = 1f;

    public void StunPause() => soundStunPauseTimer = 0.5f;

    public void DespawnStart() => despawnSound.Play(Transform.Position);

    public void Despawn()
    {
        particleDespawnSpark.Play();
        despawnSparkSound.Play(Transform.Position);
        SetDespawn();
    }

    public void Footstep() => Stamp(footstepSound, 3f);

    public void FootstepSmall() => Stamp(footstepSmallSound, 1.5f);

    public void StompLeft() => particleStompL.Play();

    public void StompRight() => particleStompR.Play();

    public void MoveShort() => moveShortSound.Play(Transform.Position);

    public void MoveLong() => moveLongSound.Play(Transform.Position);

    public void Jump() => jumpSound.Play(Transform.Position);

    public void Land() => landSound.Play(Transform.Position);

    public void Notice()
    {
        noticeSound.Play(Transform.Position);
        Shake(5f);
    }

    /// <summary>Before each stroke, so that nobody is struck out of the blue.</summary>
    public void DrawBack() => drawBackSound.Play(Transform.Position);

    public void YellStart()
    {
        yellStartSound.Play(Transform.Position);
        yellStartSoundGlobal.Play(Transform.Position);
        particleYell.Play();
        particleYellSmall.Play();
    }

    public void yellShake()
    {
        GameDirector.instance.CameraShake.ShakeDistance(3f, 3f, 12f, Transform.Position, 0.5f);
        GameDirector.instance.CameraImpact.ShakeDistance(2f, 3f, 12f, Transform.Position, 0.1f);
    }

    /// <summary>Whoever hears it comes to look.</summary>
    public void EnemyInvestigate()
    {
        const float Radius = 15f;
        if (World.Room.IsMaster)
            EnemyDirector.instance!.SetInvestigate(Transform.Position, Radius);
    }

    public void YellStop()
    {
        yellEndSound.Play(Transform.Position);
        yellEndSoundGlobal.Play(Transform.Position);
    }

    protected override void Update()
    {
        EnemyBowtie.State state = controller.currentState;
        animator.Speed = enemy.FreezeTimer > 0f ? 0f : 1f;
        animator.SetBool("move", enemy.Rigidbody.velocity.Length() > 0.1f);
        animator.SetBool("noticing", state == EnemyBowtie.State.PlayerNotice);
        animator.SetBool("leaving", state == EnemyBowtie.State.Leave);
        animator.SetBool("despawn", state == EnemyBowtie.State.Despawn);
        CountDown(ref soundGroanPauseTimer);
        CountDown(ref soundStunPauseTimer);
        bool strolls = state is EnemyBowtie.State.Idle or EnemyBowtie.State.Roam or EnemyBowtie.State.Investigate;
        GroanLoopSound.PlayLoop(strolls && soundGroanPauseTimer <= 0f, FadeSpeed, FadeSpeed);
        Yell(state == EnemyBowtie.State.Yell);

        bool isStunned = state == EnemyBowtie.State.Stun;
        Enter("stunned", "Stun Impulse", isStunned, ref stunImpulse);
        stunSound.PlayLoop(isStunned && soundStunPauseTimer <= 0f, 2f, FadeSpeed);
        Fly(!isStunned && enemy.Jump.jumping, isStunned);
    }

    private void Yell(bool yells)
    {
        yell = yells;
        animator.SetBool("yell", yells);
        YellLoopSound.PlayLoop(yells, FadeSpeed, FadeSpeed);
        YellLoopSoundGlobal.PlayLoop(yells, FadeSpeed, FadeSpeed);
        if (yells)
            return;

        particleYell.Stop();
        particleYellSmall.Stop();
    }

    private void Fly(bool isJumping, bool isStunned)
    {
        Enter("jumping", "Jump Impulse", isJumping, ref jumpImpulse);
        if (isJumping)
            landImpulse = true;
        else if (Take(ref landImpulse) && !isStunned)
            animator.SetTrigger("Land Impulse");

        animator.SetBool("falling", isJumping && enemy.Rigidbody.velocity.Y < 0f);
    }

    private void Stamp(Sound sound, float strength)
    {
        sound.Play(Transform.Position);
        Step(Materials.SoundType.Heavy, footstep: true);
        GameDirector.instance.CameraShake.ShakeDistance(strength, 3f, 10f, Transform.Position, 0.3f);
        GameDirector.instance.CameraImpact.ShakeDistance(strength, 3f, 10f, Transform.Position, 0.1f);
    }
}
