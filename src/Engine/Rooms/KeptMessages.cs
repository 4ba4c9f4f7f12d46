namespace Morvane.Engine;

/// <summary>
/// What players who join later have to learn, in order. No player can fill the memory with it: beyond a limit his
/// messages are not kept, which only those miss who join later.
/// </summary>
public sealed class KeptMessages
{
    private const int MostBytesOfGuest = 256 * 1024;
    private const int MostBytesOfHost = 1024 * 1024; // a level needs some thousand

    private const int Overhead = 64;

    private readonly List<Kept> kept = [];
    private readonly Dictionary<int, int> bytesBySender = [];

    private readonly record struct Kept(int ViewId, int Sender, byte[] Message);

    /// <summary>What it takes to keep a message. Many without a word fill the memory, too.</summary>
    public static int BurdenOf(int length) => length + Overhead;

    /// <summary>Keeps a message while its view lives.</summary>
    public bool Add(int viewId, int sender, byte[] message)
    {
        int bytes = bytesBySender.GetValueOrDefault(sender) + BurdenOf(message.Length);
        if (bytes > (sender == Room.MasterPlayer ? MostBytesOfHost : MostBytesOfGuest))
            return false;

        bytesBySender[sender] = bytes;
        kept.Add(new Kept(viewId, sender, message));
        return true;
    }

    /// <summary>Drops what belongs to a view that is gone.</summary>
    public void Forget(int viewId) => Drop(message => message.ViewId == viewId);

    /// <summary>Drops what a player has made and said: he has left, and the next one may get his number.</summary>
    public void ForgetThingsOf(int player) =>
        Drop(message => message.Sender == player || Room.MakerOf(message.ViewId) == player);

    /// <summary>Tells a newcomer everything.</summary>
    public void Replay(Action<int, byte[]> take)
    {
        foreach (Kept message in kept)
            take(message.Sender, message.Message);
    }

    private void Drop(Predicate<Kept> isOver)
    {
        foreach (Kept message in kept)
        {
            if (isOver(message))
                bytesBySender[message.Sender] -= BurdenOf(message.Message.Length);
        }

        kept.RemoveAll(isOver);
    }
}
