using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>A slip that offers money for a card.</summary>
internal static class AdTip
{
    public static void AddTo(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Panel, darkens: false);
        page.popUpAnimation = true;
        var popup = item.Add<GameTipAds_Popup>();
        SceneObject slip = item.TapedSheet("Slip", 470f, 40f, 220f, 120f);
        slip.SelectionTape();
        page.menuHeader = slip.Text(Lettering.Sign.In(Red), 22f, "SHORT OF CASH?", 0f, 78f, 220f, 28f, AlignX.Center);
        slip.Text(Lettering.Typed, 10.5f, "$5.000 for watching a 5-second ad", 0f, 60f, 220f, 14f, AlignX.Center);
        popup.adsButton = slip.CenteredEntry("SHOW ME", 70f, 22f, static () => { }, 20f);
        slip.CenteredEntry("NO", 160f, 22f, popup.Hide, 20f);
        popup.countdownText = slip.Text(Lettering.Typed, 9f, "", 190f, 10f, 20f, 12f);
    }
}
