namespace Morvane.Tests;

public sealed class ShovingTests
{
    /// <summary>Whoever of the two is the host: what one carries slips past the other, and doesn't push him through the room.</summary>
    [Theory]
    [InlineData("Valuables/02 Small/Vase", false)]
    [InlineData("Valuables/02 Small/Vase", true)]
    [InlineData("Props/Chair", false)]
    [InlineData("Props/Chair", true)]
    [InlineData("Props/Barrel", false)]
    [InlineData("Props/Barrel", true)]
    public void WhoStandsInTheWayOfALoadStaysThere(string path, bool isGuest)
    {
        using var chair = new Chair(new Scene("carrying", static _ => { }), isGuest, seed: 1);
        PhysGrabObject load = chair.Take(path);
        Vector3 before = default, after = default;
        chair.AsFriend(() => chair.Put(0f, 4f));
        chair.Game.Run(1f);
        chair.AsFriend(() => before = PlayerController.instance.Transform.Position);
        chair.Game.Hold(DeviceKey.W, 3f);
        chair.AsFriend(() => after = PlayerController.instance.Transform.Position);
        Assert.Equal(load, PhysGrabber.instance.HeldThing);
        Assert.InRange(Vector3.Distance(before, after), 0f, 2f); // a heavy one swings ahead at first, and gives him one push
    }
}
