namespace Morvane;

/// <summary>
/// The body of this client's player: turns input into the motion of a capsule. It publishes its posture to the local
/// avatar, which shows it to everybody.
/// </summary>
[Pending]
public sealed partial class PlayerController : Component
{
    public static PlayerController instance => World.Find<PlayerController>();

    public PlayerAvatar playerAvatarScript = null!;
    public Template playerAvatarTemplate = null!;
    public PlayerCollision PlayerCollision = null!;
    public PlayerCollisionController CollisionController = null!;
    public PlayerCollisionGrounded CollisionGrounded = null!;

    /// <summary>Its local yaw turns the body.</summary>
    public SceneObject cameraObject = null!;
    public CameraAim cameraAim = null!;
    public SceneObject cameraObjectLocal = null!;
    public Rigidbody rb = null!;
    public Collider col = null!;
    public PhysicsMaterial PhysicMaterialMove = null!;
    public PhysicsMaterial PhysicMaterialIdle = null!;

    public string playerName = "";
    public string playerSteamID = "";

    public bool moving;
    public bool sprinting;
    public bool Crouching;
    public bool Crawling;
    public bool Sliding;
    public bool toggleSprint;
    public bool toggleCrouch;

    /// <summary>Neither sprinting nor crouching: the hands are free for the map.</summary>
    public bool CanInteract;

    /// <summary>Movement on the ground plane, x right and z forward.</summary>
    public Vector3 InputDirection;
    public float InputDisableTimer;
    public float tumbleInputDisableTimer;

    /// <summary>Until the sight of another dead friend may frighten again.</summary>
    public float deathSeenTimer;

    /// <summary>Developer switches.</summary>
    public bool DebugNoTumble;
    public bool DebugEnergy;
    public bool debugSlow;

    public void PlayerSetName(string name, string id) => (playerName, playerSteamID) = (name, id);

    /// <summary>Puts the player back on the feet, crawling.</summary>
    public void Revive(Vector3 angles) { }
}
