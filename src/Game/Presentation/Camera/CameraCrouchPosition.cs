namespace Morvane;

/// <summary>Lowers the view while the player crouches.</summary>
[Pending]
public sealed class CameraCrouchPosition : Component
{
    public static CameraCrouchPosition instance => World.Find<CameraCrouchPosition>();

    public CameraCrouchRotation CameraCrouchRotation = null!;
    public float Position;
    public float PositionSpeed;
    public Curve curve = Curve.EaseInOut;

    public float Lerp;
    public bool Active;
    public bool ActivePrev;
}
