namespace Morvane.Engine;

/// <summary>
/// The sound of a world: one listener, a mixer with groups, and a clock that runs without any device.
/// </summary>
[Pending]
public sealed class AudioWorld
{
    /// <summary>Seconds on the audio clock.</summary>
    public double Clock { get; }

    /// <summary>Hands what the game has set in this frame to the mixer.</summary>
    internal void EndFrame() { }

    /// <summary>The ears.</summary>
    public Transform? Listener { get; set; }

    /// <summary>Writes an exposed value of the mixer, such as "MusicVolume" in decibels.</summary>
    public void SetExposed(string name, float value) { }

    public float GetExposed(string name) => 0f;

    /// <summary>Blends to a snapshot of the mixer. Each family ("Game", "Music", "Voice") has its own.</summary>
    public void MoveTo(string family, string snapshot, float seconds) { }

    /// <summary>The names of the microphones.</summary>
    public IReadOnlyList<string> Microphones => [];

    /// <summary>What makes this world's sound, or drops it, from the outside: interleaved stereo at 48,000 Hz.</summary>
    public void Render(Span<float> stereo) => stereo.Clear();
}
