namespace Morvane;

/// <summary>The sting when a monster gets the player.</summary>
[Pending]
public sealed class MusicEnemyCatch : Component
{
    public LevelMusic LevelMusic = null!;
    public AudioSource Source = null!;
    public AudioClip[] Sounds = [];

    public void Play() { }
}
