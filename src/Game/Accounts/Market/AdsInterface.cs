using System.Diagnostics.CodeAnalysis;

namespace Morvane;

/// <summary>Whoever has advertisements to show.</summary>
[SuppressMessage("Naming", "CA1715", Justification = "The name is given.")]
public interface AdsInterface
{
    void ShowRewardedAd(Action? completeFunc, int type);

    void ShowInterstitialAd(Action? completeFunc, int type);

    bool IsReadyRewardedAd(int type);

    bool IsReadyInterstitialAd(int type);
}

/// <summary>Shows <see cref="HouseAds"/>. The channels differ in when they take a leaflet as seen.</summary>
public abstract class HouseAdsAdapter : Component, AdsInterface
{
    /// <summary>Runs once, when what was asked for last has been seen.</summary>
    public Action? rewardVideoCompleteFunc;

    private protected abstract HouseAds.Event LeafletIsSeen { get; }

    public void ShowRewardedAd(Action? completeFunc, int type)
    {
        rewardVideoCompleteFunc = completeFunc;
        HouseAds.Instance.ShowCard(Follow);
    }

    public void ShowInterstitialAd(Action? completeFunc, int type)
    {
        rewardVideoCompleteFunc = completeFunc;
        HouseAds.Instance.ShowLeaflet(Follow);
    }

    public bool IsReadyRewardedAd(int type) => !HouseAds.Instance.IsShowingCard;

    public bool IsReadyInterstitialAd(int type) => IsReadyRewardedAd(type);

    private void Follow(HouseAds.Event what)
    {
        Log.Info($"{GetType().Name}: {what}", this);
        if (what != HouseAds.Event.CardRewarded && what != LeafletIsSeen)
            return;

        Action? complete = rewardVideoCompleteFunc;
        rewardVideoCompleteFunc = null; // told twice, it counts once
        complete?.Invoke();
    }
}

/// <summary>For most channels.</summary>
public sealed class PelkAdRewardAds : HouseAdsAdapter
{
    private protected override HouseAds.Event LeafletIsSeen => HouseAds.Event.LeafletShown;
}

/// <summary>For the channel "233".</summary>
public sealed class MetaAdPluginManager : HouseAdsAdapter
{
    private protected override HouseAds.Event LeafletIsSeen => HouseAds.Event.LeafletClosed;
}
