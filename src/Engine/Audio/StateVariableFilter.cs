namespace Morvane.Engine;

/// <summary>A filter of two poles that stays stable while its frequency moves.</summary>
public struct StateVariableFilter
{
    private float first;
    private float second;

    /// <summary>Worked out once for many samples.</summary>
    public readonly struct Setting
    {
        internal readonly float damping;
        internal readonly float a1;
        internal readonly float a2;
        internal readonly float a3;

        public Setting(float frequency, float resonance, int sampleRate)
        {
            float warped = MathF.Tan(MathF.PI * Math.Clamp(frequency, 10f, sampleRate * 0.49f) / sampleRate);
            damping = 1f / Math.Max(resonance, 0.1f);
            a1 = 1f / (1f + warped * (warped + damping));
            a2 = warped * a1;
            a3 = warped * a2;
        }
    }

    public float LowPass(float input, in Setting setting)
    {
        Step(input, setting, out _, out float low);
        return low;
    }

    public float HighPass(float input, in Setting setting)
    {
        Step(input, setting, out float band, out float low);
        return input - setting.damping * band - low;
    }

    /// <summary>As loud in the middle of the band as what goes in.</summary>
    public float BandPass(float input, in Setting setting)
    {
        Step(input, setting, out float band, out _);
        return band * setting.damping;
    }

    private void Step(float input, in Setting setting, out float band, out float low)
    {
        float v3 = input - second;
        band = setting.a1 * first + setting.a2 * v3;
        low = second + setting.a2 * first + setting.a3 * v3;
        first = 2f * band - first;
        second = 2f * low - second;
    }
}
