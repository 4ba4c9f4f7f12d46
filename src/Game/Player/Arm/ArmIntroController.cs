namespace Morvane;

/// <summary>At the start of a level the player pulls his mitt on. Until it sits, he can't crouch.</summary>
public sealed class ArmIntroController : Component
{
    [Authored] public PlayerArmAnimation arm = null!;

    /// <summary>The bare hand, which comes up from below.</summary>
    [Authored] public Transform hand = null!;

    /// <summary>Slides over it.</summary>
    [Authored] public Transform mitt = null!;

    /// <summary>The mitt sits from the start.</summary>
    public bool DebugDisable;

    /// <summary>Seconds that the level is seen without any hand.</summary>
    public float WaitTimer = 0.25f;
    public Sound MoveShort = new();
    public Sound MoveLong = new();
    public Sound GlovePull = new();
    public Sound GloveSnap = new();

    private const float RiseAt = 0.1f;
    private const float PullAt = 0.7f;
    private const float SnapAt = 1.5f;
    private const float LowerAt = 1.8f;
    private const float End = 2.2f;
    private const float Depth = 0.4f;

    /// <summary>It hangs on the tips of the fingers, and comes up with them.</summary>
    private static readonly Vector3 mittStart = new(0f, 0f, 0.11f);

    private Vector3 rest;
    private float time;

    protected override void FirstFrame()
    {
        rest = hand.LocalPosition;
        hand.Object.IsActive = false;
        arm.IsWaiting = true;
    }

    protected override void Update()
    {
        if (!GameDirector.IsPlaying)
            return;

        if (DebugDisable || MenuManager.IsMenuScene)
        {
            AnimationDone();
            return;
        }

        PlayerController.instance?.CrouchDisable(0.1f);
        if (!CountDown(ref WaitTimer))
            return;

        float before = time;
        time += Delta;
        hand.Object.IsActive = true;
        Move();
        if (Passes(RiseAt))
            MoveLong.Play(hand.Position);
        else if (Passes(PullAt))
            PlayGlovePull();
        else if (Passes(SnapAt))
            PlayGloveSnap();
        else if (Passes(LowerAt))
            MoveShort.Play(hand.Position);
        else if (time >= End)
            AnimationDone();

        bool Passes(float moment) => before < moment && time >= moment;
    }

    private void Move()
    {
        float rise = Easing.Smooth(Math.Clamp((time - RiseAt) / 0.5f, 0f, 1f)) - Easing.Smooth(Math.Clamp((time - LowerAt) / 0.4f, 0f, 1f));
        float pull = Easing.Smooth(Math.Clamp((time - PullAt) / (SnapAt - PullAt), 0f, 1f));
        float tug = time is > PullAt and < SnapAt ? 0.008f * MathF.Sin(time * 34f) : 0f;
        float snap = time > SnapAt ? MathF.Exp((SnapAt - time) * 12f) : 0f;
        hand.LocalPosition = rest + new Vector3(tug, Depth * (rise - 1f) - 0.03f * snap, 0f);
        mitt.LocalPosition = mittStart * (1f - pull);
        mitt.LocalScale = new Vector3(1f + 0.18f * snap, 1f + 0.18f * snap, 1f - 0.15f * snap);
    }

    private void PlayGlovePull()
    {
        GlovePull.Play(hand.Position);
        GameDirector.instance.CameraImpact.Shake(0.25f, 1f);
    }

    private void PlayGloveSnap()
    {
        GloveSnap.Play(hand.Position);
        GameDirector.instance.CameraImpact.Shake(1f, 0.1f);
    }

    private void AnimationDone()
    {
        arm.IsWaiting = false;
        Object.Destroy();
    }
}
