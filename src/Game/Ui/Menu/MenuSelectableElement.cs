namespace Morvane;

/// <summary>Makes something on a page known as a thing to point at.</summary>
public sealed class MenuSelectableElement : Component
{
    public string menuID = "";
    public Rectangle rectTransform = null!;
    public MenuPage? parentPage;
    public bool isInScrollBox;
    public MenuScrollBox? menuScrollBox;

    /// <summary>Before the first frame, so that whatever hovers the element finds it named.</summary>
    protected override void Created()
    {
        menuID = Object.Id.ToString();
        rectTransform = Object.Get<Rectangle>();
        menuScrollBox = Object.FindAbove<MenuScrollBox>();
        isInScrollBox = menuScrollBox is not null;
    }

    protected override void FirstFrame()
    {
        parentPage = Object.FindAbove<MenuPage>();
        if (parentPage is null)
            return;

        parentPage.selectableElements.Add(this);
        parentPage.bottomElementYPos = MathF.Min(parentPage.bottomElementYPos, rectTransform.Position.Y);
    }
}
