namespace Morvane.Content;

/// <summary>How a noise is made, and how it is played if nobody says otherwise.</summary>
/// <param name="Name">The class and field that it is for, such as "TruckDoor/doorSound", or a name of its own.</param>
/// <param name="Length">Seconds.</param>
/// <param name="Paint">Draws it.</param>
internal sealed record Recipe(string Name, float Length, Action<Sketch> Paint)
{
    public const int FullRate = 48_000;

    /// <summary>For dull and long ones.</summary>
    public const int HalfRate = 24_000;

    /// <summary>How many different recordings there are.</summary>
    public int Takes { get; private init; } = 1;

    /// <summary>Seconds that its end shares with its start; above 0 it is a loop.</summary>
    public float Overlap { get; private init; }

    public int Rate { get; private init; } = FullRate;

    public int Channels { get; private init; } = 1;

    public float Volume { get; private init; } = 0.5f;

    public AudioManager.AudioType Type { get; private init; }

    /// <summary>Heard in the head, from nowhere.</summary>
    public bool IsFlat { get; private init; }

    public bool Loops => Overlap > 0f;

    public int Frames => (int)(Length * Rate);

    /// <summary>The same recipe, played another way.</summary>
    public Recipe Set(
        int? takes = null,
        float? volume = null,
        AudioManager.AudioType? type = null,
        bool? isFlat = null,
        float? overlap = null,
        int? rate = null,
        int? channels = null) => this with
        {
            Takes = takes ?? Takes,
            Volume = volume ?? Volume,
            Type = type ?? Type,
            IsFlat = isFlat ?? IsFlat,
            Overlap = overlap ?? Overlap,
            Rate = rate ?? Rate,
            Channels = channels ?? Channels,
        };

    /// <summary>How much room it takes to make this, in samples: for one ear, and for the whole.</summary>
    public int PaperLength => SketchFrames + Frames * Channels;

    private int SketchFrames => (int)((Length + Overlap + 1f / Rate) * Rate);

    /// <summary>The same samples on every machine.</summary>
    /// <param name="take">Which of the recordings.</param>
    /// <param name="paper">Room to work in; whoever makes many uses it again.</param>
    public short[] Render(int take, float[]? paper = null)
    {
        paper ??= new float[PaperLength];
        Span<float> samples = paper.AsSpan(SketchFrames, Frames * Channels);
        float firstStrength = 0f;
        for (int ear = 0; ear < Channels; ear++)
        {
            ReadOnlySpan<float> heard = Draw(take, ear, paper.AsMemory(0, SketchFrames));
            float strength = StrengthOf(heard);
            firstStrength = ear == 0 ? strength : firstStrength;
            float gain = strength > 0f ? firstStrength / strength : 1f; // slow tones that beat may leave one ear much weaker
            for (int i = 0; i < heard.Length; i++)
                samples[(i * Channels) + ear] = heard[i] * gain;
        }

        Loudness.Level(samples, Rate * Channels);
        return AudioClip.ToShorts(samples);
    }

    private static float StrengthOf(ReadOnlySpan<float> samples)
    {
        double sum = 0.0;
        foreach (float sample in samples)
            sum += sample * sample;

        return (float)Math.Sqrt(sum);
    }

    private ReadOnlySpan<float> Draw(int take, int ear, Memory<float> paper)
    {
        var sketch = new Sketch(paper, Length + Overlap + 1f / Rate, Rate, SeedOf(take), ear);
        Paint(sketch);
        sketch.HighPass(25f); // what only moves the speaker
        if (Loops)
            sketch.Close(Overlap);
        else
            sketch.Fade(0.0005f, MathF.Min(0.02f, Length * 0.2f));

        return sketch.Samples[..Frames];
    }

    /// <summary>A string's own hash differs from start to start.</summary>
    private int SeedOf(int take)
    {
        uint hash = 2166136261;
        foreach (char letter in Name)
            hash = (hash ^ letter) * 16777619;

        return (int)(hash + (uint)take * 7919);
    }
}
