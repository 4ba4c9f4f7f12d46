using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The slip that takes a code which was found somewhere.</summary>
internal static class FoundCode
{
    public static void AddTo(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Panel);
        page.popUpAnimation = true;
        var popup = item.Add<RedeemCode_Popup>();
        SceneObject slip = item.TapedSheet("Slip", 356f, 110f, 244f, 168f);
        slip.SelectionTape();
        page.menuHeader = slip.Text(Lettering.Sign.In(Red), 18.5f, "FOUND SOMETHING?", 0f, 126f, 244f, 28f, AlignX.Center);
        slip.Text(Lettering.Typed, 9.2f, "earlier porters left codes in the rooms", 0f, 111f, 244f, 14f, AlignX.Center);
        popup.CodeInput = slip.Field("Code", 32f, 68f, 180f, 30f, 17f, 32, "CODE", AlignX.Center);
        popup.CodeInput.isUpperCase = true;
        popup.CodeInput.onSubmit += popup.ExchangeCode;
        slip.CenteredEntry("TRY IT", 78f, 22f, popup.ExchangeCode, 20f);
        slip.CenteredEntry("BACK", 176f, 22f, popup.Hide, 20f);
    }
}
