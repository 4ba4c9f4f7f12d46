namespace Morvane;

/// <summary>How a room answers. Levels are in hundredths of a decibel, times in seconds.</summary>
public sealed class ReverbPreset
{
    public float dryLevel;
    public float room = -686f;
    public float roomHF = -454f;
    public float decayTime = 1f;
    public float decayHFRatio = 0.83f;
    public float reflections = -1646f;
    public float reflectDelay;
    public float reverb = 53f;
    public float reverbDelay;
    public float diffusion = 100f;
    public float density = 100f;
    public float hfReference = 5000f;
    public float roomLF = -4659f;
    public float lfReference = 250f;
}
