namespace Morvane.Accounts;

/// <summary>How often each player may do something. Who has waited may do it some times at once.</summary>
/// <param name="time">Its steady part counts, so a clock set back changes nothing.</param>
/// <param name="most">So often at once.</param>
/// <param name="interval">After so long once more.</param>
internal sealed class Quota(TimeProvider time, int most, TimeSpan interval)
{
    private const int MostPlayers = 10_000;

    /// <summary>When each player will have his whole quota again.</summary>
    private readonly Dictionary<string, TimeSpan> fullAgain = [];

    private readonly long start = time.GetTimestamp();

    public bool Take(string player)
    {
        TimeSpan now = time.GetElapsedTime(start);
        if (fullAgain.Count >= MostPlayers)
        {
            foreach (string rested in fullAgain.Where(entry => entry.Value <= now).Select(static entry => entry.Key).ToArray())
                fullAgain.Remove(rested);
        }

        TimeSpan next = (fullAgain.GetValueOrDefault(player) is var known && known > now ? known : now) + interval;
        if (next - now > interval * most)
            return false;

        fullAgain[player] = next;
        return true;
    }
}
