namespace Morvane;

/// <summary>Petty cash. What costs real money is there only if there is somebody to pay it to.</summary>
public sealed class ShopUI_Popup : PanelController
{
    private const int FewColumns = 3, ManyColumns = 4;

    [Authored] public SceneObject tray = null!;
    [Authored] public Template compartment = null!;

    /// <summary>Between two compartments.</summary>
    public float gap;

    /// <summary>What new players don't see, if the desk wants it so: all that costs real money.</summary>
    public List<SceneObject> ShieldGroup = [];

    protected override void FirstFrame()
    {
        bool takesMoney = WebPayManager.Instance.Address.Length > 0;
        List<PayItemSO> products =
        [
            .. IAPManager.Instance.PayItemSOList.Where(item => takesMoney || item.costType != PayItemSO.CostType.Pay)
                .OrderBy(static item => item.costType == PayItemSO.CostType.Pay),
        ];
        int columns = takesMoney ? ManyColumns : FewColumns;
        int rows = (products.Count + columns - 1) / columns;
        Vector2 step = (tray.Get<Rectangle>().Size + new Vector2(gap)) / new Vector2(columns, rows);
        for (int i = 0; i < products.Count; i++)
        {
            SceneObject item = ItemCloneManager.CreateItem(compartment, tray)!;
            var place = item.Get<Rectangle>();
            place.Position = step * new Vector2(i % columns, rows - 1 - i / columns);
            place.Size = step - new Vector2(gap);
            item.Get<CashCompartment>().Setup(products[i], place.Size.Y);
            if (products[i].costType == PayItemSO.CostType.Pay)
                ShieldGroup.Add(item);
        }

        foreach (SceneObject shielded in ShieldGroup)
            shielded.IsActive = !GameShieldManager.Instance.IsShield;
    }

    protected override void Update()
    {
        if (Page is { WantsBack: true })
            Hide();
    }
}

/// <summary>One compartment of the box: how a product looks there, and what it is paid in.</summary>
public sealed class CashCompartment : Component
{
    [Authored] public Picture icon = null!;
    [Authored] public IAPPayItem product = null!;

    /// <summary>Stands behind the price.</summary>
    [Authored] public Label unitText = null!;

    /// <summary>It is paid in cards, of which so many have been seen today.</summary>
    private int? cardsSeen;

    public void Setup(PayItemSO item, float height)
    {
        const float written = 35f; // the height of name and price
        var picture = icon.Object.Get<Rectangle>();
        picture.Position = new Vector2(0f, (written + height) / 2f);
        picture.Scale = new Vector2(MathF.Min((height - written) / picture.Size.Y, 1f));

        product.PayProductID = item.PayProductID;
        icon.Sprite = item.RewardType switch { "gems" => "cash gem", "coins" => SavingsOf(item.RewardValue), _ => "cash leaflet" };
        unitText.Text = item.costType switch
        {
            PayItemSO.CostType.Gems => "gems",
            PayItemSO.CostType.VideoAds => PriceInAdverts(),
            _ => "",
        };
        const float Gap = 0.04f;
        float middle = item.costType == PayItemSO.CostType.Gems ? 0.44f : 0.33f; // a price is shorter than its unit
        var price = product.moneyText.Object.Get<Rectangle>();
        price.AnchorMax = new Vector2(middle - Gap / 2f, 0f);
        unitText.Object.Get<Rectangle>().AnchorMin = new Vector2(middle + Gap / 2f, 0f);
        if (unitText.Text.Length > 0)
            return;

        price.AnchorMax = new Vector2(1f, 0f);
        product.moneyText.AlignX = AlignX.Center;
    }

    protected override void Update()
    {
        if (cardsSeen is not null && cardsSeen != AdsManager.Instance.adsShownToday)
            unitText.Text = PriceInAdverts();
    }

    /// <summary>After "Free". Nobody shall believe that he can watch himself rich: there are some a day.</summary>
    private string PriceInAdverts()
    {
        int left = AdsManager.Instance.LeftToday();
        cardsSeen = AdsManager.Instance.adsShownToday;
        return left > 0 ? "with advert" : "tomorrow";
    }

    /// <summary>Where people keep so many thousands.</summary>
    private static string SavingsOf(int thousands) => thousands switch
    {
        < 6 => "cash coin",
        < 12 => "cash roll",
        < 30 => "cash sock",
        < 60 => "cash jar",
        _ => "cash pillowcase",
    };
}
