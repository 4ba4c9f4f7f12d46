namespace Morvane;

/// <summary>The sting when a monster gets the player.</summary>
public sealed class MusicEnemyCatch : Component
{
    [Authored] public LevelMusic LevelMusic = null!;
    [Authored] public AudioSource Source = null!;
    public AudioClip[] Sounds = [];

    public void Play()
    {
        if (Sounds.Length > 0)
            Source.PlayOnce(Sounds[World.EffectRandom.Range(0, Sounds.Length)]);

        LevelMusic.Interrupt(10f);
    }
}
