namespace Morvane.Engine.Desktop;

/// <summary>The textures that a picture of one size goes through.</summary>
internal sealed class PictureTargets : IDisposable
{
    private const int GlowShare = 4;

    public PictureTargets(int width, int height)
    {
        (Width, Height) = (width, height);
        Surfaces = new RenderTarget(width, height, [Gl.Rgba8, Gl.Rgba8], Gl.Depth24, Gl.Nearest);
        Scene = new RenderTarget(width, height, [Gl.R11G11B10F]);
        SeeThrough = new RenderTarget(width, height, Scene.Colors[0], Surfaces.Depth);
        Glow = new RenderTarget(Math.Max(width / GlowShare, 1), Math.Max(height / GlowShare, 1), [Gl.R11G11B10F]);
        Blurred = new RenderTarget(Glow.Width, Glow.Height, [Gl.R11G11B10F]);
        Final = new RenderTarget(width, height, [Gl.Rgba8], filter: Gl.Nearest);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>What surfaces are made of: colour and glow, normal and gloss, depth.</summary>
    public RenderTarget Surfaces { get; }

    /// <summary>The light that they send to the camera.</summary>
    public RenderTarget Scene { get; }

    /// <summary>The same with the depth, which hides what is drawn over it.</summary>
    public RenderTarget SeeThrough { get; }

    public RenderTarget Glow { get; }

    public RenderTarget Blurred { get; }

    /// <summary>What canvases, materials and the window show.</summary>
    public RenderTarget Final { get; }

    public void Dispose()
    {
        foreach (RenderTarget target in (ReadOnlySpan<RenderTarget>)[Surfaces, Scene, SeeThrough, Glow, Blurred, Final])
            target.Dispose();
    }
}

/// <summary>Keeps the textures of each picture. They are made anew only when its size changes.</summary>
internal sealed class PictureStore : IDisposable
{
    private readonly Dictionary<RenderPicture, PictureTargets> pictures = [];

    public PictureTargets this[RenderPicture picture]
    {
        get
        {
            (int width, int height) = (Math.Max(picture.Width, 1), Math.Max(picture.Height, 1));
            PictureTargets? found = pictures.GetValueOrDefault(picture);
            if (found?.Width == width && found.Height == height)
                return found;

            found?.Dispose();
            return pictures[picture] = new PictureTargets(width, height);
        }
    }

    public void Dispose()
    {
        foreach (PictureTargets targets in pictures.Values)
            targets.Dispose();

        pictures.Clear();
    }
}
