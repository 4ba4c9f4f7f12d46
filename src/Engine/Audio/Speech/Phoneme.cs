namespace Morvane.Engine;

/// <summary>How a speech sound is made.</summary>
internal enum Manner { Vowel, Glide, Nasal, Fricative, Stop, Affricate, Aspirate, Pause }

/// <summary>A band of noise.</summary>
internal struct NoiseBand(float hz, float width, float level)
{
    public float Hz = hz;
    public float Width = width;
    public float Level = level;

    public static implicit operator NoiseBand((float Hz, float Width, float Level) band) =>
        new(band.Hz, band.Width, band.Level);
}

/// <summary>
/// Targets of one speech sound. Formants in hertz, lengths in milliseconds. Vowels glide from the first three formants
/// to the second three.
/// </summary>
internal sealed record Phoneme(
    string Name, Manner Manner, int Length, float F1, float F2, float F3, float Voice,
    NoiseBand Noise1 = default, NoiseBand Noise2 = default, float To1 = 0f, float To2 = 0f, float To3 = 0f)
{
    private static readonly Phoneme[] all =
    [
        new("IY", Manner.Vowel, 150, 280, 2250, 2950, 1f),
        new("IH", Manner.Vowel, 110, 400, 1950, 2550, 1f),
        new("EH", Manner.Vowel, 130, 540, 1800, 2500, 1f),
        new("AE", Manner.Vowel, 180, 680, 1720, 2430, 1f),
        new("AA", Manner.Vowel, 180, 730, 1100, 2450, 1f),
        new("AO", Manner.Vowel, 180, 580, 880, 2420, 1f),
        new("AH", Manner.Vowel, 120, 630, 1220, 2450, 1f),
        new("AX", Manner.Vowel, 70, 500, 1400, 2450, 0.8f),
        new("UH", Manner.Vowel, 120, 450, 1050, 2280, 1f),
        new("UW", Manner.Vowel, 150, 320, 1150, 2250, 1f),
        new("ER", Manner.Vowel, 160, 480, 1300, 1650, 1f),
        new("EY", Manner.Vowel, 180, 480, 1880, 2520, 1f, To1: 330, To2: 2180, To3: 2750),
        new("AY", Manner.Vowel, 210, 720, 1150, 2450, 1f, To1: 380, To2: 2000, To3: 2600),
        new("OY", Manner.Vowel, 230, 550, 860, 2420, 1f, To1: 380, To2: 1950, To3: 2550),
        new("AW", Manner.Vowel, 220, 730, 1250, 2450, 1f, To1: 430, To2: 930, To3: 2350),
        new("OW", Manner.Vowel, 190, 530, 980, 2380, 1f, To1: 380, To2: 820, To3: 2300),

        new("W", Manner.Glide, 70, 300, 640, 2180, 0.7f),
        new("Y", Manner.Glide, 60, 270, 2150, 2980, 0.7f),
        new("R", Manner.Glide, 75, 330, 1080, 1420, 0.75f),
        new("L", Manner.Glide, 70, 360, 1000, 2700, 0.7f),
        new("M", Manner.Nasal, 75, 270, 1050, 2150, 0.55f),
        new("N", Manner.Nasal, 70, 270, 1500, 2500, 0.55f),
        new("NG", Manner.Nasal, 85, 270, 2050, 2700, 0.55f),

        new("F", Manner.Fricative, 105, 340, 1100, 2100, 0f, (1600, 2500, 0.03f), (7800, 4500, 0.07f)),
        new("V", Manner.Fricative, 65, 230, 1100, 2100, 0.45f, (1600, 2500, 0.012f), (7800, 4500, 0.03f)),
        new("TH", Manner.Fricative, 95, 320, 1300, 2550, 0f, (1800, 2500, 0.015f), (6300, 3000, 0.06f)),
        new("DH", Manner.Fricative, 50, 270, 1300, 2550, 0.5f, (1800, 2500, 0.006f), (6300, 3000, 0.02f)),
        new("S", Manner.Fricative, 115, 320, 1450, 2550, 0f, (4800, 900, 0.12f), (7400, 2200, 0.40f)),
        new("Z", Manner.Fricative, 85, 240, 1450, 2550, 0.35f, (4800, 900, 0.06f), (7400, 2200, 0.20f)),
        new("SH", Manner.Fricative, 115, 300, 1850, 2750, 0f, (2750, 500, 0.30f), (4600, 2200, 0.22f)),
        new("ZH", Manner.Fricative, 75, 300, 1850, 2750, 0.35f, (2750, 500, 0.14f), (4600, 2200, 0.10f)),
        new("HH", Manner.Aspirate, 65, 0, 0, 0, 0f),

        new("P", Manner.Stop, 95, 400, 950, 2150, 0f, (700, 900, 0.10f), (2200, 3500, 0.06f)),
        new("B", Manner.Stop, 75, 200, 950, 2150, 0.18f, (700, 900, 0.06f), (2200, 3500, 0.03f)),
        new("T", Manner.Stop, 90, 400, 1700, 2650, 0f, (3900, 1400, 0.22f), (6500, 3000, 0.28f)),
        new("D", Manner.Stop, 65, 200, 1700, 2650, 0.18f, (3900, 1400, 0.12f), (6500, 3000, 0.14f)),
        new("K", Manner.Stop, 100, 300, 1990, 2600, 0f, (2000, 450, 0.34f), (4300, 2000, 0.08f)),
        new("G", Manner.Stop, 75, 200, 1990, 2600, 0.18f, (2000, 450, 0.18f), (4300, 2000, 0.04f)),
        new("CH", Manner.Affricate, 130, 350, 1850, 2750, 0f, (2750, 500, 0.30f), (4600, 2200, 0.22f)),
        new("JH", Manner.Affricate, 95, 260, 1850, 2750, 0.18f, (2750, 500, 0.18f), (4600, 2200, 0.12f)),
        new("_", Manner.Pause, 60, 0, 0, 0, 0f)
    ];

    public static readonly IReadOnlyDictionary<string, Phoneme> ByName = all.ToDictionary(p => p.Name);

    public bool IsVowel => Manner == Manner.Vowel;

    public bool IsVoiced => Voice > 0f;

    public bool IsBreathy => !IsVoiced && Manner is (Manner.Stop or Manner.Fricative or Manner.Affricate);
}
