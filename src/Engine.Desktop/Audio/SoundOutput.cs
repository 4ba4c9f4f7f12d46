using System.Diagnostics;

namespace Morvane.Engine.Desktop;

/// <summary>
/// Plays a world on the default device. Without one, or when it stops asking for sound, the world keeps its own time,
/// and the device is tried again every few seconds. Devices open slowly, so that happens on another thread.
/// </summary>
public sealed class SoundOutput(AudioWorld audio) : IDisposable
{
    private static readonly TimeSpan silence = TimeSpan.FromSeconds(3);
    private static readonly TimeSpan retry = TimeSpan.FromSeconds(5);
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    private readonly Stopwatch sinceRequest = new();
    private readonly Stopwatch sinceTry = new();
    private SoundDevice? playing;
    private SoundDevice? opened;

    /// <summary>Opens or closes a device.</summary>
    private Task work = Task.CompletedTask;
    private long lastRequests;

    /// <summary>Why there is no sound; empty when there is.</summary>
    public string Problem { get; private set; } = "";

    /// <summary>Call once a frame.</summary>
    public void Update()
    {
        if (playing is not null)
            Watch(playing);
        else if (!work.IsCompleted)
            return;
        else if (opened is { } ready)
            Begin(ready);
        else if (!sinceTry.IsRunning || sinceTry.Elapsed > retry)
            work = Task.Run(Open);
    }

    public void Dispose()
    {
        audio.HasOutput = false;
        playing?.Dispose();
        Task.WaitAny([work], patience); // a device that opened after the end would ask for sound while the program is taken down
        if (work.IsCompleted)
            opened?.Dispose();
    }

    private void Open()
    {
        try
        {
            opened = new SoundDevice(audio);
        }
        catch (Exception error) when (error is InvalidOperationException or DllNotFoundException or TypeInitializationException)
        {
            Problem = error.Message;
        }
        finally
        {
            sinceTry.Restart();
        }
    }

    private void Begin(SoundDevice device)
    {
        (playing, opened, Problem) = (device, null, "");
        audio.HasOutput = true;
        device.IsLive = true;
        sinceRequest.Restart();
    }

    private void Watch(SoundDevice device)
    {
        if (device.Requests != lastRequests)
        {
            lastRequests = device.Requests;
            sinceRequest.Restart();
        }

        if (sinceRequest.Elapsed < silence)
            return;

        device.IsLive = false;
        (playing, audio.HasOutput, Problem) = (null, false, "The sound device has gone.");
        work = Task.Run(device.Dispose);
    }
}
