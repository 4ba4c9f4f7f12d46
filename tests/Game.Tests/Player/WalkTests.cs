namespace Morvane.Tests;

/// <summary>The numbers that rooms are built by, and those that make movement feel right.</summary>
public sealed class WalkTests
{
    [Fact]
    public void StartsAndStopsWithinHalfAMetre()
    {
        var gym = new PlayerGym(Lane.Line);
        gym.Press(DeviceKey.W);
        float underWay = 0f;
        gym.Run(1f, time => underWay = underWay == 0f && gym.Player.rb.Velocity.Z > 2.5f ? time : underWay);
        Assert.InRange(underWay, 0.1f, 0.27f);
        Assert.Equal(2.8f, gym.Player.rb.Velocity.Z, 0.05f);

        float from = gym.Way.Z;
        gym.Release(DeviceKey.W);
        gym.Run(1f);
        Assert.InRange(gym.Way.Z - from, 0.2f, 0.5f);
    }
}
