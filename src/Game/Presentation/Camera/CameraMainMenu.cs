namespace Morvane;

/// <summary>The view of the main menu, which rises to the scene.</summary>
[Pending]
public sealed class CameraMainMenu : CameraNoPlayerTarget
{
    [Authored] public Curve introCurve = Curve.EaseInOut;
    public float introLerp;
}
