namespace Morvane;

/// <summary>The visible body of a player: follows the avatar and shows what the player does.</summary>
[Pending]
public sealed partial class PlayerAvatarVisuals : Component
{
    public bool isMenuAvatar;

    /// <summary>Show the body though it is the local player's.</summary>
    public bool isFirstPerson;
    public PlayerAvatar playerAvatar = null!;
    public PlayerEyes playerEyes = null!;
    public SceneObject meshParent = null!;
    public Animator animator = null!;

    public bool animSprinting;
    public bool animSliding;
    public bool animSlidingImpulse;
    public bool animJumping;
    public bool animJumpingImpulse;
    public bool animInCrawl;
    public bool animTumbling;

    public Transform headUpTransform = null!;
    public Transform headSideTransform = null!;
    public Transform headLookAtTransform = null!;

    /// <summary>Places on the body for what others fasten or aim at.</summary>
    public Transform TTSTransform = null!;
    public Transform attachPointJawTop = null!;
    public Transform attachPointJawBottom = null!;
    public Transform attachPointTopHeadMiddle = null!;
    public Transform effectGetIntoTruck = null!;
    public SceneObject arenaCrown = null!;

    public Particles[] powerupJumpEffect = [];
    public Particles[] tumbleBreakFreeEffect = [];

    public Vector3 visualPosition;
    public float turnDifference;
    public float turnDirection;
    public float upDifference;
    public float upDirection;

    /// <summary>Slows all movements of the body; <see cref="deltaTime"/> follows it.</summary>
    public float animationSpeedMultiplier = 1f;
    public float deltaTime;
    public Color color;
    public bool colorSet;

    /// <summary>Colours the body.</summary>
    /// <param name="colorIndex">One of the colours that players choose from; -1 takes the other argument.</param>
    /// <param name="setColor">Any colour.</param>
    public void SetColor(int colorIndex, Color setColor = default) { }

    public void Revive() { }

    public void PhysRidingCheck() { }

    public void PowerupJumpEffect() { }

    public void TumbleBreakFreeEffect() { }

    public void MenuAvatarGetColorsFromRealAvatar() { }
}
