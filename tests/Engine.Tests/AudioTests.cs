namespace Morvane.Tests;

public sealed class AudioTests
{
    private const int Rate = 48_000;

    private static readonly MixerLayout layout = new(
        [new("Master", null), new("Music", "Master", "MusicVolume"), new("Sound", "Master")],
        [new("Game", "On"), new("Game", "Off", ("Sound", -80f))]);

    private static readonly AudioClip steady = new("steady", Samples(Rate, _ => 0.5f), Rate);

    [Fact]
    public void SoundStartsOnItsFrame_AndStopsWithoutAClick()
    {
        AudioSource source = Source();
        source.PlayAt(0.25);
        float[] first = Render(source, 0.3f);
        Assert.Equal(Rate / 4, Array.FindIndex(first, sample => sample != 0f) - 256); // the limiter looks a block ahead

        source.Stop();
        float[] end = Render(source, 0.1f);
        Assert.True(LargestStep(end) < 0.01f);
        Assert.Equal(0f, end[^1]);
    }

    [Fact]
    public void LoopHasNoSeam_AndPitchChangesSpeed()
    {
        AudioSource source = Source();
        source.Clip = new AudioClip("tone", Samples(4800, i => 0.5f * MathF.Sin(i * MathF.Tau / 480f)), Rate);
        (source.Loops, source.Pitch) = (true, 0.77f);
        source.Play();
        float[] heard = Render(source, 1f);

        for (int i = 256; i < heard.Length; i++)
            Assert.Equal(0.5f * Math.Sin((i - 256) * 0.77 * Math.Tau / 480.0), heard[i], 0.002);
    }

    [Theory]
    [InlineData("Music", -6.0206f, 0.25f)]
    [InlineData("Music", -80f, 0f)]
    [InlineData("Sound", -80f, 0.5f)]
    public void GroupsHaveTheirOwnVolume(string group, float musicVolume, float level)
    {
        AudioSource source = Source();
        source.Group = group;
        source.World.Audio.SetExposed("MusicVolume", musicVolume);
        source.Play();

        Assert.Equal(level, Render(source, 0.1f)[^1], 0.001f);
    }

    [Fact]
    public void SnapshotBlendsInItsTime()
    {
        AudioSource source = Source();
        source.Loops = true;
        source.Play();
        Render(source, 0.1f);
        source.World.Audio.MoveTo("Game", "Off", 1f);

        Assert.Equal(0.25f, Render(source, 0.5f)[^1], 0.02f);
        Assert.Equal(0f, Render(source, 0.6f)[^1]);
    }

    [Theory]
    [InlineData(0.5f, 0f, false, 1f)]
    [InlineData(-6f, 0f, true, 0.5f)]
    [InlineData(6f, 0f, false, 0.5f)]
    [InlineData(0f, 12f, true, 0f)]
    public void PlaceDecidesWhatReachesEachEar(float right, float forward, bool isLeftAtLeastAsLoud, float share)
    {
        AudioSource source = Source(new Vector3(right, 0f, forward));
        (source.SpatialBlend, source.MinDistance, source.MaxDistance) = (1f, 1f, 11f);
        source.Play();
        (float left, float other) = Ears(source);

        Assert.Equal(isLeftAtLeastAsLoud, left >= other);
        Assert.Equal(share * 0.5f, MathF.Sqrt((left * left + other * other) / 2f), 0.01f);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(2f)]
    public void RoomAnswersForItsDecayTime(float decay)
    {
        AudioSource source = Source();
        AudioWorld audio = source.World.Audio;
        (source.ReverbShare, source.Clip) = (1f, new AudioClip("click", Samples(64, i => i == 0 ? 1f : 0f), Rate));
        foreach ((string name, float value) in (ReadOnlySpan<(string, float)>)[
            ("ReverbRoom", 0f), ("ReverbReverb", 0f), ("ReverbDecayTime", decay), ("ReverbDecayHFRatio", 1f)])
        {
            audio.SetExposed(name, value);
        }

        source.Play();
        float[] heard = Render(source, decay + 1f);
        var left = new double[heard.Length + 1]; // energy still to come
        for (int i = heard.Length - 1; i >= 0; i--)
            left[i] = left[i + 1] + heard[i] * heard[i];

        int start = 600; // after the click itself
        float measured = (FirstBelow(-35.0) - FirstBelow(-5.0)) * 2f / Rate;
        Assert.InRange(measured, decay * 0.8f, decay * 1.2f);

        int FirstBelow(double decibels) =>
            Array.FindIndex(left, start, energy => energy < left[start] * Math.Pow(10.0, decibels / 10.0));
    }

