using State = Morvane.EnemyHidden.State;

namespace Morvane;

/// <summary>All that there is of it, on every client: breath, which tells its mood, and prints on the floor.</summary>
public sealed partial class EnemyHiddenAnim : EnemyAnim
{
    public enum BreathingState { None, Slow, Medium, Fast, FastNoSound }

    [Authored] public EnemyHidden enemyHidden = null!;

    public BreathingState breathingState;

    /// <summary>The next breath is drawn in.</summary>
    public bool breathingCurrent = true;

    public float breathingTimer;
    [Authored] public Particles particleBreath = null!;
    [Authored] public Particles particleBreathFast = null!;
    [Authored] public Particles particleBreathConstant = null!;
    public Sound soundBreatheIn = new();
    public Sound soundBreatheOut = new();
    public Sound soundBreatheInFast = new();
    public Sound soundBreatheOutFast = new();
    public Sound soundStunStart = new();
    public Sound soundStunLoop = new();
    public Sound soundStunStop = new();
    public Sound soundJump = new();
    public Sound soundLand = new();
    public Sound soundPlayerPickup = new();
    public Sound soundPlayerRelease = new();
    public Sound soundPlayerMove = new();
    public Sound soundPlayerMoveStop = new();
    public Sound soundHurt = new();
    public Sound soundDeath = new();

    public float soundStunPauseTimer;
    public bool soundStunStartImpulse;
    public bool soundStunStopImpulse;
    public bool soundJumpImpulse;
    public bool soundPlayerPickupImpulse;
    public bool soundPlayerReleaseImpulse;
    public bool soundPlayerMoveImpulse;

    private Vector3 Mouth => particleBreath.Transform.Position;

    private bool IsJumping => enemy.Jump.jumping;

    public void Hurt()
    {
        Gasp(soundHurt);
        soundStunPauseTimer = 1f;
    }

    public void Death()
    {
        particleBreathConstant.Stop();
        Gasp(soundDeath);
        particleBreath.Play();
        particleBreathFast.Play();
        soundStunPauseTimer = 1f;
    }

    public void StunPause() => soundStunPauseTimer = 1f;

    public void StopBreathing()
    {
        soundBreatheIn.Stop();
        soundBreatheOut.Stop();
        soundBreatheInFast.Stop();
        soundBreatheOutFast.Stop();
    }

    protected override void Update()
    {
        Breathe();
        Walk();
        Struggle();
        Leap();
        Lift();
    }

    private static BreathingState BreathOf(State state) => state switch
    {
        State.Roam or State.Investigate => BreathingState.Medium,
        State.PlayerGoTo or State.Leave => BreathingState.Fast,
        State.PlayerMove => BreathingState.FastNoSound,
        State.PlayerPickup or State.PlayerRelease or State.PlayerReleaseWait or State.Stun => BreathingState.None,
        _ => BreathingState.Slow,
    };

    private void Breathe()
    {
        const float InTime = 3f, OutTime = 4.5f;
        breathingState = IsJumping ? BreathingState.None : BreathOf(enemyHidden.currentState);
        if (breathingState == BreathingState.None)
        {
            StopBreathing();
            return;
        }

        breathingTimer -= Delta * (breathingState == BreathingState.Slow ? 1f : breathingState == BreathingState.Medium ? 2f : 5f);
        if (breathingTimer > 0f)
            return;

        bool isIn = breathingCurrent;
        (breathingCurrent, breathingTimer) = (!isIn, isIn ? InTime : OutTime);
        if (breathingState == BreathingState.FastNoSound)
        {
            particleBreathFast.Play();
            return;
        }

        bool isFast = breathingState == BreathingState.Fast;
        Sound breath = (isIn, isFast) switch
        {
            (true, true) => soundBreatheInFast,
            (true, false) => soundBreatheIn,
            (false, true) => soundBreatheOutFast,
            _ => soundBreatheOut,
        };
        breath.Play(Mouth);
        if (!isIn)
            particleBreath.Play();
    }

    private void Struggle()
    {
        bool isStunned = enemyHidden.currentState == State.Stun;
        if (isStunned && !soundStunStartImpulse)
            Gasp(soundStunStart);

        soundStunStartImpulse = isStunned;
        bool isHeard = isStunned && CountDown(ref soundStunPauseTimer);
        soundStunLoop.PlayLoop(isHeard, 2f, isStunned ? 10f : 5f);
        if (isHeard == soundStunStopImpulse)
            return;

        soundStunStopImpulse = isHeard;
        if (isHeard)
        {
            particleBreathConstant.Play();
        }
        else
        {
            particleBreathConstant.Stop();
            soundStunStop.Play(Mouth);
        }
    }

    private void Leap()
    {
        if (IsJumping == soundJumpImpulse)
            return;

        soundJumpImpulse = IsJumping;
        (IsJumping ? particleBreath : particleBreathFast).Play();
        Gasp(IsJumping ? soundJump : soundLand);
    }

    private void Lift()
    {
        State state = enemyHidden.currentState;
        if (Begins(state == State.PlayerPickup, ref soundPlayerPickupImpulse))
        {
            particleBreath.Play();
            Gasp(soundPlayerPickup);
        }

        if (Begins(state == State.PlayerReleaseWait, ref soundPlayerReleaseImpulse))
        {
            particleBreath.Play();
            Gasp(soundPlayerRelease);
        }

        bool carries = state == State.PlayerMove && !IsJumping;
        if (soundPlayerMoveImpulse && !carries)
            soundPlayerMoveStop.Play(Mouth);

        soundPlayerMoveImpulse = carries;
        soundPlayerMove.PlayLoop(carries, 2f, 10f);
    }

    private static bool Begins(bool isOn, ref bool wasOn)
    {
        bool begins = isOn && !wasOn;
        wasOn = isOn;
        return begins;
    }

    /// <summary>It can't breathe meanwhile.</summary>
    private void Gasp(Sound sound)
    {
        StopBreathing();
        sound.Play(Mouth);
    }
}
