namespace Morvane.Engine;

/// <summary>The painted surfaces that all meshes share.</summary>
/// <param name="Colors">Red, green, blue and gloss.</param>
/// <param name="Slopes">To the right and up.</param>
/// <param name="Grain">What shows from near: slopes, shade and gloss, twice as fine; the middle changes nothing.</param>
/// <param name="WearLayer">The layer whose gloss says where worn paint holds on for longest.</param>
/// <param name="ClothLayer">The layer of what swings in a draught.</param>
public sealed record SurfaceSheet(
    PaintedLayers Colors, PaintedLayers Slopes, PaintedLayers Grain, int WearLayer, int ClothLayer);

/// <summary>Square pictures of one size, one after the other. They repeat without a seam.</summary>
/// <param name="Size">Edge of a layer in pixels.</param>
/// <param name="Count">How many there are.</param>
/// <param name="Pixels">The same number of bytes for each pixel.</param>
public sealed record PaintedLayers(int Size, int Count, byte[] Pixels);
