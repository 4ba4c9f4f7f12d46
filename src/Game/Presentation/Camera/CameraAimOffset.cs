namespace Morvane;

/// <summary>Moves the view off the player's aim for a while, as at the start of a level, when he looks up.</summary>
public sealed class CameraAimOffset : Component
{
    public static CameraAimOffset Instance => World.Find<CameraAimOffset>();

    [Authored] public Curve IntroCurve = Curve.EaseInOut;
    public float IntroSpeed = 1f;
    [Authored] public Curve OutroCurve = Curve.EaseInOut;
    public float OutroSpeed = 1f;

    public bool Animating;
    public bool Active;
    public float ActiveTimer;
    public float LerpAmount;
    public Vector3 PositionStart;

    /// <summary>Degrees about each axis, like all rotations here.</summary>
    public Vector3 RotationStart;
    public Vector3 PositionEnd;
    public Vector3 RotationEnd;
    public float IntroPauseTimer = 0.1f;

    private const float SameEnd = 1e-10f;

    /// <summary>Holds an offset for some seconds, then returns to none.</summary>
    public void Set(Vector3 position, Vector3 rotation, float time)
    {
        bool isSame = Vector3.DistanceSquared(position, PositionEnd) < SameEnd
            && Vector3.DistanceSquared(rotation, RotationEnd) < SameEnd;
        if (!Active || !isSame)
        {
            (PositionStart, RotationStart) = (Transform.LocalPosition, Transform.LocalAngles);
            (PositionEnd, RotationEnd) = (position, rotation);
            (Active, LerpAmount) = (true, 0f);
        }

        ActiveTimer = time;
        if (Animating)
            return;

        Animating = true;
        StartRoutine(Animate());
    }

    protected override void FirstFrame() => StartRoutine(LookUpAtStart());

    protected override void Disabled() => Animating = false;

    private IEnumerator<Wait> LookUpAtStart()
    {
        yield return Wait.Seconds(0.5f);
        if (CameraNoPlayerTarget.instance.IsAlive())
            yield break;

        Set(Vector3.Zero, new Vector3(45f, 0f, 0f), 0f);
        Return(PositionEnd, RotationEnd);
        LerpAmount = 0.25f;
    }

    private IEnumerator<Wait> Animate()
    {
        while (!GameDirector.IsPlaying || IntroPauseTimer > 0f)
        {
            CountDown(ref IntroPauseTimer);
            yield return Wait.NextFrame;
        }

        Animating = !CameraNoPlayerTarget.instance.IsAlive();
        while (Animating)
        {
            Step();
            yield return Wait.NextFrame;
        }
    }

    private void Step()
    {
        float share = (Active ? IntroCurve : OutroCurve).At(LerpAmount);
        Transform.LocalPosition = Vector3.Lerp(PositionStart, PositionEnd, Math.Clamp(share, 0f, 1f));
        Transform.LocalRotation =
            Quaternion.Slerp(Rotations.FromAngles(RotationStart), Rotations.FromAngles(RotationEnd), share);
        LerpAmount = Math.Clamp(LerpAmount + (Active ? IntroSpeed : OutroSpeed) * Delta, 0f, 1f);

        if (!Active)
            Animating = LerpAmount < 1f;
        else if (CountDown(ref ActiveTimer))
            Return(Transform.LocalPosition, Transform.LocalAngles);
    }

    private void Return(Vector3 position, Vector3 rotation)
    {
        (PositionStart, RotationStart) = (position, rotation);
        (PositionEnd, RotationEnd) = (Vector3.Zero, Vector3.Zero);
        (Active, LerpAmount) = (false, 0f);
    }
}
