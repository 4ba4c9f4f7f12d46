namespace Morvane;

/// <summary>
/// An element of the HUD that slides in and out, shakes, pulses and flashes. Whoever wants it hidden, shown or moved
/// asks again every frame; an element that nobody asks anything of is shown.
/// </summary>
public abstract partial class VexoUI : Component
{
    private const float HoldTime = 0.1f;
    private const float SetupTime = 0.2f;

    /// <summary>Slides and scoots take a quarter of a second.</summary>
    private const float SlideSpeed = 4f;

    /// <summary>Moves the whole object and switches its children, in place of the text alone.</summary>
    public bool animateTheEntireObject;

    /// <summary>Comes and goes almost where it stands, a little from above or below: others stand between it and the rim.</summary>
    public bool fades;

    /// <summary>How much of a shake shows: little where another element is close.</summary>
    public float shaking = 1f;

    public Label? uiText;
    public Rectangle? textRectTransform;

    /// <summary>Where the element rests; zero takes the place that its template gave it.</summary>
    public Vector2 showPosition;

    /// <summary>How far away it hides; once it is set up, the place itself.</summary>
    public Vector2 hidePosition;

    public float hideTimer;
    public float showTimer;
    public float prevHideTimer;
    public float prevShowTimer;
    public float hideAnimationEvaluation;
    public float showAnimationEvaluation;
    public float animationEval;
    public Vector2 hidePositionCurrent;
    public List<SceneObject> allChildren = [];
    public bool initialized;

    private protected Rectangle own = null!;
    private Rectangle moved = null!;
    private Vector2 initialPosition;
    private Vector2 originalScale;
    private float setupTimer = SetupTime;
    private float stopHidingTimer;
    private float prevStopHidingTimer;

    /// <summary>It has slid away, and nothing has called it back.</summary>
    public bool IsOutOfSight => hidePositionCurrent == hidePosition;

    private bool IsHideHeld => hideTimer > 0f && prevHideTimer > 0f;

    private bool IsShowHeld => showTimer > 0f && prevShowTimer > 0f;

    private bool IsHideOver => hideTimer <= 0f && prevHideTimer <= 0f;

    private bool IsShowOver => showTimer <= 0f && prevShowTimer <= 0f;

    /// <summary>Keeps the element away for a moment.</summary>
    public void Hide()
    {
        if (IsHideOver)
        {
            BeginSlide(showPosition);
            if (!animateTheEntireObject && uiText is { IsEnabled: false })
                AllChildrenSetActive(false);
        }

        hideTimer = HoldTime;
    }

    /// <summary>Keeps the element in sight for a moment, also against those who hide it.</summary>
    public void Show()
    {
        if (IsShowOver)
        {
            SetVisible(true);
            BeginSlide(hidePosition);
        }

        showTimer = HoldTime;
    }

    public void AllChildrenSetActive(bool active)
    {
        foreach (SceneObject child in allChildren)
            child.IsActive = active;
    }

    protected override void FirstFrame()
    {
        uiText ??= Object.FindBelow<Label>(alsoInactive: true);
        own = Object.Get<Rectangle>();
        moved = animateTheEntireObject ? own : textRectTransform ??= own;
        (initialPosition, originalScale) = (own.Position, moved.Scale);
        if (showPosition == Vector2.Zero)
            showPosition = moved.Position;

        // It waits out of sight until its first request, or until nobody has any.
        hidePosition += showPosition;
        hidePositionCurrent = moved.Position = hidePosition;
        hideAnimationEvaluation = 1f;
        hideTimer = SetupTime;
        allChildren.AddRange(Object.Children);
        if (!animateTheEntireObject && uiText is not null)
            uiText.IsEnabled = false;
    }

    protected override void Update()
    {
        if (!initialized)
        {
            initialized = CountDown(ref setupTimer);
            return;
        }

        UpdateFlash();
        Slide();
        FollowVisibility();
        UpdateScale();
        UpdateScoot();
        (SpringShakeX, SpringShakeY) = (Advance(ref shakeX), Advance(ref shakeY));
        Vector2 shake = shaking * new Vector2(SpringShakeX, SpringShakeY);
        if (fades)
            own.Opacity = Easing.Share(hidePosition.Y, showPosition.Y, hidePositionCurrent.Y);

        own.Position = initialPosition + shake;
        moved.Position = hidePositionCurrent + scootPositionCurrent + shake;
        CountTimers();
    }

    private void BeginSlide(Vector2 from)
    {
        (hideAnimationEvaluation, showAnimationEvaluation, animationEval) = (0f, 0f, 0f);
        hidePositionCurrent = from;
        if (initialized)
            moved.Position = from + scootPositionCurrent; // or it would blink where it has made room
    }

    private void Slide()
    {
        AssetManager assets = AssetManager.instance;
        if (IsHideOver)
        {
            if (IsShowOver)
                (hideAnimationEvaluation, showAnimationEvaluation, animationEval) = (0f, 0f, 0f);

            showTimer = HoldTime; // nobody hides it
        }

        if (IsShowHeld)
        {
            Move(hidePosition, showPosition, ref showAnimationEvaluation, assets.animationCurveWooshIn);
        }
        else if (IsHideHeld && IsShowOver)
        {
            stopHidingTimer = HoldTime;
            Move(showPosition, hidePosition, ref hideAnimationEvaluation, assets.animationCurveWooshAway);
        }
    }

    private void Move(Vector2 from, Vector2 to, ref float progress, Curve curve)
    {
        if (hidePositionCurrent == to)
            return;

        hidePositionCurrent = Vector2.Lerp(from, to, animationEval);
        if (progress >= 1f)
        {
            (progress, animationEval, hidePositionCurrent) = (0f, 0f, to);
            return;
        }

        progress = Math.Clamp(progress + SlideSpeed * Delta, 0f, 1f);
        animationEval = curve.At(progress);
    }

    /// <summary>Nothing is drawn of an element that has slid away.</summary>
    private void FollowVisibility()
    {
        if (IsShowHeld && IsHideOver)
        {
            SetVisible(true);
            hideTimer = 0f;
        }
        else if (IsHideOver && stopHidingTimer <= 0f && prevStopHidingTimer <= 0f && hideAnimationEvaluation == 0f)
        {
            SetVisible(true);
        }

        if (hideTimer > 0f && hideAnimationEvaluation >= 1f)
            SetVisible(false);
    }

    private void SetVisible(bool isVisible)
    {
        if (animateTheEntireObject)
        {
            AllChildrenSetActive(isVisible);
        }
        else if (uiText is not null && uiText.IsEnabled != isVisible)
        {
            uiText.IsEnabled = isVisible;
            AllChildrenSetActive(isVisible);
        }
    }

    private void CountTimers()
    {
        (prevShowTimer, prevHideTimer) = (showTimer, hideTimer);
        (prevScootTimer, prevStopHidingTimer) = (scootTimer, stopHidingTimer);
        if (!World.IsHalted)
            hideTimer -= Delta; // whoever hides it stands still too, and can't repeat it

        showTimer -= Delta;
        scootTimer -= Delta;
        stopHidingTimer -= Delta;
    }
}
