namespace Morvane.Tests;

/// <summary>Heavy work in real levels, by keys and mouse.</summary>
public sealed class HaulTests
{
    private static readonly bool isLong = Environment.GetEnvironmentVariable("MORVANE_LONG") == "1";

    private static PhysGrabber Beam => PhysGrabber.instance;

    /// <summary>From the truck through doors into another room and back.</summary>
    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    public void ALoadedCartGoesThroughDoorsAndLosesNothing(string level)
    {
        using TestGame game = new TestGame(level).Begin();
        PhysGrabCart cart = Nearest<PhysGrabCart>(game, TestGame.Feet);
        game.Run(2f);
        Assert.True(cart.rb.IsSleeping && cart.Transform.Up.Y > 0.9999f, $"it does not stand still at {cart.rb.Position}");

        List<PhysGrabObject> load = [];
        for (int i = 0; i < 8; i++)
        {
            var place = new Vector3(-0.2f + i % 2 * 0.4f, 0.42f + i / 4 * 0.25f, -0.3f + i / 2 % 2 * 0.6f);
            load.Add(game.World.Room.Create("Props/Tin Can", cart.Transform.PointToWorld(place)).Get<PhysGrabObject>());
        }

        game.Run(1f);
        Vector3 start = cart.rb.Position;
        TakeHandle(game, cart);

        Vector3 truck = LevelGenerator.Instance.LevelPathTruck!.Transform.Position;
        Module goal = game.World.FindAll<Module>().Where(static room => !room.StartRoom)
            .OrderBy(room => Vector3.Distance(room.Transform.Position, truck)).ElementAt(1);
        Vector3 target = goal.Object.FindBelow<LevelPoint>()!.Transform.Position;
        Assert.True(game.WalkTo(target, 1f), $"something stopped him at {TestGame.Feet}, the cart at {cart.rb.Position}");
        Assert.True(cart.cartBeingPulled, $"he lost the handle; the cart is at {cart.rb.Position}");
        Assert.True(Vector3.Distance(cart.rb.Position, start) > 10f);
        Assert.All(load, can => Assert.True(cart.IsInside(can.rb.WorldCenterOfMass), $"one lies at {can.rb.Position}"));
    }

    private static void TakeHandle(TestGame game, PhysGrabCart cart)
    {
        Vector3 behind = cart.cartGrabPoint.Position - cart.Transform.Forward * 0.9f;
        PlayerController.instance.Transform.Position = behind with { Y = 0.05f };
        game.Run(0.3f);
        game.LookAt(cart.cartGrabPoint.Position);
        game.Run(0.1f);
        game.Press(DeviceKey.MouseLeft);
        game.Run(0.3f);
        Assert.True(cart.cartBeingPulled, "he did not get hold of the handle");
    }

    private static T Nearest<T>(TestGame game, Vector3 place) where T : Component =>
        game.World.FindAll<T>().MinBy(item => Vector3.Distance(item.Transform.Position, place))!;
}
