namespace Morvane;

public sealed partial class PlayerController
{
    public float JumpForce = 20f;
    public int JumpExtra;
    public int JumpExtraCurrent;
    public bool JumpFirst;
    public bool JumpImpulse;
    public float JumpCooldown;
    public float JumpGroundedBuffer;
    public float JumpInputBuffer;

    /// <summary>What can be grabbed and lies under the player's feet.</summary>
    public List<PhysGrabObject> JumpGroundedObjects = [];
    public float CustomGravity = 20f;
    public bool GroundedPrevious;
    public bool CanLand;
    public float landCooldown;
}
