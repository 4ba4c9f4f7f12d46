namespace Morvane;

/// <summary>A fuse that burns: light, sound and shape swell together. And the line behind one that is thrown.</summary>
public sealed partial class ItemGrenade
{
    public Color blinkColor = Color.White;
    public Sound soundSplinter = new();
    public Sound soundTick = new();

    /// <summary>Its lever, which flies aside at once.</summary>
    public Transform? splinterTransform;
    public Vector3 splinterAngles = new(90f, 0f, 0f);
    public Curve splinterAnimationCurve = Curve.EaseInOut;

    /// <summary>A part that shakes, faster and faster.</summary>
    public Transform? rattling;
    public Vector3 rattleAngles;

    /// <summary>All that is seen of it. It grows by this share.</summary>
    [Authored] public Transform mesh = null!;
    public float swelling = 0.08f;

    [Authored] public Light fuseLight = null!;
    [Authored] public MotionTrail throwLine = null!;

    private const float SplinterSpeed = 5f;
    private const float BlinkSpeed = 8f;
    private const float ThrowSpeed = 2f;
    private const float ThrowTime = 0.2f;

    private readonly List<Model> glowing = [];
    private Quaternion splinterRest = Quaternion.Identity;
    private Quaternion rattleRest = Quaternion.Identity;
    private float splinterAnimationProgress;
    private float throwLineTimer;
    private float brightness;
    private Vector3 prevPosition;

    protected override void PhysicsStep()
    {
        float speed = Vector3.Distance(Transform.Position, prevPosition) / Delta;
        prevPosition = Transform.Position;
        if (itemEquippable.isEquipped || itemEquippable.wasEquippedTimer > 0f)
        {
            throwLine.isEmitting = false;
            return;
        }

        if (!physGrabObject.grabbed && speed > ThrowSpeed)
            throwLineTimer = ThrowTime;

        throwLine.isEmitting = throwLineTimer > 0f;
        CountDown(ref throwLineTimer);
    }

    private void NoteLooks()
    {
        mesh.Object.AddAllBelow(glowing);
        (splinterRest, rattleRest) = (splinterTransform?.LocalRotation ?? splinterRest, rattling?.LocalRotation ?? rattleRest);
        brightness = fuseLight.Intensity;
        fuseLight.IsEnabled = false;
    }

    private void ShowFuse(float burnt)
    {
        if (splinterTransform is not null && splinterAnimationProgress < 1f)
        {
            splinterAnimationProgress = MathF.Min(splinterAnimationProgress + SplinterSpeed * Delta, 1f);
            Turn(splinterTransform, splinterRest, splinterAngles * splinterAnimationCurve.At(splinterAnimationProgress));
        }

        float wave = MathF.Abs((grenadeTimer * BlinkSpeed + 1f) % 2f - 1f);
        float blink = MathF.Pow(wave, 1f / 2.2f) * (0.35f + 0.65f * burnt);
        Glow(blinkColor * (0.5f * blink));
        (fuseLight.IsEnabled, fuseLight.Intensity) = (true, brightness * blink);
        mesh.LocalScale = new Vector3(1f + swelling * burnt * burnt);
        if (rattling is not null)
            Turn(rattling, rattleRest, rattleAngles * (MathF.Sin(grenadeTimer * (18f + 14f * burnt)) * (0.3f + 0.7f * burnt)));
    }

    private void HideFuse()
    {
        splinterAnimationProgress = throwLineTimer = 0f;
        throwLine.isEmitting = fuseLight.IsEnabled = false;
        throwLine.Clear();
        mesh.LocalScale = Vector3.One;
        Glow(Color.Black);
        if (splinterTransform is not null)
            splinterTransform.LocalRotation = splinterRest;

        if (rattling is not null)
            rattling.LocalRotation = rattleRest;
    }

    private void Glow(Color color)
    {
        foreach (Model part in glowing)
            part.Material.Emission = color;
    }

    private static void Turn(Transform part, Quaternion rest, Vector3 angles) => part.LocalRotation = rest * Rotations.FromAngles(angles);
}
