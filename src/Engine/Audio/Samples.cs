/*
 * Turns decibels into gains, and mixes or scales samples with a gain that runs in a straight line
 * over the block.
 */
namespace Morvane.Engine;

/// <summary>Work on many samples at once.</summary>
internal static class Samples
{
    private const float Silence = -80f;

    /// <summary>
    /// 0 dB gives 1 and 20 dB gives 10; -80 dB and below give true silence.
    /// </summary>
    public static float GainOf(float decibels) => decibels <= Silence ? 0f : MathF.Pow(10f, decibels / 20f);

    /// <summary>Adds one signal to another, with a gain that moves evenly so that nothing clicks.</summary>
    public static void Add(ReadOnlySpan<float> input, Span<float> output, float fromGain, float toGain)
    {
        output = output[..input.Length];
        // The last sample stops one step short of toGain, where the next block starts: 0 to 1 over
        // four samples gives 0, 0.25, 0.5, 0.75.
        float step = (toGain - fromGain) / input.Length;
        int wide = Vector<float>.Count;
        Vector<float> gain = new Vector<float>(fromGain) + Vector<float>.Indices * step;
        var advance = new Vector<float>(step * wide);
        int i = 0;
        for (; i <= input.Length - wide; i += wide, gain += advance)
            (new Vector<float>(output[i..]) + new Vector<float>(input[i..]) * gain).CopyTo(output[i..]);

        // Takes the samples that don't fill a whole vector.
        for (; i < input.Length; i++)
            output[i] += input[i] * (fromGain + step * i);
    }

    public static void Scale(Span<float> samples, float fromGain, float toGain)
    {
        if (fromGain == 1f && toGain == 1f)
            return;

        float step = (toGain - fromGain) / samples.Length;
        for (int i = 0; i < samples.Length; i++)
            samples[i] *= fromGain + step * i;
    }
}
