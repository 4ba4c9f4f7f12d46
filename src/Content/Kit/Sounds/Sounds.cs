namespace Morvane.Content;

/// <summary>Every noise of the game by name. Templates ask for them: <c>lid.latchSound = Sounds.Get("Chest Latch")</c>.</summary>
[Pending]
public static class Sounds
{
    /// <summary>A descriptor of its own for each who asks, ready to be adjusted.</summary>
    public static Sound Get(string name) => new();

    /// <summary>The takes of a noise, for those who play clips themselves.</summary>
    public static AudioClip[] Clips(string name) => [];
}
