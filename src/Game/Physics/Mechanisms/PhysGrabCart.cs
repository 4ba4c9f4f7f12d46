namespace Morvane;

/// <summary>
/// A cart for loot. Held at its handle it goes where the player walks; held elsewhere it is dragged along.
/// </summary>
[Pending]
public sealed partial class PhysGrabCart : Component
{
    public enum State { Locked, Dragged, Handled }

    public bool isSmallCart;
    public State currentState;
    public State previousState = State.Handled;
    public PhysGrabObject physGrabObject = null!;
    public Rigidbody rb = null!;
    public bool cartActive;

    /// <summary>A player steers the cart in this step.</summary>
    public bool cartBeingPulled;
    public PhysGrabObjectGrabArea physGrabObjectGrabArea = null!;
    public PhysGrabInCart physGrabInCart = null!;

    /// <summary>The box that bounds the load.</summary>
    public Transform inCart = null!;
    public Vector3 actualVelocity;
    public List<PhysGrabObject> itemsInCart = [];
    public int itemsInCartCount;
    public int haulCurrent;
    public Transform cartGrabPoint = null!;

    public void StateSwitch(State state) { }

    /// <summary>Is this place above the cart's floor, among the load?</summary>
    public bool IsInside(Vector3 place)
    {
        Vector3 local = Vector3.Abs(inCart.PointToLocal(place));
        return MathF.Max(local.X, MathF.Max(local.Y, local.Z)) <= 0.5f;
    }

    public void CartMassOverride(float mass) => physGrabObject.OverrideMass(mass, 0.1f);
}

/// <summary>Remembers for a second what touched a cart.</summary>
[Pending]
public sealed class PhysGrabInCart : Component
{
    public sealed class CartObject(PhysGrabObject physGrabObject)
    {
        public PhysGrabObject physGrabObject = physGrabObject;
        public float timer;
    }

    public List<CartObject> inCartObjects = [];

    public void Add(PhysGrabObject physGrabObject) { }
}
