namespace Morvane.Tests;

public sealed class AdsTests : IDisposable
{
    private readonly TestGame game = new TestGame("MainMenu").Begin();
    private int rewards;

    public AdsTests() => game.Run(0.5f);

    private static AdsManager Ads => AdsManager.Instance;

    private static bool IsCardShown => HouseAds.Instance.IsShowingCard;

    public void Dispose() => game.Dispose();

    [Fact]
    public void ACardThatWasSeenPaysOnce_AndOneThatWasClosedNever()
    {
        Watch();
        game.Tap(DeviceKey.Escape);
        game.Run(0.2f);
        Assert.Equal((false, 0, 0), (IsCardShown, rewards, Ads.adsShownToday));

        Watch();
        Assert.True(game.RunUntil(() => !IsCardShown));
        game.Run(1f);
        Assert.Equal((1, 1), (rewards, Ads.adsShownToday));
        Assert.Equal(MenuPageIndex.Main, MenuManager.instance.currentMenuPage?.menuPageIndex);
    }

    [Fact]
    public void FiveADayAreEnough_AlsoForWhoSeesNone()
    {
        IAPMoneyManager.Instance.UpdateReward("removeads", 1);
        for (int i = 0; i < 6; i++)
            Watch();

        Assert.Equal((false, 5), (IsCardShown, rewards));
        Ads.ShowInterstitialAd(isForce: true, () => rewards++, type: 1);
        Assert.Equal(6, rewards);

        Ads.lastAdShownDate = "20000101";
        Watch();
        Assert.Equal((7, 1), (rewards, Ads.adsShownToday));
    }

    [Fact]
    public void LeafletsKeepTheirDistance_AndTheFirstStepShakesThemOff()
    {
        Watch();
        game.Tap(DeviceKey.Escape);
        game.Run(0.2f);
        Ads.ShowInterstitialAd(isForce: false, () => rewards++, type: 1);
        game.Run(0.5f);
        Assert.Equal(0, rewards);

        Ads.ShowInterstitialAd(isForce: true, () => rewards++, type: 1);
        game.Run(0.5f);
        SceneObject leaflet = HouseAds.Instance.leaflet!.sheet.Object;
        Assert.Equal((1, true), (rewards, leaflet.IsActive));
        game.Run(2f);
        Assert.False(leaflet.IsActive);
    }

    [Fact]
    public void NoCardComesTwiceInARow()
    {
        string last = "";
        for (int i = 0; i < 30; i++)
        {
            HouseAds.Instance.ShowLeaflet(static _ => { });
            string title = HouseAds.Instance.leaflet!.titleText.Text;
            Assert.NotEqual(last, title);
            last = title;
        }
    }

    private void Watch()
    {
        Ads.ShowAds(() => rewards++, type: 1);
        game.Run(0.3f);
    }
}
