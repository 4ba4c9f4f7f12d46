namespace Morvane.Engine;

/// <summary>
/// Speaks scheduled words through a source, one after another, and tells when each begins. The samples are made on
/// another thread, and awaited after some frames: a busy computer may hitch, but never swallows a line.
/// </summary>
public sealed class SpeechVoice : Component
{
    private const int FramesForWorker = 4;

    public AudioSource source = null!;
    public SpeechStyle style = new(105f, 1f, 0f, 0.8f);

    /// <summary>Raised with each word as it is heard.</summary>
    public Signal<string> onWord = new();

    private readonly List<string> schedule = [];
    private string[] words = [];
    private float[] starts = [];
    private Task<AudioClip>? coming;
    private AudioClip? spoken;
    private int told, framesToWait;

    /// <summary>Says a word after all that is scheduled.</summary>
    public void Schedule(string word) => schedule.Add(word);

    /// <summary>Falls silent at once, and forgets what is scheduled.</summary>
    public void Stop()
    {
        if (spoken is not null && source.IsAlive() && source.Clip == spoken)
            source.Stop();

        schedule.Clear();
        (coming, spoken) = (null, null);
    }

    protected internal override void Disabled() => Stop();

    protected internal override void Update()
    {
        if (spoken is not null)
            FollowWords(spoken);
        else if (coming is not null)
            Begin(coming);
        else if (schedule.Count > 0)
            Prepare();
    }

    /// <summary>All words that wait make one sentence, with a melody of its own.</summary>
    private void Prepare()
    {
        string[] next = [.. schedule];
        var times = new float[next.Length];
        SpeechStyle speaker = style;
        schedule.Clear();
        (words, starts, told) = (next, times, 0);
        framesToWait = FramesForWorker;
        coming = Task.Run(() => SpeechSynthesizer.Speak(next, speaker, times));
    }

    private void Begin(Task<AudioClip> ready)
    {
        if (--framesToWait > 0)
            return;

        (spoken, coming) = (ready.GetAwaiter().GetResult(), null);
        source.Loops = false;
        source.Clip = spoken;
        source.Play();
        FollowWords(spoken);
    }

    private void FollowWords(AudioClip clip)
    {
        bool isPlaying = source.Clip == clip && source.IsPlaying;
        float position = isPlaying ? source.Position : float.MaxValue;
        while (told < words.Length && starts[told] <= position && spoken == clip)
            onWord.Raise(words[told++]);

        if (!isPlaying && spoken == clip)
            spoken = null;
    }
}
