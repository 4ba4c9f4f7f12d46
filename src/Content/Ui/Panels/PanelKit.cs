namespace Morvane.Content;

/// <summary>What panels have beside the parts of pages.</summary>
internal static class PanelKit
{
    /// <summary>A strip to write on, whose lower left corner lies at a place.</summary>
    public static MenuTextField Field(
        this SceneObject body, string name, float x, float y, float width, float height, float size, int limit,
        string placeholder = "", AlignX align = AlignX.Left)
    {
        const float margin = 7f;
        SceneObject strip = body.Area(name, x, y, width, height).Object;
        Rectangle place = strip.Get<Rectangle>();
        place.Pivot = new Vector2(0.5f);
        place.Position += place.Size * 0.5f;
        strip.Add<MenuSelectableElement>();
        strip.Add<MenuElementHover>().hasHoverEffect = false; // it lifts by itself
        strip.Cover("label");
        Picture mark = strip.Image(PictureAtlas.Plain, margin, height * 0.5f, 1f, size * 1.2f).In(0x2B1A1F, 0.6f);
        Label text = strip.Text(Lettering.Embossed, size, "", margin, 0f, width - 2f * margin, height, align);
        text.WidthLimit = width - 2f * margin;
        Picture caret = strip.Image(PictureAtlas.Plain, margin, height * 0.5f, 1.2f, size * 1.05f).In(0xFFF6EC);
        var field = strip.Add<MenuTextField>();
        (field.textMesh, field.caret, field.mark) = (text, caret.Object.Get<Rectangle>(), mark.Object.Get<Rectangle>());
        field.mark.Pivot = new Vector2(0f, 0.5f);
        (field.characterLimit, field.placeholder) = (limit, placeholder);
        Sounds.Fill(field);
        return field;
    }

    /// <summary>Where the player reads what friends call him, and changes it.</summary>
    public static void NameField(this SceneObject body, float x, float y) =>
        body.Field("Name", x, y, 86f, 20f, 12f, 2 * ForeignText.LongestName, "Name", AlignX.Center).Object.Add<OwnName>();

    /// <summary>An entry on a body that has no tape: it changes its colour under the pointer.</summary>
    public static MenuButton SmallEntry(
        this SceneObject body, string text, float x, float y, Action onClick, float size = 11f, Lettering? lettering = null)
    {
        MenuButton button = body.Entry(text, x, y, onClick, size, lettering ?? Lettering.Typed);
        button.colorHover = HouseColors.Red.ToColor();
        return button;
    }
}
