namespace Morvane;

/// <summary>Tells whether something lies in a volume. It looks when it is asked, so that nothing destroyed still counts.</summary>
public sealed class CollisionFree : Component
{
    private const int Solid = Layers.Grabbable | 1 << Layers.Player | 1 << Layers.Default;

    private BoxCollider volume = null!;
    private PhysGrabObject? owner;

    public bool colliding
    {
        get
        {
            using Borrowed<Collider> found = World.Borrow<Collider>();
            Vector3 half = volume.Size / 2f * Vector3.Abs(Transform.WorldScale);
            World.Physics.OverlapBox(Transform.PointToWorld(volume.Center), half, Transform.Rotation, found.List, Solid);
            return found.List.Exists(other => other.Object.FindAbove<PhysGrabObject>() != owner || owner is null);
        }
    }

    protected override void FirstFrame() => (volume, owner) = (Object.Get<BoxCollider>(), Object.FindAbove<PhysGrabObject>());
}
