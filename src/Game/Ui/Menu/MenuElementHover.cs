namespace Morvane;

/// <summary>Hover sound and selection box for things that have no button of their own.</summary>
[Pending]
public sealed class MenuElementHover : Component
{
    public bool isHovering;
    public Rectangle rectTransform = null!;
    public MenuSelectableElement? menuSelectableElement;
    public MenuPage? parentPage;
    public float buttonPitch = 1f;
    public bool hasHoverEffect = true;
    public string menuID = "-1";
}
