namespace Morvane.Tests;

/// <summary>Who crawls under furniture lies right there, and what he is told about it stays true.</summary>
public sealed class HidingTests
{
    private static bool IsHidden => PlayerAvatar.instance.IsUnderCover;

    [Theory]
    [InlineData(0f, 2f)]
    [InlineData(0.6f, 2f)]
    [InlineData(2.3f, 0.3f)]
    public void HeIsDrawnIn_LiesStill_AndComesOutAgain(float x, float z)
    {
        using var stage = new HuntStage("CoatStand");
        EnemyDirector.instance!.debugNoVision = true;
        (float middle, float depth) = HuntStage.Table;
        stage.PutPlayer(middle + x, depth + z);
        stage.Game.Run(0.2f);
        stage.Game.Tap(DeviceKey.LeftCtrl);
        stage.Game.LookAt(stage.Place(middle + (x > 1f ? 0f : x), depth, 0.3f));
        stage.Game.Press(DeviceKey.W);
        stage.Expect("his head is below it", static () => PlayerAvatar.instance.isCrawling, 4f);
        stage.Game.Release(DeviceKey.W);
        stage.Expect("most of him is, and the rest follows", static () => IsHidden, 2f);
        const int DrawnIn = 50;
        Vector3 place = default;
        for (int i = 0; i < 150; i++)
        {
            stage.Game.Run(0.02f);
            Assert.True(IsHidden);
            place = i == DrawnIn ? TestGame.Feet : place;
        }

        Assert.InRange(Vector3.Distance(place, TestGame.Feet), 0f, 0.15f);
        stage.Game.Press(DeviceKey.S);
        stage.Expect("he crawls out", static () => !IsHidden, 4f);
        stage.Game.Release(DeviceKey.S);
        Assert.False(stage.Game.RunUntil(static () => IsHidden, 2f));
    }
}
