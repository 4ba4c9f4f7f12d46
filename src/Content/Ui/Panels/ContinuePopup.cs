using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>A slip that was torn off the last bill.</summary>
internal static class ContinuePopup
{
    private const float Width = 224f, Height = 196f;

    public static void AddTo(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Panel, darkens: false);
        page.popUpAnimation = true;
        var popup = item.Add<GameContinue_Popup>();
        SceneObject slip = item.TapedSheet("Slip", 470f, 60f, Width, Height);
        slip.SelectionTape();
        page.menuHeader = slip.Text(Lettering.Sign, 23f, "SECOND HELPING?", 0f, 154f, Width, 28f, AlignX.Center);
        page.menuHeader.WidthLimit = Width - 20f;
        slip.Text(Lettering.Typed, 9.2f, "you keep levels, money and items", 0f, 138f, Width, 14f, AlignX.Center);

        slip.Text(Lettering.Typed, 11.5f, "go on with this run", 18f, 108f, 150f, 18f);
        popup.text_Gem = slip.Text(Lettering.Sign.In(Red), 22f, "", 150f, 104f, 34f, 26f, AlignX.Right);
        slip.Text(Lettering.Typed, 10.5f, "gems", 187f, 106f, 34f, 16f);
        slip.Text(Lettering.Typed, 9.5f, "you have", 18f, 92f, 120f, 13f);
        var owned = slip.Child("Owned").Add<CurrencyTools>();
        owned.currencyType = CurrencyTools.CurrencyType.Gems;
        owned.currencyText = slip.Text(Lettering.Typed, 11f, "", 150f, 91f, 34f, 14f, AlignX.Right);

        slip.CenteredEntry("PAY", 46f, 50f, popup.OnClick_Button_Gem, 26f);
        slip.CenteredEntry("AD", 118f, 50f, popup.OnClick_Button_Ads, 26f);
        slip.CenteredEntry("NO", 180f, 50f, popup.OnClick_Button_Close, 26f);
        slip.Text(Lettering.Typed, 8f, "5 s, no gems", 83f, 40f, 70f, 11f, AlignX.Center);
        AddMatch(slip, popup);
    }

    private static void AddMatch(SceneObject slip, GameContinue_Popup popup)
    {
        const float length = 170f;
        SceneObject all = popup.matchObject = slip.Area("Match", (Width - length) / 2f, 20f, length, 5f).Object;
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
