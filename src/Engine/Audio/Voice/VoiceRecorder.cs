namespace Morvane.Engine;

/// <summary>Records this player and sends him to all others, through the <see cref="VoiceSpeaker"/> beside it.</summary>
public sealed class VoiceRecorder : Component
{
    /// <summary>Brings normal speech into a usual microphone to the loudness that the game expects.</summary>
    private const float Gain = 2.5f;

    /// <summary>More than a slow frame brings at once.</summary>
    private const int MostSamples = 1 << 13;

    public VoiceSpeaker speaker = null!;

    private readonly float[] samples = new float[MostSamples];
    private VoiceEncoder? encoder;
    private string device = "";
    private bool wasSending;

    /// <summary>The microphone that is open; empty when none is.</summary>
    public string Device
    {
        get => device;
        set
        {
            if (device == value)
                return;

            device = value;
            if (value.Length > 0)
                World.Audio.Recorder?.Open(value);
            else
                World.Audio.Recorder?.Close();
        }
    }

    /// <summary>The others hear him.</summary>
    public bool IsSending { get; set; }

    /// <summary>Mean strength of what was recorded last, also while nothing is sent.</summary>
    public float Loudness { get; private set; }

    protected internal override void Disabled() => Device = "";

    protected internal override void Update()
    {
        int count = device.Length > 0 ? World.Audio.Recorder?.Read(samples) ?? 0 : 0;
        Span<float> recorded = samples.AsSpan(0, count);
        Amplify(recorded);
        if (IsSending)
        {
            speaker.Hear(recorded);
            encoder ??= new VoiceEncoder(packet => World.Room.SendVoice(packet.Span));
            encoder.Write(recorded);
        }
        else if (wasSending)
        {
            encoder!.Finish();
        }

        wasSending = IsSending;
    }

    /// <summary>Louder, but rounded at the top instead of cut off.</summary>
    private void Amplify(Span<float> recorded)
    {
        if (device.Length == 0)
            Loudness = 0f;

        if (recorded.IsEmpty)
            return;

        float sum = 0f;
        foreach (ref float sample in recorded)
        {
            float louder = sample * Gain;
            sample = louder / (1f + (0.3f * MathF.Abs(louder)));
            sum += MathF.Abs(sample);
        }

        Loudness = sum / recorded.Length;
    }
}
