using Xunit.Abstractions;

namespace Morvane.Tests;

/// <summary>When the monsters of a first level come, for a player who walks about in it.</summary>
public sealed class PacingTests(ITestOutputHelper output)
{
    public static TheoryData<int> Seeds => TestGame.IsLong ? [.. Enumerable.Range(1, 16)] : [5, 10];

    [Theory]
    [MemberData(nameof(Seeds))]
    public void AQuietStart_ThenMonstersComeAndGo(int seed)
    {
        const double Moment = 20;
        using TestGame game = new TestGame(seed % 2 == 0 ? "Manor" : "IceStation", seed, monsters: true).Begin();
        List<EnemyParent> monsters = EnemyDirector.instance!.enemiesSpawned;
        EnemyDirector.instance.spawnIdlePauseTimer = 60f; // not left to chance
        game.WalkTo(new Vector3(0f, 0f, -3f)); // out of the truck: the extraction point sounds its alarm
        double begin = game.World.Time, lastNear = begin;
        Assert.False(game.RunUntil(IsNear, 50f), "It comes at once.");

        var player = new Wanderer(game);
        Assert.True(Walk(IsNear, 480f), "Nothing comes.");
        double first = game.World.Time - begin;
        lastNear = game.World.Time;
        Assert.True(Walk(HasPeace, 300f), "They never leave him in peace.");
        output.WriteLine($"First after {first:0} s, gone after {game.World.Time - begin - first - Moment:0} s");

        bool Walk(Func<bool> isDone, float patience) => game.RunUntil(
            () =>
            {
                player.Step();
                return isDone();
            },
            patience);

        bool IsNear() => monsters.Exists(static monster => monster is { Spawned: true, Enemy.HasNavMeshAgent: true }
            && Vector3.Distance(monster.Enemy.CenterTransform.Position, TestGame.Feet) < 10f);

        bool HasPeace()
        {
            lastNear = IsNear() ? game.World.Time : lastNear;
            return game.World.Time > lastNear + Moment;
        }
    }

    [Fact]
    public void SmallMonstersComeToLook_UntilOneHasHunted()
    {
        const float Patience = 25f;
        using var stage = new HuntStage("Footstool");
        PlayerController.instance.Transform.Position = stage.BehindADoor(); // where it neither sees nor hears him
        stage.PutMonster(0f, 0f, TestGame.Feet);
        stage.Expect("it comes to look", IsCurious, Patience);

        stage.Animal.Attack(PlayerAvatar.instance);
        stage.Game.Run(1f);
        stage.MakeItLeave();
        Assert.False(stage.Game.RunUntil(IsCurious, Patience), stage.Trace);

        bool IsCurious() => stage.State == "Investigate";
    }

    /// <summary>Two blows are enough for somebody who is alone in his first level.</summary>
    [Fact]
    public void WhoIsBittenTwiceIsLeftAlone()
    {
        const float LongRest = 110f;
        using var stage = new HuntStage("Footstool");
        EnemyDirector director = EnemyDirector.instance!;
        director.debugDespawnClose = true; // the rooms are small
        director.NoteBlow();
        Assert.False(stage.Game.RunUntil(() => !stage.Parent.Spawned, 15f), "One was enough.");

        director.NoteBlow();
        stage.Expect("it leaves the level", () => !stage.Parent.Spawned, 15f);
        Assert.True(stage.Parent.DespawnedTimer > LongRest);
    }
}
