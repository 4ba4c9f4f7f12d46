namespace Morvane.Engine;

/// <summary>Fonts and painted pictures. They never change once they are made; worlds share them.</summary>
public sealed class Artwork(FontAtlas fonts, PictureAtlas pictures, SurfaceSheet surfaces)
{
    private SurfaceSheet? surfaces = surfaces;

    public FontAtlas Fonts { get; } = fonts;

    public PictureAtlas Pictures { get; } = pictures;

    /// <summary>Hands the surfaces over to the window. It keeps them elsewhere, and they are large.</summary>
    public SurfaceSheet TakeSurfaces()
    {
        SurfaceSheet taken = surfaces ?? throw new InvalidOperationException("The surfaces have been taken already.");
        surfaces = null;
        return taken;
    }
}
