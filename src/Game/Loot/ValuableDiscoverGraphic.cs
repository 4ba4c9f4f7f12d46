namespace Morvane;

/// <summary>Four brackets and a box that close in around a found object, stay a moment and open again.</summary>
[Pending]
public sealed class ValuableDiscoverGraphic : Component
{
    public enum State { Discover, Reminder, Bad }

    public PhysGrabObject? target;
    public State state;
    public Camera mainCamera = null!;
    public Rectangle canvasRect = null!;
    public Vector3[] screenSpaceCorners = new Vector3[8];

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
    public Vector2 middleTarget;
    public Vector2 middleTargetNew;
    public Vector2 middleTargetSize;
    public Vector2 middleTargetSizeNew;

    [Authored] public Rectangle topLeft = null!;
    public Vector2 topLeftTarget;
    public Vector2 topLeftTargetNew;
    [Authored] public Rectangle topRight = null!;
    public Vector2 topRightTarget;
    public Vector2 topRightTargetNew;
    [Authored] public Rectangle botLeft = null!;
    public Vector2 botLeftTarget;
    public Vector2 botLeftTargetNew;
    [Authored] public Rectangle botRight = null!;
    public Vector2 botRightTarget;
    public Vector2 botRightTargetNew;

    /// <summary>Takes the look of something seen again.</summary>
    public void ReminderSetup() => state = State.Reminder;

    /// <summary>Takes the look of bad news.</summary>
    public void BadSetup() => state = State.Bad;
}
