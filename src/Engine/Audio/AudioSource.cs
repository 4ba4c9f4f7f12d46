namespace Morvane.Engine;

/// <summary>
/// Plays a sound at its object. Full volume inside the nearer distance, silent from the farther one. Callers may keep a
/// source past the end of its sound: then it does nothing.
/// </summary>
public sealed class AudioSource : Component
{
    private const float SpeedOfSound = 340f;

    /// <summary>Who moves faster than this was put somewhere else.</summary>
    private const float FastestMove = 40f;

    private const int LoudnessWindow = 1024;

    private readonly List<(PlayingVoice Voice, float Volume)> extras = [];
    private AudioClip? clip;
    private PlayingVoice? main;
    private float volume = 1f;
    private float pitch = 1f;
    private double startPosition;
    private float lastDistance = float.NaN;
    private float doppler = 1f;

    /// <summary>Another clip ends the present one.</summary>
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;

            main?.Stop();
            (clip, main, startPosition) = (value, null, 0.0);
        }
    }

    /// <summary>0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set => volume = Math.Clamp(value, 0f, 1f);
    }

    /// <summary>0.2 to 4; changes the speed too.</summary>
    public float Pitch
    {
        get => pitch;
        set => pitch = Math.Clamp(value, 0.2f, 4f);
    }

    public bool Loops { get; set; }

    public float MinDistance { get; set; } = 1f;

    public float MaxDistance { get; set; } = 15f;

    /// <summary>Widens both distances for what plays now.</summary>
    public float RangeFactor { get; set; } = 1f;

    /// <summary>0 plays it in the head, 1 at its place.</summary>
    public float SpatialBlend { get; set; } = 1f;

    public float Doppler { get; set; }

    /// <summary>Share that goes into the room's reverb.</summary>
    public float ReverbShare { get; set; } = 1f;

    /// <summary>When voices run out, the lower number stays.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>The mixer group by name.</summary>
    public string Group { get; set; } = "Sound";

    /// <summary>Hz above which it is muffled.</summary>
    public float LowPass { get; set; } = MixerVoice.Open;

    public bool IsPlaying => main is { Voice: not null };

    /// <summary>Waits with the world, whatever the game wants of it.</summary>
    internal bool IsHalted { get; set; }

    /// <summary>Seconds within the clip. Written before it plays, it starts there.</summary>
    public float Position
    {
        get => clip is null ? 0f : (float)((main?.Voice?.Place ?? startPosition) / clip.SampleRate);
        set
        {
            startPosition = clip is null ? 0.0 : Math.Clamp(value, 0f, clip.Length) * clip.SampleRate;
            if (IsPlaying)
                Play();
        }
    }

    /// <summary>Mean strength of the last 1,024 samples.</summary>
    public float Loudness => main?.Voice is { } voice ? voice.Clip.LoudnessAt(voice.Place, LoudnessWindow) : 0f;

    /// <summary>Starts the clip, anew if it plays already.</summary>
    public void Play() => PlayAt(0.0);

    /// <summary>Starts at an exact time of the audio clock.</summary>
    public void PlayAt(double clockTime)
    {
        main?.Stop();
        main = clip is null ? null : Begin(clip, volume, startPosition, Loops, clockTime);
        startPosition = 0.0;
    }

    /// <summary>Plays a clip over what this source plays already.</summary>
    public void PlayOnce(AudioClip extra, float extraVolume = 1f)
    {
        if (Begin(extra, volume * extraVolume, 0.0, loops: false, 0.0) is { } voice)
            extras.Add((voice, extraVolume));
    }

    public void Stop()
    {
        main?.Stop();
        main = null;
        foreach ((PlayingVoice voice, _) in extras)
            voice.Stop();

        extras.Clear();
    }

    protected internal override void Disabled() => Stop();

    /// <summary>Brings the voices to the present settings. False when all of them are over.</summary>
    internal bool Follow(in Hearing hearing, float delta)
    {
        BendPitch(hearing.DistanceTo(Transform.Position), delta);
        if (main?.Voice is { } voice)
        {
            Follow(voice, hearing, volume);
            voice.Loops = Loops;
        }
        else
        {
            main = null;
        }

        for (int i = extras.Count - 1; i >= 0; i--)
        {
            if (extras[i].Voice.Voice is { } extra)
                Follow(extra, hearing, volume * extras[i].Volume);
            else
                extras.RemoveAt(i);
        }

        return main is not null || extras.Count > 0;
    }

    private void Follow(MixerVoice voice, in Hearing hearing, float level)
    {
        hearing.Listen(this, level, ref voice.Tone);
        voice.Tone.Pitch = pitch * doppler;
        voice.IsPaused = IsHalted;
        if (voice.Group.Name != Group)
            voice.Group = World.Audio.Mixer.Group(Group);
    }

    private PlayingVoice? Begin(AudioClip next, float level, double start, bool loops, double clockTime)
    {
        IsHalted = false;
        if (!IsEnabled || !Object.IsActiveInTree)
            return null;

        AudioWorld audio = World.Audio;
        var tone = new VoiceTone { Pitch = pitch };
        new Hearing(audio.Listener).Listen(this, level, ref tone);
        if (audio.Mixer.FindVoice(Priority, tone) is not { } voice)
            return null;

        var startFrame = (long)(clockTime * Mixer.SampleRate);
        voice.Take(next, audio.Mixer.Group(Group), tone, loops, start, startFrame, Priority);
        audio.Add(this);
        return new PlayingVoice(voice);
    }

    /// <summary>What comes nearer sounds higher.</summary>
    private void BendPitch(float distance, float delta)
    {
        float approach = (lastDistance - distance) / Math.Max(delta, 1e-3f);
        lastDistance = distance;
        float goal = MathF.Abs(approach) < FastestMove
            ? SpeedOfSound / (SpeedOfSound - approach * Doppler * SpatialBlend)
            : 1f;
        doppler = Easing.Ease(doppler, goal, 10f, delta);
    }
}
