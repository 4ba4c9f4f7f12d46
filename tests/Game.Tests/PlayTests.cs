namespace Morvane.Tests;

public sealed class PlayTests
{
    /// <summary>From the start of the program to the farthest room, by keys and mouse.</summary>
    [Theory]
    [InlineData("Manor")]
    [InlineData("IceStation")]
    public void APlayerWalksThroughTheLevel(string level)
    {
        using TestGame game = new TestGame(level).Begin();
        LevelPoint farthest = LevelGenerator.Instance.LevelPathPoints.MaxBy(
            point => Vector3.Distance(point.Transform.Position, TestGame.Feet))!;

        Assert.True(game.WalkTo(farthest.Transform.Position), $"He stands at {TestGame.Feet}.");
    }

    [Fact]
    public void TheSameSeedAndKeysEndInTheSameState()
    {
        string first = Play();
        Assert.Equal(first, Play());

        static string Play()
        {
            using TestGame game = new TestGame(seed: 5).Begin();
            game.World.Input.Look = new Vector2(900f, 0f);
            game.Hold(DeviceKey.W, 3f);
            game.Tap(DeviceKey.Space);
            game.Run(1f);
            return string.Join('\n', game.World.FindAll<Rigidbody>().Select(body => $"{body.Object.Name} {body.Position}"));
        }
    }
}
