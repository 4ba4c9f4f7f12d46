using System.Text.Json;

namespace Morvane;

public sealed partial class WebPayManager
{
    private const string WEBPAY_ORDER_KEY = "WebPayPendingOrders";
    private const int MAX_RETRY_COUNT = 3;
    private const int LargestReply = 64 * 1024;
    private const string Success = "success", Paid = "TRADE_SUCCESS", Closed = "TRADE_CLOSED";

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    /// <summary>Fetches a page. Tests bring their own.</summary>
    public Func<string, Task<string>> Fetch { get; set; } = FetchFromWebAsync;

    public void SaveOrder(string orderId, string subject, string fee, string rewardType, int rewardAmount)
    {
        List<OrderEntry> orders = GetPendingOrders();
        if (orders.Exists(order => order.orderId == orderId))
            return;

        orders.Add(new OrderEntry
        {
            orderId = orderId,
            widsubject = subject,
            widtotal_fee = fee,
            rewardtype = rewardType,
            rewardamount = rewardAmount,
        });
        Store(orders);
    }

    /// <summary>Orders of which nobody knows how they ended.</summary>
    public List<OrderEntry> GetPendingOrders() =>
        TryRead<OrderData>(World.Preferences.GetString(WEBPAY_ORDER_KEY))?.orders?.OfType<OrderEntry>().ToList() ?? [];

    /// <summary>Asks the payment server about orders, and grants what was paid for.</summary>
    public IEnumerator<Wait> CheckOrderStatus(IReadOnlyList<string> orderIds)
    {
        if (orderIds.Count == 0 || Address.Length == 0)
            yield break;

        yield return Wait.Seconds(QueryDelay);
        string joined = string.Join(',', orderIds);
        Log.Info("joinedOrderIds: " + joined, this);
        Task<string> reply = Fetch($"{Address}/query_order.php?out_trade_no={joined}");
        while (!reply.IsCompleted)
            yield return Wait.NextFrame;

        if (reply.IsCompletedSuccessfully)
            Settle(orderIds, reply.GetAwaiter().GetResult());
        else
            Log.Warning("查询订单失败: " + reply.Exception?.InnerException?.Message, this);
    }

    private void Settle(IReadOnlyList<string> asked, string text)
    {
        if (TryRead<Reply>(text) is not { } reply)
        {
            Log.Warning("The payment server's answer can't be read.", this);
            return;
        }

        List<OrderEntry> pending = GetPendingOrders();
        if (reply.status == Success)
        {
            foreach (ReplyOrder? order in reply.orders ?? [])
                Settle(pending, order);
        }
        else
        {
            Log.Warning("查询订单失败: " + reply.message, this);
            foreach (OrderEntry order in pending.Where(order => asked.Contains(order.orderId)))
                order.retryCount++;

            foreach (OrderEntry order in pending.FindAll(static order => order.retryCount >= MAX_RETRY_COUNT))
            {
                Log.Warning($"订单 {order.orderId} 查询超过 {MAX_RETRY_COUNT} 次，已从本地删除。", this);
                pending.Remove(order);
            }
        }

        Store(pending);
    }

    /// <summary>Wallet and order number are written at once, so an order pays once, whenever the program ends.</summary>
    private void Settle(List<OrderEntry> pending, ReplyOrder? order)
    {
        bool hasEnded = order?.trade_status is Paid or Closed;
        if (!hasEnded || pending.Find(entry => entry.orderId == order!.out_trade_no) is not { } entry)
            return;

        if (order!.trade_status == Paid && order.get.ToString() == "0")
        {
            IAPMoneyManager.Instance.UpdateReward(entry.rewardtype, entry.rewardamount, entry.orderId);
            Log.Info($"订单 {entry.orderId} 支付成功。", this);
        }

        pending.Remove(entry);
    }

    private void Store(List<OrderEntry> orders)
    {
        World.Preferences.Set(WEBPAY_ORDER_KEY, JsonSerializer.Serialize(new OrderData { orders = [.. orders] }, format));
        World.Preferences.Flush();
    }

    private static async Task<string> FetchFromWebAsync(string address)
    {
        using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(10), MaxResponseContentBufferSize = LargestReply };
        return await client.GetStringAsync(new Uri(address));
    }

    private static T? TryRead<T>(string text) where T : class
    {
        try
        {
            return text.Length > 0 ? JsonSerializer.Deserialize<T>(text, format) : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>How pending orders are stored.</summary>
    public sealed class OrderData
    {
        public OrderEntry?[]? orders;
    }

    public sealed class OrderEntry
    {
        public string orderId = "";

        /// <summary>How often the server refused to tell.</summary>
        public int retryCount;

        public string widsubject = "";
        public string widtotal_fee = "";
        public string rewardtype = "";
        public int rewardamount;
    }

    private sealed record Reply(string? status, string? message, ReplyOrder?[]? orders);

    private sealed record ReplyOrder(string? out_trade_no, string? trade_status, JsonElement get);
}
