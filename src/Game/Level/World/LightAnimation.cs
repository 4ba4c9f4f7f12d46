namespace Morvane;

/// <summary>Fades a light in and out on request.</summary>
[Pending]
public sealed class LightAnimator : Component
{
    [Authored] public Light lightComponent = null!;
    public bool lightActive;
    public float introSpeed = 1f;
    public float outroSpeed = 1f;
    public float lightIntensityInit;
    public float lightIntensity;
}

/// <summary>Lets a light waver between random strengths.</summary>
[Pending]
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
}

/// <summary>Lets a light jitter like a bad lamp.</summary>
[Pending]
public sealed class LightFlickerer : Component
{
    [Authored] public Light lightComponent = null!;
    public float intensity;
    public float intensityTarget;
    public float timer;
}
