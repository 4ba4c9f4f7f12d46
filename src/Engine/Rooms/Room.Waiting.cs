namespace Morvane.Engine;

/// <summary>Who keeps the others waiting.</summary>
public sealed partial class Room
{
    private const int LongestPurpose = 40;
    private const float BeatInterval = 1f;

    private readonly HashSet<int> latecomers = [];
    private readonly Dictionary<int, double> waitedFor = [];
    private readonly Dictionary<int, double> heard = [];
    private double nextBeat;
    private bool isMasterSilent;

    /// <summary>Whom all have been waiting for, for some seconds. The master decides.</summary>
    public IReadOnlyList<RoomPlayer> Awaited { get; private set; } = [];

    /// <summary>The others have waited for him in vain. He comes when he can, and nobody waits for him until then.</summary>
    public bool IsLate(int player) => latecomers.Contains(player);

    /// <summary>His game has stood still for half a minute, though his line lives: nobody waits for what he does.</summary>
    public bool IsSilent(int player) => player != Me && SilenceOf(player) > Barrier.Patience;

    /// <summary>Nothing has come from him for longer than a lost beat explains: his line hangs, or his game.</summary>
    public bool Hangs(int player) => player != Me && SilenceOf(player) > 2.5f * BeatInterval;

    /// <summary>He keeps up with the others again.</summary>
    public void CatchUp(int player) => latecomers.Remove(player);

    /// <summary>A change of level begins, and all have patience again: once for all of it, however much is to be done.</summary>
    public void RenewPatience() => waitedFor.Clear();

    /// <summary>All have waited for him again. False when that was too much.</summary>
    internal bool HasPatience(RoomPlayer player, double seconds, double patience, string purpose)
    {
        double waited = waitedFor[player.Number] = waitedFor.GetValueOrDefault(player.Number) + seconds;
        if (waited <= patience)
            return true;

        latecomers.Add(player.Number);
        world.Write(LogLevel.Info, $"Nobody waits any longer for {player.Name} to {purpose}.", null);
        return false;
    }

    /// <summary>Names those for whom all wait now.</summary>
    internal void Await(List<RoomPlayer> missing, string purpose)
    {
        Note(missing, purpose);
        if (!IsMaster || line is null)
            return; // who is alone keeps nobody waiting

        Awaited = missing;
        Begin(MessageKind.Await, AnyScene);
        writer.Write(purpose);
        foreach (RoomPlayer player in missing)
            writer.Write(player.Number);

        Send(Delivery.Others, 0);
    }

    private void Note(IReadOnlyList<RoomPlayer> missing, string purpose)
    {
        string names = string.Join(", ", missing.Select(static player => player.Name));
        if (names.Length > 0)
            world.Write(LogLevel.Info, $"Waiting for {names} to {purpose}.", null);
    }

    private double SilenceOf(int player) => world.RealTime - heard.GetValueOrDefault(player, world.RealTime);

    /// <summary>Who stands still shares no state: this tells his silence from that of a game that hangs.</summary>
    private void Beat()
    {
        if (world.RealTime < nextBeat)
            return;

        nextBeat = world.RealTime + BeatInterval;
        Begin(MessageKind.State, AnyScene);
        Send(Delivery.OthersMaybe, 0);
    }

    /// <summary>A master whose game stands still can't say that all wait for him.</summary>
    private void WatchMaster()
    {
        bool isSilent = !IsMaster && SilenceOf(MasterPlayer) > Barrier.Courtesy;
        if (isSilent == isMasterSilent)
            return;

        isMasterSilent = isSilent;
        if (isSilent)
        {
            Awaited = [.. players.Where(static player => player.Number == MasterPlayer)];
            Note(Awaited, "go on, for his game stands still");
        }
        else if (Awaited is [{ Number: MasterPlayer }])
        {
            Awaited = [];
        }
    }

    private void TakeAwaited(int sender, ref PacketReader reader)
    {
        if (sender != MasterPlayer)
        {
            NoteFault(sender);
            return;
        }

        string purpose = ForeignText.Clean(reader.ReadString(), LongestPurpose);
        List<RoomPlayer> missing = [];
        while (reader.HasMore)
        {
            if (FindPlayer(reader.ReadInt()) is { } player)
                missing.Add(player);
        }

        Awaited = missing;
        Note(missing, purpose);
    }
}
