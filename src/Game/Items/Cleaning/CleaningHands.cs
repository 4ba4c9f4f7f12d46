namespace Morvane;

/// <summary>Who works at a spot. It counts as worked at until the last one stops, or leaves.</summary>
internal sealed class CleaningHands
{
    private readonly List<int> players = [];

    public bool AreBusy
    {
        get
        {
            players.RemoveAll(static player => World.Current.Room.FindPlayer(player) is null);
            return players.Count > 0;
        }
    }

    public void Begin(int player)
    {
        if (!players.Contains(player))
            players.Add(player);
    }

    public void End(int player) => players.Remove(player);
}
