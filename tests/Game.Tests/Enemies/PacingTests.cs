using Xunit.Abstractions;

namespace Morvane.Tests;

/// <summary>When the one monster of a first level comes, for a player who keeps to the first rooms.</summary>
public sealed class PacingTests(ITestOutputHelper output)
{
    public static TheoryData<int> Seeds => TestGame.IsLong ? [.. Enumerable.Range(1, 16)] : [5, 10];

    [Fact]
    public void WhoMakesNoiseIsVisitedSooner() => Assert.InRange(WaitForVisit(jumps: true), 0, WaitForVisit(jumps: false) - 15);

    [Theory]
    [MemberData(nameof(Seeds))]
    public void ACarefulPlayerHasAQuietStart_AndIsVisitedAgainAndAgain(int seed)
    {
        using TestGame game = new TestGame(seed % 2 == 0 ? "Manor" : "IceStation", seed, monsters: true).Begin();
        PlayerAvatar.instance.playerHealth.godMode = true;
        EnemyParent monster = Assert.Single(EnemyDirector.instance.enemiesSpawned);
        EnemyDirector.instance.spawnIdlePauseTimer = 60f; // not left to chance
        double begin = game.World.Time;
        game.WalkTo(new Vector3(0f, 0f, -3f)); // out of the truck: the extraction point sounds its alarm
        game.WalkTo(new Vector3(0f, 0f, 5f));

        Assert.True(game.RunUntil(IsNear, 240f), "Nothing comes.");
        double first = game.World.Time - begin;
        Assert.True(first > 60, $"It comes after {first:0} s.");
        for (int visit = 0; visit < 2; visit++)
        {
            Assert.True(game.RunUntil(() => Distance() > 20f, 300f), "It never leaves him in peace.");
            double left = game.World.Time;
            Assert.True(game.RunUntil(IsNear, 180f), "It never comes back.");
            output.WriteLine($"First after {first:0} s, back after {game.World.Time - left:0} s");
        }

        float Distance() => monster.Spawned ? Vector3.Distance(monster.Enemy.CenterTransform.Position, TestGame.Feet) : 99f;
        bool IsNear() => Distance() < 10f;
    }

    /// <summary>Seconds until a far, deaf monster is first drawn.</summary>
    private static double WaitForVisit(bool jumps)
    {
        using TestGame game = new TestGame(seed: 10, monsters: true).Begin();
        EnemyParent monster = EnemyDirector.instance.enemiesSpawned[0];
        game.WalkTo(new Vector3(0f, 0f, -3f));
        Assert.True(game.RunUntil(() => monster.Spawned && monster.firstSpawnPointUsed));
        (EnemyDirector.instance.spawnIdlePauseTimer, monster.Enemy.StateInvestigate.rangeMultiplier) = (0f, 0.01f);
        bool isDrawn = false;
        monster.Enemy.StateInvestigate.onInvestigateTriggered += () => isDrawn = true;
        double begin = game.World.Time;
        while (!game.RunUntil(() => isDrawn, 3f) && game.World.Time < begin + 90)
        {
            if (jumps)
                game.Tap(DeviceKey.Space);
        }

        return game.World.Time - begin;
    }
}
