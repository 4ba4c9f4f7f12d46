namespace Morvane;

/// <summary>Which element of a menu the pointer belongs to, and the highlight behind it.</summary>
public static class MenuPointer
{
    /// <summary>Holds while the pointer hovers without claiming the element for itself.</summary>
    internal const string ClaimsNothing = "-1";

    /// <summary>
    /// Does the pointer belong to this element? The first one that it meets keeps it until it leaves, also where others
    /// overlap; while it is pressed, it stays where the press began.
    /// </summary>
    public static bool IsOver(
        MenuPage? parentPage, Rectangle rectTransform, string menuID, float xPadding = 0f, float yPadding = 0f)
    {
        if (!parentPage.IsAlive() || !parentPage.TakesPointer)
            return false;

        MenuManager menu = MenuManager.instance;
        if (menu.IsChoosingKey || TopCanvasManager.IsAsking)
            return false;

        Vector2 pointer = menu.mouseHoldPosition == Vector2.Zero ? World.Current.Canvas.Pointer : menu.mouseHoldPosition;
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

    /// <summary>Higher elements sound higher.</summary>
    public static float PitchAt(Rectangle place) => 0.5f + 1.5f * Easing.Share(0f, HudSpace.Area.Extent.Y, place.Position.Y);

    /// <summary>Moves the highlight of a page, or of the list in which the element lies, behind an element.</summary>
    public static void Highlight(
        MenuPage parentPage, Rectangle rectTransform, Vector2 customOffset = default, Vector2 customScale = default)
    {
        var element = rectTransform.Object.Get<MenuSelectableElement>();
        MenuSelectionBox? box = element.isInScrollBox ? element.menuScrollBox?.menuSelectionBox : parentPage.selectionBox;
        if (!box.IsAlive())
            return;

        box.marked = rectTransform.Object;
        Vector2 middle = rectTransform.CanvasCenter;
        if (box.Object.Parent?.FindAbove<Rectangle>() is { } above)
            middle = above.PointFromCorner(middle); // right on crooked pages too

        box.MenuSelectionBoxSetTarget(
            new Vector3(middle + customOffset, 0f), new Vector3(rectTransform.Extent, 0f),
            parentPage, element.isInScrollBox, element.menuScrollBox, customScale);
    }
}
