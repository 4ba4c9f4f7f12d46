namespace Morvane;

/// <summary>Keeps the layers of a monster's music out of one another's way.</summary>
public sealed class MusicManager : Component
{
    public static MusicManager Instance => World.Find<MusicManager>();

    /// <summary>The snapshots of the music, by name.</summary>
    public string MusicMixerOn = "On";
    public string MusicMixerOff = "Off";
    public string MusicMixerScareOnly = "ScareOnly";

    [Authored] public MusicEnemyNear MusicEnemyNear = null!;
    [Authored] public MusicEnemySighting MusicEnemySighting = null!;
    [Authored] public MusicEnemyCatch MusicEnemyCatch = null!;

    protected override void Update()
    {
        if (MusicEnemySighting.Active)
            MusicEnemyNear.LowerVolume(0.1f, 0.25f);
    }
}
