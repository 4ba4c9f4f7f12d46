namespace Morvane.Engine;

/// <summary>Fonts and painted pictures. They never change once they are made; worlds share them.</summary>
public sealed class Artwork(FontAtlas fonts, PictureAtlas pictures, SurfaceSheet surfaces)
{
    public FontAtlas Fonts { get; } = fonts;

    public PictureAtlas Pictures { get; } = pictures;

    public SurfaceSheet Surfaces { get; } = surfaces;
}
