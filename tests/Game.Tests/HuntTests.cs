namespace Morvane.Tests;

/// <summary>Hunts from the first sight to the end, with milestones instead of single timers.</summary>
public sealed class HuntTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void AnAnimalRampagesWhereItSeesSomebody(int seed)
    {
        using var stage = new HuntStage("Animal", seed);
        stage.PutPlayer(0f, 4f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 4f));
        EnemyAnimal animal = stage.Enemy.Object.Get<EnemyAnimal>();
        Assert.InRange(stage.Expect("it notices the player", () => animal.currentState == EnemyAnimal.State.PlayerNotice, 2f), 0.7f, 1.6f);
        stage.Expect("it rampages", () => animal.currentState == EnemyAnimal.State.WreakHavoc, 5f);
        stage.Expect("it hits the player", static () => HuntStage.Health < 100, 21f);
        stage.Expect("it leaves", () => animal.currentState == EnemyAnimal.State.Leave, 21f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoStaresAtTheRobeIsStruckSoon(int seed)
    {
        using var stage = new HuntStage("Robe", seed);
        stage.PutPlayer(0f, 4f);
        stage.PutMonster(0f, -4f, stage.Place(0f, 4f));
        EnemyRobe robe = stage.Enemy.Object.Get<EnemyRobe>();
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        stage.Expect("it notices the player", () => robe.currentState == EnemyRobe.State.TargetPlayer, 3f);
        stage.Expect("it strikes", static () => HuntStage.Health < 100, 4f);
    }
}
