namespace Morvane;

/// <summary>Four brackets and a box that close in around a found object, stay a moment and open again.</summary>
public sealed partial class ValuableDiscoverGraphic : Component
{
    public enum State { Discover, Reminder, Bad }

    public PhysGrabObject? target;
    public State state;
    public Camera mainCamera = null!;
    public Rectangle canvasRect = null!;

    /// <summary>The target is off the screen: when it returns, the frame jumps there in place of sliding.</summary>
    public bool hidden = true;

    /// <summary>The target has not been on the screen yet.</summary>
    public bool first = true;

    public Color ColorReminderCorner;
    public Color ColorReminderMiddle;
    public Color ColorBadCorner;
    public Color ColorBadMiddle;
    [Authored] public Sound sound = new();

    [Authored] public Curve introCurve = null!;
    public float introSpeed;
    [Authored] public Curve outroCurve = null!;
    public float outroSpeed;
    public float waitTime;
    public float waitTimer;
    public float animLerp;

    [Authored] public Rectangle middle = null!;
    [Authored] public Rectangle topLeft = null!;
    [Authored] public Rectangle topRight = null!;
    [Authored] public Rectangle botLeft = null!;
    [Authored] public Rectangle botRight = null!;

    /// <summary>Takes the look of something seen again.</summary>
    public void ReminderSetup() => SetLook(State.Reminder, ColorReminderCorner, ColorReminderMiddle);

    /// <summary>Takes the look of bad news.</summary>
    public void BadSetup() => SetLook(State.Bad, ColorBadCorner, ColorBadMiddle);

    protected override void FirstFrame()
    {
        mainCamera = AssetManager.instance.mainCamera;
        waitTimer = waitTime * (state switch { State.Reminder => 0.5f, State.Bad => 3f, _ => 1f });
        Show(false);
    }

    protected override void Update()
    {
        if (target.IsAlive())
            Follow(target);
        else
            waitTimer = 0f;

        if (waitTimer > 0f)
        {
            animLerp = MathF.Min(animLerp + introSpeed * Delta, 1f);
            Place(introCurve.At(animLerp));
            if (animLerp >= 1f && RunsOut(ref waitTimer))
                animLerp = 0f;

            return;
        }

        animLerp = MathF.Min(animLerp + outroSpeed * Delta, 1f);
        Place(1f - outroCurve.At(animLerp));
        if (animLerp >= 1f)
            Object.Destroy();
    }

    private void SetLook(State look, Color corner, Color box)
    {
        state = look;
        middle.Object.Get<Picture>().Color = box;
        foreach (Rectangle bracket in (ReadOnlySpan<Rectangle>)[topLeft, topRight, botLeft, botRight])
            bracket.Object.Get<Picture>().Color = corner;
    }

    private void Show(bool isShown)
    {
        foreach (Rectangle part in (ReadOnlySpan<Rectangle>)[middle, topLeft, topRight, botLeft, botRight])
            part.Object.IsActive = isShown;
    }
}
