namespace Morvane;

/// <summary>
/// The strip of tape that slaps itself behind whatever is hovered, and stretches on its way. It lies on the same body as
/// the things it marks, above the body and below their words.
/// </summary>
public sealed class MenuSelectionBox : Component
{
    private const float Enlargement = 0.2f;
    private const float LargestRush = 14f;

    /// <summary>The box that last took a target.</summary>
    public static MenuSelectionBox? instance => MenuManager.instance.activeSelectionBox;

    /// <summary>The middle, from the lower left corner of the body.</summary>
    public Vector3 targetPosition;

    public Vector3 targetScale;
    public Picture rawImage = null!;
    public Rectangle rectTransform = null!;

    /// <summary>What it lies behind. It goes with it, or it would hang in the air.</summary>
    public SceneObject? marked;

    /// <summary>How long it stays after the last request.</summary>
    public float activeTargetTimer;

    public float clickTimer;
    public Color flashColor;
    public MenuPage? menuPage;

    /// <summary>The first time it grows out of the middle of its target.</summary>
    public bool firstSelection = true;

    public bool isInScrollBox;
    public MenuScrollBox? menuScrollBox;

    private Spring x = new(0f, 4.2f, 0.62f);
    private Spring y = new(0f, 4.2f, 0.62f);
    private Spring width = new(0f, 5f, 0.55f);
    private Spring height = new(0f, 5f, 0.6f);
    private MenuSelectionBoxTop top = null!;
    private float restAngle;

    public void MenuSelectionBoxSetTarget(
        Vector3 position, Vector3 scale, MenuPage parentPage, bool isInScrollBox, MenuScrollBox? menuScrollBox,
        Vector2 customScale)
    {
        if (isInScrollBox != this.isInScrollBox || menuScrollBox != this.menuScrollBox)
        {
            MenuManager.instance.SelectionBoxGetCorrect(parentPage, menuScrollBox)?.MenuSelectionBoxSetTarget(
                position, scale, parentPage, isInScrollBox, menuScrollBox, customScale);
            return;
        }

        Reinstate();
        if (Take(ref firstSelection))
            (x.Value, y.Value) = (position.X, position.Y);

        Vector2 size = scale.AsVector2() + customScale;
        targetPosition = position with { Z = 0f };
        targetScale = new Vector3(size + new Vector2(size.Y * Enlargement), 0f);
        activeTargetTimer = 0.2f;
    }

    /// <summary>Flashes in the colour of a click.</summary>
    public void SetClick(Color color) => (flashColor, clickTimer) = (color, 1f);

    public void Reinstate() => MenuManager.instance.SetActiveSelectionBox(this);

    protected override void Created()
    {
        rectTransform = Object.Get<Rectangle>();
        rawImage = Object.Get<Picture>();
        rawImage.Color = Color.White.WithAlpha(0f);
        top = Object.Add<MenuSelectionBoxTop>();
        top.rawImage = rawImage;
        restAngle = rectTransform.Angle;
    }

    protected override void FirstFrame()
    {
        menuPage = Object.FindAbove<MenuPage>();
        menuScrollBox = Object.FindAbove<MenuScrollBox>();
        isInScrollBox = menuScrollBox is not null;
        MenuManager.instance.SelectionBoxAdd(this);
    }

    protected override void Destroyed() => MenuManager.instance?.SelectionBoxRemove(this);

    protected override void Update()
    {
        (x.Target, y.Target) = (targetPosition.X, targetPosition.Y);
        (width.Target, height.Target) = (targetScale.X, targetScale.Y);
        rectTransform.Position = new Vector2(x.Step(Delta), y.Step(Delta));

        float rush = MathF.Min(MathF.Abs(y.Speed) * 0.02f, LargestRush);
        var size = new Vector2(width.Step(Delta) - rush, height.Step(Delta) + rush);
        rectTransform.Size = Vector2.Max(size, Vector2.Zero);
        rectTransform.Angle = restAngle + Math.Clamp(x.Speed * 0.004f, -4f, 4f);
        clickTimer = MathF.Max(0f, clickTimer - 5f * Delta);
        if (marked is not null && !(marked.IsAlive() && marked.IsActiveInTree))
        {
            (marked, activeTargetTimer, rawImage.Color) = (null, 0f, Color.White.WithAlpha(0f));
            return;
        }

        top.Show(
            Color.Lerp(Color.White, flashColor, clickTimer),
            menuPage is { pageActive: true } && !CountDown(ref activeTargetTimer));
    }
}

/// <summary>The side of the tape that one sees. It fades where nothing is pointed at any more.</summary>
public sealed class MenuSelectionBoxTop : Component
{
    public Picture rawImage = null!;
    public bool fadeDone = true;

    /// <summary>Shows it in a colour, or lets it go on fading.</summary>
    public void Show(Color color, bool isUsed)
    {
        if (!isUsed && fadeDone)
            return;

        float opacity = Easing.Ease(rawImage.Color.A, isUsed ? 1f : 0f, isUsed ? 20f : 10f, Delta);
        fadeDone = opacity < 0.005f;
        rawImage.Color = color.WithAlpha(fadeDone ? 0f : opacity);
    }
}
