namespace Morvane.Tests;

public sealed class PrivacyTests
{
    [Fact]
    public void NobodyLearnsAnythingOfAPlayer_WhoWantsToStayHere()
    {
        using var game = new TestGame("MainMenu", prepare: static world => world.Preferences.Set("accounts address", "192.0.2.1"));
        game.Begin();
        NakamaManager accounts = NakamaManager.Instance;
        PrivacyPolicyManager policy = PrivacyPolicyManager.Instance;
        Assert.True(game.RunUntil(() => policy.Enable));
        game.Run(1f);
        Assert.Null(accounts.GetConnection().Client);

        World.Find<PrivacyPolicy_Popup>().Refuse();
        Assert.True(game.RunUntil(() => accounts.GetConnection().Client is not null));
        Assert.Equal(("", false, false), (accounts.Address, policy.HasAgreed, policy.Enable));
    }

    [Fact]
    public void WhoHasAgreed_IsNotAskedAgain_ExceptBySomebodyElse()
    {
        using TestGame game = new TestGame("MainMenu").Begin();
        game.Run(0.5f);
        PrivacyPolicyManager policy = PrivacyPolicyManager.Instance;
        int agreed = 0;
        policy.Show(() => agreed++);
        Assert.Equal((0, true), (agreed, policy.Enable));
        World.Find<PrivacyPolicy_Popup>().Agree();
        game.Run(0.1f);
        policy.Show(() => agreed++);
        Assert.Equal((2, false), (agreed, policy.Enable));
        NakamaManager.Instance.Address = "192.0.2.1";
        Assert.False(policy.HasAgreed);
    }
}
