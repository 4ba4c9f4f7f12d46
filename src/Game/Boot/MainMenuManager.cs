using System.Globalization;

namespace Morvane;

/// <summary>Brings the game up: signs the player in, and goes on to the main menu when all is there.</summary>
public sealed partial class MainMenuManager : Component
{
    /// <summary>Keys of the table "InGame".</summary>
    private const string SigningIn = "登录中...", Entering = "正在加载场景...请耐心等待", Reading = "正在解析资源...请耐心等待";

    private const float LeastTime = 1f;

    /// <summary>Seconds after which a slow machine begins without all of its sounds.</summary>
    private const float Patience = 8f;

    /// <summary>Who has an account on a server that is silent shall not wait for it here.</summary>
    private const float AccountPatience = 1.5f;

    public static MainMenuManager instance => World.Find<MainMenuManager>();

    [Authored] public GasRing loadingSlider = null!;
    [Authored] public Label loadingText = null!;

    /// <summary>How much is there of what the game needs, from 0 to 1.</summary>
    public Func<float> readiness = static () => 1f;

    private Routine? entering;
    private bool isRefused;

    /// <summary>The login may also fail late: the player has left the channel while the game was coming up.</summary>
    public void CompleteFunc(bool result, string uid, string uname, string paramStr)
    {
        StopRoutine(entering);
        isRefused = !result;
        if (isRefused)
        {
            if (ChannelSDKManager.Instance.LoginBtn is { } again && again.IsAlive())
                again.IsActive = true;

            return;
        }

        (ChannelSDKManager.uid, ChannelSDKManager.uName, ChannelSDKManager.uParam) = (uid, uname, paramStr);
        entering = StartRoutine(OpenAccount());
    }

    public void ActionFunc(bool isSheid)
    {
        if (!isRefused)
            EnterGame();
    }

    public void EnterGame() => entering = StartRoutine(LoadScene("Main"));

    public IEnumerator<Wait> LoadScene(string scene)
    {
        yield return Wait.EndOfFrame;
        double latest = World.RealTime + Patience;
        for (double began = World.Time; World.Time < began + LeastTime || !IsReady(latest);)
        {
            float share = MathF.Min((float)(World.Time - began) / LeastTime, readiness());
            ShowProgress(share, Percent(share));
            yield return Wait.NextFrame;
        }

        ShowProgress(1f, Localize(Entering));
        yield return Wait.EndOfFrame;
        World.LoadScene(scene);
    }

    /// <summary>Play goes on while other threads make what the scene needs.</summary>
    public IEnumerator<Wait> LoadSceneAsync(string scene)
    {
        const float speed = 3f, almost = 0.9f;
        SceneLoad load = World.LoadSceneInBackground(scene);
        for (float shown = 0f; !load.IsDone;)
        {
            shown = MathF.Min(shown + speed * Delta, load.Progress < almost ? load.Progress : 1f);
            ShowProgress(shown, shown >= 0.99f ? Localize(Reading) : Percent(shown));
            yield return Wait.NextFrame;
        }
    }

    /// <summary>The button tries again, and goes so that nobody signs in twice at once.</summary>
    public void StartChannelLogin()
    {
        ChannelSDKManager.Instance.LoginBtn?.IsActive = false;
        StartRoutine(IStartChannelLogin());
    }

    public static IEnumerator<Wait> IStartChannelLogin()
    {
        yield return Wait.EndOfFrame;
        ChannelSDKManager.Instance.Login();
    }

    /// <summary>Nobody watches how the game is played: it ends in the log.</summary>
    public static void InitUmeng() => Log.Info($"Begun, by way of {ChannelSDKManager.uChannel}.");

    /// <summary>Opens the state's record of the game, where there is one.</summary>
    public static void LinkAppInfoClick() => WebLink.Open(GameAddress.Record);

    /// <summary>Tells in the log whether the web can be reached. The game itself never asks.</summary>
    public static IEnumerator<Wait> GetGoogle()
    {
        RemoteWork<string> page = RemoteWork<string>.Start(static async () =>
        {
            using var client = new HttpClient();
            return await client.GetStringAsync(new Uri(GameAddress.Probe));
        });
        yield return Wait.Until(() => page.IsDone);
        Log.Info(page.Value ?? "Error: " + page.Fault);
    }

    protected override void FirstFrame()
    {
        ChannelSDKManager channel = ChannelSDKManager.Instance;
        channel.Init();
        channel.CompleteFunc = CompleteFunc;
        StartRoutine(IStartChannelLogin());
        loadingText.Text = Localize(SigningIn);
        InitUmeng();
        if (RemoteContent.Find(World) is { } content)
            _ = RemoteWork<bool>.Start(content.UpdateAsync); // what comes counts from the next start on
    }

    private static string Percent(float share) => (share * 100f).ToString("F0", CultureInfo.InvariantCulture) + "%";

    private static string Localize(string key) => LocalizeManager.GetLocalizeStringByKey(key, "InGame");

    private void ShowProgress(float share, string text) => (loadingSlider.Value, loadingText.Text) = (share, text);

    /// <summary>Whoever presses something doesn't want to wait for the last sounds.</summary>
    private bool IsReady(double latest) => World.Find<CdnManager>() is not { IsOpen: true }
        && (readiness() >= 1f || World.RealTime > latest || World.Input.WentDown.Count > 0);

    private IEnumerator<Wait> OpenAccount()
    {
        NakamaManager accounts = NakamaManager.Instance;
        for (double latest = World.Time + AccountPatience; !accounts.IsSettled && World.Time < latest;)
            yield return Wait.NextFrame;

        if (accounts.GetConnection().Client is null)
            EnterGame();
        else
            PlayFabStatic.Start(ChannelSDKManager.uid, ActionFunc);
    }
}
