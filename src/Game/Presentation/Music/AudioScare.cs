namespace Morvane;

/// <summary>Scares the player with a sound, for whoever asks.</summary>
[Pending]
public sealed class AudioScare : Component
{
    public static AudioScare instance => World.Find<AudioScare>();

    public AudioClip[] impactSounds = [];
    public AudioClip[] softSounds = [];

    public void PlayImpact() { }

    public void PlaySoft() { }

    public void PlayCustom(AudioClip sound, float volume = 0.3f, float interrupt = 20f) { }
}
