namespace Morvane.Engine;

/// <summary>
/// What players who join later have to learn, in order. No player can fill the memory with it: beyond a limit his
/// messages are not kept, which only those miss who join later.
/// </summary>
public sealed class KeptMessages
{
    private const int MostBytesOfGuest = 256 * 1024;

    private readonly List<Kept> kept = [];
    private readonly Dictionary<int, int> bytesBySender = [];

    private readonly record struct Kept(int ViewId, int Sender, byte[] Message);

    /// <summary>Keeps a message while its view lives.</summary>
    public bool Add(int viewId, int sender, byte[] message)
    {
        int bytes = bytesBySender.GetValueOrDefault(sender) + message.Length;
        if (sender != Room.MasterPlayer && bytes > MostBytesOfGuest)
            return false;

        bytesBySender[sender] = bytes;
        kept.Add(new Kept(viewId, sender, message));
        return true;
    }

    /// <summary>Drops what belongs to a view that is gone.</summary>
    public void Forget(int viewId)
    {
        for (int i = kept.Count - 1; i >= 0; i--)
        {
            if (kept[i].ViewId != viewId)
                continue;

            bytesBySender[kept[i].Sender] -= kept[i].Message.Length;
            kept.RemoveAt(i);
        }
    }

    /// <summary>Tells a newcomer everything.</summary>
    public void Replay(Action<int, byte[]> take)
    {
        foreach (Kept message in kept)
            take(message.Sender, message.Message);
    }
}
