namespace Morvane.Engine;

/// <summary>How bright a flickering lamp is at a time. Each lamp has its own rhythm.</summary>
internal static class Flickering
{
    public static float At(Flicker kind, double time, long lamp)
    {
        if (kind == Flicker.Steady)
            return 1f;

        float t = (float)((time + lamp * 7.31) % 3600.0);
        return kind switch
        {
            Flicker.Tube => MathF.Sin(t * 1.7f) + MathF.Sin(t * 2.9f) > 1.75f && Chance(t * 18f) > 0.45f ? 0.15f : 1f,
            Flicker.Dying => Chance(t * 12f) * Chance(t * 3f) > 0.3f ? 0.25f + 0.6f * Chance(t * 25f) : 0.04f,
            Flicker.Pulse => 0.45f + 0.55f * MathF.Pow(0.5f + 0.5f * MathF.Sin(t * 2.2f), 2f),
            Flicker.Fire => 0.82f + 0.1f * MathF.Sin(t * 2.3f) + 0.1f * MathF.Sin(t * 9.1f) * MathF.Sin(t * 5.3f) + 0.08f * Chance(t * 14f),
            _ => 0.9f + 0.07f * MathF.Sin(t * 11f) + 0.06f * MathF.Sin(t * 17.3f),
        };
    }

    private static float Chance(float tick)
    {
        uint hash = unchecked((uint)(int)tick * 2654435761u);
        hash ^= hash >> 15;
        hash = unchecked(hash * 2246822519u);
        return (hash >> 8 & 0xFFFF) / 65535f;
    }
}
