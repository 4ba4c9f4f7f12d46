using System.Globalization;
using System.Security.Cryptography;

namespace Morvane;

/// <summary>
/// Sells for real money, on a page in the player's own browser. An order is noted before the page opens, and asked about
/// until it has ended. Without an address there is nothing of all this, and nobody is asked anything.
/// </summary>
public sealed partial class WebPayManager : YSingleton<WebPayManager>
{
    private const string AddressKey = "PaymentAddress";
    private const double PAY_COOLDOWN_TIME = 60.0;
    private const float QueryDelay = 2f;

    /// <summary>When the last payment began.</summary>
    public double lastPayTime = -PAY_COOLDOWN_TIME;

    /// <summary>The order of the last payment.</summary>
    public string currOrderId = "";

    /// <summary>The page that is open now.</summary>
    public WebPage? webView;

    /// <summary>The payment server; empty for none. It is remembered.</summary>
    public string Address
    {
        get => World.Preferences.GetString(AddressKey);
        set
        {
            World.Preferences.Set(AddressKey, value.TrimEnd('/'));
            World.Preferences.Flush();
        }
    }

    /// <summary>Opens the payment page for a product.</summary>
    /// <param name="widsubject">Its name.</param>
    /// <param name="widtotal_fee">Its price in yuan.</param>
    /// <param name="rewardtype">"gems", "coins" or "removeads".</param>
    /// <param name="rewardamount">Gold in thousands.</param>
    public void Pay(string widsubject, string widtotal_fee, string rewardtype, int rewardamount)
    {
        if (Address.Length == 0)
            return;

        if (rewardtype == "removeads" && GameDataStatic.RemoveAds == 1)
        {
            TopCanvasManager.Instance.ShowTip("You have that already.");
            return;
        }

        if (World.Time - lastPayTime < PAY_COOLDOWN_TIME)
        {
            Log.Warning("支付冷却中，1 分钟之后再试", this);
            TopCanvasManager.Instance.ShowTip("Pay to cool and try again after 1 minute");
            return;
        }

        lastPayTime = World.Time;
        string subject = $"{widsubject}_{PlayFabStatic.playFabId}_vrqk_Desktop";
        string orderId = GenerateUniqueOrderId();
        SaveOrder(orderId, subject, widtotal_fee, rewardtype, rewardamount);
        currOrderId = orderId;
        Log.Info("orderId: " + orderId, this);
        webView = WebPage.Open(
            $"{Address}/?widout_trade_no={orderId}&widsubject={Uri.EscapeDataString(subject)}&widtotal_fee={Uri.EscapeDataString(widtotal_fee)}",
            Leave);
        if (webView is null)
            Leave();
        else
            SetScreenOrientation(ScreenOrientation.Portrait);
    }

    /// <summary>Tries the way to the payment server, for developers. Nobody is given what it buys.</summary>
    public void TestPay()
    {
        if (World.Setup.IsDeveloper)
            Pay("测试商品", "1", "coin", 10);
    }

    /// <summary>21 digits: the day, and a number that nobody can guess.</summary>
    public string GenerateUniqueOrderId() =>
        DateTime.UtcNow.ToString("yyyyMMdd", CultureInfo.InvariantCulture) + RandomNumberGenerator.GetString("0123456789", 13);

    /// <summary>Asks how the last payment ended.</summary>
    public void CheckOrder() => StartRoutine(CheckOrderStatus([currOrderId]));

    public void CloseWebView() => webView?.Close();

    /// <summary>True while a payment page is open.</summary>
    public bool CheckApplicationPause() => webView is not null;

    public void SetScreenOrientation(ScreenOrientation orientation) => World.Program.Orientation = orientation;

    protected override void FirstFrame()
    {
        Object.RunsWhileHalted = true;
        StartRoutine(CheckOrderStatus([.. GetPendingOrders().Select(static order => order.orderId)]));
    }

    private void Leave()
    {
        (webView, lastPayTime) = (null, -PAY_COOLDOWN_TIME);
        SetScreenOrientation(ScreenOrientation.LandscapeLeft);
        CheckOrder();
    }
}
