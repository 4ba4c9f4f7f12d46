/*
 * Measures the last 2048 frames before a source's position with a Fourier transform. Read weights
 * the samples by `window` and stores them in the order given by Reverse, which lets Transform work
 * in place. Reads on one instance share `values`, so they must not overlap.
 */
namespace Morvane.Engine;

/// <summary>Tells which tones are in a sound.</summary>
public sealed class Spectrum
{
    public const int Bins = 1024;

    private const int Size = Bins * 2;

    private static readonly float[] window = MakeWindow();

    private readonly Complex[] values = new Complex[Size];

    /// <summary>Reads what a source plays now: the strength of each tone, from 0 to half of the highest sample.</summary>
    public void Read(AudioSource source, Span<float> bins)
    {
        bins.Clear();
        if (!source.IsPlaying || source.Clip is not { Samples.IsEmpty: false } clip)
            return;

        int end = Math.Clamp((int)(source.Position * clip.SampleRate), 0, clip.Frames);
        ReadOnlySpan<short> samples = clip.Samples;
        for (int i = 0; i < Size; i++)
        {
            int frame = end - Size + i;
            // Takes the first channel only; frames before the start of the clip count as silence.
            values[Reverse(i)] = frame < 0 ? 0 : samples[frame * clip.Channels] * window[i];
        }

        Transform();
        // The upper half would only mirror this one, because the input is real. At 48000 Hz a bin
        // is about 23.4 Hz wide.
        for (int i = 0; i < Bins; i++)
            bins[i] = (float)values[i].Magnitude;
    }

    /// <summary>Four cosines: a tone stays in its own bins. All weights together make 1.</summary>
    private static float[] MakeWindow()
    {
        var made = new float[Size];
        for (int i = 0; i < Size; i++)
        {
            float turn = MathF.Tau * i / Size;
            made[i] = 0.35875f - (0.48829f * MathF.Cos(turn)) + (0.14128f * MathF.Cos(2f * turn)) - (0.01168f * MathF.Cos(3f * turn));
        }

        // Includes the largest sample value, so the weights also bring 16-bit samples down to 1.
        float sum = made.Sum() * short.MaxValue;
        return [.. made.Select(weight => weight / sum)];
    }

    /// <summary>
    /// Turns the 11 bits of an index around: 1 becomes 1024 and 3 becomes 1536.
    /// </summary>
    private static int Reverse(int index)
    {
        int reversed = 0;
        for (int bit = 1; bit < Size; bit <<= 1, index >>= 1)
            reversed = (reversed << 1) | (index & 1);

        return reversed;
    }

    private void Transform()
    {
        // Joins pairs of finished transforms of length `half` into one twice as long, from 1 up to
        // 1024.
        for (int half = 1; half < Size; half *= 2)
        {
            Complex turn = Complex.FromPolarCoordinates(1.0, -Math.PI / half);
            for (int start = 0; start < Size; start += half * 2)
            {
                Complex factor = Complex.One;
                for (int i = start; i < start + half; i++, factor *= turn)
                {
                    Complex other = values[i + half] * factor;
                    values[i + half] = values[i] - other;
                    values[i] += other;
                }
            }
        }
    }
}
