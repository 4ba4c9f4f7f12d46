namespace Morvane.Engine;

/// <summary>
/// A recording, in one or two channels. It never changes, and worlds share it; its samples may arrive later than its
/// length, and until then it is silent.
/// </summary>
public sealed class AudioClip
{
    private volatile short[]? samples;

    /// <summary>A clip whose samples are here, each from -1 to 1.</summary>
    public AudioClip(string name, ReadOnlySpan<float> samples, int sampleRate, int channels = 1)
        : this(name, samples.Length / channels, sampleRate, channels) => this.samples = ToShorts(samples);

    /// <summary>A clip whose samples follow with <see cref="Fill"/>.</summary>
    public AudioClip(string name, int frames, int sampleRate, int channels = 1) =>
        (Name, Frames, SampleRate, Channels) = (name, frames, sampleRate, channels);

    /// <summary>A clip whose samples are made, or made anew, while it plays.</summary>
    internal AudioClip(string name, short[] samples, int sampleRate, ILiveSamples live) : this(name, samples.Length, sampleRate) =>
        (Live, this.samples) = (live, samples);

    public string Name { get; }

    /// <summary>Samples of one channel.</summary>
    public int Frames { get; }

    public int SampleRate { get; }

    public int Channels { get; }

    /// <summary>Seconds at pitch 1.</summary>
    public float Length => Frames / (float)SampleRate;

    /// <summary>What makes the samples, if they are made while it plays.</summary>
    internal ILiveSamples? Live { get; }

    /// <summary>The samples, interleaved; empty until they have arrived.</summary>
    public ReadOnlySpan<short> Samples => samples;

    /// <summary>Brings the samples. Any thread may do so, once.</summary>
    public void Fill(short[] loaded)
    {
        if (loaded.Length != Frames * Channels)
            throw new ArgumentException($"'{Name}' has {Frames * Channels} samples, not {loaded.Length}.", nameof(loaded));

        samples = loaded;
    }

    public static short[] ToShorts(ReadOnlySpan<float> samples)
    {
        var shorts = new short[samples.Length];
        for (int i = 0; i < shorts.Length; i++)
            shorts[i] = (short)MathF.Round(Math.Clamp(samples[i], -1f, 1f) * short.MaxValue);

        return shorts;
    }

    /// <summary>Mean strength of the samples up to a place.</summary>
    internal float LoudnessAt(double frame, int window)
    {
        ReadOnlySpan<short> all = Samples;
        int end = Math.Clamp((int)frame, 0, Frames) * Channels;
        int start = Math.Max(end - window * Channels, 0);
        int older = Live is not LiveSound ? 0 : window * Channels - (end - start); // a ring goes on at its other end
        if (all.IsEmpty || end - start + older == 0)
            return 0f;

        return (Sum(all[start..end]) + Sum(all[^older..])) / (float)(end - start + older) / short.MaxValue;
    }

    private static int Sum(ReadOnlySpan<short> samples)
    {
        int sum = 0;
        foreach (short sample in samples)
            sum += Math.Abs((int)sample);

        return sum;
    }
}
