namespace Morvane;

/// <summary>The kicks of jumping off and of landing.</summary>
[Pending]
public sealed class CameraJump : Component
{
    public static CameraJump instance => World.Find<CameraJump>();

    public Curve jumpCurve = Curve.EaseInOut;
    public float jumpSpeed = 1f;
    public Vector3 jumpPosition;
    public Vector3 jumpRotation;
    public Curve landCurve = Curve.EaseInOut;
    public float landSpeed = 1f;
    public Vector3 landPosition;
    public Vector3 landRotation;

    public bool jumpActive;
    public float jumpLerp;
    public bool landActive;
    public float landLerp;

    public void Jump() { }

    public void Land() { }
}
