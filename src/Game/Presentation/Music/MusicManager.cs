namespace Morvane;

/// <summary>Keeps the layers of a monster's music out of one another's way.</summary>
[Pending]
public sealed class MusicManager : Component
{
    public static MusicManager Instance => World.Find<MusicManager>();

    /// <summary>The snapshots of the music, by name.</summary>
    public string MusicMixerOn = "On";
    public string MusicMixerOff = "Off";
    public string MusicMixerScareOnly = "ScareOnly";

    public MusicEnemyNear MusicEnemyNear = null!;
    public MusicEnemySighting MusicEnemySighting = null!;
    public MusicEnemyCatch MusicEnemyCatch = null!;
}
