namespace Morvane.Content;

/// <summary>Puts things onto a canvas. Places count from the lower left corner of what they lie on.</summary>
public static class CanvasParts
{
    /// <summary>Makes an object a canvas of its own that fills the picture.</summary>
    public static void MakeCanvas(this SceneObject item, int order)
    {
        item.Add<Rectangle>().Stretch();
        item.Add<CanvasRoot>().DrawOrder = order;
    }

    /// <summary>Makes an object a canvas in the world, around its middle. It looks against z; a unit is that many metres.</summary>
    public static CanvasRoot MakeScreen(this SceneObject item, float unit, float width, float height)
    {
        var canvas = item.Add<CanvasRoot>();
        (canvas.IsInWorld, canvas.UnitSize) = (true, unit);
        item.Add<Rectangle>().Size = new Vector2(width, height);
        return canvas;
    }

    /// <summary>An area whose lower left corner lies at a place.</summary>
    public static Rectangle Area(this SceneObject parent, string name, float x, float y, float width, float height)
    {
        Rectangle place = parent.Part(name);
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (Vector2.Zero, Vector2.Zero, Vector2.Zero);
        (place.Position, place.Size) = (new Vector2(x, y), new Vector2(width, height));
        return place;
    }

    /// <summary>A part that fills what it lies on.</summary>
    public static Rectangle Fill(this SceneObject parent, string name)
    {
        Rectangle place = parent.Part(name);
        place.Stretch();
        return place;
    }

    /// <summary>Text whose box has its lower left corner at a place.</summary>
    public static Label Text(
        this SceneObject parent, Lettering lettering, float size, string text,
        float x, float y, float width, float height, AlignX align = AlignX.Left)
    {
        var label = parent.Area(text.Length > 0 ? text : "Text", x, y, width, height).Object.Add<Label>();
        (label.Style, label.Color) = (lettering.Style, lettering.Color);
        (label.FontSize, label.Text, label.AlignX) = (size, text, align);
        return label;
    }

    /// <summary>A picture around its middle. Without a size it has the one that it was painted in.</summary>
    public static Picture Image(
        this SceneObject parent, string sprite, float x, float y, float width = 0f, float height = 0f)
    {
        Rectangle place = parent.Area(sprite, x, y, width, height);
        place.Pivot = new Vector2(0.5f);
        if (width <= 0f && parent.World.Setup.Artwork is { } artwork)
            place.Size = artwork.Pictures[sprite].Size;

        var picture = place.Object.Add<Picture>();
        picture.Sprite = sprite;
        return picture;
    }

    /// <summary>A picture that fills what it lies on.</summary>
    public static Picture Cover(this SceneObject parent, string sprite)
    {
        var picture = parent.Fill(sprite).Object.Add<Picture>();
        picture.Sprite = sprite;
        return picture;
    }

    /// <summary>A soft shadow under a thing that fills its parent.</summary>
    public static Picture Shade(this SceneObject parent, float strength = 0.75f, float drop = 6f)
    {
        const float reach = 13f;
        Picture shadow = parent.Cover("shadow");
        var place = shadow.Object.Get<Rectangle>();
        place.OffsetMin = new Vector2(-reach, -reach - drop);
        place.OffsetMax = new Vector2(reach, reach - drop);
        (shadow.Color, shadow.IsHollow) = (Color.White.WithAlpha(strength), true);
        return shadow;
    }

    public static T Turned<T>(this T part, float degrees) where T : Component
    {
        part.Object.Get<Rectangle>().Angle = degrees;
        return part;
    }

    public static Picture In(this Picture picture, uint rgb, float alpha = 1f)
    {
        picture.Color = rgb.ToColor(alpha);
        return picture;
    }

    /// <summary>A child with a name of its own, also when another one is called the same.</summary>
    private static Rectangle Part(this SceneObject parent, string name)
    {
        string free = name;
        for (int number = 2; parent.FindChild(free) is not null; number++)
            free = $"{name} {number}";

        return parent.Child(free).Add<Rectangle>();
    }
}
