namespace Morvane;

/// <summary>Where things of the world are on the screen, and the elements of the HUD by name.</summary>
public static partial class VexoFunc
{
    /// <summary>Holds while the pointer hovers without claiming the element for itself.</summary>
    internal const string ClaimsNothing = "-1";

    private static Rectangle HudArea => HUDCanvas.instance.rect;

    /// <summary>The height of the HUD in its own units.</summary>
    public static float UIMulti() => HudArea.Extent.Y;

    /// <summary>Is a place of the world in the picture? The padding is a share of its width and height.</summary>
    public static bool OnScreen(Vector3 position, float paddWidth, float paddHeight)
    {
        Vector3 seen = AssetManager.instance.mainCamera.Project(position);
        return seen.Z > 0f
            && seen.X > -paddWidth && seen.X < 1f + paddWidth
            && seen.Y > -paddHeight && seen.Y < 1f + paddHeight;
    }

    /// <summary>From the world to the HUD, whose middle is zero; far off when it is not to be seen.</summary>
    public static Vector3 UIWorldToCanvasPosition(Vector3 _worldPosition)
    {
        Vector2 size = HudArea.Extent;
        if (!OnScreen(_worldPosition, 0.5f, 0.5f))
            return new Vector3(-2f * size, 0f);

        Vector3 seen = AssetManager.instance.mainCamera.Project(_worldPosition);
        return new Vector3((seen.X - 0.5f) * size.X, (seen.Y - 0.5f) * size.Y, seen.Z);
    }

    /// <summary>From pixels of the window to the HUD, both from the lower left corner.</summary>
    public static Vector2 UIPositionToUIPosition(Vector3 position)
    {
        (int width, int height) = World.Current.Program.WindowSize;
        return new Vector2(position.X / width, position.Y / height) * HudArea.Extent;
    }

    /// <summary>Where the pointer is on the HUD, from its lower left corner.</summary>
    public static Vector2 UIMousePosToUIPos() => World.Current.Canvas.Pointer;

    /// <summary>The lower left corner of an element, seen from that of its page.</summary>
    public static Vector2 UIGetRectTransformPositionOnScreen(Rectangle rectTransform, bool withScreenMultiplier = true) =>
        CornerOf(rectTransform)
        - (rectTransform.Object.FindAbove<MenuPage>()?.Object.Find<Rectangle>() is { } page ? CornerOf(page) : Vector2.Zero);

    /// <summary>The pointer, seen from the lower left corner of an element.</summary>
    public static Vector2 UIMouseGetLocalPositionWithinRectTransform(Rectangle rectTransform) =>
        rectTransform.PointFromCorner(UIMousePosToUIPos());

    /// <summary>
    /// Does the pointer belong to this element? The first one that it meets keeps it until it leaves, also where others
    /// overlap; while it is pressed, it stays where the press began.
    /// </summary>
    public static bool UIMouseHover(
        MenuPage? parentPage, Rectangle rectTransform, string menuID, float xPadding = 0f, float yPadding = 0f)
    {
        if (!parentPage.IsAlive() || parentPage.parentPage is { pageActive: false })
            return false;

        MenuManager menu = MenuManager.instance;
        if (menu.IsChoosingKey)
            return false;

        Vector2 pointer = menu.mouseHoldPosition == Vector2.Zero ? UIMousePosToUIPos() : menu.mouseHoldPosition;
        if (rectTransform.Object.FindAbove<MenuScrollBox>()?.Object.Find<Rectangle>() is { } seen
            && !seen.Contains(pointer, new Vector2(float.PositiveInfinity, 10f)))
        {
            return false;
        }

        bool isInside = rectTransform.Contains(pointer, new Vector2(xPadding, yPadding));
        if (menuID == ClaimsNothing)
            return isInside;

        if (isInside && menu.currentMenuID.Length == 0)
            menu.currentMenuID = menuID;
        else if (!isInside && menu.currentMenuID == menuID)
            menu.currentMenuID = "";

        if (isInside && menu.currentMenuID == menuID)
            menu.MenuHover(); // from the first frame on, or the next physics step would free it again

        return menu.currentMenuID == menuID;
    }

    /// <summary>Names an element of a menu while it lives.</summary>
    public static string MenuGetSelectableID(SceneObject gameObject) => gameObject.Id.ToString();

    /// <summary>Moves the highlight of a page, or of the list in which the element lies, behind an element.</summary>
    public static void MenuSelectionBoxTargetSet(
        MenuPage parentPage, Rectangle rectTransform, Vector2 customOffset = default, Vector2 customScale = default)
    {
        var element = rectTransform.Object.Get<MenuSelectableElement>();
        MenuSelectionBox? box = element.isInScrollBox ? element.menuScrollBox?.menuSelectionBox : parentPage.selectionBox;
        if (!box.IsAlive())
            return;

        Vector2 middle = rectTransform.CanvasCenter;
        if (box.Object.Parent?.FindAbove<Rectangle>() is { } above)
            middle = above.PointFromCorner(middle); // right on crooked pages too

        box.MenuSelectionBoxSetTarget(
            new Vector3(middle + customOffset, 0f), new Vector3(rectTransform.Extent, 0f),
            parentPage, element.isInScrollBox, element.menuScrollBox, customScale);
    }

    /// <summary>Higher elements sound higher.</summary>
    public static float MenuGetPitchFromYPos(Rectangle rectTransform) =>
        0.5f + 1.5f * Easing.Share(0f, UIMulti(), rectTransform.Position.Y);

    private static Vector2 CornerOf(Rectangle place) => place.CanvasCenter - place.Extent * 0.5f;
}
