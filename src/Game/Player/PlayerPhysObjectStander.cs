namespace Morvane;

/// <summary>Lists what can be grabbed and lies under a player: nobody lifts what he stands on.</summary>
public sealed class PlayerPhysObjectStander : Component
{
    private const float CheckTime = 0.1f;

    private readonly List<Collider> found = [];

    public int layerMask;

    /// <summary>Only its size counts.</summary>
    [Authored] public SphereCollider Collider = null!;
    public List<PhysGrabObject> physGrabObjects = [];
    public float checkTimer;

    protected override void Update()
    {
        if (!CountDown(ref checkTimer))
            return;

        checkTimer = CheckTime;
        physGrabObjects.Clear();
        World.Physics.OverlapSphere(Transform.PointToWorld(Collider.Center), Collider.Radius, found, layerMask);
        foreach (Collider ground in found)
        {
            if (ground.Object.FindAbove<PhysGrabObject>() is { } thing)
                physGrabObjects.Add(thing);
        }
    }
}
