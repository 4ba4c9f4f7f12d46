namespace Morvane;

/// <summary>Offers gold for a card, and goes by itself.</summary>
public sealed class GameTipAds_Popup : PanelController
{
    public float remainTime = 10f;
    public Label? countdownText;
    [Authored] public MenuButton adsButton = null!;

    /// <summary>What it offers, in thousands.</summary>
    public int AddGolds = 5;

    public void OnAdsButtonClick() => AdsManager.Instance.ShowAds(TriggerAddGoldsEvent, type: 1);

    public void TriggerAddGoldsEvent()
    {
        EventManager.TriggerEvent(GameEvent.AddGolds, AddGolds);
        if (this.IsAlive())
            Hide();
    }

    protected override void FirstFrame() => adsButton.onClick += OnAdsButtonClick;

    protected override void Update()
    {
        if (HouseAds.Instance.IsShowingCard)
            return; // it would close below the card that it has offered

        bool isOver = CountDown(ref remainTime);
        countdownText?.Text = MathF.Ceiling(remainTime).ToString();
        if (isOver || Page is { WantsBack: true })
            Hide();
    }
}
