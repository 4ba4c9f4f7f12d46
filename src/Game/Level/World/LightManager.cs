namespace Morvane;

/// <summary>Switches far lamps off, and all of them for good after the last extraction.</summary>
[Pending]
public sealed class LightManager : Component
{
    public static LightManager instance => World.Find<LightManager>();

    public Transform? lightCullTarget;
    public float checkDistance = 5f;
    public float fadeTimeMin = 1f;
    public float fadeTimeMax = 1f;
    [Authored] public Curve fadeCullCurve = Curve.EaseInOut;
    public List<PropLight> propLights = [];
    public List<PropLightEmission> propEmissions = [];
    public Vector3 lastCheckPos;
    public float lastYRotation;
    public float logicUpdateTimer;
    public bool updateInstant;
    public float updateInstantTimer;
    public bool turnOffLights;
    public bool turningOffLights;
    public bool turningOffEmissions;
    public bool setup;
    public bool debugActive;
    public int activeLightsAmount;

    /// <summary>Brings every lamp to its new state at once.</summary>
    public void UpdateInstant() { }

    public void RemoveLight(PropLight light) => propLights.Remove(light);
}
