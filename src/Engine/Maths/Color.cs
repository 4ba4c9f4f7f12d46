using System.Globalization;

namespace Morvane.Engine;

/// <summary>Red, green, blue and opacity. 1 is full; light may exceed it until it is drawn.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1f)
{
    public static Color White => new(1f, 1f, 1f);

    public static Color Black => new(0f, 0f, 0f);

    public static Color Red => new(1f, 0f, 0f);

    public static Color Green => new(0f, 1f, 0f);

    public static Color Clear => default;

    /// <summary>The colour without its opacity.</summary>
    public Vector3 Rgb => new(R, G, B);

    public static Color operator *(Color color, float factor) =>
        new(color.R * factor, color.G * factor, color.B * factor, color.A * factor);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);

    /// <summary>From the first colour at 0 to the second at 1, and no further.</summary>
    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0f, 1f);
        return new Color(
            float.Lerp(a.R, b.R, t), float.Lerp(a.G, b.G, t), float.Lerp(a.B, b.B, t), float.Lerp(a.A, b.A, t));
    }

    /// <summary>Hue, saturation and value, each from 0 to 1.</summary>
    public static Color FromHue(float hue, float saturation, float value)
    {
        return new Color(Channel(5f), Channel(3f), Channel(1f));

        float Channel(float n)
        {
            float k = (n + hue * 6f) % 6f;
            return value - value * saturation * Math.Clamp(Math.Min(k, 4f - k), 0f, 1f);
        }
    }

    /// <summary>Reads RRGGBB or RRGGBBAA, with or without "#".</summary>
    public static Color FromHex(string hex)
    {
        ReadOnlySpan<char> digits = hex.AsSpan().TrimStart('#');
        uint value = uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        if (digits.Length == 6)
            value = value << 8 | 0xFF;

        return new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
    }

    /// <summary>Eight digits, RRGGBBAA. Light above 1 counts as 1.</summary>
    public string ToHex()
    {
        return $"{Part(R):X2}{Part(G):X2}{Part(B):X2}{Part(A):X2}";

        static int Part(float value) => (int)MathF.Round(Math.Clamp(value, 0f, 1f) * 255f);
    }

    /// <summary>The same colour with another opacity.</summary>
    public Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Hue, saturation and value, each from 0 to 1.</summary>
    public (float Hue, float Saturation, float Value) ToHue()
    {
        float most = Math.Max(R, Math.Max(G, B));
        float range = most - Math.Min(R, Math.Min(G, B));
        if (range <= 0f)
            return (0f, 0f, most);

        float sector = most == R ? (G - B) / range : most == G ? 2f + (B - R) / range : 4f + (R - G) / range;
        return (((sector / 6f) + 1f) % 1f, range / most, most);
    }
}

/// <summary>Colours over a time from 0 to 1. Before the first and after the last key the colour stays.</summary>
public sealed class Gradient(params (float Time, Color Color)[] keys)
{
    /// <summary>The colour at a time.</summary>
    public Color At(float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time < time)
            next++;

        if (next == 0 || next == keys.Length)
            return keys[Math.Min(next, keys.Length - 1)].Color;

        (float start, Color from) = keys[next - 1];
        (float end, Color to) = keys[next];
        return Color.Lerp(from, to, (time - start) / (end - start));
    }
}
