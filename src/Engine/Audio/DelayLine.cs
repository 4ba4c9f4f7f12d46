namespace Morvane.Engine;

/// <summary>Remembers the last samples of a signal.</summary>
internal sealed class DelayLine(int length)
{
    private readonly float[] past = new float[length];
    private int end;

    public int Length => past.Length;

    public void Write(ReadOnlySpan<float> input)
    {
        int first = Math.Min(input.Length, past.Length - end);
        input[..first].CopyTo(past.AsSpan(end));
        input[first..].CopyTo(past);
        end = (end + input.Length) % past.Length;
    }

    /// <summary>Reads a block that ends <paramref name="delay"/> samples before the last one written.</summary>
    public void Read(Span<float> output, int delay)
    {
        int start = StartOf(output.Length, delay);
        int first = Math.Min(output.Length, past.Length - start);
        past.AsSpan(start, first).CopyTo(output);
        past.AsSpan(0, output.Length - first).CopyTo(output[first..]);
    }

    /// <summary>As <see cref="Read"/>, fading over where the delay changes.</summary>
    public void ReadFaded(Span<float> output, int fromDelay, int toDelay)
    {
        Read(output, toDelay);
        if (fromDelay == toDelay)
            return;

        int start = StartOf(output.Length, fromDelay);
        for (int i = 0; i < output.Length; i++)
            output[i] = float.Lerp(past[(start + i) % past.Length], output[i], (i + 1f) / output.Length);
    }

    /// <summary>Smears a signal over time without colouring it.</summary>
    public void Diffuse(Span<float> samples, float gain)
    {
        for (int i = 0; i < samples.Length; i++)
        {
            float delayed = past[end];
            float fed = samples[i] + delayed * gain;
            samples[i] = delayed - fed * gain;
            past[end] = fed;
            if (++end == past.Length)
                end = 0;
        }
    }

    private int StartOf(int count, int delay)
    {
        int start = (end - count - delay) % past.Length;
        return start < 0 ? start + past.Length : start;
    }
}
