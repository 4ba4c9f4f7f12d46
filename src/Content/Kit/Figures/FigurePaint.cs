namespace Morvane.Content;

/// <summary>How the skin of a figure looks.</summary>
/// <param name="Color">The painted colour, in linear light.</param>
/// <param name="Surface">What it is painted with.</param>
/// <param name="Gloss">From rough at 0 to a mirror at 1.</param>
/// <param name="Glow">Light that it gives off.</param>
/// <param name="Tint">Share of the figure's own colour that it takes on, such as the colour of a player.</param>
/// <param name="Wear">Bare metal that shows on edges.</param>
public readonly record struct FigurePaint(
    Vector3 Color, Surface Surface, float Gloss, float Glow, float Tint, float Wear)
{
    /// <summary>A paint from a colour such as "f4efe2".</summary>
    public static FigurePaint Of(
        string hex, Surface surface = Surface.Plaster, float gloss = 0.2f, float glow = 0f, float tint = 0f,
        float wear = 0f)
    {
        Vector3 color = Engine.Color.FromHex(hex).Rgb;
        return new FigurePaint(color * color, surface, gloss, glow, tint, wear);
    }

    /// <summary>From the first paint at 0 to the second at 1.</summary>
    public static FigurePaint Mix(in FigurePaint a, in FigurePaint b, float share) => new(
        Vector3.Lerp(a.Color, b.Color, share),
        share < 0.5f ? a.Surface : b.Surface,
        float.Lerp(a.Gloss, b.Gloss, share),
        float.Lerp(a.Glow, b.Glow, share),
        float.Lerp(a.Tint, b.Tint, share),
        float.Lerp(a.Wear, b.Wear, share));
}
