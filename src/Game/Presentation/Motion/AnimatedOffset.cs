namespace Morvane;

/// <summary>Moves its object aside for as long as somebody asks for it, and back again.</summary>
public sealed class AnimatedOffset : Component
{
    public bool Animating;
    public float ActiveTimer;
    public Vector3 PositionOffset;

    /// <summary>Degrees.</summary>
    public Vector3 RotationOffset;

    public Curve IntroCurve = Curve.EaseInOut;
    public float IntroSpeed = 1f;
    public Sound IntroSound = new();
    public float IntroLerp;
    public Curve OutroCurve = Curve.EaseInOut;
    public float OutroSpeed = 1f;
    public Sound OutroSound = new();
    public float OutroLerp;

    /// <summary>Keeps it aside for some time from now. Whoever holds it there repeats this.</summary>
    public void Active(float time)
    {
        ActiveTimer = time;
        if (Animating)
            return;

        Animating = true;
        StartRoutine(Animate());
    }

    /// <summary>Its routine ends with it: without this it would never move again.</summary>
    protected override void Disabled()
    {
        StopRoutines();
        (Animating, IntroLerp, OutroLerp) = (false, 0f, 0f);
        Place(0f);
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
        OutroLerp = 0f;
        Place(IntroCurve.At(IntroLerp));
        if (IntroLerp >= 1f)
            ActiveTimer -= Delta;
    }

    private void GoOut()
    {
        if (OutroLerp == 0f)
            OutroSound.Play(Transform.Position);

        OutroLerp = MathF.Min(OutroLerp + (OutroSpeed * Delta), 1f);
        IntroLerp = 0f;
        Place(1f - OutroCurve.At(OutroLerp));
        Animating = OutroLerp < 1f;
    }

    private void Place(float share)
    {
        share = Math.Clamp(share, 0f, 1f);
        Transform.LocalPosition = PositionOffset * share;
        Transform.LocalRotation = Quaternion.Slerp(Quaternion.Identity, Rotations.FromAngles(RotationOffset), share);
    }
}
