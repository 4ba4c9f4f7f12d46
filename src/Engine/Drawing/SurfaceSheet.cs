namespace Morvane.Engine;

/// <summary>
/// The painted surfaces that all meshes share, as layers of equal size: colour with gloss (4 bytes a pixel) and slopes
/// (2 bytes a pixel).
/// </summary>
public sealed record SurfaceSheet(int Size, int Layers, byte[] Colors, byte[] Slopes);
