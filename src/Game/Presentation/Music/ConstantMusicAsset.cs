namespace Morvane;

/// <summary>The music that never stops in a level.</summary>
public sealed class ConstantMusicAsset
{
    public AudioClip? clip;
    public float volume = 1f;
}
