namespace Morvane.Tests;

/// <summary>A guest who claims what only others may say.</summary>
public sealed class LiarTests
{
    private const int Liar = 2;

    /// <summary>
    /// A monster hunts, is killed and returns, a player is hurt, dies and comes back. Then the liar says all of it again.
    /// </summary>
    [Fact]
    public void NobodyIsHurtOrMovedByWhatALiarSays()
    {
        using var stage = new HuntStage("Footstool", players: 3);
        EnemyDirector director = EnemyDirector.instance!;
        (director.debugNoVision, director.debugNoSpawnIdlePause) = (true, false);
        PlayerAvatar friend = GameDirector.instance.PlayerList.Find(player => player.View.Owner == 3)!;
        List<byte[]> said = stage.Game.Line.Record = [];

        stage.Enemy.Object.Get<EnemyAnimal>().UpdateState(EnemyAnimal.State.WreakHavoc);
        stage.Enemy.Freeze(60f);
        friend.tumble.TumbleRequest(true, playerInput: false);
        friend.tumble.ImpactHurtSet(60f, 100);
        friend.playerHealth.HurtOther(30, Vector3.Zero, savingGrace: false);
        stage.Game.Run(0.5f);
        friend.playerHealth.HurtOther(100, Vector3.Zero, savingGrace: false);
        stage.Enemy.Health.Hurt(1000, Vector3.UnitX);
        stage.Expect("both are dead", () => friend.isDisabled && !stage.Parent.Spawned, 4f);
        friend.Revive(revivedByTruck: false);
        stage.Parent.DespawnedTimerSet(0f);
        director.spawnIdlePauseTimer = 1000f;
        stage.Expect("both are back", () => !friend.isDisabled && !friend.isTumbling && stage.State == "Idle", 10f);
        stage.Game.Line.Record = null;

        stage.Game.Run(4f);
        string[] before = Tell(stage.Game);
        stage.Game.Line.Repeat(Liar, said);
        stage.Game.Run(0.1f);
        Assert.Equal(before, Tell(stage.Game));
        stage.Game.Run(1f);
        Assert.Equal(before, Tell(stage.Game));
    }

    /// <summary>The blow throws both back, so it could push a friend over an edge from anywhere.</summary>
    [Theory]
    [InlineData(true, 1.5f, true)]
    [InlineData(true, 9f, false)]
    [InlineData(false, 1.5f, false)]
    public void OnlyWhoIsNearAFlyingBodyMaySayThatItStruckHim(bool hostIsDown, float distance, bool isBelieved)
    {
        using var stage = new HuntStage("Footstool", players: 2);
        stage.Parent.Despawn();
        stage.PutPlayer(0f, -4f);
        stage.Game.Player = 1;
        stage.PutPlayer(0f, distance - 4f);
        stage.Game.Run(1f);
        stage.Game.Player = 0;
        PlayerTumble host = PlayerAvatar.instance.tumble;
        host.TumbleRequest(hostIsDown, playerInput: false);
        stage.Game.Run(0.3f);

        stage.Game.Player = 1;
        PlayerTumble seen = GameDirector.instance.PlayerList.Find(static player => !player.isLocal)!.tumble;
        seen.hurtCollider.onImpactPlayerAvatar = PlayerAvatar.instance;
        seen.TumbleImpact();
        stage.Game.Run(0.06f);
        Assert.Equal(isBelieved, host.playerAvatar.playerHealth.hurtFreeze);
    }

    /// <summary>What the host and the friend see of each other and of the monster.</summary>
    private static string[] Tell(TestGame game)
    {
        List<string> told = [];
        foreach (int player in (int[])[0, 2])
        {
            game.Player = player;
            EnemyParent monster = EnemyDirector.instance!.enemiesSpawned[0];
            Enemy enemy = monster.Enemy;
            told.Add($"{player}: monster {monster.Spawned}, {enemy.CurrentState}, {enemy.Object.Get<EnemyAnimal>().currentState}, "
                + $"{enemy.Transform.Position:0.0}, held {enemy.FreezeTimer > 0f}, dying {enemy.Health.IsDying}");
            foreach (PlayerAvatar seen in GameDirector.instance.PlayerList.Where(seen => seen.View.Owner != Liar))
            {
                told.Add($"{player}: player {seen.View.Owner}, {seen.playerHealth.health}, dead {seen.deadSet}, "
                    + $"down {seen.isTumbling}, {seen.Transform.Position:0.0}, blow {seen.tumble.impactHurtTimer > 0f}");
            }
        }

        game.Player = 0;
        return [.. told];
    }
}
