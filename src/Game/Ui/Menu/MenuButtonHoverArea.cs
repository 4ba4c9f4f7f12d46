namespace Morvane;

/// <summary>Where a button feels the pointer: as far as its text reaches, unless that was authored.</summary>
public sealed class MenuButtonHoverArea : Component
{
    private const float SidePadding = 10f;

    public MenuButton menuButton = null!;

    /// <summary>Beside the rectangle.</summary>
    public Vector2 Padding => new(menuButton.customHoverArea ? 0f : SidePadding, 0f);

    /// <summary>Without fonts there is nothing to measure, and the authored size stays.</summary>
    public void FitToText()
    {
        Vector2 wanted = menuButton.buttonText.PreferredSize;
        if (menuButton.customHoverArea || wanted == Vector2.Zero)
            return;

        Rectangle place = menuButton.rectTransform;
        Vector2 size = wanted + new Vector2(menuButton.buttonPadding, menuButton.buttonPadding * 0.5f);
        if (menuButton.middleAlignFix)
            place.Position += new Vector2((place.Size.X - size.X) * (0.5f - place.Pivot.X), 0f);

        place.Size = size;
    }
}
