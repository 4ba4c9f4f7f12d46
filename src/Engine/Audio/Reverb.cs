/*
 * Turns a mono block into room sound and adds it to a left and a right buffer. Process filters the
 * block into `wet` and stores it in `input`; Reflect and the tail then read that line at their own
 * delays. Recirculate takes what left the eight lines, adds it to the ears, mixes it and writes it
 * back with the new sound. Filter states, delays and the gains of the last block carry over, so
 * blocks must come in order, each with at least `block` frames in every buffer.
 */
namespace Morvane.Engine;

/// <summary>
/// The answer of a room: early reflections, then a tail from eight delays that feed one another. It works on blocks,
/// which must be shorter than the shortest delay.
/// </summary>
internal sealed class Reverb
{
    /// <summary>
    /// Must stay a power of two, since Scatter pairs lines by the bits of their index, and must
    /// match the count of lineLengths.
    /// </summary>
    private const int Lines = 8;

    // Lengths without common factors, so that no echo is heard twice.
    private static readonly int[] lineLengths = [1423, 1637, 1871, 2099, 2357, 2617, 2903, 3181];
    private static readonly int[] diffuserLengths = [113, 163, 271, 379];
    /// <summary>
    /// Runs in step with tapGains: the same index gives a reflection its time and its strength.
    /// </summary>
    private static readonly float[] tapSeconds = [0f, 0.0043f, 0.0091f, 0.0137f, 0.0193f, 0.0271f];
    private static readonly float[] tapGains = [0.9f, -0.72f, 0.61f, 0.5f, -0.41f, 0.33f];

    private readonly int rate;
    private readonly int block;
    private readonly DelayLine input;
    private readonly DelayLine[] lines;
    private readonly DelayLine[] diffusers;
    private readonly float[][] taps = new float[Lines][];
    private readonly float[] damping = new float[Lines];
    private readonly float[] wet;
    private readonly float[] scratch;
    private readonly float[] reflectionsLeft;
    private readonly float[] reflectionsRight;
    /// <summary>
    /// These states and gains start at 0, so the first block fades in from silence.
    /// </summary>
    private float highState;
    private float lowState;
    private float reflectionGain;
    private float tailGain;
    private int reflectionDelay;
    private int tailDelay;

    public Reverb(int sampleRate, int blockFrames)
    {
        (rate, block) = (sampleRate, blockFrames);
        // Half a second covers the longest tail delay, 0.3 + 0.1 s, and the last reflection, 0.3 +
        // 0.0271 s.
        input = new DelayLine(sampleRate / 2 + blockFrames);
        lines = [.. lineLengths.Select(length => new DelayLine(length))];
        diffusers = [.. diffuserLengths.Select(length => new DelayLine(length))];
        for (int i = 0; i < Lines; i++)
            taps[i] = new float[blockFrames];

        wet = new float[blockFrames];
        scratch = new float[blockFrames];
        reflectionsLeft = new float[blockFrames];
        reflectionsRight = new float[blockFrames];
    }

    /// <summary>Adds the answer to a mono signal.</summary>
    public void Process(ReadOnlySpan<float> sent, Span<float> left, Span<float> right, ReadOnlySpan<float> values)
    {
        // The limit stays below half the sample rate, the highest tone that samples can hold.
        float highReference = Math.Clamp(values[(int)ReverbValue.HFReference], 20f, rate * 0.45f);
        Shelve(sent, Level(values, ReverbValue.RoomHF), Level(values, ReverbValue.RoomLF), highReference,
            Math.Clamp(values[(int)ReverbValue.LFReference], 20f, 1000f));
        // Stored before anything is read, because `wet` is used again below for the delayed sound.
        input.Write(wet);

        float room = Level(values, ReverbValue.Room);
        float delay = Math.Clamp(values[(int)ReverbValue.ReflectDelay], 0f, 0.3f);
        Reflect(left, right, room * Level(values, ReverbValue.Reflections), (int)(delay * rate));

        // The tail's delay counts from the reflections: 0.02 s and then 0.03 s start it 0.05 s
        // after the input.
        delay += Math.Clamp(values[(int)ReverbValue.ReverbDelay], 0f, 0.1f);
        int nextDelay = (int)(delay * rate);
        input.ReadFaded(wet, tailDelay, nextDelay);
        tailDelay = nextDelay;
        float diffusion = Math.Clamp(values[(int)ReverbValue.Diffusion] / 100f, 0f, 1f) * 0.7f;
        foreach (DelayLine diffuser in diffusers)
            diffuser.Diffuse(wet, diffusion);

        Recirculate(left, right, room * Level(values, ReverbValue.Reverb), values, highReference);
    }

    /// <summary>
    /// Values are hundredths of a decibel: -2000 is -20 dB, a gain of 0.1. The cap of 2000 allows a
    /// gain of 10 at most.
    /// </summary>
    private static float Level(ReadOnlySpan<float> values, ReverbValue value) =>
        Samples.GainOf(Math.Min(values[(int)value], 2000f) / 100f);

    /// <summary>Takes away what the room swallows below and above.</summary>
    private void Shelve(ReadOnlySpan<float> sent, float high, float low, float highHz, float lowHz)
    {
        // highState follows the low part of the signal. What it misses is the high part, which is
        // scaled by `high`; a `high` of 1 gives the input back.
        float highStep = 1f - MathF.Exp(-MathF.PI * highHz / rate);
        float lowStep = 1f - MathF.Exp(-2f * MathF.PI * lowHz / rate);
        for (int i = 0; i < wet.Length; i++)
        {
            highState += (sent[i] - highState) * highStep;
            float x = highState + (sent[i] - highState) * high;
            lowState += (x - lowState) * lowStep;
            // Adding the low part (low - 1) times leaves it at `low` in total, so a `low` of 1
            // changes nothing.
            wet[i] = x + lowState * (low - 1f) + 1e-18f; // numbers next to 0 are slow to work with
        }
    }

