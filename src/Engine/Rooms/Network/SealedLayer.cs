using System.Collections.Concurrent;
using System.Net;
using LiteNetLib.Layers;

namespace Morvane.Engine;

/// <summary>
/// Lies between socket and library. Nothing reaches the library that isn't sealed with the key of a room held here; open
/// questions are handed over, and never reach it.
/// </summary>
internal sealed class SealedLayer : PacketLayerBase
{
    private const int MostWays = 2048;
    private const int LargestDatagram = 2048;
    private const long IdleTime = 10_000;

    private readonly ConcurrentDictionary<uint, RoomKey> keys = [];
    private readonly ConcurrentDictionary<IPEndPoint, Way> ways = new(new SamePlace());
    private readonly Lock opening = new();
    private volatile int openThread;
    private volatile bool hasCalled;

    public SealedLayer() : base(RoomKey.Overhead) { }

    /// <summary>The key that an address speaks with, and when it last did.</summary>
    private sealed record Way(RoomKey Key)
    {
        public long LastHeard { get; set; } = Environment.TickCount64;

        /// <summary>Whoever is in, or else spoke last.</summary>
        public ulong Sender { get; set; }

        /// <summary>It stays, however many others come.</summary>
        public bool IsKept { get; set; }
    }

    /// <summary>Peers of the library are places too, but compare in their own way.</summary>
    private sealed class SamePlace : IEqualityComparer<IPEndPoint>
    {
        public bool Equals(IPEndPoint? a, IPEndPoint? b) => a!.Port == b!.Port && a.Address.Equals(b.Address);

        public int GetHashCode(IPEndPoint place) => HashCode.Combine(place.Address, place.Port);
    }

    /// <summary>Somebody asks openly. Called on the thread that receives.</summary>
    public Action<IPEndPoint, byte[]>? Asked { get; set; }

    public void Add(RoomKey key) => keys[key.Mark] = key;

    public bool Has(uint mark) => keys.ContainsKey(mark);

    public void Remove(RoomKey key)
    {
        keys.TryRemove(key.Mark, out _);
        foreach ((IPEndPoint place, Way way) in ways)
        {
            if (way.Key == key)
                ways.TryRemove(place, out _);
        }
    }

    /// <summary>
    /// All that is sent there is sealed with this key, also before anything has come from there. From now on nothing else is heard:
    /// whoever has the key could speak in the name of who was called.
    /// </summary>
    public void Bind(IPEndPoint place, RoomKey key)
    {
        ways[place] = new Way(key) { IsKept = true };
        hasCalled = true;
    }

    /// <summary>Whoever speaks from there is in. Only others are forgotten when too many come.</summary>
    public void Keep(IPEndPoint place)
    {
        if (!ways.TryGetValue(place, out Way? way))
            return;

        way.IsKept = true;
        way.Key.Keep(way.Sender);
    }

    /// <summary>He is gone, but may still have to hear why.</summary>
    public void Release(IPEndPoint place)
    {
        if (!ways.TryGetValue(place, out Way? way))
            return;

        way.IsKept = false;
        way.Key.Release(way.Sender);
    }

    /// <summary>The key with which an address speaks.</summary>
    public RoomKey? KeyOf(IPEndPoint place) => ways.GetValueOrDefault(place)?.Key;

    /// <summary>What is sent in here goes out as it is.</summary>
    public void SendOpenly(Action send)
    {
        lock (opening)
        {
            openThread = Environment.CurrentManagedThreadId;
            send();
            openThread = 0;
        }
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        if (openThread == Environment.CurrentManagedThreadId)
        {
            (offset, length) = (offset + 1, length - 1); // the library puts its own mark before it
            return;
        }

        if (KeyOf(endPoint) is not { } key)
        {
            length = 0;
            return;
        }

        Span<byte> plain = stackalloc byte[length];
        data.AsSpan(offset, length).CopyTo(plain);
        length = key.Seal(plain, data.AsSpan(offset));
    }

    /// <summary>A length of zero makes the library drop the datagram.</summary>
    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        if (hasCalled && KeyOf(endPoint) is null)
        {
            length = 0;
            return;
        }

        ReadOnlySpan<byte> datagram = data.AsSpan(0, length);
        if (Question.IsQuestion(datagram))
        {
            Asked?.Invoke(new IPEndPoint(endPoint.Address, endPoint.Port), datagram.ToArray());
            length = 0;
            return;
        }

        Span<byte> plain = stackalloc byte[LargestDatagram];
        bool isKnown = keys.TryGetValue(RoomKey.MarkOf(datagram), out RoomKey? key);
        length = isKnown && length <= LargestDatagram ? key!.Open(datagram, plain) : 0;
        if (length > 0 && !Follow(endPoint, key!, RoomKey.SenderOf(datagram)))
            length = 0;

        if (length > 0)
            plain[..length].CopyTo(data);
    }

    /// <summary>
    /// An address speaks for one room at a time: whoever is in another could otherwise speak for its players by forging it.
    /// </summary>
    private bool Follow(IPEndPoint place, RoomKey key, ulong sender)
    {
        long now = Environment.TickCount64;
        if (ways.TryGetValue(place, out Way? way))
        {
            if (way.Key == key)
            {
                way.LastHeard = now;
                if (!way.IsKept)
                    way.Sender = sender;

                return true;
            }

            if (now - way.LastHeard < IdleTime && keys.ContainsKey(way.Key.Mark))
                return false;
        }

        if (ways.Count >= MostWays)
            ForgetStrangers();

        ways[new IPEndPoint(place.Address, place.Port)] = new Way(key) { Sender = sender };
        return true;
    }

    private void ForgetStrangers()
    {
        foreach ((IPEndPoint place, Way way) in ways)
        {
            if (!way.IsKept)
                ways.TryRemove(place, out _);
        }
    }
}
