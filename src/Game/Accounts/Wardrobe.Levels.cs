using System.Text.Json;

namespace Morvane;

/// <summary>How the player's levels and crowns reach the desk, and their stamps him.</summary>
public sealed partial class Wardrobe
{
    private const string ReportsKey = "levels to report";
    private const int Nonsense = 400;

    /// <summary>Seconds until a desk that has refused is asked again: it takes a level a minute.</summary>
    private const float Patience = 60f;

    /// <summary>In place of a level, for a run that ended with a crown.</summary>
    private const int Crown = 0;

    /// <summary>What the desk has not answered yet. It lies in the preferences too, for the program may end before.</summary>
    private LevelReport[] unreported = [];

    /// <summary>Stamps that were earned and not yet shown.</summary>
    private int freshStamps;

    /// <summary>Tells the desk that a level of the run is done; answered with stamps, once for each.</summary>
    public void ReportLevel(int run, int level)
    {
        if (run > 0 && level > 0)
            Report(new LevelReport(run, level, RunMoney.Earned));
    }

    /// <summary>Tells the desk that the player was the last one standing in the arena. It counts, and pays nothing.</summary>
    public void ReportCrown(int run)
    {
        if (run > 0)
            Report(new LevelReport(run, Crown, 0));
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

    private void Report(LevelReport report)
    {
        if (!unreported.Contains(report))
            Keep([.. unreported, report]);

        Send(report);
    }

    /// <summary>It may be sent twice: the desk pays once.</summary>
    private void Send(LevelReport report)
    {
        if (report.level == Crown)
        {
            Connection.Client?.Call<bool>(this, "rpcReportCrown", report, _ => Forget(report), refusal => OnRefused(refusal, report));
            return;
        }

        Connection.Client?.Call<LevelReply>(this, "rpcReportLevel", report, reply =>
        {
            freshStamps += reply.stamps;
            Forget(report);
        }, refusal => OnRefused(refusal, report));
    }

    private void OnRefused(DeskException refusal, LevelReport report)
    {
        Log.Warning(refusal.Message, this);
        if (refusal.StatusCode == Nonsense)
            Forget(report);
        else
            StartRoutine(SendLater(report));
    }

    private IEnumerator<Wait> SendLater(LevelReport report)
    {
        yield return Wait.SecondsOfRealTime(Patience);
        Send(report);
    }

    private void Forget(LevelReport report) => Keep([.. unreported.Where(one => one != report)]);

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
