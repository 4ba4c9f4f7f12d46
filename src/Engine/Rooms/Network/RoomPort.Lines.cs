using System.Collections.Concurrent;
using System.Net;
using LiteNetLib;

namespace Morvane.Engine;

/// <summary>Lines that lead into no room, for whatever else a server offers.</summary>
public sealed partial class RoomPort
{
    private const int MostLines = 1500, MostLinesOfOrigin = 500;
    private const int TimeForCaller = 20_000;

    private readonly ConcurrentDictionary<uint, Caller> callers = [];

    /// <summary>Milliseconds that somebody has to say who he is. Tests are less patient.</summary>
    internal int TimeForStranger { get; set; } = 60_000;

    /// <summary>Whoever may call.</summary>
    private sealed record Caller(RoomKey Key, IPAddress Origin) : Wish(Key, Origin)
    {
        public SealedLine? Line { get; set; }
    }

    /// <summary>Gets each new line, on the port's thread, before anything is said on it. Without it nobody can call.</summary>
    public Action<SealedLine>? Welcome { get; set; }

    private bool OpenLine(IPAddress origin, ref PacketReader reader, PacketWriter words)
    {
        byte[]? key = ServerSecret.Read(secret, reader.ReadBytes(), reader.ReadBytes(), [], ServerSecret.LinePurpose);
        if (key is not { Length: RoomKey.Length })
            return false;

        var line = new RoomKey(key);
        bool isKnown = layer.Has(line.Mark); // asked twice, because the answer got lost
        bool isWelcome = isKnown || HasLineFor(origin);
        if (isWelcome && !isKnown)
        {
            if (FindExcess(callers.Values.Where(static caller => caller.Line is null), origin) is { } forgotten)
                Forget(forgotten);

            callers[line.Mark] = new Caller(line, origin);
            layer.Add(line);
        }

        words.Write(isWelcome);
        return true;
    }

    private bool HasLineFor(IPAddress origin)
    {
        Caller[] present = [.. callers.Values.Where(static caller => caller.Line is not null)];
        return present.Length < MostLines && present.Count(caller => caller.Origin.Equals(origin)) < MostLinesOfOrigin;
    }

    /// <summary>False if the key belongs to no line.</summary>
    private bool AdmitCaller(ConnectionRequest request, RoomKey? key)
    {
        if (key is null || !callers.TryGetValue(key.Mark, out Caller? caller))
            return false;

        if (caller.Line is not null || Welcome is null || !HasLineFor(caller.Origin))
        {
            request.Reject();
            return true;
        }

        NetPeer peer = request.Accept();
        Quicken(peer);
        layer.Keep(peer);
        peer.Tag = caller.Line = new SealedLine(peer, secret.PublicKey.ExportSubjectPublicKeyInfo());
        Welcome(caller.Line);
        return true;
    }

    private void Lose(SealedLine line)
    {
        foreach ((_, Caller caller) in callers)
        {
            if (caller.Line == line)
                Forget(caller);
        }

        line.Lost();
    }

    /// <summary>Whoever has a key and never comes, or comes and never says who he is.</summary>
    private void SendStrangersAway()
    {
        long now = Environment.TickCount64;
        foreach ((_, Caller caller) in callers)
        {
            long age = now - caller.Made;
            if (caller.Line is null && age > TimeForCaller)
                Forget(caller);
            else if (caller.Line is { IsKnown: false } line && age > TimeForStranger)
                line.Close();
        }
    }

    private void Forget(Caller caller)
    {
        callers.TryRemove(caller.Key.Mark, out _);
        layer.Remove(caller.Key);
    }
}
