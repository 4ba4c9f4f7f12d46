namespace Morvane.Tests;

/// <summary>A loaded cart on its way through the rooms of real levels, by keys and mouse.</summary>
public sealed class CartTripTests
{
    private const int Rooms = 3;

    /// <summary>Share of the trips that furniture ends early: a walker passes it, a cart may not.</summary>
    private const float MostStuck = 0.1f;

    /// <summary>Thin, round, tall and heavy things, in pairs from the cart's back to its front.</summary>
    private static readonly string[] things =
    [
        "Props/Book", "Props/Tin Can", "Props/Bottle", "Props/Plate", "Props/Flower Pot", "Valuables/01 Tiny/Pocket Watch",
        "Valuables/01 Tiny/Medal", "Valuables/02 Small/Teapot",
    ];

    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    public void NothingIsLostOnTheWayThroughThreeRooms(string level)
    {
        int trips = TestGame.IsLong ? 20 : 3;
        string[] stuck = [.. Enumerable.Range(1, trips).Select(seed => Travel(level, seed)).OfType<string>()];
        Assert.True(stuck.Length <= trips * MostStuck, string.Join('\n', stuck));
    }

    /// <summary>Null when he has come through all rooms, or what has stopped him.</summary>
    private static string? Travel(string level, int seed)
    {
        using TestGame game = new TestGame(level, seed).Begin();
        PhysGrabCart cart = game.World.FindAll<PhysGrabCart>()
            .MinBy(static cart => Vector3.Distance(cart.Transform.Position, TestGame.Feet))!;
        List<PhysGrabObject> load = Load(game, cart);
        game.Run(3f);
        Assert.True(cart.rb.IsSleeping, "it does not stand still");

        game.TakeHandle(cart);
        List<ModuleConnectObject> passed = [];
        for (bool goesOn = true; goesOn && passed.Count < Rooms;)
            goesOn = PassDoorway(game, cart, passed);

        bool isHeld = cart.cartBeingPulled;

        // It rolls on after he has stopped, and while it moves it is drawn a step behind its load's true place.
        game.Run(1.5f);
        Assert.All(load, thing => Assert.True(
            thing.IsAlive() && cart.IsInside(thing.rb.WorldCenterOfMass),
            $"Seed {seed}: {thing.Object.Name} lies at {thing.rb.Position}, the cart stands at {cart.rb.Position}"));

        return passed.Count == Rooms && isHeld ? null
            : $"Seed {seed}: {passed.Count} rooms, {(isHeld ? "stuck" : "handle lost")} at {cart.rb.Position:0.0}";
    }

    private static List<PhysGrabObject> Load(TestGame game, PhysGrabCart cart)
    {
        List<PhysGrabObject> load = [];
        for (int i = 0; i < things.Length; i++)
        {
            var place = new Vector3(-0.2f + i % 2 * 0.34f, 0.45f, -0.4f + i / 2 * 0.27f);
            if (things[i].StartsWith("Valuables/", StringComparison.Ordinal))
                place.Z -= 0.15f; // their origin lies at their back

            SceneObject thing = game.World.Room.Create(things[i], cart.Transform.PointToWorld(place), cart.Transform.Rotation);
            load.Add(thing.Get<PhysGrabObject>());
        }

        return load;
    }

    /// <summary>To the nearest new doorway and straight through: the cart is nearly as wide.</summary>
    private static bool PassDoorway(TestGame game, PhysGrabCart cart, List<ModuleConnectObject> passed)
    {
        ModuleConnectObject doorway = game.World.FindAll<ModuleConnectObject>()
            .Where(doorway => !passed.Contains(doorway))
            .MinBy(static doorway => Vector3.Distance(doorway.Transform.Position, TestGame.Feet))!;
        Vector3 place = doorway.Transform.Position;
        Vector3 ahead = doorway.Transform.Forward * MathF.Sign(Vector3.Dot(doorway.Transform.Forward, place - TestGame.Feet));
        for (int attempt = 0; attempt < 5; attempt++)
        {
            if (game.WalkTo(place - ahead * 4.5f) && game.WalkTo(place - ahead * 3f) && game.WalkTo(place + ahead * 3f)
                && cart.cartBeingPulled)
            {
                passed.Add(doorway);
                return true;
            }

            if (!cart.cartBeingPulled)
            {
                game.Release(DeviceKey.MouseLeft);
                game.Run(0.3f);
                game.TakeHandle(cart);
            }

            // Back out of the corner, to the left and to the right in turn.
            DeviceKey aside = attempt % 2 == 0 ? DeviceKey.A : DeviceKey.D;
            game.Press(aside);
            game.Hold(DeviceKey.S, 1.5f);
            game.Release(aside);
        }

        return false;
    }
}
