namespace Morvane;

/// <summary>The shock when a monster comes into view.</summary>
[Pending]
public sealed class MusicEnemySighting : Component
{
    public AudioSource Source = null!;
    public LevelMusic LevelMusic = null!;
    public float Cooldown;
    public float DistanceMax;
    public float ActiveTime;
    public AudioClip[] Sounds = [];
    public float CooldownTimer;
    public bool Active;
    public float ActiveTimer;
}
