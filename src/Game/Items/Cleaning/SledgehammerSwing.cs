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

/// <summary>Leads the head onto the roach, lets it lie there for a moment, and brings it back.</summary>
public sealed class SledgehammerHit : Component
{
    [Authored] public SledgehammerController Controller = null!;

    /// <summary>From the grip to the middle of the head.</summary>
    public float length;
    public float IntroSpeed = 9f;
    public float OutroSpeed = 2.5f;
    public float DelayTime = 0.5f;
    public float DelayTimer;

    /// <summary>Where the roach is, or was.</summary>
    public Vector3 target;

    private RoachTrigger? roach;
    private float share;

    /// <summary>On the way to the roach, or on it.</summary>
    public bool IsStriking { get; private set; }

    public void Spawn(RoachTrigger found) => (roach, IsStriking, DelayTimer) = (found, true, DelayTime);

    protected override void Update()
    {
        if (!IsStriking && share <= 0f)
            return;

        if (roach is not null)
            target = roach.Transform.Position;

        share = Math.Clamp(share + (IsStriking ? IntroSpeed : -OutroSpeed) * Delta, 0f, 1f);
        if (IsStriking && share >= 1f)
            Lie();

        Transform above = Object.Parent!.Transform;
        Vector3 way = Rotations.Direction(target - above.Position);
        Quaternion down = Rotations.Look(way) * Rotations.FromAngles(new Vector3(90f, 0f, 0f)); // the handle runs along y
        float eased = Easing.Smooth(share);
        Transform.SetPose(Vector3.Lerp(above.Position, target - way * length, eased), Quaternion.Slerp(above.Rotation, down, eased));
    }

    private void Lie()
    {
        if (roach is not null)
        {
            GameDirector.instance.CameraImpact.Shake(5f, 0.1f);
            GameDirector.instance.CameraShake.Shake(2f, 0.25f);
            Controller.SoundHit.Play(target);
            roach.RoachOrbit.Squash();
            roach = null;
        }

        if (!CountDown(ref DelayTimer))
            return;

        IsStriking = false;
        GameDirector.instance.CameraImpact.Shake(3f, 0.1f);
        Controller.SoundHitOutro.Play(target);
        SledgehammerController.Lunge(-5f, 0.25f);
    }
}
