namespace Morvane;

/// <summary>A column of elements that moves under a scroll bar.</summary>
[Pending]
public sealed class MenuScrollBox : Component
{
    [Authored] public Rectangle scroller = null!;
    [Authored] public Rectangle scrollHandle = null!;
    [Authored] public Rectangle scrollBarBackground = null!;
    [Authored] public SceneObject scrollBar = null!;
    [Authored] public MenuSelectionBox menuSelectionBox = null!;
    [Authored] public MenuElementHover menuElementHover = null!;
    public float heightPadding;
    public float scrollHeight;
    public float scrollerStartPosition;
    public float scrollerEndPosition;
    public float scrollHandleTargetPosition;
    public float scrollAmount;
    public bool scrollBoxActive = true;
    public MenuPage? parentPage;
    public MenuSelectableElement? menuSelectableElement;
}
