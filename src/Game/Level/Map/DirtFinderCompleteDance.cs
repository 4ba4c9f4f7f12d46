namespace Morvane;

/// <summary>Lets the map wiggle about all three axes.</summary>
public sealed class DirtFinderCompleteDance : Component
{
    public bool Active;
    [Authored] public Curve IntroCurve = null!;
    public float IntroSpeed = 2f;
    public float IntroLerp;
    [Authored] public Axis X = null!;
    [Authored] public Axis Y = null!;
    [Authored] public Axis Z = null!;

    /// <summary>How it turns about one axis. The curve serves again and again.</summary>
    public sealed class Axis
    {
        public Curve DanceCurve = null!;
        public float DanceSpeed;

        /// <summary>Degrees.</summary>
        public float DanceAmount;
        public float DanceLerp;

        internal float Step(float delta)
        {
            if (DanceLerp >= 1f)
                DanceLerp = 0f;

            DanceLerp += DanceSpeed * delta;
            return DanceCurve.At(DanceLerp) * DanceAmount;
        }
    }

    /// <summary>Begins anew, or ends and lies still.</summary>
    public void Dance(bool active)
    {
        (Active, IntroLerp) = (active, 0f);
        Transform.LocalRotation = Quaternion.Identity;
    }

    protected override void Update()
    {
        if (!Active)
            return;

        IntroLerp = Math.Clamp(IntroLerp + IntroSpeed * Delta, 0f, 1f);
        Transform.LocalAngles = new Vector3(X.Step(Delta), Y.Step(Delta), Z.Step(Delta)) * IntroCurve.At(IntroLerp);
    }
}
