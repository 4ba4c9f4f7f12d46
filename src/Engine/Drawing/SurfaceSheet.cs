namespace Morvane.Engine;

/// <summary>
/// The painted surfaces that all meshes share, as layers of equal size: colour with gloss (4 bytes a pixel), slopes
/// (2 bytes a pixel) and the grain that shows from near (4 bytes a pixel).
/// </summary>
/// <param name="Size">Edge of a layer in pixels.</param>
/// <param name="Layers">How many there are.</param>
/// <param name="Colors">Red, green, blue and gloss.</param>
/// <param name="Slopes">To the right and up.</param>
/// <param name="Grain">Slopes, shade and gloss, four times as fine as the rest; the middle changes nothing.</param>
/// <param name="WearLayer">The layer whose gloss says where worn paint holds on for longest.</param>
/// <param name="ClothLayer">The layer of what swings in a draught.</param>
public sealed record SurfaceSheet(int Size, int Layers, byte[] Colors, byte[] Slopes, byte[] Grain, int WearLayer = 0, int ClothLayer = 0);
