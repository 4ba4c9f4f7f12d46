namespace Morvane;

/// <summary>Applauds whoever is near. In the hand it squirms, on the floor it hops and spins.</summary>
public sealed class ToyMonkeyTrap : Trap
{
    public Signal toyMonkeyTimer = new();
    [Authored] public Transform head = null!;
    [Authored] public Transform leftArm = null!;
    [Authored] public Transform rightArm = null!;
    public Sound cymbal = new();
    public Sound mechanicalLoop = new();
    [Authored] public Curve armAnimationCurve = null!;
    [Authored] public Curve headAnimationCurve = null!;
    public float armRotationLerp = 0.5f;
    public float headRotationXLerp;
    public float headRotationZLerp = 0.25f;

    /// <summary>Nods a second.</summary>
    public float headRotationSpeed = 4f;
    public float spinLerp;
    public bool trapPlaying;

    private const float ClapsPerSecond = 3f;
    private const float HopForce = 1.3f;

    private Rigidbody rb = null!;

    public void ToyMonkeyTrapActivated()
    {
        if (trapTriggered)
            return;

        trapTriggered = trapActive = trapPlaying = true;
        toyMonkeyTimer.Raise();
    }

    public void ToyMonkeyTrapStop() => trapActive = trapPlaying = false;

    protected override void FirstFrame()
    {
        base.FirstFrame();
        rb = Object.Get<Rigidbody>();
    }

    protected override void Update()
    {
        base.Update();
        if (trapStart)
            ToyMonkeyTrapActivated();

        PlayLoop(mechanicalLoop, trapPlaying, 0.8f, 0.8f);
        if (!trapActive)
            return;

        enemyInvestigate = true;
        armRotationLerp += ClapsPerSecond * Delta;
        if (armRotationLerp >= 1f)
        {
            armRotationLerp = 0f;
            Clap();
        }

        float open = Math.Clamp(armAnimationCurve.At(armRotationLerp), 0f, 1f);
        leftArm.LocalAngles = new Vector3(0f, -15f + 55f * open, 0f);
        rightArm.LocalAngles = new Vector3(0f, 15f - 55f * open, 0f);
        headRotationXLerp = (headRotationXLerp + headRotationSpeed * Delta) % 1f;
        headRotationZLerp = (headRotationZLerp + headRotationSpeed * Delta) % 1f;
        head.LocalAngles = new Vector3(NodAt(headRotationXLerp), 0f, NodAt(headRotationZLerp));
    }

    protected override void PhysicsStep()
    {
        if (!trapActive || !isLocal || rb.IsKinematic)
            return;

        Vector3 way = Rotations.Direction(World.Random.InSphere());
        if (physGrabObject.grabbed)
        {
            spinLerp = 0f;
            rb.AddTorque(way * 0.5f);
            return;
        }

        spinLerp = MathF.Min(spinLerp + Delta, 1f);
        rb.AddTorque((way * 0.05f) + (Transform.Right * (spinLerp * 0.5f)));
    }

    private float NodAt(float phase) => -15f + 30f * Math.Clamp(headAnimationCurve.At(phase), 0f, 1f);

    private void Clap()
    {
        cymbal.Play(physGrabObject.centerPoint);
        if (!isLocal)
            return;

        rb.AddForce(Easing.Swing(Vector3.UnitY, Transform.Right, 0.25f) * HopForce, ForceMode.Impulse);
        rb.AddTorque(Transform.Up * World.Random.Range(-0.25f, 0.25f), ForceMode.Impulse);
    }
}
