namespace Morvane.Tests;

/// <summary>Work with the cart.</summary>
internal sealed partial class TestGame
{
    /// <summary>Steps up to a cart's handle and takes hold of it, to steer it from now on.</summary>
    public void TakeHandle(PhysGrabCart cart)
    {
        Vector3 place = FindPlaceAtHandle(cart)
            ?? throw new InvalidOperationException($"There is no room at the handle of the cart at {cart.rb.Position}.");
        PlayerController.instance.Transform.Position = place with { Y = 0.05f };
        Run(0.3f);
        Assert.True(GraspHandle(cart), "he did not get hold of the handle");
    }

    /// <summary>From where he stands.</summary>
    public bool GraspHandle(PhysGrabCart cart)
    {
        LookAt(cart.cartGrabPoint.Position);

        // The view follows the mouse with a delay, and the bar is thin.
        if (!RunUntil(() => MeetsHandle(cart, Eyes.Position, Eyes.Forward), 1f))
            return false;

        Press(DeviceKey.MouseLeft);
        Run(0.3f);
        return cart.cartBeingPulled;
    }

    /// <summary>Straight behind it, or further round where the cart stands with its back to furniture.</summary>
    public Vector3? FindPlaceAtHandle(PhysGrabCart cart)
    {
        Vector3 handle = cart.cartGrabPoint.Position;
        List<Collider> inTheWay = [];
        foreach (float degrees in (ReadOnlySpan<float>)[0f, 30f, -30f, 60f, -60f, 90f, -90f, 120f, -120f])
        {
            Vector3 back = Vector3.Transform(-cart.Transform.Forward, Rotations.FromAngles(new Vector3(0f, degrees, 0f)));
            Vector3 place = handle + back * 0.9f;
            Vector3 eyes = place with { Y = Eyes.Position.Y - Feet.Y };
            World.Physics.OverlapCapsule(place with { Y = 0.45f }, eyes, 0.3f, inTheWay, Layers.Solid & ~(1 << Layers.Player));
            if (inTheWay.Count == 0 && MeetsHandle(cart, eyes, handle - eyes))
                return place;
        }

        return null;
    }

    private bool MeetsHandle(PhysGrabCart cart, Vector3 eyes, Vector3 direction) =>
        World.Physics.Ray(eyes, direction, PhysGrabber.instance.grabRange, out RayHit hit, PhysGrabber.instance.mask)
        && hit.Collider.Object == cart.Object.FindChild("Handle");
}
