namespace Morvane;

public sealed partial class MenuButton
{
    private const float HoldDelay = 0.5f;
    private const float SlowestRepeat = 0.2f;
    private const float FastestRepeat = 0.025f;

    /// <summary>Repeats while it is held, faster and faster.</summary>
    public bool holdLogic = true;

    /// <summary>Acts as soon as it is pressed, and may be held. Other buttons act when they are let go.</summary>
    public bool hasHold;

    public float holdTimer;
    public float clickFrequency = SlowestRepeat;
    public float clickFrequencyTicker;

    /// <summary>A press that began elsewhere, as on the page before, does nothing here.</summary>
    private void FollowPress()
    {
        CanvasWorld canvas = World.Canvas;
        if (canvas.PointerWentDown)
            (holdTimer, clickFrequency, clickFrequencyTicker) = (0f, SlowestRepeat, 0f);

        if (hasHold ? canvas.PointerWentDown : canvas.PointerWentUp && rectTransform.Contains(canvas.PressedAt, hoverArea.Padding))
            OnSelect();
        else if (hasHold && holdLogic && canvas.PointerIsDown)
            Repeat();
    }

    private void Repeat()
    {
        holdTimer += Delta;
        if (holdTimer <= HoldDelay || !CountDown(ref clickFrequencyTicker))
            return;

        OnSelect();
        clickFrequencyTicker = clickFrequency;
        clickFrequency = Math.Clamp(clickFrequency * 0.8f, FastestRepeat, SlowestRepeat);
    }
}
