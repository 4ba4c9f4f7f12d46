namespace Morvane;

/// <summary>Something that petty cash sells.</summary>
public sealed class PayItemSO
{
    public enum CostType { None, Pay, Coins, Gems, VideoAds }

    public string PayProductID = "";

    /// <summary>As the player reads it.</summary>
    public string PayName = "";

    /// <summary>Yuan or gems, as <see cref="costType"/> says.</summary>
    public int PayMoney;

    /// <summary>"coins", "gems" or "removeads".</summary>
    public string RewardType = "";

    /// <summary>Gold counts in thousands.</summary>
    public int RewardValue;

    public CostType costType;
}

/// <summary>The catalogue of petty cash.</summary>
public sealed class IAPManager : YSingleton<IAPManager>
{
    private const string IdStart = "com.palundra.quelmarsh.pay";

    public List<PayItemSO> PayItemSOList = [];
    public List<PayItemSO> CostItemSOList = [];

    public PayItemSO? GetPayItemSO(string productId) => PayItemSOList.Find(item => item.PayProductID == productId);

    public PayItemSO? GetCostItemSO(string productId) => CostItemSOList.Find(item => item.PayProductID == productId);

    protected override void Created()
    {
        base.Created();
        InitData();
    }

    /// <summary>Everything that is sold.</summary>
    private void InitData()
    {
        Add("100", 0, "removeads", PayItemSO.CostType.Pay, 29, 1);
        Add("210", 60, "gems", PayItemSO.CostType.Pay, 6, 60);
        Add("211", 300, "gems", PayItemSO.CostType.Pay, 30, 330);
        Add("212", 680, "gems", PayItemSO.CostType.Pay, 68, 780);
        Add("213", 1280, "gems", PayItemSO.CostType.Pay, 128, 1580);
        Add("214", 3280, "gems", PayItemSO.CostType.Pay, 328, 4280);
        Add("1", 5000, "coins", PayItemSO.CostType.VideoAds, 0, 5);
        Add("2", 5, "gems", PayItemSO.CostType.VideoAds, 0, 5);
        Add("200", 6000, "coins", PayItemSO.CostType.Gems, 6, 6);
        Add("201", 12000, "coins", PayItemSO.CostType.Gems, 12, 12);
        Add("202", 30000, "coins", PayItemSO.CostType.Gems, 30, 30);
        Add("203", 68000, "coins", PayItemSO.CostType.Gems, 68, 68);
    }

    private void Add(string id, int number, string reward, PayItemSO.CostType cost, int price, int amount)
    {
        string word = LocalizeManager.GetLocalizeStringByKey(reward == "coins" ? "golds" : reward, "InGame");
        PayItemSOList.Add(new PayItemSO
        {
            PayProductID = IdStart + id,
            PayName = number > 0 ? $"{number} {word}" : word,
            costType = cost,
            PayMoney = price,
            RewardType = reward,
            RewardValue = amount,
        });
    }
}

/// <summary>The button of one product.</summary>
public sealed class IAPPayItem : Component
{
    public string PayProductID = "";
    [Authored] public Label nameText = null!;
    [Authored] public Label moneyText = null!;
    [Authored] public MenuButton payButton = null!;

    public PayItemSO ItemSO { get; private set; } = null!;

    public void ClickPay()
    {
        switch (ItemSO.costType)
        {
            case PayItemSO.CostType.Pay:
                WebPayManager.Instance.Pay(ItemSO.PayName, ItemSO.PayMoney.ToString(), ItemSO.RewardType, ItemSO.RewardValue);
                break;
            case PayItemSO.CostType.Gems:
                TopCanvasManager.Instance.ShowPopupTip("Have you confirmed the exchange?", Exchange);
                break;
            case PayItemSO.CostType.VideoAds:
                AdsManager.Instance.ShowAds(Grant, type: 1);
                break;
        }
    }

    protected override void FirstFrame()
    {
        ItemSO = IAPManager.Instance.GetPayItemSO(PayProductID)!;
        nameText.Text = ItemSO.PayName;
        moneyText.Text = ItemSO switch
        {
            { costType: PayItemSO.CostType.Pay } => $"¥{ItemSO.PayMoney}",
            { PayMoney: not 0 } => ItemSO.PayMoney.ToString(),
            _ => LocalizeManager.GetLocalizeStringByKey("Free", "InGame"),
        };
        payButton.onClick += ClickPay;
    }

    private void Exchange()
    {
        if (IAPMoneyManager.Instance.SubtractGems(ItemSO.PayMoney))
            Grant();
    }

    private void Grant() => IAPMoneyManager.Instance.UpdateReward(ItemSO.RewardType, ItemSO.RewardValue);
}
