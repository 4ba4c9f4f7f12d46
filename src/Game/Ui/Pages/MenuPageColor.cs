namespace Morvane;

/// <summary>Lays out one swatch for each colour that a player may have.</summary>
[Pending]
public sealed class MenuPageColor : Component
{
    public MenuPage menuPage = null!;
    [Authored] public Rectangle colorButtonHolder = null!;
    [Authored] public MenuColorSelected menuColorSelected = null!;

    /// <summary>The template of a swatch.</summary>
    public string colorButton = "";

    public void SetColor(int colorID, Rectangle buttonRectTransform) { }

    public void ConfirmButton() { }
}

/// <summary>A swatch of the colour page.</summary>
[Pending]
public sealed class MenuButtonColor : Component
{
    public int colorID;
    public Color color = Color.White;
    public MenuButton menuButton = null!;
    public MenuPageColor menuPageColor = null!;
    public MenuPage parentPage = null!;
    public bool buttonClicked;
}

/// <summary>The marker on the chosen swatch.</summary>
[Pending]
public sealed class MenuColorSelected : Component
{
    public SpringVector3 positionSpring = new() { damping = 0.55f, speed = 50f };
    public Vector3 selectedPosition;
    public Picture rawImage = null!;
    public MenuPage parentPage = null!;
    public bool goTime;

    public void SetColor(Color color, Vector3 position) { }
}
