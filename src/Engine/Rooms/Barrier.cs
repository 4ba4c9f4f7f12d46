namespace Morvane.Engine;

/// <summary>
/// Waits until every player who is still present has reported, and gives up on a silent one. It keeps who reported,
/// not how often.
/// </summary>
public sealed class Barrier(World world, float patience = 30f)
{
    private readonly HashSet<int> ready = [];
    private double started = double.NaN;

    /// <summary>Players who have reported.</summary>
    public int Count => ready.Count;

    /// <summary>All present have reported, or the patience is over since this was first asked.</summary>
    public bool IsOpen
    {
        get
        {
            if (double.IsNaN(started))
                started = world.RealTime;

            return AllAreReady() || world.RealTime - started > patience;
        }
    }

    /// <summary>Counts a player's report. Repeating it changes nothing.</summary>
    public void Report(int player) => ready.Add(player);

    private bool AllAreReady()
    {
        foreach (RoomPlayer player in world.Room.Players)
        {
            if (!ready.Contains(player.Number))
                return false;
        }

        return true;
    }
}
