namespace Morvane;

/// <summary>Moves its object out of its place for as long as somebody asks for it, and back again.</summary>
public sealed class AnimatedOffset : Component
{
    public bool Animating;
    public float ActiveTimer;
    public Vector3 PositionOffset;

    /// <summary>Degrees.</summary>
    public Vector3 RotationOffset;

    [Authored] public Curve IntroCurve = null!;
    public float IntroSpeed = 1f;
    public Sound IntroSound = new();
    public float IntroLerp;
    [Authored] public Curve OutroCurve = null!;
    public float OutroSpeed = 1f;
    public Sound OutroSound = new();
    public float OutroLerp;

    /// <summary>Keeps it out of its place for some seconds.</summary>
    public void Active(float time)
    {
        ActiveTimer = time;
        if (Animating)
            return;

        Animating = true;
        StartRoutine(Animate());
    }

    /// <summary>Whoever comes back begins in its place.</summary>
    protected override void Disabled()
    {
        StopRoutines();
        (Animating, ActiveTimer, IntroLerp, OutroLerp) = (false, 0f, 0f, 0f);
        Move(0f);
    }

    private IEnumerator<Wait> Animate()
    {
        while (Animating)
        {
            if (ActiveTimer > 0f)
                ComeIn();
            else
                GoOut();

            yield return Wait.NextFrame;
        }
    }

    private void ComeIn()
    {
        if (IntroLerp == 0f)
            IntroSound.Play(Transform.Position);

        IntroLerp = MathF.Min(IntroLerp + (IntroSpeed * Delta), 1f);
        Move(IntroCurve.At(IntroLerp));
        if (IntroLerp >= 1f)
            CountDown(ref ActiveTimer);

        OutroLerp = 0f;
    }

    private void GoOut()
    {
        if (OutroLerp == 0f)
            OutroSound.Play(Transform.Position);

        OutroLerp = MathF.Min(OutroLerp + (OutroSpeed * Delta), 1f);
        Move(1f - OutroCurve.At(OutroLerp));
        Animating = OutroLerp < 1f;
        IntroLerp = 0f;
    }

    private void Move(float share)
    {
        share = Math.Clamp(share, 0f, 1f);
        Transform.LocalPosition = PositionOffset * share;
        Transform.LocalRotation = Quaternion.Slerp(Quaternion.Identity, Rotations.FromAngles(RotationOffset), share);
    }
}
