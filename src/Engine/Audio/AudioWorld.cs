namespace Morvane.Engine;

/// <summary>
/// The sound of a world: one listener, a mixer with groups, and a clock that runs without any device.
/// </summary>
public sealed class AudioWorld
{
    private readonly List<AudioSource> playing = [];
    private double framesDue;
    private bool isHalted;
    private volatile Exception? failure;
    private bool isFailureTold;

    public AudioWorld() => Mixer = new Mixer(new MixerLayout([new("Master", null), new("Sound", "Master")], []));

    /// <summary>Seconds on the audio clock.</summary>
    public double Clock => Mixer.Clock / (double)Mixer.SampleRate;

    /// <summary>The ears.</summary>
    public Transform? Listener { get; set; }

    /// <summary>Somebody renders. Otherwise the audio clock follows the world's, and nothing is worked out.</summary>
    public bool HasOutput { get; set; }

    /// <summary>The names of the microphones.</summary>
    public IReadOnlyList<string> Microphones => Recorder?.Names ?? [];

    /// <summary>A microphone is plugged in.</summary>
    public bool HasMicrophone(string name)
    {
        IReadOnlyList<string> present = Microphones;
        for (int i = 0; i < present.Count; i++)
        {
            if (present[i] == name)
                return true;
        }

        return false;
    }

    /// <summary>What records; null where nothing can.</summary>
    public IMicrophones? Recorder { get; set; }

    internal Mixer Mixer { get; private set; }

    /// <summary>Sets the mixer up, before anything plays.</summary>
    public void Use(MixerLayout layout) => Mixer = new Mixer(layout);

    /// <summary>Writes an exposed value of the mixer, such as "MusicVolume" in decibels.</summary>
    public void SetExposed(string name, float value) => Mixer.SetExposed(name, value);

    public float GetExposed(string name) => Mixer.GetExposed(name);

    /// <summary>Blends to a snapshot of the mixer. Each family ("Game", "Music", "Voice") has its own.</summary>
    public void MoveTo(string family, string snapshot, float seconds) =>
        Mixer.Family(family).MoveTo(snapshot, (long)(seconds * Mixer.SampleRate));

    /// <summary>
    /// What makes this world's sound, from one other thread at a time: interleaved stereo at 48,000 Hz. There an error would end
    /// the program, so it is a moment's silence, and the first one is told in the next frame.
    /// </summary>
    public void Render(Span<float> stereo)
    {
        try
        {
            Mixer.Render(stereo);
        }
        catch (Exception error)
        {
            failure = error;
            stereo.Clear();
            Mixer.DropFailed();
        }
    }

    internal void Add(AudioSource source)
    {
        if (!playing.Contains(source))
            playing.Add(source);
    }

    /// <summary>Hands what the game has set in this frame to the mixer.</summary>
    internal void EndFrame(bool halts)
    {
        if (isHalted != halts)
            Halt(halts);

        if (failure is not null && !isFailureTold)
        {
            isFailureTold = true;
            Log.Error($"The sound has failed: {failure}");
        }

        float delta = World.Current.Delta;
        if (!HasOutput)
            FollowWorld(delta);

        var hearing = new Hearing(Listener);
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            if (!playing[i].Follow(hearing, delta))
                playing.RemoveAt(i);
        }
    }

    /// <summary>What sounds in the world now waits with it. What starts meanwhile belongs to a menu.</summary>
    private void Halt(bool halts)
    {
        isHalted = halts;
        foreach (AudioSource source in playing)
            source.IsHalted = halts && source.SpatialBlend > 0f;
    }

    private void FollowWorld(float delta)
    {
        framesDue += delta * (double)Mixer.SampleRate;
        var frames = (int)framesDue;
        framesDue -= frames;
        Mixer.Skip(frames);
    }
}
