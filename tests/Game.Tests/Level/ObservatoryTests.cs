namespace Morvane.Tests;

public sealed class ObservatoryTests
{
    [Theory]
    [InlineData("Footstool")]
    [InlineData("Charlady")]
    public void ItsPlatformIsNoRefuge(string monster)
    {
        using var stage = new HuntStage(monster, furnish: static (kit, _) => Observatory.Furnish(kit));
        EnemyDirector.instance!.debugNoVision = true;
        stage.PutPlayer(-6f, 2.5f);
        stage.PutMonster(2f, -6f, stage.Place(0f, 0f));
        Vector3 deck = stage.Place(-0.9f, 1.6f, 1.2f);

        stage.Enemy.StateInvestigate.Set(deck);

        stage.Expect("it climbs the stairs", () => stage.Body.Y > 1f && Vector3.Distance(stage.Body, deck) < 2f, 25f);
    }

    [Fact]
    public void ItsEyeOpensForAGuest_FollowsHim_AndShutsBehindHim()
    {
        using var stage = new HuntStage("Footstool", furnish: static (kit, _) => Observatory.Furnish(kit));
        EnemyDirector.instance!.debugNoVision = true;
        Onlooker eye = Assert.Single(stage.Game.World.FindAll<Onlooker>());
        stage.PutPlayer(-6f, 2.5f);
        stage.Game.Run(1.5f);
        Assert.True(SeesHim());

        stage.PutPlayer(2.5f, -6f);
        stage.Game.Run(1.5f);
        Assert.True(SeesHim());

        PlayerController.instance.Transform.Position = stage.BehindADoor();
        stage.Game.Run(1f);
        Assert.True(eye.lid.Forward.Y < eye.Transform.Forward.Y);

        bool SeesHim() => Vector3.Dot(eye.ball.Forward, Vector3.Normalize(TestGame.Eyes.Position - eye.ball.Position)) > 0.98f;
    }
}
