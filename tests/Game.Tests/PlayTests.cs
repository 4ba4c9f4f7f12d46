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
}
