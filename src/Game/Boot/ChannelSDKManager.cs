namespace Morvane;

/// <summary>The channel through which the player has the game, and his account there.</summary>
public sealed class ChannelSDKManager : Component
{
    public static ChannelSDKManager Instance => World.Find<ChannelSDKManager>();

    /// <summary>Tries again. Only there after a login that failed.</summary>
    public SceneObject? LoginBtn;

    /// <summary>Hears whether the login worked, with id, name, and what else is known of the account.</summary>
    public Action<bool, string, string, string>? CompleteFunc;

    /// <summary>For developers: how the next login goes.</summary>
    public ChannelMood mood;

    /// <summary>The id in the channel; empty before the first login.</summary>
    public static string uid { get => Account.Id; set => Account.Id = value; }

    public static string uName { get => Account.Name; set => Account.Name = value; }

    /// <summary>The id over all games of the channel, a line, and the address of a picture.</summary>
    public static string uParam { get => Account.More; set => Account.More = value; }

    /// <summary>"taptap", "googleplay", "appstore" or "233"; empty until the channel is there.</summary>
    public static string uChannel { get => Account.Channel; set => Account.Channel = value; }

    public static bool IsGlobalChannel => uChannel == "googleplay";

    private static ChannelAccount Account => ChannelAccount.Instance;

    public void Init()
    {
        var channel = Object.Add<TapTapManager>();
        channel.Init(new HouseChannel(World.Preferences, mood));
        uChannel = "taptap";
    }

    public void SetLoginCompleteFunc(Action<bool, string, string, string> completeFunc) => CompleteFunc = completeFunc;

    public void Login() => TapTapManager.Instance.Login(CompleteFunc);

    protected override void Created() => LoginBtn?.IsActive = false;
}

/// <summary>Holds the account of one world's player, longer than the scene in which he signed in.</summary>
internal sealed class ChannelAccount : YSingleton<ChannelAccount>
{
    public string Id { get; set; } = "";

    public string Name { get; set; } = "";

    public string More { get; set; } = "";

    public string Channel { get; set; } = "";
}
