namespace Morvane;

/// <summary>The small picture that the game is drawn into, and how it is shown on the screen.</summary>
[Pending]
public sealed class RenderTextureMain : Component
{
    public static RenderTextureMain instance => World.Find<RenderTextureMain>();

    public List<Camera> cameras = [];

    public float textureWidthSmall = 400f;
    public float textureHeightSmall = 225f;
    public float textureWidthMedium = 480f;
    public float textureHeightMedium = 270f;
    public float textureWidthLarge = 960f;
    public float textureHeightLarge = 540f;
    public float textureWidthOriginal = 480f;
    public float textureHeightOriginal = 270f;
    public float textureWidth = 480f;
    public float textureHeight = 270f;
    public float textureResetTimer;
    public float sizeResetTimer;

    public Curve shakeCurve = Curve.EaseInOut;
    public float shakeTimer;
    public bool shakeActive;
    public float shakeX;
    public float shakeXOld;
    public float shakeXNew;
    public float shakeXLerp = 1f;
    public float shakeY;
    public float shakeYOld;
    public float shakeYNew;
    public float shakeYLerp = 1f;

    public Vector3 originalSize = Vector3.One;
    public Picture overlayRawImage = null!;
    public float overlayDisableTimer;

    public RenderPicture renderTexture => World.Scenery.Picture;

    /// <summary>Draws in another size for some seconds.</summary>
    public void ChangeResolution(float width, float height, float time) { }

    /// <summary>Returns to the size that the settings chose.</summary>
    public void ResetResolution() { }

    /// <summary>Stretches the shown picture for some seconds.</summary>
    public void ChangeSize(float width, float height, float time) { }

    /// <summary>Jitters the shown picture for some seconds.</summary>
    public void Shake(float time) { }

    /// <summary>Hides the picture for half a second.</summary>
    public void OverlayDisable() { }

    /// <summary>Gives the picture its present size.</summary>
    public void SetRenderTexture() { }
}
