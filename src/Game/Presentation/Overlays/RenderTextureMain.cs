namespace Morvane;

/// <summary>The small picture that the game is drawn into, and how it is shown on the screen.</summary>
public sealed partial class RenderTextureMain : Component
{
    public static RenderTextureMain instance => World.Find<RenderTextureMain>();

    public List<Camera> cameras = [];

    public float textureWidthSmall = 400f;
    public float textureHeightSmall = 225f;
    public float textureWidthMedium = 480f;
    public float textureHeightMedium = 270f;
    public float textureWidthLarge = 960f;
    public float textureHeightLarge = 540f;

    /// <summary>What the settings chose.</summary>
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

    public RenderPicture renderTexture => World.Scenery.Picture;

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
        (textureWidthOriginal, textureHeightOriginal) = (textureWidthSmall, textureHeightSmall);
        overlayRawImage.Source = renderTexture;
        originalSize = overlayPlace.Scale;
        ResetResolution();
    }

    protected override void FirstFrame() =>
        GameDirector.instance.MainCamera.Object.AddAllBelow(cameras, alsoInactive: true);

    protected override void Update()
    {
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
