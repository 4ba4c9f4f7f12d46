namespace Morvane.Engine;

/// <summary>Samples that come into being while they play: the mixer asks for them just before it reads them.</summary>
internal interface ILiveSamples
{
    /// <summary>The mixer looks this far ahead between two samples.</summary>
    const int Reach = 4;

    /// <summary>Only the thread that renders calls this.</summary>
    /// <param name="place">The frame that is read first.</param>
    /// <param name="frames">How many are read.</param>
    /// <param name="pitch">Makes it higher without making it faster.</param>
    void Supply(double place, int frames, float pitch);
}

/// <summary>A sound without an end, written round and round. It waits no longer than it must.</summary>
internal abstract class LiveSound : ILiveSamples
{
    public const int SampleRate = 48_000;

    private const int RingFrames = 1 << 14;

    private readonly float[] fresh = new float[RingFrames / 2];
    private readonly PitchShifter shifter = new();
    private int written;

    /// <summary>What the mixer reads, round and round.</summary>
    public short[] Ring { get; } = new short[RingFrames];

    /// <summary>A clip of it, whose source must loop.</summary>
    public AudioClip MakeClip(string name) => new(name, Ring, SampleRate, this);

    /// <summary>Fills the ring up to what is read next.</summary>
    public void Supply(double place, int frames, float pitch)
    {
        frames = Math.Min(frames, fresh.Length - ILiveSamples.Reach);
        int missing = ((int)place + frames + ILiveSamples.Reach - written) & (RingFrames - 1);
        if (missing > fresh.Length) // it began anew somewhere else
            (written, missing) = ((int)place, frames + ILiveSamples.Reach);

        Span<float> next = fresh.AsSpan(0, missing);
        Make(next);
        shifter.Process(next, pitch);
        foreach (float sample in next)
        {
            Ring[written] = (short)(Math.Clamp(sample, -1f, 1f) * short.MaxValue);
            written = (written + 1) & (RingFrames - 1);
        }
    }

    /// <summary>Makes the next samples, each from -1 to 1.</summary>
    protected abstract void Make(Span<float> samples);
}
