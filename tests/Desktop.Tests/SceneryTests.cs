namespace Morvane.Tests;

public sealed class SceneryTests
{
    [Fact]
    public void ADoorIsNoLightBlockerWhileItMoves_AndBakesItsLampsWhenItRests()
    {
        var worlds = new TestWorlds(static world => world.Templates.Add("Door", static door =>
            door.Add<LightBlocker>().Boxes = [new TurnedBox(new Vector3(0.5f, 1f, 0f), new Vector3(1f, 2f, 0.1f))]));
        World world = worlds[0];
        SceneObject door = world.Create("Door", new Vector3(3f, 0f, 0f));
        var frame = new Frame { WantsBlockers = true };
        world.Frame = frame;
        worlds.Run(0.02f);
        Assert.Equal(new Vector3(3.5f, 1f, 0f), Assert.Single(frame.Blockers).Center);

        for (int i = 1; i <= 9; i++)
        {
            door.Transform.LocalAngles = new Vector3(0f, i * 10f, 0f);
            worlds.Run(0.02f);
            Assert.Equal(i == 1, frame.HasBlockers);
            Assert.Empty(frame.Blockers);
        }

        int bakes = 0;
        for (int i = 0; i < 30; i++)
        {
            worlds.Run(0.02f);
            bakes += frame.StaleLamps.Count;
        }

        Assert.Equal(1, bakes);
    }
}
