/*
 * Holds the fixed table of speech sounds: for each one its length, its three formants, the
 * strength of its voice and up to two bands of noise. Other code finds an entry through ByName and
 * asks the properties at the end how it behaves. Those answers come from Manner and Voice alone,
 * so a changed number or manner in the table can move a sound into another class.
 */
namespace Morvane.Engine;

/// <summary>How a speech sound is made.</summary>
internal enum Manner { Vowel, Glide, Nasal, Fricative, Stop, Affricate, Aspirate, Pause }

/// <summary>A band of noise.</summary>
internal struct NoiseBand(float hz, float width, float level)
{
    public float Hz = hz;
    /// <summary>
    /// May be larger than Hz, as in the first band of V with 1610 and 9600, so half of it taken
    /// from Hz can fall below 0.
    /// </summary>
    public float Width = width;
    /// <summary>
    /// Not limited to 1: K has 1.4. An omitted band is all zeros and so has no strength.
    /// </summary>
    public float Level = level;

    /// <summary>
    /// Lets the table write a band as a plain tuple.
    /// </summary>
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
    /// <summary>
    /// Must stay above ByName, because static fields are set in the order they are written and
    /// ByName reads this one. EY, AY, OY, AW and OW alone have second targets; elsewhere these are
    /// 0, which means none and not 0 hertz. HH and the pause have no formants of their own either,
    /// so their zeros are not targets to glide to.
    /// </summary>
    private static readonly Phoneme[] all =
    [
        new("IY", Manner.Vowel, 150, 300, 2600, 2950, 1f),
        new("IH", Manner.Vowel, 110, 460, 1910, 2780, 1f),
        new("EH", Manner.Vowel, 130, 680, 1850, 2600, 1f),
        new("AE", Manner.Vowel, 180, 860, 1720, 2480, 1f),
        new("AA", Manner.Vowel, 180, 850, 1130, 2180, 1f),
        new("AO", Manner.Vowel, 180, 500, 740, 2150, 1f),
        new("AH", Manner.Vowel, 120, 610, 1410, 2760, 0.91f),
        new("AX", Manner.Vowel, 70, 540, 1440, 2700, 1f),
        new("UH", Manner.Vowel, 120, 430, 1250, 2420, 1f),
        new("UW", Manner.Vowel, 150, 330, 1050, 2340, 1f),
        new("ER", Manner.Vowel, 160, 460, 1340, 1500, 1f),
        new("EY", Manner.Vowel, 180, 580, 2050, 2570, 1f, To1: 370, To2: 2380, To3: 2590),
        new("AY", Manner.Vowel, 210, 910, 1370, 2550, 1f, To1: 460, To2: 2180, To3: 2600),
        new("OY", Manner.Vowel, 230, 510, 720, 2520, 1f, To1: 460, To2: 1950, To3: 2360),
        new("AW", Manner.Vowel, 220, 920, 1490, 2400, 1f, To1: 540, To2: 800, To3: 2400),
        new("OW", Manner.Vowel, 190, 570, 1170, 2680, 1f, To1: 350, To2: 730, To3: 2590),

        new("W", Manner.Glide, 70, 280, 600, 2400, 1f),
        new("Y", Manner.Glide, 60, 230, 2560, 2750, 1.1f),
        new("R", Manner.Glide, 75, 370, 990, 1260, 0.9f),
        new("L", Manner.Glide, 70, 340, 920, 3210, 1.1f),
        new("M", Manner.Nasal, 85, 380, 1200, 2050, 1.04f),
        new("N", Manner.Nasal, 80, 380, 1270, 2500, 0.95f),
        new("NG", Manner.Nasal, 85, 380, 2300, 3040, 0.6f),

        new("F", Manner.Fricative, 105, 330, 1040, 1940, 0f, (2450, 2110, 0.083f), (5200, 8400, 0.027f)),
        new("V", Manner.Fricative, 65, 180, 1100, 2100, 0.32f, (1610, 9600, 0.0024f), (3700, 7100, 0.028f)),
        new("TH", Manner.Fricative, 95, 250, 1260, 2310, 0f, (1800, 4140, 0.02f), (6350, 3620, 0.04f)),
        new("DH", Manner.Fricative, 50, 240, 1380, 2400, 0.38f, (1180, 8120, 0.0061f), (6350, 13910, 0.018f)),
        new("S", Manner.Fricative, 115, 290, 1330, 2700, 0f, (5600, 1600, 0.2f), (7200, 3200, 0.55f)),
        new("Z", Manner.Fricative, 85, 210, 1490, 2810, 0.32f, (5920, 540, 0.25f), (6990, 3080, 0.16f)),
        new("SH", Manner.Fricative, 115, 290, 1900, 2590, 0f, (3580, 900, 0.9f), (5600, 2110, 0.043f)),
        new("ZH", Manner.Fricative, 75, 300, 1850, 2750, 0.35f, (2900, 900, 0.14f), (5000, 3500, 0.1f)),
        new("HH", Manner.Aspirate, 65, 0, 0, 0, 0f),

        new("P", Manner.Stop, 95, 420, 1040, 2030, 0f, (460, 640, 0.18f), (1860, 2500, 0.027f)),
        new("B", Manner.Stop, 75, 200, 980, 2320, 0.2f, (700, 1260, 0.015f), (1750, 9600, 0.013f)),
        new("T", Manner.Stop, 90, 420, 1860, 2980, 0f, (5110, 4200, 0.5f), (5230, 7000, 0.6f)),
        new("D", Manner.Stop, 65, 220, 1860, 2760, 0.28f, (4480, 1400, 0.061f), (6140, 4200, 0.061f)),
        new("K", Manner.Stop, 100, 290, 1770, 2310, 0f, (2140, 300, 1.4f), (4060, 1210, 0.15f)),
        new("G", Manner.Stop, 75, 160, 1990, 2500, 0.28f, (2000, 270, 0.91f), (3840, 1690, 0.049f)),
        new("CH", Manner.Affricate, 130, 350, 2080, 2540, 0f, (3340, 540, 1.2f), (4220, 1790, 0.065f)),
        new("JH", Manner.Affricate, 95, 240, 2020, 2590, 0.31f, (3110, 460, 1.1f), (5930, 2110, 0.098f)),
        new("_", Manner.Pause, 60, 0, 0, 0, 0f)
    ];

    /// <summary>
    /// Names are case-sensitive and must be unique, since a second entry with the same name throws
    /// here. LetterToSound adds IH, NG, T, D, S and Z by name for word endings, so these must stay.
    /// </summary>
    public static readonly IReadOnlyDictionary<string, Phoneme> ByName = all.ToDictionary(p => p.Name);

    public bool IsVowel => Manner == Manner.Vowel;

    /// <summary>The air flows freely.</summary>
    public bool IsOpen => Manner is Manner.Vowel or Manner.Glide;

    /// <summary>
    /// Any voice counts, even the 0.2 of B, so a sound can be voiced and noisy at once.
    /// </summary>
    public bool IsVoiced => Voice > 0f;

    /// <summary>
    /// True for P, T, K, CH, F, TH, S and SH. HH and the pause have no voice either, but their
    /// manners keep them out.
    /// </summary>
    public bool IsBreathy => !IsVoiced && Manner is (Manner.Stop or Manner.Fricative or Manner.Affricate);
}
