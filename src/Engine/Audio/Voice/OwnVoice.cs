namespace Morvane.Engine;

/// <summary>What this player's microphone hears, for those who want to know how loud he is.</summary>
internal sealed class OwnVoice : LiveSound
{
    private const int Capacity = 1 << 13;

    /// <summary>More than a slow frame brings at once.</summary>
    private const int MostWaiting = 4800;

    private readonly float[] ring = new float[Capacity];
    private int written;
    private int read;

    public void Write(ReadOnlySpan<float> samples)
    {
        int place = written;
        foreach (float sample in samples)
            ring[place++ & (Capacity - 1)] = sample;

        Volatile.Write(ref written, place);
    }

    protected override void Make(Span<float> samples)
    {
        int waiting = Volatile.Read(ref written) - read;
        if (waiting > MostWaiting)
            (read, waiting) = (read + waiting - MostWaiting, MostWaiting);

        int count = Math.Min(samples.Length, waiting);
        for (int i = 0; i < count; i++)
            samples[i] = ring[read++ & (Capacity - 1)];

        samples[count..].Clear();
    }
}
