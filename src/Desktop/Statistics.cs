/*
 * Gathers frame and logic times, loading times and collector pauses, and writes them as one JSON
 * report. Add takes the frames one by one: while a level loads it only times the loading, and the
 * first frame after that goes through Begin, which drops what was gathered before. So the lists
 * speak of play since the last loading. Covered frames stay out of both lists, though the played
 * clock runs on. Write only reads these fields.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Morvane.Desktop;

/// <summary>Measures how the game runs, from its first picture to its end.</summary>
internal sealed class Statistics
{
    private const double MegaByte = 1024.0 * 1024.0;

    private static readonly JsonSerializerOptions format = new() { WriteIndented = true };

    private readonly List<double> frameTimes = [];
    private readonly List<double> logicTimes = [];
    private readonly Stopwatch played = new();
    private readonly Stopwatch loading = new();
    private long garbageAtStart;
    private int collections;
    private double startSeconds;
    private double levelSeconds;
    private double longestPause;

    /// <summary>Notes one frame.</summary>
    public void Add(ProgramWishes program, double logicMilliseconds, double frameMilliseconds)
    {
        // Zero stands for not measured yet, so the time since the process began is taken at the
        // first call.
        if (startSeconds == 0.0)
            startSeconds = (DateTime.UtcNow - Process.GetCurrentProcess().StartTime.ToUniversalTime()).TotalSeconds;

        if (program.IsLoading)
        {
            // Start does nothing to a running stopwatch, so the time counts from the first loading
            // frame.
            loading.Start();
            return;
        }

        if (loading.IsRunning)
        {
            levelSeconds = loading.Elapsed.TotalSeconds;
            loading.Reset();
            Begin();
        }

        // A run that begins without loading starts its measuring here.
        if (!played.IsRunning)
            Begin();

        if (program.IsCovered)
            return; // hardly anything was drawn

        frameTimes.Add(frameMilliseconds);
        logicTimes.Add(logicMilliseconds);
        NotePause();
    }

    public void Write(string file)
    {
        // Before Begin has run no time has elapsed: the lower bound of a millisecond keeps the
        // garbage rate from a division by zero.
        double seconds = Math.Max(played.Elapsed.TotalSeconds, 1e-3);
        var report = new Dictionary<string, double>
        {
            ["startSeconds"] = Round(startSeconds),
            ["levelSeconds"] = Round(levelSeconds),
            ["frames"] = frameTimes.Count,
            ["frameMsMedian"] = Round(Share(frameTimes, 0.5)),
            ["frameMsP99"] = Round(Share(frameTimes, 0.99)),
            ["logicMsMedian"] = Round(Share(logicTimes, 0.5)),
            ["garbageMBPerSecond"] = Round((GC.GetTotalAllocatedBytes() - garbageAtStart) / MegaByte / seconds),
            ["longestPauseMs"] = Round(longestPause),
            ["memoryMB"] = Round(Process.GetCurrentProcess().WorkingSet64 / MegaByte),
        };
        File.WriteAllText(file, JsonSerializer.Serialize(report, format));
    }

    /// <summary>What a level needed to load says nothing of how it plays.</summary>
    private void Begin()
    {
        frameTimes.Clear();
        logicTimes.Clear();
        longestPause = 0.0;
        garbageAtStart = GC.GetTotalAllocatedBytes();
        // The count is taken afresh, so that a collection during loading isn't noted as a pause in
        // play.
        collections = GC.CollectionCount(0);
        played.Restart();
    }

    private void NotePause()
    {
        // A collection of any generation includes generation 0, so this one count shows them all.
        int count = GC.CollectionCount(0);
        if (count == collections)
            return;

        collections = count;
        foreach (TimeSpan pause in GC.GetGCMemoryInfo(GCKind.Any).PauseDurations)
            longestPause = Math.Max(longestPause, pause.TotalMilliseconds);
    }

    private static double Share(List<double> times, double share)
    {
        // Sorts a copy and cuts the index down: of 200 times, 0.99 * 199 = 197.01 picks index 197,
        // the third longest.
        double[] sorted = [.. times.Order()];
        return sorted.Length == 0 ? 0.0 : sorted[(int)(share * (sorted.Length - 1))];
    }

    private static double Round(double value) => Math.Round(value, 3);
}
