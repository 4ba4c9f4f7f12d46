namespace Morvane;

/// <summary>
/// A noise that a component makes: some clips, of which each play draws one, and how they are played. Without a source
/// of its own, each play creates one at the place of the noise.
/// </summary>
[Pending]
public sealed class Sound
{
    public const float RandomStart = 999999f;

    public AudioSource? Source;
    public AudioClip[] Sounds = [];
    public AudioLowPassLogic? LowPassLogic;
    public bool HasLowPassLogic;
    public AudioManager.AudioType Type = AudioManager.AudioType.Default;
    public float Volume = 0.5f;
    public float VolumeRandom = 0.1f;
    public float Pitch = 1f;
    public float PitchRandom = 0.1f;
    public float SpatialBlend = 1f;
    public float Doppler = 1f;
    public float ReverbMix = 1f;
    public float FalloffMultiplier = 1f;
    public float OffscreenVolume = 1f;
    public float OffscreenFalloff = 1f;
    public List<Collider> LowPassIgnoreColliders = [];
    public AudioClip? LoopClip;
    public float LoopVolume;
    public float LoopVolumeCurrent;
    public float LoopVolumeFinal;
    public float LoopPitch;
    public float LoopFalloff;
    public float LoopFalloffFinal;
    public float LoopOffScreenTime = 0.25f;
    public float LoopOffScreenTimer;
    public bool LoopOffScreen;
    public float LoopOffScreenVolume;
    public float StartTimeOverride = RandomStart;
    public bool AudioInfoFetched;

    /// <summary>Plays one clip once. The source that plays may be adjusted and kept; null when nothing plays.</summary>
    public AudioSource? Play(
        Vector3 position,
        float volumeMultiplier = 1f,
        float falloffMultiplier = 1f,
        float offscreenVolumeMultiplier = 1f,
        float offscreenFalloffMultiplier = 1f) => null;

    /// <summary>Call every frame: fades a loop in while it should play, and out while it shouldn't.</summary>
    public void PlayLoop(bool playing, float fadeInSpeed, float fadeOutSpeed, float pitchMultiplier = 1f) { }

    /// <summary>Silences the own source at once.</summary>
    public void Stop() { }

    /// <summary>Copies clips and playing style, but neither ranges nor the handling of what is off screen.</summary>
    public static void CopySound(Sound from, Sound to) { }
}
