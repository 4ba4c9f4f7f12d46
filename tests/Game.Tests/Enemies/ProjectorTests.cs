namespace Morvane.Tests;

/// <summary>The projector sweeps its beam at head height, and kicks who stands too near.</summary>
public sealed class ProjectorTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoLooksOnIsBurntOnceASweep(int seed)
    {
        using HuntStage stage = FaceToFace(seed, 5f, out EnemyBeamer beamer);
        stage.Expect("it aims", () => beamer.currentState == EnemyBeamer.State.AttackStart, 6f);
        stage.Expect("its beam lights", () => beamer.currentState == EnemyBeamer.State.Attack, 2f);
        stage.Expect("it burns him", static () => HuntStage.Health < 100, 1.5f);
        stage.Expect("it is over", () => beamer.currentState == EnemyBeamer.State.AttackEnd, 3f);
        Assert.Equal(65, HuntStage.Health);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoDucksWhenItLightsIsMissed(int seed)
    {
        using HuntStage stage = FaceToFace(seed, 5f, out EnemyBeamer beamer);
        stage.Expect("its beam lights", () => beamer.currentState == EnemyBeamer.State.Attack, 8f);
        stage.Game.Run(0.1f);
        stage.Game.Press(DeviceKey.LeftCtrl);
        stage.Expect("it is over", () => beamer.currentState == EnemyBeamer.State.AttackEnd, 3f);
        Assert.Equal(100, HuntStage.Health);
    }

    [Fact]
    public void WhoStandsTooNearIsKickedAway()
    {
        using HuntStage stage = FaceToFace(1, 1.8f, out _);
        stage.Expect("it kicks", static () => HuntStage.Health < 100, 6f);
        Assert.Equal(75, HuntStage.Health);
        stage.Expect("he flies", static () => PlayerAvatar.instance.isTumbling, 1f);
    }

    /// <summary>It takes its time over that, and then looks for the player again.</summary>
    [Fact]
    public void ItKicksWhatIsInItsWay()
    {
        using var stage = new HuntStage("Projector");
        EnemyDirector.instance!.debugNoVision = true;
        var beamer = (EnemyBeamer)stage.Enemy.Controller;
        stage.PutMonster(0f, 0f, stage.Place(0f, 5f));
        stage.Game.World.Room.Create("Valuables/02 Small/Vase", stage.Place(0f, 1.2f, 0.1f));
        beamer.seekDestination = stage.Place(0f, 5f);
        beamer.UpdateState(EnemyBeamer.State.Seek);
        stage.Enemy.NavMeshAgent.Stop(10f);
        stage.Expect("it kicks", () => stage.State == "Melee", 6f);
        Assert.InRange(stage.Expect("it goes on", () => stage.State == "Seek", 5f), 2.9f, 3.2f);
    }

    /// <summary>Both see the beam; only he whom it crosses is burnt, and once.</summary>
    [Fact]
    public void AGuestIsBurntByTheSameBeam()
    {
        using var stage = new HuntStage("Projector", players: 2);
        stage.Acquaint();
        stage.PutPlayer(5f, -5f);
        stage.Game.Player = 1;
        stage.PutPlayer(0f, 3f);
        stage.Game.Run(0.5f);
        var seen = (EnemyBeamer)EnemyDirector.instance!.enemiesSpawned[0].Enemy.Controller;
        int guest = PlayerAvatar.instance.View.Id;
        stage.Game.AsHost(() =>
        {
            stage.PutMonster(0f, -2f, stage.Place(0f, 3f));
            stage.Enemy.Controller.Attack(GameDirector.instance.PlayerList.Find(player => player.View.Id == guest)!);
        });
        stage.Expect("the guest sees the beam", () => seen.laser.enableLaser.IsActive, 4f);
        Vector3 end = default;
        stage.Game.AsHost(() => end = ((EnemyBeamer)stage.Enemy.Controller).laser.endPosition);
        Assert.InRange(Vector3.Distance(end, seen.laser.endPosition), 0f, 3f); // at once, not from where another ended
        stage.Expect("it is over", () => seen.currentState == EnemyBeamer.State.AttackEnd, 4f);
        Assert.Equal(65, HuntStage.Health);
        stage.Game.AsHost(static () => Assert.Equal(100, HuntStage.Health));
    }

    private static HuntStage FaceToFace(int seed, float distance, out EnemyBeamer beamer)
    {
        var stage = new HuntStage("Projector", seed);
        stage.Acquaint();
        beamer = (EnemyBeamer)stage.Enemy.Controller;
        stage.PutPlayer(0f, 3f);
        stage.PutMonster(0f, 3f - distance, stage.Place(0f, 3f));
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        beamer.stateTimer = 100f; // or it may turn round before it has seen him
        return stage;
    }
}
