namespace Morvane;

/// <summary>What the player sees after his death: first the place from far above, then his friends.</summary>
[Pending]
public sealed class SpectateCamera : Component
{
    public enum State { Death, Normal }

    public static SpectateCamera instance => World.Find<SpectateCamera>();

    public State currentState;
    public float stateTimer;
    public bool stateImpulse = true;
    public PlayerAvatar? player;
    public float previousFarClipPlane = 0.01f;
    public float previousFieldOfView;
    public Camera MainCamera = null!;
    public Camera TopCamera = null!;
    public Transform ParentObject = null!;
    public Transform PreviousParent = null!;
    public float cameraFieldOfView = 10f;
    public int currentPlayerListIndex;

    public Transform deathPlayerSpectatePoint = null!;
    public float deathCameraNearClipPlane;
    public float deathCurrentY;
    public float deathSpeed = 6f;
    public Vector3 deathFollowPoint;
    public Vector3 deathFollowPointTarget;
    public Vector3 deathSmoothLookAtPoint;
    public Quaternion deathSmoothOrbit = Quaternion.Identity;
    public Quaternion deathTargetOrbit = Quaternion.Identity;
    public bool deathOrbitInstantSet;
    public Vector3 deathPosition;

    [Authored] public Transform normalTransformPivot = null!;
    [Authored] public Transform normalTransformDistance = null!;
    public Vector3 normalPreviousPosition;
    public float normalAimHorizontal;
    public float normalAimVertical;
    public float normalMinDistance = 1f;
    public float normalMaxDistance = 3f;
    public float normalDistanceTarget;

    /// <summary>Looks down on where a player died.</summary>
    public void SetDeath(Transform spectatePoint) { }

    /// <summary>A player has died: looks at that, if he was being watched.</summary>
    public void UpdatePlayer(PlayerAvatar deadPlayer) { }

    /// <summary>Gives the view back to the player, who lives again.</summary>
    public void StopSpectate() { }

    public bool CheckState(State state) => currentState == state;

    public void UpdateState(State state) => currentState = state;

    /// <summary>Watches the next living player, or the one before.</summary>
    public void PlayerSwitch(bool next = true) { }
}
