/*
 * Captures mono sound at 48 kHz from a microphone found by its name. Store runs on the device's
 * thread and appends to the ring, Read takes from it on the caller's. No lock is needed, because
 * each side changes only its own counter and Store publishes its counter after the samples.
 * OpenSystem and IsUsual also serve the code that lists microphones.
 */
using SoundFlow.Abstracts.Devices;
using SoundFlow.Backends.MiniAudio;
using SoundFlow.Backends.MiniAudio.Devices;
using SoundFlow.Backends.MiniAudio.Enums;
using SoundFlow.Enums;
using SoundFlow.Structs;

namespace Morvane.Engine.Desktop;

/// <summary>An open microphone. The device's thread fills a ring, the game's empties it once a frame.</summary>
internal sealed class MicrophoneDevice : IDisposable
{
    private const int SampleRate = 48_000;
    private const int PeriodFrames = 480;
    /// <summary>
    /// Must stay a power of two, since the index is masked with RingSamples - 1. It holds about
    /// 0.68 seconds.
    /// </summary>
    private const int RingSamples = 1 << 15;

    /// <summary>Older sound than this would only arrive late.</summary>
    private const int MostWaiting = SampleRate / 10;

    private readonly float[] ring = new float[RingSamples];
    private readonly MiniAudioEngine engine;
    private readonly AudioCaptureDevice device;
    /// <summary>
    /// Both counters run on and are masked only on access. Their difference stays right even when
    /// an int wraps round, after some twelve hours of sound.
    /// </summary>
    private int written;
    private int read;

    private MicrophoneDevice(string name)
    {
        engine = OpenSystem();
        try
        {
            // The handle in a device's description dies with the next listing: only the name lasts.
            DeviceInfo[] named = [.. engine.CaptureDevices.Where(found => found.Name == name).Take(1)];
            if (named.Length == 0)
                throw new InvalidOperationException($"There is no microphone '{name}'.");

            var format = new AudioFormat { SampleRate = SampleRate, Channels = 1, Format = SampleFormat.F32 };
            device = engine.InitializeCaptureDevice(
                named[0], format, new MiniAudioDeviceConfig { PeriodSizeInFrames = PeriodFrames, Periods = 3 });
            // Store is attached before the start, so that the first samples find it.
            device.OnAudioProcessed += Store;
            device.Start();
        }
        catch
        {
            // The caller gets no object to dispose when the constructor throws, so the engine must
            // be released here.
            engine.Dispose();
            throw;
        }
    }

    /// <summary>Null when it is gone, or another program doesn't share it.</summary>
    public static MicrophoneDevice? TryOpen(string name)
    {
        try
        {
            return new MicrophoneDevice(name);
        }
        catch (Exception error) when (IsUsual(error))
        {
            return null;
        }
    }

    public int Read(Span<float> samples)
    {
        // The volatile read pairs with the write in Store: samples that are counted here are
        // already in the ring.
        int waiting = Volatile.Read(ref written) - read;
        // Skips the oldest: with 6000 waiting, read moves on by 1200 and the newest 4800 remain.
        if (waiting > MostWaiting)
            (read, waiting) = (read + waiting - MostWaiting, MostWaiting);

        // Never waits for sound. What lies in the span beyond the returned count is left as it
        // was.
        int count = Math.Min(samples.Length, waiting);
        for (int i = 0; i < count; i++)
            samples[i] = ring[read++ & (RingSamples - 1)];

        return count;
    }

    public void Dispose()
    {
        device.Dispose();
        engine.Dispose();
    }

    /// <exception cref="InvalidOperationException">There is none.</exception>
    public static MiniAudioEngine OpenSystem()
    {
        // Comes before the engine, whose creation already looks for sound systems.
        SystemAudio.Quiet();
        var engine = new MiniAudioEngine();
        if (engine.ActiveBackend != MiniAudioBackend.Custom)
            return engine;

        engine.Dispose();
        throw new InvalidOperationException("No sound system is installed.");
    }

    public static bool IsUsual(Exception error) =>
        error is InvalidOperationException or DllNotFoundException or TypeInitializationException;

    /// <summary>
    /// Doesn't wait for a slow reader: old samples are overwritten, and Read jumps past them.
    /// </summary>
    private void Store(Span<float> samples, Capability capability)
    {
        int place = written;
        foreach (float sample in samples)
            ring[place++ & (RingSamples - 1)] = sample;

        Volatile.Write(ref written, place);
    }
}
