namespace Morvane;

/// <summary>Its lamp, its beeps and the beam that nobody should break.</summary>
public sealed partial class ItemMine
{
    /// <summary>Its own light, and that of its beam.</summary>
    public Color emissionColor = Color.White;

    [Authored] public Light lightArmed = null!;

    /// <summary>What shines with the lamp.</summary>
    public List<Model> glowing = [];

    /// <summary>Its z is the beam, which always points away from the floor.</summary>
    [Authored] public Transform triggerTransform = null!;
    [Authored] public LineStrip triggerLine = null!;

    /// <summary>Only seen while it is armed.</summary>
    public SceneObject? armedPart;

    /// <summary>What sinks or swells once it has been set off, and how far.</summary>
    [Authored] public Transform movingPart = null!;
    public Vector3 triggeredShift;
    public Vector3 triggeredScale = Vector3.One;

    public Sound soundArmingBeep = new();
    public Sound soundArmedBeep = new();
    public Sound soundDisarmingBeep = new();
    public Sound soundDisarmedBeep = new();
    public Sound soundTriggereringBeep = new();

    private const float BeepSpeed = 4f;
    private const float BeamLength = 1f;
    private const float BeamSpeed = 8f;

    private static readonly Color green = new(0f, 1f, 0f);
    private static readonly Color orange = new(1f, 0.5f, 0f);
    private static readonly Color lightBlue = new(0.5f, 0.9f, 1f);

    private readonly SpringQuaternion triggerSpringQuaternion = new() { damping = 0.2f, speed = 10f };
    private Vector3 restingScale;
    private Vector3 restingPlace;
    private float initialLightIntensity;
    private float targetLineLength = BeamLength;
    private float measureTimer;
    private float beepTimer;

    /// <summary>How far the beam reaches now.</summary>
    public float BeamReach { get; private set; } = BeamLength;

    private void ColorSet(Color color)
    {
        (lightArmed.Color, lightArmed.Intensity) = (color, initialLightIntensity);
        Glow(color);
    }

    private void Glow(Color color)
    {
        foreach (Model part in glowing)
            part.Material.Emission = color;
    }

    private void BeginState()
    {
        beepTimer = 0f;
        if (armedPart is not null)
            armedPart.IsActive = state is States.Armed or States.Triggering;

        switch (state)
        {
            case States.Disarmed:
                soundDisarmedBeep.Play(Transform.Position);
                ColorSet(green);
                (lightArmed.Intensity, beepTimer) = (3f * initialLightIntensity, 1f);
                break;
            case States.Armed:
                soundArmedBeep.Play(Transform.Position);
                ColorSet(emissionColor);
                lightArmed.Intensity = 8f * initialLightIntensity;
                break;
            case States.Triggered:
                ColorSet(lightBlue);
                beepTimer = 1f;
                break;
        }
    }

    private void ShowState()
    {
        bool isGoingOff = state is States.Triggering or States.Triggered;
        float share = state == States.Triggered ? 1f : isGoingOff ? MathF.Min(stateTimer / triggeringTime, 1f) : 0f;
        movingPart.LocalPosition = restingPlace + triggeredShift * share;
        movingPart.LocalScale = restingScale * Vector3.Lerp(Vector3.One, triggeredScale, share);
        if (state == States.Armed)
        {
            lightArmed.Intensity = Easing.Ease(lightArmed.Intensity, initialLightIntensity, 4f, Delta);
            return;
        }

        (Sound? beep, Color color) = state switch
        {
            States.Arming => (soundArmingBeep, orange),
            States.Disarming => (soundDisarmingBeep, green),
            States.Triggering => (soundTriggereringBeep, emissionColor),
            _ => ((Sound?)null, default(Color)),
        };
        beepTimer -= (beep is null ? 0.1f : BeepSpeed) * Delta;
        if (beep is not null && beepTimer <= 0f)
        {
            beep.Play(Transform.Position);
            ColorSet(color);
            beepTimer = 1f;
        }

        float fade = Math.Clamp(1f - beepTimer, 0f, 1f);
        lightArmed.Intensity *= 1f - fade;
        foreach (Model part in glowing)
            part.Material.Emission = Color.Lerp(part.Material.Emission, Color.Black, fade);
    }

    private void ShowBeam()
    {
        float pitch = Transform.Up.Y < 0f ? 90f : -90f;
        Quaternion wanted = Rotations.FromAngles(new Vector3(pitch, 0f, 0f));
        triggerTransform.LocalRotation = SpringMotion.Move(triggerSpringQuaternion, wanted, Delta);
        bool isArmed = state == States.Armed;
        triggerLine.Width = Easing.Ease(triggerLine.Width, isArmed ? 1f : 0f, isArmed ? 4f : BeamSpeed, Delta);
        triggerLine.IsEnabled = triggerLine.Width > 0.01f;
        if (!triggerLine.IsEnabled)
            return;

        if (isArmed && Every(0.1f, ref measureTimer))
            MeasureBeam();

        BeamReach = Easing.Ease(BeamReach, targetLineLength, BeamSpeed, Delta);
        triggerLine.Material.PictureOffset = new Vector2((float)(-2.0 * World.Time % 1.0), 0f);
        triggerLine.SetPoints([triggerTransform.Position, triggerTransform.Position + triggerTransform.Forward * BeamReach]);
    }

    private void MeasureBeam()
    {
        bool isBlocked = World.Physics.Ray(
            triggerTransform.Position, triggerTransform.Forward, BeamLength, out RayHit hit, 1 << Layers.Default);
        targetLineLength = isBlocked ? 0.8f * hit.Distance : BeamLength;
    }
}
