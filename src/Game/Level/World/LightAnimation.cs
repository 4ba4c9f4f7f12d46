namespace Morvane;

/// <summary>Fades a light in and out on request.</summary>
public sealed class LightAnimator : Component
{
    [Authored] public Light lightComponent = null!;
    public bool lightActive;
    public float introSpeed = 1f;
    public float outroSpeed = 1f;
    public float lightIntensityInit;
    public float lightIntensity;

    protected override void FirstFrame()
    {
        lightIntensityInit = lightComponent.Intensity;
        lightIntensity = lightActive ? lightIntensityInit : 0f;
        lightComponent.Intensity = lightIntensity;
        lightComponent.IsEnabled = lightActive;
    }

    protected override void Update()
    {
        if (!lightActive && !lightComponent.IsEnabled)
            return;

        float goal = lightActive ? lightIntensityInit : 0f;
        lightIntensity = Easing.Toward(lightIntensity, goal, (lightActive ? introSpeed : outroSpeed) * Delta);
        lightComponent.Intensity = lightIntensity;
        lightComponent.IsEnabled = lightActive || lightIntensity > 0f;
    }
}

/// <summary>Lets a light waver between random strengths.</summary>
public sealed class LightFlicker : Component
{
    [Authored] public Light lightComp = null!;
    [Authored] public Curve intensityCurve = Curve.EaseInOut;
    public float intensityAmountMin;
    public float intensityAmountMax;
    public float intensitySpeedMin;
    public float intensitySpeedMax;
    public float intensityLerp = 1f;
    public float intensityOld;
    public float intensityNew;
    public float intensitySpeed;
    public float intensityInit;

    protected override void FirstFrame() => intensityInit = lightComp.Intensity;

    protected override void Update()
    {
        float share = intensityCurve.At(intensityLerp);
        lightComp.Intensity = intensityOld + (intensityNew - intensityOld) * share + intensityInit;
        intensityLerp += intensitySpeed * Delta;
        if (intensityLerp < 1f)
            return;

        intensityOld = intensityNew;
        intensityNew = World.EffectRandom.Range(intensityAmountMin, intensityAmountMax);
        intensitySpeed = World.EffectRandom.Range(intensitySpeedMin, intensitySpeedMax);
        intensityLerp = 0f;
    }
}

/// <summary>Lets a light jitter like a bad lamp.</summary>
public sealed class LightFlickerer : Component
{
    private const float FollowSpeed = 30f;

    [Authored] public Light lightComponent = null!;
    public float intensity;
    public float intensityTarget;
    public float timer;

    protected override void FirstFrame() => intensity = intensityTarget = lightComponent.Intensity;

    protected override void Update()
    {
        if (CountDown(ref timer))
        {
            timer = World.EffectRandom.Range(0.05f, 0.2f);
            intensityTarget = intensity * World.EffectRandom.Range(0.75f, 1f);
        }

        lightComponent.Intensity = Easing.Ease(lightComponent.Intensity, intensityTarget, FollowSpeed, Delta);
    }
}
