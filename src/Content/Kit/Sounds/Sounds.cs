namespace Morvane.Content;

/// <summary>Every noise of the game by name. Templates ask for them: <c>lid.latchSound = Sounds.Get("Chest Latch")</c>.</summary>
[Pending]
public static class Sounds
{
    /// <summary>A descriptor of its own for each who asks, ready to be adjusted.</summary>
    public static Sound Get(string name) => new() { Sounds = Clips(name) };

    /// <summary>The same for a loop, with a source of its own on an object.</summary>
    public static Sound Loop(string name, SceneObject place)
    {
        Sound loop = Get(name);
        loop.Source = place.Add<AudioSource>();
        return loop;
    }

    /// <summary>The takes of a noise, for those who play clips themselves.</summary>
    public static AudioClip[] Clips(string name) => [new(name, 24_000, 48_000)];
}
