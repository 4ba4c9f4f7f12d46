namespace Morvane.Engine;

/// <summary>Turns what a throat does into samples.</summary>
internal sealed class Throat(SpeechStyle style)
{
    private const int SampleRate = SpeechSynthesizer.SampleRate;

    /// <summary>Share of each swing in which the voice is open.</summary>
    private const float OpenPart = 0.535f;

    /// <summary>Resonances above the third hardly move. Without them a voice is dull, and every hiss too sharp beside it.</summary>
    private static readonly (float Hz, float Width)[] fixedFormants =
        [(3370f, 170f), (4350f, 150f), (5600f, 400f), (6600f, 980f), (7700f, 1100f)];

    private readonly RandomSource random = new(7);
    private readonly Resonator[] formants = new Resonator[3 + fixedFormants.Length];
    private Resonator nasalPole;
    private Resonator nasalZero;
    private Resonator hum;
    private Resonator lowNoise;
    private Resonator highNoise;
    private float phase;
    private float tilt;
    private float lastSound;
    private float lastPole;
    private float poleBefore;

    /// <param name="frame">What it does.</param>
    /// <param name="pitch">Multiplies that of the frame.</param>
    /// <param name="samples">Gets what is heard meanwhile.</param>
    public void Speak(in SpeechFrame frame, float pitch, Span<float> samples)
    {
        Shape(frame);
        foreach (ref float sample in samples)
            sample = Next(frame, frame.Pitch * pitch / SampleRate);
    }

    private void Shape(in SpeechFrame frame)
    {
        float wide = 1f + (0.56f * frame.Nasal);
        formants[0].Set(frame.F1 / style.Throat, 55f + (50f * frame.Open) + (1830f * frame.Breath));
        formants[1].Set(frame.F2 / style.Throat, 60f * wide);
        formants[2].Set(frame.F3 / style.Throat, 95f * wide);
        for (int i = 0; i < fixedFormants.Length; i++)
            formants[3 + i].Set(fixedFormants[i].Hz / style.Throat, fixedFormants[i].Width * wide);

        nasalPole.Set(270f, 100f);
        nasalZero.Set(float.Lerp(270f, 630f, frame.Nasal), 100f);
        hum.Set(200f, 120f);
        lowNoise.Set(frame.Noise1.Hz, frame.Noise1.Width);
        highNoise.Set(frame.Noise2.Hz, frame.Noise2.Width);
    }

    private float Next(in SpeechFrame frame, float step)
    {
        float white = random.Range(-1f, 1f);
        float voice = Voice(frame, white, step);
        float sound = nasalPole.Filter(voice);

        // The anti-resonance is the inverse of a resonator.
        float zeroed = nasalZero.Inverse(sound, lastPole, poleBefore);
        (poleBefore, lastPole) = (lastPole, sound);
        sound = zeroed;
        for (int i = formants.Length - 1; i >= 0; i--)
            sound = formants[i].Filter(sound);

        sound = float.Lerp(sound, hum.Filter(voice), frame.Shut);
        float hiss = (lowNoise.Band(white) * frame.Noise1.Level) + (highNoise.Band(white) * frame.Noise2.Level);

        // Lifts the upper formants, which noise and distance would hide first.
        float lifted = sound - (lastSound * 0.9f) + hiss;
        lastSound = sound;
        return lifted;
    }

    /// <summary>The flow of air rises, falls, and closes at once.</summary>
    private float Voice(in SpeechFrame frame, float white, float step)
    {
        phase += step;
        phase -= MathF.Floor(phase);
        float x = phase / OpenPart;
        float pulse = phase < OpenPart ? ((2f * x) - (3f * x * x)) * 1.4f : 0f;
        tilt += (pulse - tilt) * 0.96f;
        float breath = white * (phase < OpenPart || frame.Voice < 0.05f ? 1f : 0.4f);
        return (tilt * frame.Voice * (1f - style.Whisper))
            + (breath * (frame.Breath + (frame.Voice * (0.015f + (0.25f * style.Whisper)))));
    }

    private struct Resonator
    {
        private float a;
        private float b;
        private float c;
        private float last;
        private float before;
        private float inputLast;
        private float inputBefore;

        public void Set(float hz, float width)
        {
            hz = Math.Clamp(hz, 50f, SampleRate * 0.47f);
            float radius = MathF.Exp(-MathF.PI * width / SampleRate);
            c = -radius * radius;
            b = 2f * radius * MathF.Cos(MathF.Tau * hz / SampleRate);
            a = 1f - b - c;
        }

        public float Filter(float input)
        {
            float output = (a * input) + (b * last) + (c * before);
            (before, last) = (last, output);
            return output;
        }

        public readonly float Inverse(float input, float inputLast, float inputBefore) =>
            (input - (b * inputLast) - (c * inputBefore)) / a;

        /// <summary>The same poles with a peak of one and nothing at the ends of the spectrum, for noise.</summary>
        public float Band(float input)
        {
            float output = ((1f + c) * 0.5f * (input - inputBefore)) + (b * last) + (c * before);
            (before, last, inputBefore, inputLast) = (last, output, inputLast, input);
            return output;
        }
    }
}
