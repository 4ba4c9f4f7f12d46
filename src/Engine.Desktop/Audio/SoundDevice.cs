using SoundFlow.Abstracts;
using SoundFlow.Abstracts.Devices;
using SoundFlow.Backends.MiniAudio;
using SoundFlow.Backends.MiniAudio.Devices;
using SoundFlow.Backends.MiniAudio.Enums;
using SoundFlow.Enums;
using SoundFlow.Structs;

namespace Morvane.Engine.Desktop;

/// <summary>The system's default output. The library only carries samples: all mixing is the world's.</summary>
internal sealed class SoundDevice : IDisposable
{
    private const int SampleRate = 48_000;

    // Together they outlast the longest pause of the garbage collector.
    private const int PeriodFrames = 512;
    private const int Periods = 4;

    private readonly MiniAudioEngine engine;
    private readonly AudioPlaybackDevice device;
    private readonly Source source;

    /// <exception cref="InvalidOperationException">There is no device, or it cannot be opened.</exception>
    public SoundDevice(AudioWorld audio)
    {
        SystemAudio.Quiet();
        engine = new MiniAudioEngine();
        try
        {
            // Where no sound system is installed the library opens a silent one, and names it one off.
            if (engine.ActiveBackend == MiniAudioBackend.Custom)
                throw new InvalidOperationException("No sound system is installed.");

            var format = new AudioFormat { SampleRate = SampleRate, Channels = 2, Format = SampleFormat.F32 };
            var config = new MiniAudioDeviceConfig { PeriodSizeInFrames = PeriodFrames, Periods = Periods };
            device = engine.InitializePlaybackDevice(null, format, config);
            source = new Source(engine, format, audio);
            device.MasterMixer.AddComponent(source);
            device.Start();
        }
        catch
        {
            engine.Dispose();
            throw;
        }
    }

    /// <summary>Whether the device plays the world or silence. Once it is off, nothing is being rendered any more.</summary>
    public bool IsLive
    {
        set => source.SetLive(value);
    }

    /// <summary>How often the device has asked for sound.</summary>
    public long Requests => source.Requests;

    public void Dispose()
    {
        device.Dispose();
        engine.Dispose();
    }

    private sealed class Source : SoundComponent
    {
        private readonly Lock gate = new();
        private readonly AudioWorld audio;
        private long requests;
        private bool isLive;

        public Source(AudioEngine engine, AudioFormat format, AudioWorld audio) : base(engine, format)
        {
            this.audio = audio;
            Volume = 2f; // the library pans twice, which halves the centre
        }

        public long Requests => Volatile.Read(ref requests);

        public void SetLive(bool value)
        {
            lock (gate)
                isLive = value;
        }

        protected override void GenerateAudio(Span<float> buffer, int channels)
        {
            Interlocked.Increment(ref requests);
            lock (gate)
            {
                if (isLive)
                    audio.Render(buffer);
                else
                    buffer.Clear();
            }
        }
    }
}
