using Xunit.Abstractions;

namespace Morvane.Tests;

/// <summary>When the monsters of a first level come, for a player who keeps to the first rooms.</summary>
public sealed class PacingTests(ITestOutputHelper output)
{
    public static TheoryData<int> Seeds => TestGame.IsLong ? [.. Enumerable.Range(1, 16)] : [5, 10];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void ACarefulPlayerHasAQuietStart_AndIsVisitedAgainAndAgain(int seed)
    {
        using TestGame game = new TestGame(seed % 2 == 0 ? "Manor" : "IceStation", seed, monsters: true).Begin();
        PlayerAvatar.instance.playerHealth.godMode = true;
        List<EnemyParent> monsters = EnemyDirector.instance.enemiesSpawned;
        EnemyDirector.instance.spawnIdlePauseTimer = 60f; // not left to chance
        double begin = game.World.Time, lastNear = begin;
        game.WalkTo(new Vector3(0f, 0f, -3f)); // out of the truck: the extraction point sounds its alarm
        game.WalkTo(new Vector3(0f, 0f, 5f));

        Assert.True(game.RunUntil(IsNear, 240f), "Nothing comes.");
        double first = game.World.Time - begin;
        Assert.True(first > 60, $"It comes after {first:0} s.");
        for (int visit = 0; visit < 2; visit++)
        {
            lastNear = game.World.Time;
            Assert.True(game.RunUntil(HasPeace, 300f), "They never leave him in peace.");
            double left = game.World.Time;
            Assert.True(game.RunUntil(IsNear, 180f), "It never comes back.");
            output.WriteLine($"First after {first:0} s, back after {game.World.Time - left:0} s");
        }

        float Distance() => monsters.Min(static monster =>
            monster is { Spawned: true, Enemy.HasNavMeshAgent: true } ? Vector3.Distance(monster.Enemy.CenterTransform.Position, TestGame.Feet) : 99f);

        bool IsNear() => Distance() < 10f;

        bool HasPeace()
        {
            const double Moment = 20;
            lastNear = IsNear() ? game.World.Time : lastNear;
            return game.World.Time > lastNear + Moment;
        }
    }
}
