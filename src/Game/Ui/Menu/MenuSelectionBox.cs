namespace Morvane;

/// <summary>The strip of tape that lies behind whatever is hovered.</summary>
[Pending]
public sealed class MenuSelectionBox : Component
{
    /// <summary>The box that last took a target.</summary>
    public static MenuSelectionBox? instance => MenuManager.instance?.activeSelectionBox;

    public Vector3 targetPosition;
    public Vector3 targetScale;
    public Picture rawImage = null!;
    public Rectangle rectTransform = null!;
    public Vector3 originalPos;
    public Vector3 originalScale;
    public float activeTargetTimer;
    public float prevPosTimer;
    public Vector3 prevPos;
    public Vector3 currentPos;
    public Vector3 pulsatePos;
    public float clickTimer;
    public Color flashColor;
    public MenuPage? menuPage;
    public bool firstSelection = true;
    public bool isInScrollBox;
    public MenuScrollBox? menuScrollBox;

    public void MenuSelectionBoxSetTarget(
        Vector3 position, Vector3 scale, MenuPage parentPage, bool isInScrollBox, MenuScrollBox? menuScrollBox,
        Vector2 customScale)
    { }

    public void SetClick(Color color) => (flashColor, clickTimer) = (color, 1f);

    public void Reinstate() { }
}
