namespace Morvane.Tests;

/// <summary>Whatever goes wrong, a monster goes on or leaves.</summary>
public sealed class MonsterTroubleTests
{
    [Theory]
    [InlineData("Animal")]
    [InlineData("Robe")]
    public void ItLeavesAlthoughItsClipNeverSaysSo(string monster)
    {
        using var stage = new HuntStage(monster);
        stage.Enemy.Rigidbody.Object.FindBelow<Animator>()!.Add("Despawn", new Clip(1.5f));
        stage.Parent.SpawnedTimerSet(0f);
        Assert.InRange(stage.Expect("it is gone", () => !stage.Parent.Spawned, 4f), 3f, 4f);
        stage.Parent.DespawnedTimerSet(0f);
        stage.Expect("it returns", () => stage.Parent.Spawned && stage.State == "Roam", 30f);
    }

    /// <summary>Walls that the walkable mesh knows nothing of stand all around it, and a noise calls from outside.</summary>
    [Theory]
    [InlineData("Animal")]
    [InlineData("Robe")]
    public void WalledInItGivesUpAndLeaves(string monster)
    {
        using var stage = new HuntStage(monster);
        stage.PutPlayer(0f, 6f);
        stage.PutMonster(0f, 0f, stage.Place(0f, 6f));
        foreach (float side in (float[])[-1f, 1f])
        {
            BuildWall(stage, stage.Place(0f, 0f) + new Vector3(side, 0f, 0f), new Vector3(0.3f, 12f, 2.3f));
            BuildWall(stage, stage.Place(0f, 0f) + new Vector3(0f, 0f, side), new Vector3(2.3f, 12f, 0.3f));
        }

        EnemyDirector.instance.SetInvestigate(TestGame.Feet, 20f);
        stage.Expect("it goes", () => !stage.Parent.Spawned, 60f);
    }

    [Fact]
    public void StuckTooOftenItLeavesWhoeverWatches()
    {
        using var stage = new HuntStage("Robe");
        stage.PutPlayer(0f, 6f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 6f));
        stage.Expect("it hunts", () => stage.IsHunting && stage.Enemy.TeleportedTimer <= 0f, 3f);
        (stage.Enemy.StuckCount, stage.Enemy.Rigidbody.timeSinceLastWarp) = (10, 0f);
        stage.Expect("it goes", () => !stage.Parent.Spawned, 2f);
    }

    /// <summary>The noise comes from where no way leads.</summary>
    [Theory]
    [InlineData("Animal")]
    [InlineData("Robe")]
    public void WithoutAWayItRoamsOn(string monster)
    {
        using var stage = new HuntStage(monster);
        EnemyDirector.instance.debugNoVision = true;
        EnemyDirector.instance.SetInvestigate(stage.Body + (40f * Vector3.UnitY), 50f);
        Assert.Equal("Investigate", stage.State);
        stage.Expect("it thinks of something else", () => stage.State == "Roam", 25f);
    }

    [Fact]
    public void ARobeWithNowhereToLeaveForStays_AndTriesAgain()
    {
        using var stage = new HuntStage("Robe");
        stage.PutMonster(0f, 0f, stage.Place(0f, 4f));
        List<LevelPoint> points = [.. LevelGenerator.Instance.LevelPathPoints];
        LevelGenerator.Instance.LevelPathPoints.Clear();
        Assert.Null(VexoFunc.EnemyLeaveFindPoint(stage.Body));
        stage.Parent.forceLeave = true;
        stage.Expect("it wants to leave", () => stage.State == "Leave", 1f);
        Assert.False(stage.Game.RunUntil(HasMoved, 4f));
        LevelGenerator.Instance.LevelPathPoints.AddRange(points);
        stage.Expect("it sets off", () => HasMoved() && stage.State == "Leave", 4f);

        bool HasMoved() => Vector3.Distance(stage.Body, stage.Place(0f, 0f)) > 1f;
    }

    [Fact]
    public void AnAnimalThatDigsItselfInNeitherSlidesNorSees()
    {
        using var stage = new HuntStage("Animal");
        stage.PutMonster(0f, -4f, stage.Place(0f, 4f));
        EnemyDirector.instance.SetInvestigate(stage.Place(0f, 6f), 20f);
        stage.Expect("it runs", () => stage.Enemy.Rigidbody.velocity.Length() > 2f, 3f);
        stage.Parent.SpawnedTimerSet(0f);
        stage.Game.Run(0.5f);
        Vector3 place = stage.Body;
        PlayerController.instance.Transform.Position = place + new Vector3(2f, 0.05f, 0f);
        stage.Expect("it is gone", () => !stage.Parent.Spawned, 1.2f);
        Assert.False(stage.IsHunting);
        Assert.InRange(Vector3.Distance(place, stage.Body), 0f, 0.3f);
    }

    /// <summary>Turned this way and that, its own body hides a hand: that must not count as a free view.</summary>
    [Fact]
    public void NobodyWatchesTheRobeThroughAWall()
    {
        using var stage = new HuntStage("Robe");
        EnemyDirector.instance.debugNoVision = true;
        stage.PutPlayer(0f, 4f);
        stage.Enemy.NavMeshAgent.Stop(60f);
        stage.PutMonster(0f, -2f, stage.Place(0f, 4f));
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        EnemyOnScreen watch = stage.Enemy.OnScreen;
        stage.Expect("it is seen", () => watch.OnScreenLocal, 1f);

        BuildWall(stage, stage.Place(0f, 1f), new Vector3(3f, 12f, 3f));
        for (float angle = 0f; angle < MathF.Tau; angle += MathF.Tau / 8f)
        {
            stage.PutMonster(0f, -2f, stage.Place(MathF.Sin(angle), MathF.Cos(angle) - 2f));
            stage.Game.Run(0.6f);
            Assert.Equal((angle, false, false), (angle, watch.OnScreenLocal, watch.CulledLocal));
        }
    }

    private static void BuildWall(HuntStage stage, Vector3 place, Vector3 size)
    {
        string path = $"Tests/Wall {place}";
        stage.Game.World.Templates.Add(path, wall => wall.Add<BoxCollider>().Size = size);
        stage.Game.World.Create(path, place);
    }
}
