namespace Morvane;

/// <summary>Plays random clips over one another on one source.</summary>
public sealed class AudioPlay : Component
{
    [Authored] public AudioSource source = null!;
    public AudioClip[] sounds = [];
    public float volume = 0.5f;
    public float volumeRandom = 0.1f;
    public float pitch = 1f;
    public float pitchRandom = 0.1f;
    public bool playImpulse;

    public void Play(float volumeMult)
    {
        if (sounds.Length == 0)
            return;

        RandomSource random = World.EffectRandom;
        source.Pitch = pitch + random.Range(-pitchRandom, pitchRandom);
        float level = (volume + random.Range(-volumeRandom, volumeRandom)) * volumeMult;
        source.PlayOnce(sounds[random.Range(0, sounds.Length)], level);
    }

    protected override void Update()
    {
        if (Take(ref playImpulse))
            Play(1f);
    }
}
