namespace Morvane;

public sealed partial class PhysGrabber
{
    /// <summary>Degrees: x about the camera's up axis, y about its right axis, z about its forward axis.</summary>
    public Vector3 mouseTurningVelocity;
    public bool isRotating;
    public float isRotatingTimer;
    public float physRotatingTimer;
    public Quaternion physRotation = Quaternion.Identity;
    public bool isPushing;
    public bool isPulling;
    public float isPushingTimer;
    public float isPullingTimer;
    public float overrideGrabDistance;
    public float overrideGrabDistanceTimer;
    public bool overrideDisableRotationControls;
    public float overrideDisableRotationControlsTimer;
    public Transform? overrideGrabPointTransform;
    public float overrideGrabPointTimer;

    /// <summary>Holds the object at this distance from the player's eyes. Repeated every frame.</summary>
    public void OverrideGrabDistance(float dist) { }

    /// <summary>Moves the held object away, or closer with a negative number.</summary>
    public void OverridePullDistanceIncrement(float distSpeed) { }

    /// <summary>Pins the end of the beam to a place. Repeated every frame.</summary>
    public void OverrideGrabPoint(Transform grabPoint) { }

    public void OverrideDisableRotationControls() { }
}
