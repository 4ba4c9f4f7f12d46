namespace Morvane.Engine.Desktop;

/// <summary>The textures that a picture of one size goes through. What only shows a copy needs none but the last.</summary>
internal sealed class PictureTargets(int width, int height) : IDisposable
{
    private const int GlowShare = 5;

    private readonly List<RenderTarget> made = [];

    public int Width => width;

    public int Height => height;

    /// <summary>What surfaces are made of: colour and glow, normal and gloss, depth.</summary>
    public RenderTarget Surfaces =>
        field ??= Keep(new RenderTarget(width, height, [Gl.Rgba8, Gl.Rgba8], Gl.Depth24, Gl.Nearest));

    /// <summary>The light that they send to the camera.</summary>
    public RenderTarget Scene => field ??= Keep(new RenderTarget(width, height, [Gl.R11G11B10F]));

    /// <summary>The same with the depth, which hides what is drawn over it.</summary>
    public RenderTarget SeeThrough =>
        field ??= Keep(new RenderTarget(width, height, Scene.Colors[0], Surfaces.Depth));

    public RenderTarget Glow => field ??= Keep(NewSmall());

    public RenderTarget Blurred => field ??= Keep(NewSmall());

    /// <summary>What canvases, materials and the window show.</summary>
    public RenderTarget Final => field ??= Keep(new RenderTarget(width, height, [Gl.Rgba8], filter: Gl.Nearest));

    public void Dispose()
    {
        foreach (RenderTarget target in made)
            target.Dispose();

        made.Clear();
    }

    private RenderTarget NewSmall() =>
        new(Math.Max(width / GlowShare, 1), Math.Max(height / GlowShare, 1), [Gl.R11G11B10F]);

    private RenderTarget Keep(RenderTarget target)
    {
        made.Add(target);
        return target;
    }
}
