namespace Morvane.Tests;

public sealed class PlayTests
{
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
