using System.Text.Json;
using Morvane.Accounts;

namespace Morvane.Tests;

/// <summary>
/// A player who watches a card, tries a code, pays for gems, and begins again. Each way pays in an amount of its own, so
/// that the wallet tells how often he got what.
/// </summary>
internal static class EarningGame
{
    public const int Cards = 1, Codes = 2, Ways = 3;

    /// <summary>Gold, in thousands.</summary>
    public const int PerCard = 1, PerCode = 100;

    public const int GemsPerOrder = 60;

    /// <summary>No day has more cards, and no minute more codes.</summary>
    private const int MostDeeds = 14;

    public static void Play(string folder, Action<int> tell)
    {
        WriteCodes(folder);
        using TestGame game = Open(folder);
        for (int deed = 1; deed <= MostDeeds; deed++)
        {
            tell(deed);
            switch (deed % Ways)
            {
                case Cards: WatchCard(game); break;
                case Codes: TryCode(game, deed); break;
                default: Buy(game, folder); break;
            }
        }

        using var pause = new ManualResetEventSlim();
        for (; ; pause.Wait(100)) // until somebody kills it, or there is nobody any more who would
            tell(MostDeeds);
    }

    /// <summary>Begins a game whose payment server is a file that outlives it. What was ordered and not paid is paid first.</summary>
    public static TestGame Open(string folder)
    {
        var game = new TestGame("MainMenu", dataPath: folder);
        WebPayManager payments = WebPayManager.Instance;
        payments.Fetch = address => Task.FromResult(Orders(folder).Query(address.Split('=')[1].Split(',')));
        payments.Address = "https://pay.example.org";
        foreach (WebPayManager.OrderEntry order in payments.GetPendingOrders())
            Orders(folder).Finish(order.orderId, order.widtotal_fee, isPaid: true);

        game.Begin();
        WaitFor(game, static () => NakamaManager.Instance.GetConnection().Client is not null);
        WaitFor(game, () => payments.GetPendingOrders().Count == 0);
        return game;
    }

    public static void TryCode(TestGame game, int deed)
    {
        RedeemCode_Popup.Open($"CODE{deed}");
        var popup = World.Find<RedeemCode_Popup>()!;
        game.Run(0.1f);
        popup.ExchangeCode();
        WaitFor(game, () => !popup.isExchanging);
        popup.Hide();
        game.Run(0.1f);
    }

    /// <summary>Lets the desk write down all that it was told.</summary>
    public static void Close(TestGame game)
    {
        bool isAnswered = false;
        NakamaManager.Instance.GetConnection().Client!.Ask<DeskAccount>(
            NakamaManager.Instance, DeskQuestion.Account, "", _ => isAnswered = true, static _ => { });
        WaitFor(game, () => isAnswered);
        game.World.Quit();
    }

    private static OrderBook Orders(string folder) => new(Path.Combine(folder, "orders.txt"));

    /// <summary>Threads and disks take the time that they need.</summary>
    private static void WaitFor(TestGame game, Func<bool> isDone) => Assert.True(game.RunUntil(isDone, 10_000f));

    private static void WatchCard(TestGame game)
    {
        AdsManager.Instance.ShowAds(static () => IAPMoneyManager.Instance.UpdateReward("coins", PerCard), type: 1);
        game.Run(6f);
    }

    private static void Buy(TestGame game, string folder)
    {
        WebPayManager payments = WebPayManager.Instance;
        payments.Pay("60 gems", "6", "gems", GemsPerOrder);
        Orders(folder).Finish(payments.currOrderId, "6", isPaid: true);
        payments.CloseWebView();
        WaitFor(game, () => payments.GetPendingOrders().Count == 0);
    }

    private static void WriteCodes(string folder)
    {
        var codes = Enumerable.Range(1, MostDeeds)
            .ToDictionary(static deed => $"CODE{deed}", static _ => new { rewardType = "coins", amount = PerCode });
        string desk = Directory.CreateDirectory(Path.Combine(folder, "account")).FullName;
        File.WriteAllText(Path.Combine(desk, "desk.json"), JsonSerializer.Serialize(new { Codes = codes }));
    }
}
