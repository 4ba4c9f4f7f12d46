namespace Morvane;

/// <summary>Music that swells as a monster comes near.</summary>
[Pending]
public sealed class MusicEnemyNear : Component
{
    public sealed record Track(AudioClip Clip, float Volume = 0.5f);

    public static MusicEnemyNear instance => World.Find<MusicEnemyNear>();

    public LevelMusic LevelMusic = null!;
    public AudioSource Source = null!;
    public float MaxDistance = 15f;
    public float MinDistance = 4f;
    public float OnScreenDistance = 10f;
    public float FadeSpeed = 1f;
    public int Mask;
    public Track[] Tracks = [];

    public float Volume;
    public float LowerMultiplier = 1f;
    public float LowerMultiplierTarget = 1f;
    public float LowerTimer;
    public bool RayResult;
    public float RayTimer;
    public Track? CurrentTrack;

    /// <summary>Makes way for something louder for some seconds.</summary>
    public void LowerVolume(float multiplier, float time) { }
}
