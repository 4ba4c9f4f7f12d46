namespace Morvane;

/// <summary>Gives the level its air, and its ambient light, which follows the eyes of a player in the dark.</summary>
public sealed class EnvironmentDirector : Component
{
    public static EnvironmentDirector Instance => World.Find<EnvironmentDirector>();

    public bool SetupDone;
    public Camera? MainCamera;
    public float DarkAdaptationSpeedIn = 5f;
    public float DarkAdaptationSpeedOut = 5f;
    [Authored] public Curve DarkAdaptationCurve = Curve.EaseInOut;

    /// <summary>0 when the eyes are used to the flashlight, 1 when they are used to the dark.</summary>
    public float DarkAdaptationLerp;

    private static Level Level => LevelGenerator.Instance.Level;

    /// <summary>Takes over the look and the ambience of the level.</summary>
    public void Setup()
    {
        Scenery scenery = World.Scenery;
        (scenery.FogColor, scenery.FogStart, scenery.FogEnd) =
            (Level.FogColor, Level.FogStartDistance, Level.FogEndDistance);
        (scenery.HasFog, scenery.Sky) = (true, Level.Sky);
        if (MainCamera.IsAlive())
            (MainCamera.Background, MainCamera.Far) = (Level.FogColor, Level.FogEndDistance + 1f);

        DarkAdaptationLerp = 0.1f;
        ShowAmbient();
        if (Level.AmbiencePresets.Count == 0)
        {
            Log.Error("Level is missing ambience preset!", this);
        }
        else
        {
            AmbienceLoop.instance?.Setup();
            AmbienceBreakers.instance?.Setup();
        }

        SetupDone = true;
    }

    protected override void FirstFrame() => MainCamera = GameDirector.instance.MainCamera;

    protected override void Update()
    {
        if (!SetupDone)
            return;

        bool isLit = FlashlightController.Instance is { LightActive: true };
        if (isLit ? DarkAdaptationLerp <= 0f : DarkAdaptationLerp >= 1f)
            return;

        float change = isLit ? -DarkAdaptationSpeedOut : DarkAdaptationSpeedIn;
        DarkAdaptationLerp = Math.Clamp(DarkAdaptationLerp + change * Delta, 0f, 1f);
        ShowAmbient();
    }

    private void ShowAmbient() => World.Scenery.Ambient = Color.Lerp(
        Level.AmbientColor, Level.AmbientColorAdaptation, DarkAdaptationCurve.At(DarkAdaptationLerp));
}
