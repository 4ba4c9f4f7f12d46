namespace Morvane;

/// <summary>What the desk hears of the player beside what he wears, so that others can read it.</summary>
public sealed partial class Wardrobe
{
    /// <summary>Whose profile opens next.</summary>
    internal string profileId = "";

    /// <summary>Stamps that were earned and not yet shown.</summary>
    private int freshStamps;

    /// <summary>Gives the player another name: on his badge, among friends and at the desk.</summary>
    public void Rename(string name)
    {
        SteamManager.instance.SteamName = name;
        if (Connection.Account is { } account)
            Connection.Account = account with { Username = name };

        EventManager.TriggerEvent(GameEvent.UserNameEvent, name);
        Connection.Client?.Call<PublicCard>(
            this, "updateName", new { name }, static _ => { }, refusal => Log.Warning("Error updating username: " + refusal.Message, this));
    }

    /// <summary>Shows the look to those who read the board.</summary>
    public void ReportLook() =>
        Report("rpcReportLook", new { head = Head, coat = Coat, color = DataDirector.instance.ColorGetBody() });

    /// <summary>Tells the desk that the player was the last one standing in the arena. It counts, and pays nothing.</summary>
    public void ReportCrown(int run)
    {
        if (run > 0)
            Report("rpcReportCrown", new { run });
    }

    /// <summary>Tells the desk that a level of the run is done; answered with stamps, once for each.</summary>
    public void ReportLevel(int run, int level)
    {
        if (run <= 0 || level <= 0 || Connection.Client is not { } client)
            return;

        client.Call<LevelReply>(
            this, "rpcReportLevel", new { run, level, money = RunMoney.Earned }, reply => freshStamps += reply.stamps,
            refusal => Log.Warning(refusal.Message, this));
    }

    /// <summary>Hands over what was earned and not yet shown.</summary>
    internal int TakeStamps()
    {
        int earned = freshStamps;
        freshStamps = 0;
        return earned;
    }

    /// <summary>Nobody waits for the answer.</summary>
    private void Report(string function, object payload) =>
        Connection.Client?.Call<bool>(this, function, payload, static _ => { }, refusal => Log.Warning(refusal.Message, this));

    private sealed record LevelReply(int stamps);
}