    [Fact]
    public void ImportantSoundsReplaceOthers_AndNothingClips()
    {
        AudioSource quiet = Source();
        AudioSource[] crowd = [.. Enumerable.Range(0, 128).Select(_ => Source(quiet.World))];
        foreach (AudioSource source in crowd)
        {
            source.Loops = true;
            source.Play();
        }

        quiet.Priority = 200;
        quiet.Play();
        Assert.False(quiet.IsPlaying);
        quiet.Priority = 10;
        quiet.Play();
        Assert.True(quiet.IsPlaying);
        Render(quiet, 0.02f); // the one that had to go has faded out
        Assert.Equal(127, crowd.Count(source => source.IsPlaying));
        Assert.InRange(Render(quiet, 0.2f).Max(), 0.9f, 1f);
    }

    [Fact]
    public void WithoutAnOutput_SoundsEndInTheWorldsTime()
    {
        AudioSource source = Source();
        source.World.Audio.HasOutput = false;
        source.Pitch = 2f;
        source.Play();
        Run(0.4f);
        Assert.True(source.IsPlaying);
        Assert.Equal((0.8f, 0.5f), (source.Position, source.Loudness),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.01f);
        Run(0.2f);
        Assert.False(source.IsPlaying);

        source.Play();
        source.Loops = true; // a sound that plays already may be kept going
        Run(0.8f);
        Assert.True(source.IsPlaying);
        source.Loops = false;
        Run(0.5f);
        Assert.False(source.IsPlaying);

        void Run(float seconds)
        {
            for (int i = 0; i < seconds * 50f; i++)
                source.World.Tick(0.02f);
        }
    }

    [Theory]
    [InlineData(0.7f)]
    [InlineData(1f)]
    [InlineData(1.3f)]
    public void SpeechChangesItsPitch_NotItsPace(float pitch)
    {
        AudioSource source = Source();
        var style = new SpeechStyle(Pitch: 120f, Throat: 1f, Whisper: 0f, Level: 0.8f);
        source.Clip = SpeechSynthesizer.Speak(["Sorry,", "no"], style, new float[2]);
        source.Pitch = pitch;
        source.Play();
        float[] heard = Render(source, source.Clip.Length - 0.02f);
        Assert.True(source.IsPlaying);
        Render(source, 0.05f);
        Assert.False(source.IsPlaying);

        // The last vowel repeats itself once in each swing of the throat.
        int end = Array.FindLastIndex(heard, static sample => MathF.Abs(sample) > 0.1f) - (Rate / 20);
        int swing = Enumerable.Range(Rate / 250, Rate / 60)
            .MaxBy(lag => Enumerable.Range(end - (Rate / 30), Rate / 30).Sum(i => heard[i] * heard[i - lag]));
        Assert.InRange(Rate / (float)swing, 110f * pitch, 128f * pitch);
    }

    private static AudioSource Source(Vector3 position = default)
    {
        var worlds = new TestWorlds(static world =>
        {
            world.Audio.Use(layout);
            world.Templates.Add("Source", item => item.Add<AudioSource>());
            world.Templates.Add("Ears", _ => { });
        });
        worlds[0].Audio.HasOutput = true;
        worlds[0].Audio.Listener = worlds[0].Create("Ears").Transform;
        AudioSource source = Source(worlds[0]);
        source.Transform.Position = position;
        return source;
    }

    private static AudioSource Source(World world)
    {
        var source = world.Create("Source").Get<AudioSource>();
        (source.Clip, source.SpatialBlend, source.ReverbShare) = (steady, 0f, 0f);
        return source;
    }

    /// <summary>What the left ear hears.</summary>
    private static float[] Render(AudioSource source, float seconds)
    {
        var stereo = new float[(int)(seconds * Rate) * 2];
        source.World.Audio.Render(stereo);
        return [.. stereo.Where((_, i) => i % 2 == 0)];
    }

    private static (float Left, float Right) Ears(AudioSource source)
    {
        var stereo = new float[4096];
        source.World.Audio.Render(stereo);
        return (stereo[^2], stereo[^1]);
    }

    private static float[] Samples(int count, Func<int, float> sample) => [.. Enumerable.Range(0, count).Select(sample)];

    private static float LargestStep(float[] samples) =>
        Enumerable.Range(1, samples.Length - 1).Max(i => MathF.Abs(samples[i] - samples[i - 1]));
}
