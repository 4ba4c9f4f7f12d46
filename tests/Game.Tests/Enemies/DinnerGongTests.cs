namespace Morvane.Tests;

/// <summary>The gong calls the others with its second stroke, unless somebody silences it before.</summary>
public sealed class DinnerGongTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WhoDoesNothingIsThrownOver_AndTheOthersAreCalled(int seed)
    {
        using HuntStage stage = Meet(seed);
        stage.Expect("it notices the player", () => stage.State == "PlayerNotice", 3f);
        Vector3 stood = TestGame.Feet;
        Assert.InRange(stage.Expect("it throws him over", static () => PlayerAvatar.instance.isTumbling, 3f), 1.2f, 1.8f);
        Assert.Equal("The dinner gong knocked you over.", Assert.Single(stage.Game.World.FindAll<FloatingTipItem>()).tipText.Text);
        Assert.InRange(stage.Expect("it calls", () => HasCalled(stage), 5f), 0.8f, 1.2f);
        stage.Game.Press(DeviceKey.W);
        stage.Expect("he is up before it has done", () => !PlayerAvatar.instance.isTumbling && stage.State == "Yell", 3f);
        stage.Game.Release(DeviceKey.W);
        stage.Expect("it has had its say", () => stage.State == "YellEnd", 5f);
        Assert.InRange(Vector3.Distance(stage.Body, TestGame.Feet) - Vector3.Distance(stage.Body, stood), 0.5f, 6f);
        Assert.Equal(100, HuntStage.Health);
    }

    [Theory]
    [InlineData(1, "01 Tiny/Pocket Watch")]
    [InlineData(2, "02 Small/Mantel Clock")]
    [InlineData(3, "03 Medium/Globe")]
    public void WhoThrowsWhatHeHoldsAtItInTimeIsNotBetrayed(int seed, string thing)
    {
        using HuntStage stage = Meet(seed);
        stage.Expect("it notices the player", () => stage.State == "PlayerNotice", 3f);
        stage.Game.Run(0.5f); // he has to pick something up
        Thrown.At(stage, thing, 9f);
        stage.Expect("it falls silent", () => stage.State is "YellEnd" or "Stun", 1.5f);
        Assert.False(stage.Game.RunUntil(() => stage.IsHunting, 5f), "he has no time to go");
        Assert.False(HasCalled(stage));
    }

    [Fact]
    public void WhoStandsInItsWayWhenItWalksOffIsStruck()
    {
        using HuntStage stage = Meet(1);
        EnemyDirector.instance!.debugNoVision = true;
        stage.MakeItLeave();
        stage.Expect("it sets out", () => stage.Enemy.Rigidbody.velocity.Length() > 1f, 5f);
        stage.PutPlayer(0f, 5f);
        PlayerController.instance.Transform.Position = stage.Body + (0.9f * stage.Enemy.Rigidbody.Transform.Forward);
        stage.Expect("it strikes", static () => HuntStage.Health == 80, 2f);
    }

    /// <summary>"Throw something at it" came a second before he lay there.</summary>
    [Fact]
    public void WhoMeetsItForTheFirstTimeReadsThatBeforeItStrikes()
    {
        using HuntStage stage = Meet(1, isNew: true);
        stage.Expect("he reads it", () => MissionUI.instance!.Text.Text.Contains(stage.Enemy.advice), 6f);
        Assert.False(stage.Game.RunUntil(static () => PlayerAvatar.instance.isTumbling, 2f));
        stage.Expect("it throws him over", static () => PlayerAvatar.instance.isTumbling, 3f);
    }

    private static HuntStage Meet(int seed, bool isNew = false)
    {
        var stage = new HuntStage("DinnerGong", seed);
        if (!isNew)
            stage.Acquaint();

        stage.PutPlayer(0f, 3f);
        stage.PutMonster(0f, -1f, TestGame.Feet);
        stage.Game.LookAt(stage.Body + Vector3.UnitY);
        return stage;
    }

    /// <summary>It hears itself.</summary>
    private static bool HasCalled(HuntStage stage) =>
        Vector3.Distance(stage.Enemy.StateInvestigate.onInvestigateTriggeredPosition, stage.Body) < 1f;
}
