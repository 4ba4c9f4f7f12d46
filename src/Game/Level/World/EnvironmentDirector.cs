namespace Morvane;

/// <summary>Gives the level its air, and its ambient light, which follows the eyes of a player in the dark.</summary>
[Pending]
public sealed class EnvironmentDirector : Component
{
    public static EnvironmentDirector Instance => Engine.World.Find<EnvironmentDirector>();

    public bool SetupDone;
    public Camera? MainCamera;
    public float DarkAdaptationSpeedIn = 5f;
    public float DarkAdaptationSpeedOut = 5f;
    [Authored] public Curve DarkAdaptationCurve = Curve.EaseInOut;
    public float DarkAdaptationLerp;

    public void Setup() => SetupDone = true;
}
