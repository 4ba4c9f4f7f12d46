namespace Morvane;

/// <summary>An advertisement for something that nobody should have at home.</summary>
/// <param name="Title">What it is.</param>
/// <param name="Offer">What the firm says of it.</param>
/// <param name="LastLine">What the firm should have said first. It is spoken.</param>
/// <param name="Paper">The colour of the card.</param>
/// <param name="Clip">What happens to a buyer, once.</param>
public sealed record HouseAd(string Title, string Offer, string LastLine, Color Paper, PaperClip Clip);

/// <summary>The firm's own advertisements: cards that one asks for, and leaflets that the wind brings.</summary>
public sealed class HouseAds : YSingleton<HouseAds>
{
    public enum Event { CardShown, CardRewarded, CardClosed, LeafletShown, LeafletClosed }

    public HouseAd[] ads = [];

    /// <summary>The popup that shows a card.</summary>
    public Template? card;

    public HouseAdLeaflet? leaflet;

    private SceneObject? shownCard;
    private int last = -1;

    public bool IsShowingCard => shownCard.IsAlive();

    /// <summary>Fills the picture until the card has been seen, or closed.</summary>
    public void ShowCard(Action<Event> onEvent)
    {
        if (IsShowingCard || card is null || ads.Length == 0)
            return;

        shownCard = GameCanvasManager.Instance.LoadPopup(card);
        shownCard.Get<HouseAdCard>().Begin(Draw(), onEvent);
    }

    /// <summary>Blows a card into the player's face, but not into a film.</summary>
    public void ShowLeaflet(Action<Event> onEvent)
    {
        if (ads.Length > 0 && !HUDCanvas.IsFilmed)
            leaflet?.Begin(Draw(), onEvent);
    }

    internal static string Localize(string text) => LocalizeManager.GetLocalizeStringByKey(text, "InGame");

    /// <summary>Never the same one twice in a row.</summary>
    private HouseAd Draw()
    {
        int next = World.EffectRandom.Range(0, last < 0 ? ads.Length : ads.Length - 1);
        last = last >= 0 && next >= last ? next + 1 : next;
        return ads[last];
    }
}
