namespace Morvane.Engine;

/// <summary>A point of a <see cref="Curve"/> and the slope there.</summary>
public readonly record struct CurveKey(float Time, float Value, float Slope = 0f);

/// <summary>A smooth line through keys. Before the first and after the last key it stays level.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    /// <summary>From 0 to 1, slow at both ends.</summary>
    public static Curve EaseInOut => new(new CurveKey(0f, 0f), new CurveKey(1f, 1f));

    /// <summary>The time of the last key.</summary>
    public float End => keys[^1].Time;

    /// <summary>The value at a time.</summary>
    public float At(float time)
    {
        if (time <= keys[0].Time)
            return keys[0].Value;

        if (time >= End)
            return keys[^1].Value;

        int next = 1;
        while (keys[next].Time < time)
            next++;

        (CurveKey a, CurveKey b) = (keys[next - 1], keys[next]);
        float length = b.Time - a.Time;
        float t = (time - a.Time) / length;
        float s = 1f - t;
        return s * s * ((1f + (2f * t)) * a.Value + (t * length * a.Slope))
            + t * t * ((1f + (2f * s)) * b.Value - (s * length * b.Slope));
    }
}
