namespace Morvane;

/// <summary>Lets a one-shot ring on while the next scene loads.</summary>
public sealed class AudioPersistent : Component
{
    private AudioSource source = null!;

    protected override void Created()
    {
        source = Object.Get<AudioSource>();
        Object.Persist();
    }

    protected override void Update()
    {
        if (!source.IsPlaying)
            Object.Destroy();
    }
}
