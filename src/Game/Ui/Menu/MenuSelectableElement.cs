namespace Morvane;

/// <summary>Makes something on a page known as a thing to point at.</summary>
[Pending]
public sealed class MenuSelectableElement : Component
{
    public string menuID = "";
    public Rectangle rectTransform = null!;
    public MenuPage? parentPage;
    public bool isInScrollBox;
    public MenuScrollBox? menuScrollBox;
}
