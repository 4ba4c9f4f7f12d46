namespace Morvane;

public sealed partial class Sound
{
    public AudioClip? LoopClip;

    /// <summary>What the loop fades toward; who plays it may write this and the pitch between frames.</summary>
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

    /// <summary>Seconds into the clip at which the loop starts.</summary>
    public float StartTimeOverride = RandomStart;
    public bool AudioInfoFetched;

    private const float OffScreenBlend = 15f;

    private bool hasComplained;

    /// <summary>Call every frame: fades a loop in while it should play, and out while it shouldn't.</summary>
    public void PlayLoop(bool playing, float fadeInSpeed, float fadeOutSpeed, float pitchMultiplier = 1f)
    {
        if (!CanLoop())
            return;

        AudioSource source = Source!;
        if (!source.IsPlaying)
        {
            if (playing)
                StartLoop(source, pitchMultiplier);

            return;
        }

        float delta = World.Current.Delta;
        float change = playing ? fadeInSpeed : -fadeOutSpeed;
        LoopVolumeCurrent = Math.Clamp(LoopVolumeCurrent + change * delta, 0f, MathF.Max(LoopVolume, 0f));
        LoopOffScreenLogic(source, delta);
        source.Pitch = LoopPitch * pitchMultiplier;
        if (HasLowPassLogic)
            LowPassLogic!.Volume = LoopVolumeFinal;
        else
            source.Volume = LoopVolumeFinal;

        if (!playing && LoopVolumeFinal <= 0f)
            source.Stop();
    }

    /// <summary>A loop without a clip or a source is silent, and says so once.</summary>
    private bool CanLoop()
    {
        if (!AudioInfoFetched && Source.IsAlive() && Sounds.Length > 0)
        {
            LoopClip = Sounds[World.Current.EffectRandom.Range(0, Sounds.Length)];
            AudioInfoFetched = true;
        }

        if (AudioInfoFetched && Source.IsAlive())
            return true;

        if (!hasComplained && !AudioInfoFetched)
            Log.Warning("A sound loop has no clip or no source.", Source);

        hasComplained = true;
        return false;
    }

    private void StartLoop(AudioSource source, float pitchMultiplier)
    {
        RandomSource random = World.Current.EffectRandom;
        source.Clip = LoopClip;
        LoopVolume = Volume + random.Range(-VolumeRandom, VolumeRandom);
        LoopPitch = Pitch + random.Range(-PitchRandom, PitchRandom);
        (LoopVolumeCurrent, LoopVolumeFinal) = (0f, 0f);
        (source.Volume, source.Pitch, source.Loops) = (0f, LoopPitch * pitchMultiplier, true);
        source.Position = StartTimeOverride == RandomStart ? random.Range(0f, LoopClip!.Length) : StartTimeOverride;
        ApplyStyle(source, FalloffMultiplier);
        LoopFalloff = source.MaxDistance;
        if (SpatialBlend > 0f)
            StartLowPass(source);

        source.Play();
    }

    /// <summary>Lowers and shortens a loop that is behind the player.</summary>
    private void LoopOffScreenLogic(AudioSource source, float delta)
    {
        LoopVolumeFinal = LoopVolumeCurrent;
        if (SpatialBlend <= 0f || (OffscreenVolume >= 1f && OffscreenFalloff >= 1f))
            return;

        LoopOffScreenTimer -= delta;
        if (LoopOffScreenTimer <= 0f)
        {
            LoopOffScreenTimer = LoopOffScreenTime;
            LoopOffScreen = !IsOnScreen(source);
        }

        if (OffscreenVolume < 1f)
        {
            LoopOffScreenVolume = Easing.Ease(LoopOffScreenVolume, LoopOffScreen ? OffscreenVolume : 1f, OffScreenBlend, delta);
            LoopVolumeFinal *= LoopOffScreenVolume;
        }

        if (OffscreenFalloff >= 1f)
            return;

        float falloff = LoopOffScreen ? OffscreenFalloff * LoopFalloff : LoopFalloff;
        LoopFalloffFinal = Easing.Ease(LoopFalloffFinal, falloff, OffScreenBlend, delta);
        if (HasLowPassLogic)
            LowPassLogic!.Falloff = LoopFalloffFinal;
        else
            source.MaxDistance = LoopFalloffFinal;
    }
}
