namespace Morvane;

/// <summary>Leans the view into turns and side steps.</summary>
[Pending]
public sealed class CameraTilt : Component
{
    public static CameraTilt Instance => World.Find<CameraTilt>();

    public float tiltZ = 250f;
    public float tiltZMax = 10f;
    public float tiltX = 250f;
    public float tiltXMax = 10f;
    public float strafeAmount = 1f;
    public float CrouchMultiplier = 1f;

    public float Amount = 1f;
    public float AmountCurrent = 1f;
    public float previousX;
    public float previousY;
    public Quaternion targetAngle = Quaternion.Identity;
    public float tiltXresult;
    public float tiltZresult;
}
