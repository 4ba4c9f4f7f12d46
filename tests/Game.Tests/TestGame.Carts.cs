namespace Morvane.Tests;

/// <summary>Work with the cart.</summary>
internal sealed partial class TestGame
{
    /// <summary>Steps behind a cart and takes hold of it, to steer it from now on.</summary>
    public void TakeHandle(PhysGrabCart cart)
    {
        Vector3 behind = cart.cartGrabPoint.Position - cart.Transform.Forward * 0.9f;
        PlayerController.instance.Transform.Position = behind with { Y = 0.05f };
        Run(0.3f);
        LookAt(cart.cartGrabPoint.Position);
        Run(0.2f);
        Press(DeviceKey.MouseLeft);
        Run(0.3f);
        Assert.True(cart.cartBeingPulled, "he did not get hold of the handle");
    }
}
