namespace Morvane.Tests;

/// <summary>Whoever looks on from below a stage isn't safe there.</summary>
public sealed class JumpEdgeTests
{
    /// <summary>It stands at the edge, and the stairs are behind it. From an edge that isn't marked it goes round by them.</summary>
    [Theory]
    [InlineData("DressingGown", true)]
    [InlineData("DressingGown", false)]
    public void AMonsterJumpsDownToWhomItIsAfter(string monster, bool isMarked)
    {
        const float Top = 1.2f, Edge = 0f, Deep = 3f;
        const int Steps = 5;
        using var stage = new HuntStage(monster, furnish: (kit, look) =>
        {
            kit.SolidBox(0f, 0f, Edge - (Deep / 2f), 5f, Top, Deep, look);
            for (int i = 1; i <= Steps; i++)
                kit.SolidBox(0f, 0f, Edge - Deep - (0.3f * (i - 0.5f)), 2f, Top * (1f - (i / (Steps + 1f))), 0.3f, look);

            if (isMarked)
                kit.JumpEdge(0f, Top, Edge, 5f);
        });
        stage.PutPlayer(0f, 3f);
        stage.Enemy.Controller.Face(Rotations.Look(TestGame.Feet - stage.Place(0f, -0.7f), Vector3.UnitY));
        stage.Enemy.EnemyTeleported(stage.Place(0f, -0.7f, Top));
        stage.Game.LookAt(stage.Place(0f, 12f));
        stage.Game.Run(0.1f);
        stage.Enemy.SetChaseTarget(PlayerAvatar.instance);
        stage.Expect("it comes down", () => stage.Body.Y < stage.Place(0f, 0f).Y + 0.3f, 15f);
        Assert.True(isMarked == (Vector3.Distance(stage.Body, stage.Place(0f, 1f)) < 2f), stage.Trace);
    }
}
