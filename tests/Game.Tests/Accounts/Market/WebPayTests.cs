namespace Morvane.Tests;

public sealed class WebPayTests : IDisposable, IWebView
{
    private readonly TestGame game = new TestGame("MainMenu").Begin();
    private readonly List<string> opened = [];
    private readonly List<string> asked = [];
    private string reply = "";

    public WebPayTests()
    {
        game.World.Program.WebView = this;
        game.Run(0.5f);
        Payments.Fetch = address =>
        {
            asked.Add(address);
            return reply.Length > 0 ? Task.FromResult(reply) : Task.FromException<string>(new HttpRequestException("Nobody is there."));
        };
        Payments.Address = "https://pay.example.org/";
    }

    private static WebPayManager Payments => WebPayManager.Instance;

    private static string OrderId => Payments.currOrderId;

    public void Dispose() => game.Dispose();

    bool IWebView.Open(Uri page)
    {
        opened.Add(page.AbsoluteUri);
        return true;
    }

    [Fact]
    public void NobodyPaysWithoutAnAddress_OrForWhatHeHas()
    {
        GameDataStatic.RemoveAds = 1;
        Payments.Pay("no more advertisements", "29", "removeads", 1); // he has that
        Payments.Address = "";
        Payments.Pay("60 gems", "6", "gems", 60);
        Payments.CheckOrder();
        game.Run(3f);
        Assert.Empty(opened.Concat(asked));
    }

    [Fact]
    public void AnOrderThatIsPaidPaysOnce()
    {
        Payments.Pay("300 gems & more", "30", "gems", 330);
        Payments.Pay("300 gems & more", "30", "gems", 330); // the page is still open
        Assert.Equal(21, OrderId.Length);
        Assert.StartsWith($"https://pay.example.org/?widout_trade_no={OrderId}&widsubject=300%20gems%20%26%20more_", Assert.Single(opened));

        Payments.CloseWebView();
        game.Run(3f);
        Assert.Equal($"https://pay.example.org/query_order.php?out_trade_no={OrderId}", Assert.Single(asked));
        Assert.Single(Payments.GetPendingOrders()); // nobody answered

        reply = Reply("WAIT_BUYER_PAY", "0");
        Ask();
        Assert.Equal((20, 1), (GameDataStatic.Gem, Payments.GetPendingOrders().Count));

        reply = Reply("TRADE_SUCCESS", "0");
        Ask();
        Ask();
        Assert.Equal((350, 0), (GameDataStatic.Gem, Payments.GetPendingOrders().Count));

        Payments.SaveOrder(OrderId, "", "30", "gems", 330); // as if the program had ended before the order was struck out
        Ask();
        Assert.Equal((350, 0), (GameDataStatic.Gem, Payments.GetPendingOrders().Count));
    }

    [Theory]
    [InlineData("<html>busy</html>", 1)]
    [InlineData("""{"status": "success", "orders": [null, {}]}""", 1)]
    [InlineData("""{"status": "success"}""", 1)]
    [InlineData("""{"status": "error", "message": "no"}""", 0)]
    [InlineData("""{"status": "success", "orders": [{"out_trade_no": "1", "trade_status": "TRADE_SUCCESS", "get": 1}]}""", 0)]
    [InlineData("""{"status": "success", "orders": [{"out_trade_no": "1", "trade_status": "TRADE_CLOSED", "get": "0"}]}""", 0)]
    public void AnOrderIsGivenUp_OnlyWhenItHasEnded_OrAfterThreeRefusals(string answer, int left)
    {
        Payments.SaveOrder("1", "", "6", "gems", 60);
        (Payments.currOrderId, reply) = ("1", answer);
        Ask();
        Ask();
        Ask();
        Assert.Equal((20, left), (GameDataStatic.Gem, Payments.GetPendingOrders().Count));
    }

    private static string Reply(string status, string get) =>
        $$"""{"status": "success", "orders": [{"out_trade_no": "{{OrderId}}", "trade_status": "{{status}}", "money": "30", "get": "{{get}}"}]}""";

    private void Ask()
    {
        Payments.CheckOrder();
        game.Run(2.2f);
    }
}
