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

    [Fact]
    public void TheSameSeedGivesTheSameHunt()
    {
        Assert.Equal(Hunt(), Hunt());

        static List<string> Hunt()
        {
            using TestGame game = new TestGame(
                seed: 5, prepare: static world => HuntStage.Invite(world, "Footstool", "DressingGown"), monsters: true).Begin();
            List<Enemy> monsters = [.. EnemyDirector.instance!.enemiesSpawned.Select(static parent => parent.Enemy)];
            var player = new Wanderer(game);
            var fear = new FearWatch(game);
            List<string> trace = [];
            for (int frame = 0; frame < 40 / World.StepTime; frame++)
            {
                if (frame % 250 == 0)
                    EnemyDirector.instance.SetInvestigate(TestGame.Feet, 100f);

                player.Step();
                game.Run(World.StepTime);
                fear.Look();
                trace.AddRange(monsters.Select(
                    monster => $"{frame} {HuntStage.StateOf(monster)} {monster.Rigidbody.Transform.Position} {TestGame.Feet}"));
            }

            Assert.NotNull(fear.Hunted);
            return trace;
        }
    }
}
