namespace Morvane;

/// <summary>Where things of the world and of the window are on the HUD.</summary>
public static class HudSpace
{
    public static Rectangle Area => HUDCanvas.instance.rect;

    /// <summary>Is a place of the world in the picture? The padding is a share of its width and height.</summary>
    public static bool IsInPicture(Vector3 position, float paddWidth, float paddHeight)
    {
        Vector3 seen = AssetManager.instance.mainCamera.Project(position);
        return seen.Z > 0f
            && seen.X > -paddWidth && seen.X < 1f + paddWidth
            && seen.Y > -paddHeight && seen.Y < 1f + paddHeight;
    }

    /// <summary>From the world to the HUD, whose middle is zero; far off when it is not to be seen.</summary>
    public static Vector3 FromWorld(Vector3 worldPosition)
    {
        Vector2 size = Area.Extent;
        if (!IsInPicture(worldPosition, 0.5f, 0.5f))
            return new Vector3(-2f * size, 0f);

        Vector3 seen = AssetManager.instance.mainCamera.Project(worldPosition);
        return new Vector3((seen.X - 0.5f) * size.X, (seen.Y - 0.5f) * size.Y, seen.Z);
    }

    /// <summary>Does an element of the HUD lie over what stands upright between two places of the world?</summary>
    /// <param name="element">The element.</param>
    /// <param name="from">A corner.</param>
    /// <param name="to">The opposite one.</param>
    /// <param name="width">Of the element's words, which may be longer than it is.</param>
    /// <param name="shift">Where it would go from where it is.</param>
    public static bool Covers(Rectangle element, Vector3 from, Vector3 to, float width = 0f, Vector2 shift = default)
    {
        const float Padding = 0.5f;
        if (!IsInPicture(from, Padding, Padding) || !IsInPicture(to, Padding, Padding))
            return false; // of what reaches so far past the picture, hardly anything is read

        // Seen from the side, the near end is much the taller one.
        ReadOnlySpan<Vector3> corners = [from, to, new(from.X, to.Y, from.Z), new(to.X, from.Y, to.Z)];
        (Vector2 low, Vector2 high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (Vector3 corner in corners)
        {
            Vector2 seen = (AssetManager.instance.mainCamera.Project(corner).AsVector2() - new Vector2(0.5f)) * Area.Extent;
            (low, high) = (Vector2.Min(low, seen), Vector2.Max(high, seen));
        }

        Vector2 reach = (Vector2.Max(element.Extent, new Vector2(width, 0f)) + high - low) * 0.5f;
        Vector2 apart = Vector2.Abs(((low + high) * 0.5f) - element.CanvasCenter - shift + (Area.Extent * 0.5f));
        return apart.X < reach.X && apart.Y < reach.Y;
    }

    /// <summary>Does an element of the HUD lie over a screen of the world that is near enough to be read?</summary>
    public static bool CoversScreen(Rectangle element, CanvasRoot screen, float width = 0f)
    {
        const float ReadingDistance = 7f;
        (Transform place, Vector2 half) = (screen.Transform, screen.Object.Get<Rectangle>().Size * (screen.UnitSize * 0.5f));
        Vector3 corner = (place.Right * half.X) + (place.Up * half.Y);
        Vector3 way = place.Position - AssetManager.instance.mainCamera.Transform.Position;
        return way.Length() < ReadingDistance && Vector3.Dot(way, place.Forward) > 0f
            && Covers(element, place.Position - corner, place.Position + corner, width);
    }

    /// <summary>From pixels of the window to the HUD, both from the lower left corner.</summary>
    public static Vector2 FromWindow(Vector3 position)
    {
        (int width, int height) = World.Current.Program.WindowSize;
        return new Vector2(position.X / width, position.Y / height) * Area.Extent;
    }

    /// <summary>The lower left corner of an element, seen from that of its page.</summary>
    public static Vector2 PlaceOnPage(Rectangle element) =>
        CornerOf(element)
        - (element.Object.FindAbove<MenuPage>()?.Object.Find<Rectangle>() is { } page ? CornerOf(page) : Vector2.Zero);

    private static Vector2 CornerOf(Rectangle place) => place.CanvasCenter - place.Extent * 0.5f;
}
