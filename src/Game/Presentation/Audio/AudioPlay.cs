namespace Morvane;

/// <summary>Plays random clips over one another on one source.</summary>
[Pending]
public sealed class AudioPlay : Component
{
    [Authored] public AudioSource source = null!;
    public AudioClip[] sounds = [];
    public float volume = 0.5f;
    public float volumeRandom = 0.1f;
    public float pitch = 1f;
    public float pitchRandom = 0.1f;
    public bool playImpulse;

    public void Play(float volumeMult) { }
}
