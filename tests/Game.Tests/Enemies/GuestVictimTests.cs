namespace Morvane.Tests;

/// <summary>A guest on a bad line is struck by what the host's monster does, once, and sees it coming.</summary>
public sealed class GuestVictimTests
{
    [Theory]
    [InlineData("JackInTheBox", "Attack", 10)]
    [InlineData("KnifeBlock", "Tell", 40)]
    [InlineData("TeaCosy", "Transform", 5)]
    [InlineData("PressureCooker", "Move", 30)]
    public void AGuestIsStruckOnce_AndIsWarned(string monster, string warning, int damage)
    {
        using var stage = new HuntStage(monster, players: 2);
        (stage.Game.Line.Delay, stage.Game.Line.Jitter, stage.Game.Line.Loss) = (4, 2, 0.03f);
        stage.Game.Player = 1;
        PlayerAvatar guest = PlayerAvatar.instance;
        Enemy seen = EnemyDirector.instance.enemiesSpawned[0].Enemy;
        stage.PutPlayer(0f, 3f);
        stage.Game.Run(0.5f);
        stage.Game.Player = 0;
        PlayerController.instance.Transform.Position = stage.BehindADoor();
        PlayerAvatar victim = VexoFunc.PlayerGetList().Find(static player => !player.isLocal)!;
        stage.PutMonster(0f, 1.2f, stage.Place(0f, 3f));
        stage.Enemy.Controller.Attack(victim);
        stage.Game.Player = 1;
        stage.Expect("he sees what it does", () => HuntStage.StateOf(seen) == warning, 4f);
        Assert.Equal(100, guest.playerHealth.health);
        stage.Expect("he is struck", () => guest.playerHealth.health < 100, 20f);
        Assert.Equal(100 - damage, guest.playerHealth.health);
        stage.Game.Run(0.3f);
        Assert.Equal(100 - damage, guest.playerHealth.health);
    }
}
