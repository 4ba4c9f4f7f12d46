namespace Morvane;

/// <summary>Shows advertisements, not more often than the player can bear.</summary>
[Pending]
public sealed class AdsManager : YSingleton<AdsManager>
{
    public void ShowInterstitialAd(bool isForce, Action? completeFunc, int type) { }

    public void RemoveAds() => GameDataStatic.RemoveAds = 1;
}
