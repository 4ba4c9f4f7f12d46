namespace Morvane;

/// <summary>Scares the player with a sound, for whoever asks.</summary>
public sealed class AudioScare : Component
{
    public static AudioScare? instance => World.Find<AudioScare>();

    public AudioClip[] impactSounds = [];
    public AudioClip[] softSounds = [];

    private const float InterruptSpeed = 20f;

    private AudioSource source = null!;

    private bool IsActive => IsEnabled && Object.IsActiveInTree;

    public void PlayImpact() => PlayOne(impactSounds);

    public void PlaySoft() => PlayOne(softSounds);

    public void PlayCustom(AudioClip sound, float volume = 0.3f, float interrupt = InterruptSpeed)
    {
        if (!IsActive)
            return;

        LevelMusic.instance?.Interrupt(interrupt);
        source.Stop();
        (source.Clip, source.Volume) = (sound, volume);
        source.Play();
    }

    protected override void Created() => source = Object.Get<AudioSource>();

    private void PlayOne(AudioClip[] sounds)
    {
        if (!IsActive || sounds.Length == 0 || !GameDirector.IsPlaying)
            return;

        LevelMusic.instance?.Interrupt(InterruptSpeed);
        (source.Clip, source.Volume) = (sounds[World.EffectRandom.Range(0, sounds.Length)], 1f);
        source.Play();
    }
}
