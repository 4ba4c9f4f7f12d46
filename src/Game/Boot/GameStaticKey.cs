namespace Morvane;

/// <summary>What the game shows to services outside. A build that nobody has registered anywhere has none of it.</summary>
public static class GameStaticKey
{
    public static readonly string TAPTAP_CLIENT_ID = BuildSetting.Get("ChannelClientId");
    public static readonly string TAPTAP_CLIENT_TOKEN = BuildSetting.Get("ChannelClientToken");
    public static readonly string UMENG_CLIENT_ID_ANDROID = BuildSetting.Get("AnalyticsKeyAndroid");
    public static readonly string UMENG_CLIENT_ID_IOS = BuildSetting.Get("AnalyticsKeyIos");
    public static readonly string PELK_APP_ID = BuildSetting.Get("AdsAppId");
    public static readonly string PELK_APP_KEY = BuildSetting.Get("AdsAppKey");
    public static readonly string PELK_INTERSTITIAL_PLACEMENT_ID = BuildSetting.Get("AdsInterstitialPlacement");
    public static readonly string PELK_REWARDVIDEO_PLACEMENT_ID = BuildSetting.Get("AdsRewardPlacement");
}
