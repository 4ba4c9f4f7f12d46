namespace Morvane;

/// <summary>Lists what can be grabbed and lies under a player: nobody lifts what he stands on.</summary>
[Pending]
public sealed class PlayerPhysObjectStander : Component
{
    public int layerMask;
    public SphereCollider Collider = null!;
    public List<PhysGrabObject> physGrabObjects = [];
    public float checkTimer;
}
