namespace Morvane;

/// <summary>Moves the view off the player's aim for a while, as at the start of a level, when he looks up.</summary>
[Pending]
public sealed class CameraAimOffset : Component
{
    public static CameraAimOffset Instance => World.Find<CameraAimOffset>();

    public Curve IntroCurve = Curve.EaseInOut;
    public float IntroSpeed = 1f;
    public Curve OutroCurve = Curve.EaseInOut;
    public float OutroSpeed = 1f;

    public bool Animating;
    public bool Active;
    public float ActiveTimer;
    public float LerpAmount;
    public Vector3 PositionStart;
    public Vector3 RotationStart;
    public Vector3 PositionEnd;
    public Vector3 RotationEnd;
    public float IntroPauseTimer = 0.1f;

    /// <summary>Holds an offset for some seconds, then returns to none.</summary>
    public void Set(Vector3 position, Vector3 rotation, float time) { }
}
