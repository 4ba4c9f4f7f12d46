namespace Morvane;

/// <summary>What a level sounds like when nothing happens.</summary>
public sealed class LevelAmbience
{
    public AudioClip? loopClip;
    public float loopVolume = 0.5f;
    public List<LevelAmbienceBreaker> breakers = [];
}

/// <summary>A single noise from somewhere in the level.</summary>
public sealed class LevelAmbienceBreaker
{
    public string name = "";
    public AudioClip? sound;
    public float volume = 0.5f;
    public LevelAmbience? ambience;
}
