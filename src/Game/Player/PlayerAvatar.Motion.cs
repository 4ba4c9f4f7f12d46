namespace Morvane;

public sealed partial class PlayerAvatar
{
    /// <summary>A head that mirrors the player's camera.</summary>
    public Transform localCameraTransform = null!;
    public Camera localCamera = null!;
    public Vector3 localCameraPosition;
    public Quaternion localCameraRotation = Quaternion.Identity;

    /// <summary>The controller's velocity in its own frame, as received.</summary>
    public Vector3 rbVelocity;

    /// <summary>The velocity of the controller's body in the world.</summary>
    public Vector3 rbVelocityRaw;

    public Vector3 clientPosition;
    public Vector3 clientPositionCurrent;
    public float clientPositionDelta;
    public Quaternion clientRotation = Quaternion.Identity;
    public Quaternion clientRotationCurrent = Quaternion.Identity;
    public float clientRotationDelta;

    public bool clientPhysRiding;
    public int clientPhysRidingID;
    public Vector3 clientPhysRidingPosition;
    public Transform? clientPhysRidingTransform;

    /// <summary>Milliseconds to the master and back.</summary>
    public int playerPing;
    public float playerPingTimer;
}
