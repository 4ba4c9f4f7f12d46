using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>Hangs from the last bill, as long as there is a choice.</summary>
internal static class ContinuePopup
{
    private const float Width = 236f, Height = 84f;

    public static void AddTo(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Panel, darkens: false);
        var popup = item.Add<GameContinue_Popup>();
        SceneObject slip = item.Area("Slip", 242f, 38f, Width, Height).Object;
        slip.Shade(0.5f, 3f);
        slip.Cover("paper").Color = new Color(0.8f, 0.8f, 0.62f); // as the bill is in its lamp
        for (float x = 6f; x < Width - 6f; x += 8f)
            slip.Area("Perforation", x, Height - 3f, 4f, 1.2f).Object.Cover(PictureAtlas.Plain).In(Dark, 0.6f);

        slip.SelectionTape();
        page.menuHeader = slip.Text(Lettering.Sign, 16f, "SECOND HELPING?", 10f, 61f, 142f, 18f);
        page.menuHeader.WidthLimit = 142f;
        popup.gainText = slip.Text(Lettering.Typed, 7.5f, "you keep levels and items", 10f, 50f, 160f, 10f);
        popup.text_Gem = slip.Text(Lettering.Sign.In(Red), 20f, "", 158f, 59f, 34f, 22f, AlignX.Right);
        slip.Text(Lettering.Typed, 10f, "gems", 195f, 62f, 34f, 14f);
        slip.Text(Lettering.Typed, 7.5f, "you have", 168f, 50f, 40f, 10f);
        var owned = slip.Child("Owned").Add<CurrencyTools>();
        owned.currencyType = CurrencyTools.CurrencyType.Gems;
        owned.currencyText = slip.Text(Lettering.Typed, 7.5f, "", 200f, 50f, 26f, 10f, AlignX.Right);

        slip.CenteredEntry("PAY", 48f, 21f, popup.OnClick_Button_Gem, 24f);
        slip.CenteredEntry("AD", 120f, 21f, popup.OnClick_Button_Ads, 24f);
        slip.CenteredEntry("NO", 188f, 21f, popup.OnClick_Button_Close, 24f);
        slip.Text(Lettering.Typed, 7.5f, "5 s, no gems", 85f, 11f, 70f, 10f, AlignX.Center);
        AddMatch(slip, popup);
    }

    private static void AddMatch(SceneObject slip, GameContinue_Popup popup)
    {
        const float length = 170f;
        SceneObject all = popup.matchObject = slip.Area("Match", (Width - length) / 2f, 4f, length, 5f).Object;
        all.Cover(PictureAtlas.Plain).In(0x5A4A3A, 0.35f);
        SceneObject stick = all.Fill("Stick").Object;
        popup.match = stick.Add<HudBar>();
        Picture wood = stick.Cover(PictureAtlas.Plain).In(0xC8934E);
        popup.match.fill = wood.Object.Get<Rectangle>();
        SceneObject head = wood.Object.Area("Head", 0f, 0f, 0f, 0f).Object;
        Rectangle end = head.Get<Rectangle>();
        (end.AnchorMin, end.AnchorMax) = (new Vector2(1f, 0.5f), new Vector2(1f, 0.5f));
        head.Image("spark", 0f, 2f, 22f, 22f).In(Orange);
        popup.match.Jump(1f);
    }
}
