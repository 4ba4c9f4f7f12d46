namespace Morvane.Engine;

/// <summary>
/// What somebody says, as a whole and ready to play. Each part is spoken anew just before it is heard: its pitch may
/// change at any time, and its pace stays.
/// </summary>
internal sealed class SpokenSentence : ILiveSamples
{
    private const int FrameSamples = SpeechSynthesizer.SampleRate * SpeechTrack.FrameMilliseconds / 1000;

    private readonly SpeechFrame[] frames;
    private readonly short[] samples;
    private readonly float[] block = new float[FrameSamples];
    private readonly SpeechStyle style;
    private readonly float gain;
    private Throat throat;
    private int next;
    private double last;

    public SpokenSentence(ReadOnlySpan<SpeechFrame> frames, in SpeechStyle style)
    {
        (this.frames, this.style, throat) = (frames.ToArray(), style, new Throat(style));
        var whole = new float[frames.Length * FrameSamples];
        for (int i = 0; i < frames.Length; i++)
            throat.Speak(frames[i], 1f, whole.AsSpan(i * FrameSamples, FrameSamples));

        float peak = 1e-5f;
        foreach (float sample in whole)
            peak = Math.Max(peak, MathF.Abs(sample));

        gain = style.Level / peak;
        samples = new short[whole.Length];
        Write(whole, 0);
        throat = new Throat(style);
    }

    public AudioClip MakeClip(string name) => new(name, samples, SpeechSynthesizer.SampleRate, this);

    public void Supply(double place, int count, float pitch)
    {
        if (place < last) // it begins again
            (next, throat) = ((int)place / FrameSamples, new Throat(style));

        last = place;
        for (; next < frames.Length && next * FrameSamples < place + count + ILiveSamples.Reach; next++)
        {
            throat.Speak(frames[next], pitch, block);
            Write(block, next * FrameSamples);
        }
    }

    private void Write(ReadOnlySpan<float> made, int start)
    {
        for (int i = 0; i < made.Length; i++)
            samples[start + i] = (short)(Math.Clamp(made[i] * gain, -1f, 1f) * short.MaxValue);
    }
}
