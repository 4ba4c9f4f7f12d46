using System.Diagnostics;
using SoundFlow.Backends.MiniAudio;

namespace Morvane.Engine.Desktop;

/// <summary>
/// The system's microphones. Listing and opening them is slow, so both happen on other threads. One that fails or stops
/// is tried again every few seconds, as long as somebody wants it.
/// </summary>
public sealed class Microphones : IMicrophones, IDisposable
{
    private static readonly TimeSpan retry = TimeSpan.FromSeconds(3);

    /// <summary>Whoever quits doesn't wait longer for a sound system that hangs.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(3);

    private readonly Lock gate = new();
    private readonly Stopwatch sinceListing = new();
    private readonly Stopwatch sinceSound = new();
    private MiniAudioEngine? lister;
    private TimeSpan listingAge;
    private volatile IReadOnlyList<string> names = [];
    private Task listing = Task.CompletedTask;
    private volatile bool isOpening;
    private volatile MicrophoneDevice? open;
    private volatile string wanted = "";

    public IReadOnlyList<string> Names
    {
        get
        {
            if (listing.IsCompletedSuccessfully && (!sinceListing.IsRunning || sinceListing.Elapsed > listingAge))
                listing = Task.Run(List);

            return names;
        }
    }

    public void Open(string name)
    {
        wanted = name;
        Reopen();
    }

    public void Close() => Open("");

    public int Read(Span<float> samples)
    {
        int count = open?.Read(samples) ?? 0;
        if (count > 0)
            sinceSound.Restart();
        else if (sinceSound.Elapsed > retry && !isOpening)
            Reopen();

        return count;
    }

    public void Dispose()
    {
        wanted = "";
        lock (gate)
            Replace(null);

        Task.WaitAny([listing], patience);
        if (listing.IsCompletedSuccessfully)
            lister?.Dispose();
    }

    private void List()
    {
        names = FindNames();
        sinceListing.Restart();
    }

    /// <summary>One that stays open lists quickly. Looking for a sound system takes long, and may end in none.</summary>
    private IReadOnlyList<string> FindNames()
    {
        try
        {
            if (lister is null)
                lister = MicrophoneDevice.OpenSystem();
            else
                lister.UpdateAudioDevicesInfo();

            listingAge = TimeSpan.FromSeconds(2);
            return [.. lister.CaptureDevices.OrderByDescending(found => found.IsDefault).Select(found => found.Name).Distinct()];
        }
        catch (Exception error) when (MicrophoneDevice.IsUsual(error))
        {
            lister?.Dispose();
            (lister, listingAge) = (null, TimeSpan.FromSeconds(30));
            return [];
        }
    }

    /// <summary>Goes on until what is open is what is wanted: that may change while a device opens.</summary>
    private void Reopen()
    {
        sinceSound.Restart();
        isOpening = true;
        Task.Run(() =>
        {
            lock (gate)
            {
                string name = wanted;
                Replace(null);
                if (name.Length > 0)
                    Replace(MicrophoneDevice.TryOpen(name));

                if (wanted != name)
                    Replace(null); // the next one is on its way
            }

            isOpening = false;
        });
    }

    private void Replace(MicrophoneDevice? next)
    {
        MicrophoneDevice? last = open;
        open = next;
        last?.Dispose();
    }
}