    private void Reflect(Span<float> left, Span<float> right, float gain, int delay)
    {
        reflectionsLeft.AsSpan().Clear();
        reflectionsRight.AsSpan().Clear();
        for (int tap = 0; tap < tapSeconds.Length; tap++)
        {
            int extra = (int)(tapSeconds[tap] * rate);
            input.ReadFaded(scratch, reflectionDelay + extra, delay + extra);
            (float[] near, float[] far) =
                tap % 2 == 0 ? (reflectionsLeft, reflectionsRight) : (reflectionsRight, reflectionsLeft);
            // Even taps lean left and odd ones right, with 0.4 of the strength in the other ear.
            // These gains are constant; the change from block to block is made once, on the sums
            // below.
            Samples.Add(scratch, near, tapGains[tap], tapGains[tap]);
            Samples.Add(scratch, far, tapGains[tap] * 0.4f, tapGains[tap] * 0.4f);
        }

        Samples.Add(reflectionsLeft, left, reflectionGain, gain);
        Samples.Add(reflectionsRight, right, reflectionGain, gain);
        (reflectionGain, reflectionDelay) = (gain, delay);
    }

    private void Recirculate(Span<float> left, Span<float> right, float gain, ReadOnlySpan<float> values, float highHz)
    {
        float decay = Math.Clamp(values[(int)ReverbValue.DecayTime], 0.1f, 20f);
        float highDecay = decay * Math.Clamp(values[(int)ReverbValue.DecayHFRatio], 0.1f, 2f);
        float density = Math.Clamp(values[(int)ReverbValue.Density] / 100f, 0f, 1f);
        for (int i = 0; i < Lines; i++)
        {
            lines[i].Read(taps[i], lines[i].Length - block); // read before this block is written, hence the block less
            float seconds = (float)lines[i].Length / rate;
            // A loss of 60 dB over the decay time, shared out by line length. With 1423 samples at
            // 48000 Hz and a decay of 1 s, each pass keeps 10^-0.089, about 0.81.
            float atLow = MathF.Pow(10f, -3f * seconds / decay);
            float atHigh = MathF.Pow(10f, -3f * seconds / highDecay);
            // The limit of 1 keeps high tones from outlasting low ones, so any DecayHFRatio above
            // 1 acts like 1.
            Damp(taps[i], ref damping[i], atLow, PoleOf(Math.Min(atHigh / atLow, 1f), highHz));
        }

        // Half of the lines feed each ear; a sparse room uses only the first four.
        for (int i = 0; i < Lines; i++)
        {
            float weight = (i < 4 ? 0.5f : 0.5f * density) * (i % 4 < 2 ? 1f : -1f);
            Samples.Add(taps[i], i % 2 == 0 ? left : right, tailGain * weight, gain * weight);
        }

        // Set only after all lines are mixed, since each of them fades from the old gain. Scatter
        // must also wait for that, because it overwrites the taps.
        tailGain = gain;
        Scatter();
        for (int i = 0; i < Lines; i++)
        {
            float feed = i < 4 ? 0.5f : 0.5f * density;
            Samples.Add(wet, taps[i], feed, feed);
            lines[i].Write(taps[i]);
        }
    }

    /// <summary>The pole of a filter whose gain at a frequency is a share of its gain at 0.</summary>
    private float PoleOf(float share, float hz)
    {
        // A share of 1 needs no filter, and would divide by zero below.
        if (share > 0.999f)
            return 0f;

        float squared = share * share;
        float cosine = MathF.Cos(2f * MathF.PI * hz / rate);
        // Solves the quadratic for a one-pole filter's gain. Its two roots multiply to 1, and the
        // smaller is taken because a pole must stay below 1. A share of 0.5 at a quarter of the
        // rate gives a root of 0.661 and a pole of 0.451.
        float root = MathF.Sqrt(2f * squared * (1f - cosine) - squared * squared * (1f - cosine * cosine));
        return (1f - squared * cosine - root) / (1f - squared);
    }

    private static void Damp(Span<float> samples, ref float state, float gain, float pole)
    {
        // The factor 1 - pole cancels the build-up of the feedback, so a steady input comes out at
        // exactly `gain`.
        float feed = gain * (1f - pole);
        float last = state;
        for (int i = 0; i < samples.Length; i++)
            samples[i] = last = samples[i] * feed + last * pole;

        state = MathF.Abs(last) < 1e-15f ? 0f : last;
    }

    /// <summary>Mixes every line into every other without adding strength.</summary>
    private void Scatter()
    {
        for (int half = 1; half < Lines; half *= 2)
        {
            for (int i = 0; i < Lines; i++)
            {
                if ((i & half) == 0)
                    Cross(taps[i], taps[i | half]);
            }
        }
    }

    private static void Cross(Span<float> a, Span<float> b)
    {
        // One over the square root of 2 keeps the power: 1 and 0 become 0.707 and 0.707, whose
        // squares still add up to 1.
        const float Half = 0.70710678f;
        b = b[..a.Length];
        for (int i = 0; i < a.Length; i++)
            (a[i], b[i]) = ((a[i] + b[i]) * Half, (a[i] - b[i]) * Half);
    }
}
