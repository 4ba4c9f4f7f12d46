namespace Morvane;

/// <summary>Tells which named part of a thing players hold: a cart's handle, the keys of an instrument.</summary>
[Pending]
public sealed partial class PhysGrabObjectGrabArea : Component
{
    /// <summary>One such part.</summary>
    public sealed class GrabArea
    {
        public Transform? grabAreaTransform;
        public Signal grabAreaEventOnStart = new();
        public Signal grabAreaEventOnRelease = new();
        public Signal grabAreaEventOnHolding = new();
        public bool grabAreaActive;
        public List<PhysGrabber> listOfGrabbers = [];
        public List<Collider> grabAreaColliders = [];
    }

    public PhysGrabObject? physGrabObject;
    public StaticGrabObject? staticGrabObject;

    /// <summary>Everybody who holds any part, in the order in which they began.</summary>
    public List<PhysGrabber> listOfAllGrabbers = [];
    public List<GrabArea> grabAreas = [];

    public PlayerAvatar? GetLatestGrabber() => listOfAllGrabbers.Count > 0 ? listOfAllGrabbers[^1].playerAvatar : null;

    [Rpc(RpcSender.Master)]
    private void AddToGrabbersList(PhysGrabber grabber) { }

    [Rpc(RpcSender.Master)]
    private void RemoveFromGrabbersList(PhysGrabber grabber) { }
}
