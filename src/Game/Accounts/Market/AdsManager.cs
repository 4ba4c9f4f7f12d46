using System.Globalization;

namespace Morvane;

/// <summary>Shows advertisements, not more often than the player can bear.</summary>
public sealed class AdsManager : YSingleton<AdsManager>
{
    private const string AdsShownTodayKey = "AdsShownToday", LastAdShownDateKey = "LastAdShownDate";
    private const int DailyAdLimit = 5;
    private const double InterstitialInterval = 120.0;
    private const string NotReady = "The advertisement is not ready";

    /// <summary>Shows both kinds; on some channels there is none.</summary>
    public AdsInterface? rewardedAds;

    /// <summary>The player wants no advertisements. What one gets for watching them he gets at once.</summary>
    public bool isRemoveAds;

    /// <summary>Rewards that were earned on <see cref="lastAdShownDate"/>.</summary>
    public int adsShownToday;

    public string lastAdShownDate = "";

    /// <summary>When an advertisement was last asked for, in seconds since the program began.</summary>
    public double m_InterstitialAd = -InterstitialInterval;

    private static string Today => DateTime.UtcNow.ToLocalTime().ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    /// <summary>Shows a card that the player asked for.</summary>
    /// <param name="completeFunc">Gives what he gets for it. It never runs if he closes the card early.</param>
    /// <param name="type">The kind; there is only 1.</param>
    public void ShowAds(Action? completeFunc, int type)
    {
        CheckAndResetDailyCount();
        if (adsShownToday >= DailyAdLimit)
        {
            Log.Warning($"Daily ad limit ({DailyAdLimit}) reached for {lastAdShownDate}. Cannot show more ads today.", this);
            TopCanvasManager.Instance.ShowTip("Daily ad limit reached. Cannot show more ads today.");
            return;
        }

        if (isRemoveAds)
        {
            Complete();
            return;
        }

        m_InterstitialAd = World.Time;
        Log.Info("Attempting to show rewarded ad.", this);
        if (rewardedAds is { } ads)
            ads.ShowRewardedAd(Complete, type);
        else
            TopCanvasManager.Instance.ShowTip(NotReady);

        void Complete()
        {
            completeFunc?.Invoke(); // first: if the program dies in between, the card counts for nothing, and not the reward
            RecordAdShown();
        }
    }

    /// <summary>Shows an advertisement that nobody asked for.</summary>
    /// <param name="isForce">Also if the last one was a moment ago.</param>
    /// <param name="completeFunc">Called when it has been shown.</param>
    /// <param name="type">The kind; there is only 1.</param>
    public void ShowInterstitialAd(bool isForce, Action? completeFunc, int type)
    {
        Log.Info("Showing interstitial ad.", this);
        if (isRemoveAds)
        {
            completeFunc?.Invoke();
            return;
        }

        if (!isForce && World.Time - m_InterstitialAd < InterstitialInterval)
        {
            Log.Info("Interstitial ad interval not met.", this);
            return;
        }

        m_InterstitialAd = World.Time;
        if (rewardedAds is { } ads)
            ads.ShowInterstitialAd(completeFunc, type);
        else
            TopCanvasManager.Instance.ShowTip(NotReady);
    }

    public bool IsReadyRewardedAd(int type) => rewardedAds?.IsReadyRewardedAd(type) ?? false;

    public bool IsReadyInterstitialAd(int type) => rewardedAds?.IsReadyInterstitialAd(type) ?? false;

    /// <summary>For ever.</summary>
    public void RemoveAds()
    {
        GameDataStatic.RemoveAds = 1;
        RefreshAdsState();
    }

    /// <summary>How many cards will still be paid today.</summary>
    public int LeftToday()
    {
        CheckAndResetDailyCount();
        return Math.Max(DailyAdLimit - adsShownToday, 0);
    }

    public void RefreshAdsState() => isRemoveAds = GameDataStatic.RemoveAds == 1;

    public void LoadDailyAdCount()
    {
        lastAdShownDate = World.Preferences.GetString(LastAdShownDateKey);
        adsShownToday = World.Preferences.GetInt(AdsShownTodayKey);
        CheckAndResetDailyCount();
        Log.Info($"Initial Load - Ads shown today: {adsShownToday}, Last shown date: {lastAdShownDate}", this);
    }

    public void CheckAndResetDailyCount()
    {
        string today = Today;
        if (today == lastAdShownDate)
            return;

        Log.Info($"Date changed from {lastAdShownDate} to {today}. Resetting ad count.", this);
        (adsShownToday, lastAdShownDate) = (0, today);
        StoreDailyAdCount();
    }

    public void RecordAdShown()
    {
        adsShownToday++;
        StoreDailyAdCount();
        Log.Info($"Ad shown recorded. Count for {lastAdShownDate}: {adsShownToday}", this);
    }

    protected override void FirstFrame()
    {
        LoadDailyAdCount();
        rewardedAds = ChannelSDKManager.uChannel switch
        {
            "appstore" or "googleplay" => null,
            "233" => Object.Add<MetaAdPluginManager>(),
            _ => Object.Add<PelkAdRewardAds>(),
        };
        RefreshAdsState();
    }

    private void StoreDailyAdCount()
    {
        World.Preferences.Set(AdsShownTodayKey, adsShownToday);
        World.Preferences.Set(LastAdShownDateKey, lastAdShownDate);
        World.Preferences.Flush();
    }
}
