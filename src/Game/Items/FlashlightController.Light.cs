namespace Morvane;

public sealed partial class FlashlightController
{
    [Authored] public Curve lightOnCurve = null!;
    public float lightOnSpeed;
    public float lightOnLerp;

    [Authored] public Curve clickCurve = null!;
    public float clickSpeed;

    /// <summary>Degrees.</summary>
    public float clickStrength;
    public float clickLerp;
    public bool click;

    /// <summary>The light without its flicker.</summary>
    public float baseIntensity;

    [Authored] public Curve flickerCurve = null!;
    public float flickerIntensity;
    public float flickerMultiplier = 0.5f;
    public float flickerMultiplierTarget = 0.5f;
    public float flickerLerp;

    /// <summary>Seconds to the next flicker, on the master.</summary>
    public float flickerTimer;

    private const float FullIntensity = 0.7f;
    private const float FlickerStrength = 0.15f;
    private const float FlickerSpeed = 1.5f;

    /// <summary>Flickers once and then shines with this share of its light.</summary>
    public void FlickerSet(float multiplier) => (flickerLerp, flickerMultiplierTarget) = (0f, multiplier);

    /// <summary>The lights give out when there is nothing left to fetch.</summary>
    private void Flicker()
    {
        if (!RoundDirector.instance.allExtractionPointsCompleted)
        {
            spotlight.Intensity = baseIntensity;
            return;
        }

        flickerMultiplier = Easing.Ease(flickerMultiplier, flickerMultiplierTarget, 10f, Delta);
        if (flickerLerp < 1f)
        {
            flickerLerp += FlickerSpeed * Delta;
            flickerIntensity = FlickerStrength * flickerCurve.At(flickerLerp);
        }

        spotlight.Intensity = (baseIntensity + flickerIntensity) * flickerMultiplier;
        if (!World.Room.IsMaster || !CountDown(ref flickerTimer))
            return;

        flickerTimer = World.Random.Range(2f, 10f);
        PlayerAvatar.FlashlightFlicker(World.Random.Range(0.25f, 0.35f));
    }

    /// <summary>Does it show a place to its own player, near enough to make out what is there, and with nothing before it?</summary>
    /// <param name="place">The place.</param>
    /// <param name="opaque">Layers of what can hide it.</param>
    /// <param name="reach">Metres.</param>
    /// <param name="stray">Degrees beside the beam at which there is still light enough.</param>
    public bool Shows(Vector3 place, int opaque, float reach = 11f, float stray = 0f)
    {
        Transform beam = spotlight.Transform;
        Vector3 way = place - beam.Position;
        float distance = way.Length(), edge = MathF.Cos(float.DegreesToRadians((spotlight.OuterAngle / 2f) + stray));
        return LightActive && distance < reach
            && Vector3.Dot(way, beam.Forward) > distance * edge
            && !World.Physics.Ray(beam.Position, way, distance, out _, opaque);
    }

    private void Switch(Sound sound)
    {
        (click, clickLerp) = (true, 0f);
        sound.Play(Transform.Position);
    }

    private void Click()
    {
        if (!click)
            return;

        Advance(ref clickLerp, clickSpeed);
        clickTransform.LocalAngles = new Vector3(0f, -clickStrength * clickCurve.At(clickLerp), 0f);
        click = clickLerp < 1f;
    }
}
