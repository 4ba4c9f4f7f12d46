using static Morvane.Content.Brush;

namespace Morvane.Content;

/// <summary>Stains multiply what lies under them: 1 leaves it alone. x and y go from -1 to 1, up is positive.</summary>
internal static class StainPainter
{
    public static Texel Paint(Stain stain, float x, float y)
    {
        float radius = new Vector2(x, y).Length();
        float spots = Noise(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 5, 60 + (int)stain);
        float fine = Noise(x * 0.5f + 0.5f, y * 0.5f + 0.5f, 14, 80 + (int)stain);
        float ink = stain switch
        {
            Stain.Shade => 0.75f * Step(radius, 0.95f, 0.1f),
            Stain.Box => 0.72f * Step(MathF.Abs(x), 0.98f, 0.6f) * Step(MathF.Abs(y), 0.98f, 0.6f),
            Stain.Ring => Ring(radius + 0.35f * spots),
            Stain.Drips => 0.7f * Step(Noise(x * 0.5f + 0.5f, 0.5f, 9, 7) + y * 0.5f - 0.35f, 0f, 0.2f),
            Stain.Crack => Crack(x, y, radius, spots, fine),
            Stain.Soot => 0.95f * Step(0.95f - radius - 0.5f * (spots - 0.4f), 0f, 0.7f),
            Stain.Puddle => 0.7f * Step(0.75f - radius - 0.7f * (spots - 0.5f), 0f, 0.1f),
            Stain.Steps => 0.6f * Feet(x, y) * Step(fine, 0.3f, 0.5f),
            Stain.Claws => 0.85f * Claws(x, y),
            Stain.Hung => Hung(x, y, spots),
            Stain.Leak => Leak(x, y, fine),
            Stain.Mould => 0.8f * Step(fine * 0.5f + spots * 0.6f - radius * 0.45f, 0.28f, 0.42f),
            _ => 0f,
        };

        float rim = Step(MathF.Max(MathF.Abs(x), MathF.Abs(y)), 0.97f, 0.7f); // nothing is left at the cell's edge
        Color tint = stain switch
        {
            Stain.Ring or Stain.Drips or Stain.Leak => new Color(0.45f, 0.3f, 0.15f),
            Stain.Mould => new Color(0.15f, 0.22f, 0.12f),
            Stain.Puddle => new Color(0.25f, 0.25f, 0.3f),
            _ => new Color(0.04f, 0.035f, 0.03f),
        };
        return new Texel(1f, 1f, 1f, 0f, 0f).With(Math.Clamp(ink, 0f, 1f) * rim, tint.R, tint.G, tint.B);
    }

    private static float Ring(float radius) =>
        0.6f * Step(0.1f - MathF.Abs(radius - 0.82f), 0f, 0.1f) + 0.35f * Step(0.82f - radius, 0f, 0.2f);

    /// <summary>Decades of smoke round a picture that has gone, and the hole of its nail.</summary>
    private static float Hung(float x, float y, float spots)
    {
        const float Half = 0.66f;
        float outside = MathF.Max(MathF.Abs(x), MathF.Abs(y)) - Half;
        float smoke = Step(outside, 0f, 0.02f) * Step(outside, 0.3f, 0.02f) * (0.3f + 0.5f * spots);
        return MathF.Max(smoke, MathF.Max(Disc(x, y, 0f, 0.5f, 0.025f, 0.025f), 0.35f * Line(x, y, 0f, 0.48f, 0.02f, 0.3f, 0.012f)));
    }

    /// <summary>Water that comes from one point above and has dried on its way down, again and again.</summary>
    private static float Leak(float x, float y, float fine)
    {
        float ink = 0f;
        for (int i = 0; i < 3; i++)
        {
            float foot = -0.8f + 0.5f * i, down = (0.95f - y) / (0.95f - foot);
            float half = 0.05f + 0.4f * MathF.Sqrt(Math.Clamp(down, 0f, 1f)) * (1f - 0.2f * i);
            float side = half - MathF.Abs(x + 0.1f * (i - 1) + 0.16f * (fine - 0.5f));
            float inside = MathF.Min(side, (y - foot) * 0.7f + 0.1f * (fine - 0.5f));
            ink = MathF.Max(ink, 0.16f * Step(inside, 0f, 0.02f) * (i + 1) + 0.45f * Step(MathF.Abs(inside - 0.015f), 0.03f, 0.005f));
        }

        return ink * Step(y, 0.97f, 0.9f);
    }

    private static float Crack(float x, float y, float radius, float spots, float fine)
    {
        float main = MathF.Abs(x + 0.9f * (spots - 0.5f) + 0.3f * (fine - 0.5f));
        float branch = MathF.Abs(y - x * 0.8f - 1.1f * (spots - 0.5f));
        float ink = Step(0.05f * (1.1f - radius) - main, -0.012f, 0.012f);
        return x > 0f ? ink + Step(0.035f * (1f - radius) - branch, -0.012f, 0.012f) : ink;
    }

    private static float Feet(float x, float y)
    {
        float left = MathF.Max(Disc(x, y, -0.3f, -0.55f, 0.17f, 0.28f), Disc(x, y, -0.25f, 0.55f, 0.17f, 0.28f));
        return MathF.Max(left, Disc(x, y, 0.25f, 0f, 0.17f, 0.28f));
    }

    private static float Claws(float x, float y)
    {
        float outer = MathF.Max(
            Line(x, y, -0.6f, 0.8f, -0.2f, -0.7f, 0.04f), Line(x, y, 0.2f, 0.8f, 0.5f, -0.6f, 0.04f));
        return MathF.Max(outer, Line(x, y, -0.2f, 0.85f, 0.15f, -0.8f, 0.05f));
    }
}
