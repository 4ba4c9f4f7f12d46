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

    /// <summary>Stands between two others.</summary>
    public void Blend(ReverbPreset from, ReverbPreset to, float share)
    {
        dryLevel = float.Lerp(from.dryLevel, to.dryLevel, share);
        room = float.Lerp(from.room, to.room, share);
        roomHF = float.Lerp(from.roomHF, to.roomHF, share);
        decayTime = float.Lerp(from.decayTime, to.decayTime, share);
        decayHFRatio = float.Lerp(from.decayHFRatio, to.decayHFRatio, share);
        reflections = float.Lerp(from.reflections, to.reflections, share);
        reflectDelay = float.Lerp(from.reflectDelay, to.reflectDelay, share);
        reverb = float.Lerp(from.reverb, to.reverb, share);
        reverbDelay = float.Lerp(from.reverbDelay, to.reverbDelay, share);
        diffusion = float.Lerp(from.diffusion, to.diffusion, share);
        density = float.Lerp(from.density, to.density, share);
        hfReference = float.Lerp(from.hfReference, to.hfReference, share);
        roomLF = float.Lerp(from.roomLF, to.roomLF, share);
        lfReference = float.Lerp(from.lfReference, to.lfReference, share);
    }

    public void Write(AudioWorld mixer)
    {
        mixer.SetExposed("ReverbDryLevel", dryLevel);
        mixer.SetExposed("ReverbRoom", room);
        mixer.SetExposed("ReverbRoomHF", roomHF);
        mixer.SetExposed("ReverbDecayTime", decayTime);
        mixer.SetExposed("ReverbDecayHFRatio", decayHFRatio);
        mixer.SetExposed("ReverbReflections", reflections);
        mixer.SetExposed("ReverbReflectDelay", reflectDelay);
        mixer.SetExposed("ReverbReverb", reverb);
        mixer.SetExposed("ReverbReverbDelay", reverbDelay);
        mixer.SetExposed("ReverbDiffusion", diffusion);
        mixer.SetExposed("ReverbDensity", density);
        mixer.SetExposed("ReverbHFReference", hfReference);
        mixer.SetExposed("ReverbRoomLF", roomLF);
        mixer.SetExposed("ReverbLFReference", lfReference);
    }
}
