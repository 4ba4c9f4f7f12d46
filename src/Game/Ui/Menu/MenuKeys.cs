namespace Morvane;

/// <summary>Leads the pointer over a page with the arrow keys, so that all that answers it can be chosen without a mouse.</summary>
public sealed class MenuKeys : Component
{
    /// <summary>Elements less far apart stand in one row, or below one another.</summary>
    private const float RowHeight = 5f, ColumnWidth = 24f;

    /// <summary>Canvas units that the pointer may be off after the window has moved its cursor to a whole pixel.</summary>
    private const float Rounding = 2f;

    private static readonly (DeviceKey Key, Vector2 Way)[] arrows =
    [
        (DeviceKey.UpArrow, Vector2.UnitY), (DeviceKey.DownArrow, -Vector2.UnitY),
        (DeviceKey.LeftArrow, -Vector2.UnitX), (DeviceKey.RightArrow, Vector2.UnitX),
    ];

    private MenuSelectableElement? chosen;
    private Vector2 pointed;

    private Vector2 Pointer => World.Canvas.Pointer;

    protected override void Update()
    {
        bool isFree = MenuManager.instance.currentMenuPage is { pageActive: true, currentActiveSettingElement: -1 };
        if (!isFree || World.Input.IsTyping || TopCanvasManager.IsAsking)
        {
            chosen = null;
            return;
        }

        foreach ((DeviceKey key, Vector2 way) in arrows)
        {
            if (World.Input.HasGoneDown(key))
                Go(way);
        }

        Follow();
    }

    private void Go(Vector2 way)
    {
        MenuSelectableElement? present = Find(Vector2.Zero);
        if (way.X != 0f && present is not null && Turn(present, way.X > 0f))
            return;

        if ((present is null ? FindFirst() : Find(way)) is not { } next)
            return;

        (chosen, pointed) = (next, Pointer);
        next.menuScrollBox?.ScrollTo(next.rectTransform);
    }

    /// <summary>Keeps the pointer on what was chosen while its page moves, until the mouse takes over.</summary>
    private void Follow()
    {
        if (!chosen.IsAlive() || Vector2.Distance(Pointer, pointed) > Rounding)
        {
            chosen = null;
            return;
        }

        Vector2 place = chosen.rectTransform.CanvasCenter;
        if (Vector2.Distance(Pointer, place) > Rounding)
            World.Input.PlacePointer(place / new Vector2(CanvasWorld.Width, CanvasWorld.Height));

        pointed = Pointer;
    }

    /// <summary>Sliders and switches change with the keys that point along them.</summary>
    private static bool Turn(MenuSelectableElement element, bool isUp)
    {
        if (element.Object.FindAbove<MenuSlider>() is { } slider)
        {
            if (isUp)
                slider.OnIncrease();
            else
                slider.OnDecrease();

            return true;
        }

        if (element.Object.FindAbove<MenuTwoOptions>() is not { } options)
            return false;

        if (isUp)
            options.OnOption2();
        else
            options.OnOption1();

        return true;
    }

    /// <summary>The uppermost element of the present page: first of the sign with the tape, not of what hangs beside it.</summary>
    private static MenuSelectableElement? FindFirst()
    {
        MenuPage page = MenuManager.instance.currentMenuPage!;
        return FindUppermost(page.selectionBox?.Object.Parent) ?? FindUppermost(page.Object);

        MenuSelectableElement? FindUppermost(SceneObject? body) => body?.AllBelow<MenuSelectableElement>()
            .Where(element => IsOffered(page, element)).MaxBy(static element => element.rectTransform.CanvasCenter.Y);
    }

    /// <summary>The nearest element on one side of the pointer; without a side, the one under it.</summary>
    private MenuSelectableElement? Find(Vector2 way)
    {
        (MenuSelectableElement? nearest, float best) = (null, float.MaxValue);
        foreach (MenuPage page in MenuManager.instance.allPages)
        {
            foreach (MenuSelectableElement element in page.selectableElements)
            {
                if (!IsOffered(page, element))
                    continue;

                float distance = Measure(element.rectTransform, way);
                if (distance < best)
                    (nearest, best) = (element, distance);
            }
        }

        return nearest;
    }

    private float Measure(Rectangle place, Vector2 way)
    {
        if (way == Vector2.Zero)
            return place.Contains(Pointer, new Vector2(Rounding)) ? 0f : float.MaxValue;

        Vector2 apart = place.CanvasCenter - Pointer;
        float ahead = Vector2.Dot(apart, way);
        float aside = MathF.Abs(apart.X * way.Y - apart.Y * way.X);
        if (way.X != 0f)
            return ahead > ColumnWidth ? ahead + aside * 3f : float.MaxValue;

        return ahead > RowHeight ? ahead * 2f + aside : float.MaxValue;
    }

    /// <summary>On the page that has the input, or on one beside it; and no scroll bar.</summary>
    private static bool IsOffered(MenuPage page, MenuSelectableElement element) =>
        element.IsAlive() && element.Object.IsActiveInTree
        && (page == MenuManager.instance.currentMenuPage || page.parentPage == MenuManager.instance.currentMenuPage)
        && element.menuScrollBox?.scrollBarBackground != element.rectTransform;
}
