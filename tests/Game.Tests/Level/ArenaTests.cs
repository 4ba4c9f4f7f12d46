namespace Morvane.Tests;

/// <summary>Where lost runs end: in a sink.</summary>
public sealed class ArenaTests
{
    /// <summary>Nobody touches anything: the plates fall, and the next run begins.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    public void TheArenaEndsByItself(int players)
    {
        using TestGame game = new TestGame("Arena", players: players).Begin();
        Assert.True(game.RunUntil(() => Arena.instance.currentState == Arena.States.Falling, 40f));
        game.Run(3f);
        Assert.All(GameDirector.instance.PlayerList, player =>
        {
            Assert.Equal(100, player.playerHealth.health);
            Assert.InRange(player.Transform.Position.Y, -9.2f, -8.3f);
        });
        Assert.True(game.RunUntil(() => Arena.instance.currentState == Arena.States.GameOver, 120f), Arena.instance.currentState.ToString());
        game.Run(0.5f);
        Assert.Null(Arena.instance.winnerPlayer);
        Assert.Equal("EVERYONE'S A LOSER!", ArenaMessageWinUI.instance.Text.Text);
        Assert.True(game.RunUntil(() => !VexoFunc.RunIsArena(), 15f));
    }
}
