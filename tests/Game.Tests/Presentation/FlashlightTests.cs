using static Morvane.FlashlightController.State;

namespace Morvane.Tests;

public sealed class FlashlightTests : IDisposable
{
    private readonly PlayingScene scene = new();
    private readonly FlashlightController light = FlashlightController.Instance!;

    public void Dispose() => scene.Dispose();

    [Fact]
    public void ComesOutByItself_AndHidesFromWhoCrouches()
    {
        scene.Run(2f);
        Assert.Equal((Idle, true, 0.7f), (light.currentState, light.LightActive, MathF.Round(light.spotlight.Intensity, 3)));

        scene.World.Input.Press(DeviceKey.LeftCtrl);
        scene.Run(0.2f);
        scene.World.Input.Release(DeviceKey.LeftCtrl);
        Assert.False(light.LightActive);
        scene.Run(0.4f);
        Assert.Equal(Outro, light.currentState);

        scene.World.Input.Press(DeviceKey.LeftCtrl); // stands up while it still sinks
        scene.Run(0.3f);
        Assert.Equal(Outro, light.currentState);
        scene.Run(3f);
        Assert.Equal(Idle, light.currentState);
    }

    [Fact]
    public void DimsAndFlickersWhenNothingIsLeftToFetch()
    {
        scene.Run(2f);
        RoundDirector.instance.allExtractionPointsCompleted = true;
        scene.Run(1.5f);
        Assert.InRange(light.spotlight.Intensity, 0.7f * 0.2f, 0.7f * 0.4f);
        Assert.True(light.flickerTimer > 0f);
    }

    /// <summary>How far the model gives way to a wall, from the eyes.</summary>
    [Theory]
    [InlineData(3f, 0f)]
    [InlineData(0.8f, -0.2f)]
    [InlineData(0.4f, -0.35f)]
    public void GivesWayToWalls(float distance, float way)
    {
        scene.Run(2f); // the view has risen to level
        Transform eyes = light.toolBackAway.ParentTransform;
        scene.World.Templates.Add("Wall", wall => wall.Add<BoxCollider>().Size = new Vector3(4f, 4f, 0.1f));
        scene.World.Create("Wall", eyes.Position + eyes.Forward * (distance + 0.05f), eyes.Rotation);
        scene.Run(1.5f);

        Assert.Equal(way, light.toolBackAway.Transform.LocalPosition.Z, 0.03f);
    }
}
