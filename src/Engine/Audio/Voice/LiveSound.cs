namespace Morvane.Engine;

/// <summary>
/// A sound that comes into being while it plays. The mixer asks for it just before it reads it, so that it waits no
/// longer than it must.
/// </summary>
internal abstract class LiveSound
{
    public const int SampleRate = 48_000;

    private const int RingFrames = 1 << 14;

    /// <summary>The mixer looks this far ahead between two samples.</summary>
    private const int Reach = 4;

    private readonly float[] fresh = new float[RingFrames / 2];
    private readonly PitchShifter shifter = new();
    private int written;

    /// <summary>What the mixer reads, round and round.</summary>
    public short[] Ring { get; } = new short[RingFrames];

    /// <summary>Fills the ring up to what is read next. Only the thread that renders calls this.</summary>
    /// <param name="place">The frame that is read first.</param>
    /// <param name="frames">How many are read.</param>
    /// <param name="pitch">Makes it higher without making it faster.</param>
    public void Supply(double place, int frames, float pitch)
    {
        frames = Math.Min(frames, fresh.Length - Reach);
        int missing = ((int)place + frames + Reach - written) & (RingFrames - 1);
        if (missing > fresh.Length) // it began anew somewhere else
            (written, missing) = ((int)place, frames + Reach);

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
