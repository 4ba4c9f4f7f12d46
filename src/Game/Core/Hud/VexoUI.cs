namespace Morvane;

/// <summary>
/// An element of the HUD that slides in and out, shakes, pulses and flashes. Whoever wants it hidden, shown or moved
/// asks again every frame; an element that nobody asks anything of is shown.
/// </summary>
public abstract partial class VexoUI : Component
{
    /// <summary>Moves the whole object and switches its children, in place of the text alone.</summary>
    public bool animateTheEntireObject;

    public Label? uiText;
    public Rectangle? textRectTransform;

    /// <summary>Where the element rests; zero takes the place that its template gave it.</summary>
    public Vector2 showPosition;

    /// <summary>How far away it hides.</summary>
    public Vector2 hidePosition;

    public float hideTimer;
    public float showTimer;
    public float SpringShakeX;
    public float SpringShakeY;
    public bool initialized;

    /// <summary>Keeps the element away for a moment.</summary>
    [Pending] public void Hide() { }

    /// <summary>Keeps the element in sight for a moment, also against those who hide it.</summary>
    [Pending] public void Show() { }

    /// <summary>Moves the element aside for a moment.</summary>
    [Pending] public void VexoUIScoot(Vector2 position) { }

    [Pending] public void VexoUISpringShakeX(float amount, float frequency, float time) { }

    [Pending] public void VexoUISpringShakeY(float amount, float frequency, float time) { }

    [Pending] public void VexoUISpringScale(float amount, float frequency, float time) { }

    [Pending] public void VexoUITextFlashColor(Color color, float time) { }

    [Pending] public void VexoUIResetAllShakeEffects() { }

    [Pending] public void AllChildrenSetActive(bool active) { }

    /// <summary>Swings out and back to rest within the duration.</summary>
    [Pending] public float CalculateSpringOffset(float currentTime, float amount, float frequency, float duration) => 0f;

    [Pending] protected override void FirstFrame() { }

    [Pending] protected override void Update() { }
}
