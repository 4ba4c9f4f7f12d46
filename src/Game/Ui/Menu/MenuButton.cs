namespace Morvane;

/// <summary>A word to click. It lights up and lifts under the pointer, and may ask back before it acts.</summary>
[Pending]
public sealed class MenuButton : Component
{
    public enum ButtonState { Hover, Clicked, Normal }

    /// <summary>The text to show; the preset value keeps the label as it was authored.</summary>
    public string buttonTextString = "BUTTON";

    public Label buttonText = null!;
    public string originalText = "";
    public bool customHoverArea;
    public bool doButtonEffect = true;
    public bool holdLogic = true;
    public bool hasHold;
    public bool disabled;
    public bool middleAlignFix;
    public bool customColors;
    public Color colorNormal = new(0.5f, 0.5f, 0.5f);
    public Color colorHover = Color.White;
    public Color colorClick;
    public int buttonState = (int)ButtonState.Normal;
    public bool buttonStateStart;
    public bool hovering;
    public float hoverTimer;
    public float clickTimer;
    public bool clicked;
    public float holdTimer;
    public float clickFrequency = 0.2f;
    public float clickFrequencyTicker;
    public float buttonPitch = 1f;
    public float buttonTextSelectedScootPos = 1f;
    public Vector3 buttonTextSelectedOriginalPos;
    public float buttonPadding;

    /// <summary>What the button does.</summary>
    public Signal onClick = new();

    public Rectangle rectTransform = null!;
    public MenuSelectableElement? menuSelectableElement;
    public MenuPage? parentPage;
    public MenuButtonPopUp? menuButtonPopUp;

    public void OnSelect() { }

    public void OnSelectEnd() => ButtonStateSet(hovering ? ButtonState.Hover : ButtonState.Normal);

    public void OnHoverStart() => ButtonStateSet(ButtonState.Hover);

    public void OnHoverEnd() => ButtonStateSet(ButtonState.Normal);

    public void OnHovering() { }

    public void ButtonStateSet(ButtonState state) => (buttonState, buttonStateStart) = ((int)state, true);
}
