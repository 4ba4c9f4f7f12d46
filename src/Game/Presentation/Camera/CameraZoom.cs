namespace Morvane;

/// <summary>The field of view: the usual one, what a sprint or a fall adds, and what others ask for.</summary>
[Pending]
public sealed class CameraZoom : Component
{
    public const int NoPriority = 999;

    public static CameraZoom Instance => World.Find<CameraZoom>();

    public PlayerController PlayerController = null!;
    public List<Camera> cams = [];
    public float playerZoomDefault = 70f;
    public float SprintZoom;
    public Curve OverrideZoomCurve = Curve.EaseInOut;

    public float SprintZoomCurrent;
    public float TumbleVelocityZoom;
    public float zoomLerp;
    public float zoomPrev;
    public float zoomCurrent;
    public float zoomNew;
    public SceneObject? OverrideZoomObject;
    public float OverrideZoomTimer;
    public float OverrideZoomSpeedIn;
    public float OverrideZoomSpeedOut;
    public int OverrideZoomPriority = NoPriority;
    public bool OverrideActive;

    /// <summary>Asks for a field of view for some seconds. A lower priority is stronger.</summary>
    public void OverrideZoomSet(float zoom, float time, float speedIn, float speedOut, SceneObject obj, int priority) { }
}
