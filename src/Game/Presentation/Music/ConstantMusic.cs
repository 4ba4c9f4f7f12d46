namespace Morvane;

/// <summary>Plays the level's constant music from the moment that play begins.</summary>
[Pending]
public sealed class ConstantMusic : Component
{
    public static ConstantMusic instance => World.Find<ConstantMusic>();

    public bool setup;
    public AudioClip? clip;
    public float volume;

    /// <summary>The level is known: takes its music.</summary>
    public void Setup() { }
}
