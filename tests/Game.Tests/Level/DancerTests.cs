namespace Morvane.Tests;

/// <summary>
/// Whoever crosses the ballroom, its dancers make way for him, and for what he carries. Here a guest does, whose line is slow.
/// </summary>
public sealed class DancerTests : IDisposable
{
    private readonly TestGame game = new TestGame(
        HuntStage.Folder, prepare: static world => HuntStage.AddLevel(world, static (kit, _) => Ballroom.Furnish(kit)), players: 2).Begin();
    private readonly List<Dancer> led, seen;

    public DancerTests()
    {
        led = HuntStage.FieldOf(game.World).Object.AllBelow<Dancer>();
        game.Player = 1;
        game.Line.Delay = 4;
        seen = HuntStage.FieldOf(game.World).Object.AllBelow<Dancer>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>He used to climb their skirts, and what he held vanished in them.</summary>
    [Theory]
    [InlineData("Couple 0", 1f)]
    [InlineData("Couple 1", -1f)]
    [InlineData("Couple 2", 1f)]
    [InlineData("Wallflower 0", -1f)]
    [InlineData("Wallflower 1", 1f)]
    [InlineData("Wallflower 2", -1f)]
    public void TheyTurnAsideFromWhoComes_AndComeBackBehindHim(string name, float direction)
    {
        const float Body = 0.25f, Hem = 0.1f;
        Dancer dancer = seen.Find(dancer => dancer.Object.Name == name)!;
        Vector3 home = dancer.Transform.Position, way = direction * Vector3.UnitX;
        PlayerController.instance.Transform.Position = home - (2.6f * way) + (0.05f * Vector3.UnitY);
        game.Run(0.5f);
        PhysGrabObject vase = Take("Valuables/02 Small/Vase", home - (1.5f * way));
        game.LookAt(home + (6f * way) + (1.2f * Vector3.UnitY));
        game.Press(DeviceKey.W);
        Assert.True(game.RunUntil(
            () =>
            {
                Assert.InRange(TestGame.FlatDistance(dancer.Transform.Position), dancer.breadth + Body, 10f);
                Assert.InRange(((vase.midPoint - dancer.Transform.Position) with { Y = 0f }).Length(), dancer.breadth - Hem, 10f);
                Assert.InRange(TestGame.Feet.Y - home.Y, -0.1f, 0.1f);
                return Vector3.Dot(TestGame.Feet - home, way) > 1f;
            },
            4f));
        game.Release(DeviceKey.W);
        Assert.Equal(led.Find(dancer => dancer.Object.Name == name)!.Transform.Position.X, dancer.Transform.Position.X, 0.2f);
        PlayerController.instance.Transform.Position = home + (5f * way) + (0.05f * Vector3.UnitY);
        Assert.True(game.RunUntil(() => dancer.Transform.Position == home, 5f));
    }

    [Fact]
    public void UnderAWideSkirtOneHides()
    {
        Dancer dancer = seen.Find(static dancer => dancer.isHidingPlace)!;
        Vector3 home = dancer.Transform.Position;
        PlayerController.instance.Transform.Position = home + new Vector3(-2f, 0.05f, 0f);
        game.Run(0.5f);
        game.Tap(DeviceKey.LeftCtrl);
        Assert.True(game.RunUntil(() => dancer.Transform.Position == home, 5f)); // it has made way, and comes back
        game.LookAt(home);
        game.Press(DeviceKey.W);
        Assert.True(game.RunUntil(() => TestGame.FlatDistance(home) < 0.3f, 6f));
        game.Release(DeviceKey.W);
        Assert.Equal(home, dancer.Transform.Position);
    }

    /// <summary>It stood between him and the handle of his cart, or the door.</summary>
    [Theory]
    [InlineData("Couple 1")]
    [InlineData("Wallflower 0")]
    public void WhoStandsAndLooksPastThemSeesWhatIsBehind(string name)
    {
        Dancer dancer = seen.Find(dancer => dancer.Object.Name == name)!;
        Vector3 home = dancer.Transform.Position;
        PlayerController.instance.Transform.Position = home + new Vector3(-2.6f, 0.05f, 0f);
        game.Run(0.1f);
        game.LookAt(home + new Vector3(3f, 1f, 0.1f));
        Assert.True(game.RunUntil(IsAside, 3f));
        game.Run(1f);
        Assert.True(IsAside());
        dancer = led.Find(dancer => dancer.Object.Name == name)!;
        Assert.True(IsAside());

        bool IsAside() => MathF.Abs(dancer.Transform.Position.Z - home.Z) > dancer.breadth;
    }

    private PhysGrabObject Take(string thing, Vector3 place)
    {
        game.AsHost(() => game.World.Room.Create(thing, place + (0.05f * Vector3.UnitY)));
        game.Run(0.5f);
        PhysGrabObject found = game.World.FindAll<PhysGrabObject>().MinBy(other => Vector3.Distance(other.midPoint, place))!;
        game.LookAt(found.midPoint);
        game.Press(DeviceKey.MouseLeft);
        Assert.True(game.RunUntil(() => PhysGrabber.instance.grabbedPhysGrabObject == found, 1f));
        game.Run(0.5f);
        return found;
    }
}
