namespace Morvane;

/// <summary>The small picture that the game is drawn into, and how it is shown on the screen.</summary>
public sealed partial class RenderTextureMain : Component
{
    public static RenderTextureMain instance => World.Find<RenderTextureMain>();

    public List<Camera> cameras = [];

    public float textureWidthSmall = 427f;
    public float textureHeightSmall = 240f;
    public float textureWidthMedium = 640f;
    public float textureHeightMedium = 360f;
    public float textureWidthLarge = 1280f;
    public float textureHeightLarge = 720f;

    /// <summary>What the settings chose, and the window can show evenly.</summary>
    public float textureWidthOriginal;
    public float textureHeightOriginal;

    public float textureWidth;
    public float textureHeight;
    public float textureResetTimer;
    public float sizeResetTimer;

    public Vector2 originalSize = Vector2.One;

    /// <summary>Shows the picture on the screen.</summary>
    [Authored] public Picture overlayRawImage = null!;
    [Authored] public Rectangle overlayPlace = null!;
    public float overlayDisableTimer;

    private (int Width, int Height) window;
    private Vector2 wish;

    public RenderPicture renderTexture => World.Scenery.Picture;

    /// <summary>
    /// Chooses a size for good, but for as many points as it takes to show each as a square of whole pixels: else straight edges
    /// would have teeth.
    /// </summary>
    public void Choose(float width, float height)
    {
        (window, wish) = (World.Program.ShownSize, new Vector2(width, height));
        int side = Math.Max((int)MathF.Round(MathF.Min(window.Width / width, window.Height / height)), 1);
        Vector2 points = new((window.Width + side - 1) / side, (window.Height + side - 1) / side);
        overlayPlace.AnchorMax = points * side / new Vector2(window.Width, window.Height); // the last ones may stand out a little
        (textureWidthOriginal, textureHeightOriginal) = (points.X, points.Y);
        ResetResolution();
    }

    /// <summary>Draws in another size for some seconds.</summary>
    public void ChangeResolution(float width, float height, float time)
    {
        (textureWidth, textureHeight, textureResetTimer) = (width, height, time);
        SetRenderTexture();
    }

    /// <summary>Returns to the size that the settings chose.</summary>
    public void ResetResolution() => ChangeResolution(textureWidthOriginal, textureHeightOriginal, 0f);

    /// <summary>Stretches the shown picture for some seconds.</summary>
    public void ChangeSize(float width, float height, float time) =>
        (overlayPlace.Scale, sizeResetTimer) = (new Vector2(width, height), time);

    /// <summary>Hides what lies over the picture for half a second: for films of the game.</summary>
    public void OverlayDisable() => (HUDCanvas.instance.rect.Opacity, overlayDisableTimer) = (0f, 0.5f);

    /// <summary>Gives the picture its present size.</summary>
    public void SetRenderTexture() =>
        (renderTexture.Width, renderTexture.Height) = (Math.Max((int)textureWidth, 1), Math.Max((int)textureHeight, 1));

    protected override void Created()
    {
        overlayRawImage.Source = renderTexture;
        originalSize = overlayPlace.Scale;
        Choose(textureWidthSmall, textureHeightSmall);
    }

    protected override void FirstFrame() =>
        GameDirector.instance.MainCamera.Object.AddAllBelow(cameras, alsoInactive: true);

    protected override void Update()
    {
        if (window != World.Program.ShownSize)
            Choose(wish.X, wish.Y);

        Jitter();
        if (CountDown(ref sizeResetTimer))
            overlayPlace.Scale = originalSize;

        bool isOriginal = textureWidth == textureWidthOriginal && textureHeight == textureHeightOriginal;
        if (CountDown(ref textureResetTimer) && !isOriginal)
            ResetResolution();

        if (RunsOut(ref overlayDisableTimer))
            HUDCanvas.instance.rect.Opacity = 1f;
    }
}
