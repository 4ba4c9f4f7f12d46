namespace Morvane.Engine;

/// <summary>
/// The painted surfaces that all meshes share, as layers of equal size: colour with gloss (4 bytes a pixel) and slopes
/// (2 bytes a pixel).
/// </summary>
/// <param name="Size">Edge of a layer in pixels.</param>
/// <param name="Layers">How many there are.</param>
/// <param name="Colors">Red, green, blue and gloss.</param>
/// <param name="Slopes">To the right and up.</param>
/// <param name="WearLayer">The layer whose gloss says where worn paint holds on for longest.</param>
public sealed record SurfaceSheet(int Size, int Layers, byte[] Colors, byte[] Slopes, int WearLayer = 0);
