namespace Morvane;

/// <summary>
/// Shows the player where the thing that he holds would land: a dark spot, and before a cart a light, green in it and orange beside it.
/// </summary>
[Order(20)] // after the beam
public sealed class LandingSpot : Component
{
    /// <summary>The colours of a frame of light.</summary>
    public static readonly Color Inside = new(0.05f, 1f, 0.08f), Beside = new(1f, 0.16f, 0f);

    private const float DeepestFall = 4f;
    private const float LeastHeight = 0.08f;
    private const float SmallestRadius = 0.14f, LargestRadius = 0.6f;

    /// <summary>Metres by which a surface may rise or sink under the spot.</summary>
    private const float Unevenness = 0.05f;

    private static readonly Vector2[] sides = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    [Authored] public PhysGrabber beam = null!;
    [Authored] public GroundShadow shadow = null!;

    /// <summary>A frame as large as the thing.</summary>
    [Authored] public Model frame = null!;

    /// <summary>The cart in which it would land.</summary>
    public PhysGrabCart? Cart { get; private set; }

    protected override void AfterFrame()
    {
        PhysGrabObject? thing = beam is { isLocal: true, grabbed: true } ? beam.grabbedPhysGrabObject : null;
        if (!thing.IsAlive() || thing is not { hasHinge: false, isCart: false, isEnemy: false }
            || !FindFloor(thing, thing.midPoint, out Vector3 floor))
        {
            (shadow.Radius, Cart, frame.Object.IsActive) = (0f, null, false);
            return;
        }

        float radius = Show(thing, floor);
        shadow.Radius = radius == 0f ? 0f : Easing.Ease(shadow.Radius, radius, 18f, Delta);
        Cart = thing.CartLoader.FindCart(beam);
        PhysGrabCart? cart = Cart ?? (thing.IsWeapon ? null : PhysGrabCart.FindAhead(beam.Eyes)); // who fights has no thought of loading
        frame.Object.IsActive = cart is not null;
        if (cart is not null)
            Light(thing, floor, cart);
    }

    private void Light(PhysGrabObject thing, Vector3 floor, PhysGrabCart cart)
    {
        const float Above = 0.01f;
        Vector3 reach;
        if (Cart is null)
            reach = cart.ReachOf(thing, thing.Transform.Rotation);
        else
            floor = thing.CartLoader.FindGround(cart, out reach);

        frame.Transform.SetPose(floor + Above * Vector3.UnitY, cart.Transform.Rotation);
        frame.Transform.LocalScale = new Vector3(2f * reach.X, 1f, 2f * reach.Z);
        frame.Material.Emission = Cart is null ? Beside : Inside;
        if (Cart is null)
            cart.Decline(thing, beam);
        else
            cart.Offer(thing);
    }

    /// <summary>Moves the spot there and answers how large it may be: it doesn't hang over an edge.</summary>
    private float Show(PhysGrabObject thing, Vector3 floor)
    {
        shadow.Transform.Position = floor;
        float halfHeight = thing.boundingBox.Y * 0.5f;
        if (thing.midPoint.Y - floor.Y < halfHeight + LeastHeight)
            return 0f; // it lies there already

        float radius = Math.Clamp(new Vector2(thing.boundingBox.X, thing.boundingBox.Z).Length() * 0.65f, 0.26f, LargestRadius);
        foreach (Vector2 side in sides)
        {
            Vector3 above = thing.midPoint + new Vector3(side.X, 0f, side.Y) * (radius * 0.8f);
            if (!FindFloor(thing, above, out Vector3 beside) || MathF.Abs(beside.Y - floor.Y) > Unevenness)
                radius = MathF.Max(radius * 0.8f, SmallestRadius);
        }

        return radius;
    }

    /// <summary>What lies below a thing, other than itself.</summary>
    internal static bool FindFloor(PhysGrabObject thing, Vector3 from, out Vector3 floor)
    {
        (floor, float nearest) = (default, DeepestFall);
        World world = World.Current;
        using Borrowed<RayHit> hits = world.Borrow<RayHit>();
        world.Physics.RayAll(from, -Vector3.UnitY, DeepestFall, hits.List, Layers.Solid & ~(1 << Layers.Player));
        foreach (RayHit hit in hits.List)
        {
            if (hit.Distance < nearest && hit.Collider.Body != thing.rb)
                (nearest, floor) = (hit.Distance, hit.Point);
        }

        return nearest < DeepestFall;
    }
}
