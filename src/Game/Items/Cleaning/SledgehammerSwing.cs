namespace Morvane;

/// <summary>Up, down, and slowly back.</summary>
public sealed class SledgehammerSwing : Component
{
    [Authored] public SledgehammerController Controller = null!;
    public bool Swinging;

    /// <summary>The head comes down.</summary>
    public bool CanHit;
    public bool SwingingOutro;
    [Authored] public Curve SwingCurve = null!;
    public float SwingSpeed = 1f;
    public Vector3 SwingRotation;
    public Vector3 SwingPosition;
    [Authored] public Curve OutroCurve = null!;
    public float OutroSpeed = 1f;
    public float LerpAmount;

    private bool isHeard;
    private bool hasLunged;

    private static CameraShake Shaking => GameDirector.instance.CameraShake;

    public void Swing()
    {
        if (Swinging)
            return;

        (Swinging, SwingingOutro, LerpAmount, isHeard, hasLunged) = (true, false, 0f, false, false);
        SledgehammerController.Lunge(-5f, 0.25f);
        Shaking.Shake(5f, 0f);
        Controller.SoundMoveShort.Play(Transform.Position);
    }

    /// <summary>It met something: half of the way back is left.</summary>
    public void HitOutro() => (CanHit, SwingingOutro, LerpAmount) = (false, true, 0.5f);

    protected override void Update()
    {
        CanHit = false;
        if (!Swinging || Controller.Hit.IsStriking)
            return;

        LerpAmount += (SwingingOutro ? OutroSpeed : SwingSpeed) * Delta;
        if (!hasLunged && LerpAmount >= 0.25f)
        {
            hasLunged = true;
            SledgehammerController.Lunge(SwingingOutro ? -5f : 20f, SwingingOutro ? 0.25f : 0.03f);
        }

        if (!SwingingOutro)
            Strike();
        else if (LerpAmount >= 1f)
            (Swinging, LerpAmount) = (false, 1f);

        float share = (SwingingOutro ? OutroCurve : SwingCurve).At(LerpAmount);
        Transform.LocalRotation = Quaternion.Slerp(Quaternion.Identity, Rotations.FromAngles(SwingRotation), share);
        Transform.LocalPosition = SwingPosition * share;
    }

    private void Strike()
    {
        CanHit = LerpAmount is >= 0.2f and <= 0.5f;
        if (!isHeard && LerpAmount >= 0.2f)
        {
            isHeard = true;
            Controller.SoundSwing.Play(Transform.Position);
        }

        if (LerpAmount < 1f)
            return;

        (SwingingOutro, LerpAmount, hasLunged) = (true, 0f, false);
        Shaking.Shake(2f, 0.5f);
        Controller.SoundMoveLong.Play(Transform.Position);
    }
}
