using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>The way out for those who play without keys.</summary>
internal static class TouchPopups
{
    private const float Width = 220f;

    public static void AddPause(SceneObject item)
    {
        MenuPage page = item.Page(MenuPageIndex.Panel);
        var pause = item.Add<GamePause_Popup>();
        SceneObject sign = item.HangingSign("Sign", 250f, 120f, Width, 170f);
        sign.SelectionTape();
        page.menuHeader = sign.Text(Lettering.Sign.In(Red), 27f, "A BREAK?", 0f, 124f, Width, 32f, AlignX.Center);
        sign.CenteredEntry("CARRY ON", Width / 2f, 90f, pause.Hide);
        sign.CenteredEntry("QUIT THE JOB", Width / 2f, 58f, pause.ExitHandler);
        sign.CenteredEntry("END", Width / 2f, 28f, pause.EndHandler, 14f);
    }
}
