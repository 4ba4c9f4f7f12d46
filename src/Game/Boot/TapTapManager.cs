namespace Morvane;

/// <summary>Signs the player in at the channel, and hears whether he may play.</summary>
public sealed class TapTapManager : Component
{
    internal const int Passed = 500, HasLeft = 1000;
    private const int SwitchesAccount = 1001, StopsVerification = 9002, AgeLimit = 1100, NoAnswer = 1200;

    private HouseChannel channel = null!;

    public TapTapManager() => ComplianceCallback = OnCompliance;

    public static TapTapManager Instance => World.Find<TapTapManager>();

    public Action<bool, string, string, string>? CompleteFunc;

    /// <summary>Hears code and message of each check.</summary>
    public Action<int, string> ComplianceCallback;

    public void TapLogin() => StartRoutine(LogIn());

    public void Login(Action<bool, string, string, string>? completeFunc)
    {
        CompleteFunc = completeFunc;
        TapLogin();
    }

    public void Logout() => channel.Logout();

    /// <summary>Lets the player say in public how he likes the game.</summary>
    public static void OpenReview() => WebLink.Open(GameAddress.Reviews);

    internal void Init(HouseChannel ours) => channel = ours;

    private IEnumerator<Wait> LogIn()
    {
        ChannelUser? user = channel.GetCurrentAccount();
        Log.Info(user is null
            ? "GetCurrentTapAccount- account = null"
            : $"GetCurrentTapAccount- openId: {user.OpenId} name: {user.Name}");
        yield return Wait.NextFrame;

        user ??= AskPlayer();
        if (user is null)
        {
            CompleteFunc?.Invoke(false, "", "", "");
            yield break;
        }

        StartRoutine(CheckCompliance());
        CompleteFunc?.Invoke(true, user.OpenId, user.Name, $"{user.UnionId}|{user.Avatar}");
    }

    private ChannelUser? AskPlayer()
    {
        try
        {
            ChannelUser user = channel.Login();
            Log.Info("登录成功，当前用户 ID：" + user.UnionId);
            return user;
        }
        catch (OperationCanceledException)
        {
            Log.Info("用户取消登录");
        }
        catch (InvalidOperationException error)
        {
            Log.Info($"登录失败，出现异常：{error.Message}");
        }

        return null;
    }

    /// <summary>The answer comes when the game has gone on already.</summary>
    private IEnumerator<Wait> CheckCompliance()
    {
        yield return Wait.NextFrame;
        ComplianceCallback(channel.CheckCompliance(), "");
    }

    private void OnCompliance(int code, string message)
    {
        if (code is HasLeft or SwitchesAccount or StopsVerification)
        {
            Logout();
            CompleteFunc?.Invoke(false, "", "", "");
        }
        else if (code is not (Passed or AgeLimit or NoAnswer))
        {
            Log.Info("其他可选回调");
        }

        Log.Info($"ComplianceCallback - code: {code} errorMsg: {message}");
    }
}
