using System.Text.Json;

namespace Morvane;

/// <summary>How the player's levels reach the desk, and their stamps him.</summary>
public sealed partial class Wardrobe
{
    private const string ReportsKey = "levels to report";
    private const int Nonsense = 400;

    /// <summary>What the desk has not answered yet. It lies in the preferences too, for the program may end before.</summary>
    private LevelReport[] unreported = [];

    /// <summary>Stamps that were earned and not yet shown.</summary>
    private int freshStamps;

    /// <summary>Tells the desk that a level of the run is done; answered with stamps, once for each.</summary>
    public void ReportLevel(int run, int level)
    {
        if (run <= 0 || level <= 0)
            return;

        var report = new LevelReport(run, level, RunMoney.Earned);
        if (!unreported.Contains(report))
            Keep([.. unreported, report]);

        Send(report);
    }

    /// <summary>Hands over what was earned and not yet shown.</summary>
    internal int TakeStamps() => Interlocked.Exchange(ref freshStamps, 0);

    /// <summary>Once there is a desk, it hears what it missed.</summary>
    private void ReportAgain()
    {
        unreported = [.. ReadReports().Union(unreported)];
        foreach (LevelReport report in unreported)
            Send(report);
    }

    private void Send(LevelReport report) => Connection.Client?.Call<LevelReply>(this, "rpcReportLevel", report, reply =>
    {
        freshStamps += reply.stamps;
        Keep([.. unreported.Where(one => one != report)]);
    }, refusal =>
    {
        Log.Warning(refusal.Message, this);
        if (refusal.StatusCode == Nonsense)
            Keep([.. unreported.Where(one => one != report)]);
    });

    private void Keep(LevelReport[] reports)
    {
        unreported = reports;
        World.Preferences.Set(ReportsKey, JsonSerializer.Serialize(reports));
        World.Preferences.Flush();
    }

    private LevelReport[] ReadReports()
    {
        try
        {
            return JsonSerializer.Deserialize<LevelReport[]>(World.Preferences.GetString(ReportsKey, "[]")) ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    private sealed record LevelReport(int run, int level, int money);

    private sealed record LevelReply(int stamps);
}
