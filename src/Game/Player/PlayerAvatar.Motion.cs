namespace Morvane;

/// <summary>How a player's movement reaches the other clients. Events such as jumps go by remote calls.</summary>
public sealed partial class PlayerAvatar
{
    /// <summary>How fast the head of another player follows his view.</summary>
    private const float HeadSpeed = 20f;

    private const float Millimetre = 0.001f, Centimetre = 0.01f;

    /// <summary>A head that mirrors the player's camera.</summary>
    [Authored] public Transform localCameraTransform = null!;
    public Camera localCamera = null!;
    public Vector3 localCameraPosition;
    public Quaternion localCameraRotation = Quaternion.Identity;

    /// <summary>The controller's velocity in its own frame, as received.</summary>
    public Vector3 rbVelocity;

    /// <summary>The velocity of the controller's body in the world.</summary>
    public Vector3 rbVelocityRaw;

    /// <summary>How he moves in the world at this moment, for the one who simulates what he carries.</summary>
    public Vector3 Speed => isLocal && PlayerController.instance.IsAlive() ? PlayerController.instance.rb.Velocity : rbVelocityRaw;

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

    /// <summary>Seconds for which another player goes on as he last told.</summary>
    private float strideTimer;

    /// <summary>Milliseconds to the master and back.</summary>
    public int playerPing;
    public float playerPingTimer;

    protected override void SyncState(ref StateStream stream)
    {
        if (!stream.IsReading)
            TakeFromController();

        stream.Sync(ref isCrouching);
        stream.Sync(ref isSprinting);
        stream.Sync(ref isCrawling);
        stream.Sync(ref isCovered);
        stream.Sync(ref isSliding);
        stream.Sync(ref isMoving);
        stream.Sync(ref isGrounded);
        stream.Sync(ref Interact);
        stream.SyncCoarse(ref InputDirection, Centimetre);
        stream.SyncCoarse(ref rbVelocity, Centimetre);
        stream.SyncCoarse(ref rbVelocityRaw, Centimetre);
        stream.SyncCoarse(ref clientPosition, Millimetre);
        stream.SyncCoarse(ref clientRotation);
        stream.SyncCoarse(ref localCameraPosition, Millimetre);
        stream.SyncCoarse(ref localCameraRotation);
        stream.Sync(ref clientPhysRiding);
        stream.Sync(ref clientPhysRidingID);
        stream.SyncCoarse(ref clientPhysRidingPosition, Millimetre);
        Vector3 aimPoint = flashlightLightAim?.clientAimPoint ?? Vector3.Zero;
        stream.SyncCoarse(ref aimPoint, Millimetre);
        flashlightLightAim?.clientAimPoint = aimPoint;
        stream.Sync(ref playerPing);
        if (stream.IsReading)
            TakeFromStream();
    }

    /// <summary>The controller is a frame ahead of this avatar.</summary>
    private void TakeFromController()
    {
        PlayerController player = PlayerController.instance;
        if (!player.IsAlive())
            return;

        rbVelocity = player.VelocityRelative;
        (clientPosition, clientRotation) = (player.Transform.Position, player.Transform.Rotation);
        clientPhysRiding = player.CollisionGrounded.physRiding;
        clientPhysRidingID = player.CollisionGrounded.physRidingID;
        clientPhysRidingPosition = player.CollisionGrounded.physRidingPosition;
    }

    private void TakeFromStream()
    {
        strideTimer = 0.3f; // while his line hangs he would shove all that lies before him
        // With these speeds he pushes things, and falls: others' physics must bear them.
        rbVelocity = Steering.Shorten(rbVelocity, PhysGrabObject.MostSpeed);
        rbVelocityRaw = Steering.Shorten(rbVelocityRaw, PhysGrabObject.MostSpeed);
        clientPositionDelta = Vector3.Distance(clientPositionCurrent, clientPosition);
        clientRotationDelta = Easing.Angle(clientRotationCurrent, clientRotation);
        if (clientPhysRiding)
        {
            clientPhysRidingTransform = World.Room.Find(clientPhysRidingID)?.Transform;
            clientPhysRiding = clientPhysRidingTransform is not null;
        }

        playerAvatarVisuals.PhysRidingCheck();
    }

    /// <summary>The head of another player follows late. What he has just taken would turn on with it, and strike the floor.</summary>
    internal void CatchUpWithView()
    {
        if (!isLocal)
            localCameraTransform.Rotation = localCameraRotation;
    }

    private void UpdatePose()
    {
        if (playerTransform is null)
        {
            if (RunsOut(ref strideTimer))
                rbVelocity = rbVelocityRaw = Vector3.Zero;

            (clientPositionCurrent, clientRotationCurrent) = (clientPosition, clientRotation);
            localCameraTransform.SetPose(
                Easing.Ease(localCameraTransform.Position, localCameraPosition, HeadSpeed, Delta),
                Easing.Ease(localCameraTransform.Rotation, localCameraRotation, HeadSpeed, Delta));
            return;
        }

        PlayerController player = PlayerController.instance;
        Transform view = player.cameraObject.Transform;
        Transform.SetPose(playerTransform.Position, playerTransform.Rotation);
        (localCameraPosition, localCameraRotation) = (view.Position, view.Rotation);
        localCameraTransform.SetPose(player.cameraObjectLocal.Transform.Position, player.cameraObjectLocal.Transform.Rotation);
        InputDirection = player.InputDirection;
    }

    private void MoveBody()
    {
        if (playerTransform is null)
        {
            rb.MovePosition(clientPositionCurrent);
            rb.MoveRotation(clientRotationCurrent);
            return;
        }

        rbVelocityRaw = PlayerController.instance.rb.Velocity;
        rb.MovePosition(playerTransform.Position);
        rb.MoveRotation(playerTransform.Rotation);
    }
}
