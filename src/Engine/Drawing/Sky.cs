namespace Morvane.Engine;

/// <summary>The night that is seen, endlessly far away, through surfaces with <see cref="Shading.Sky"/>.</summary>
/// <param name="Haze">The colour at the horizon. Higher up it is darker.</param>
/// <param name="NorthernLights">Their colour; black for none.</param>
/// <param name="Moon">The colour of the moon and of the clouds that it lights; black for none.</param>
/// <param name="IsWooded">Firs stand on the horizon in place of mountains.</param>
public readonly record struct Sky(Color Haze, Color NorthernLights, Color Moon, bool IsWooded);
