using static Morvane.Content.HouseColors;

namespace Morvane.Content;

/// <summary>What pages are made of: bodies, entries, and the tape between a body and its words.</summary>
internal static class MenuKit
{
    /// <summary>A page that fills the picture, darkens the game and keeps the pointer to itself.</summary>
    public static MenuPage Page(this SceneObject item, MenuPageIndex index, bool darkens = true)
    {
        item.Add<Rectangle>().Stretch();
        var page = item.Add<MenuPage>();
        page.menuPageIndex = index;
        if (!darkens)
            return page;

        item.Get<Rectangle>().TakesPointer = true;
        SceneObject backdrop = item.Fill("Backdrop").Object;
        backdrop.Add<CanvasRoot>().IsBackdrop = true;
        backdrop.Cover("vignette");
        return page;
    }

    /// <summary>Goes onto a body before its words.</summary>
    public static MenuSelectionBox SelectionTape(this SceneObject body)
    {
        Picture tape = body.Image("tape", 0f, 0f, 1f, 1f).Turned(-0.8f);
        return tape.Object.Add<MenuSelectionBox>();
    }

    /// <summary>A word to click, whose lower left corner lies at a place.</summary>
    public static MenuButton Entry(
        this SceneObject body, string text, float x, float y, Action onClick, float size = 19f, Lettering? lettering = null)
    {
        Lettering look = lettering ?? Lettering.Sign;
        SceneObject item = body.Area(text, x, y, text.Length * size * 0.6f, size * 1.25f).Object;
        item.Add<MenuSelectableElement>();
        Rectangle place = item.Fill("Text");
        var label = place.Object.Add<Label>();
        (label.Text, label.FontSize, label.Style, label.Color) = (text, size, look.Style, look.Color);

        var button = item.Add<MenuButton>();
        button.customColors = true;
        button.colorNormal = button.colorHover = look.Color;
        button.colorClick = Red.ToColor();
        button.onClick += onClick;
        return button;
    }

    /// <summary>An entry that keeps its middle where it is, whatever its words are.</summary>
    public static MenuButton CenteredEntry(this SceneObject body, string text, float x, float y, Action onClick, float size = 19f)
    {
        MenuButton button = body.Entry(text, x, y, onClick, size);
        button.Object.Get<Rectangle>().Pivot = new Vector2(0.5f, 0f);
        return button;
    }

    /// <summary>Asks back before the entry acts.</summary>
    public static void AskFirst(this MenuButton entry, string header, string body, Action act)
    {
        var question = entry.Object.Add<MenuButtonPopUp>();
        (question.headerText, question.bodyText) = (header, body);
        question.headerColor = Red.ToColor();
        question.option1Event += act;
    }
}
