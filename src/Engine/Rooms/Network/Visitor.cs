using System.Security.Cryptography;
using LiteNetLib;

namespace Morvane.Engine;

/// <summary>
/// A player's line, seen from the desk. First he shows that he is who he says; then what he says is passed on, within limits.
/// </summary>
internal sealed class Visitor(RoomPort port, RoomPort.Hall hall, NetPeer peer, byte[] publicKey, string name) : IDeskGuest
{
    private const int LobbyTime = 250;
    private const int MostFaults = 50;
    private const int ChallengeBytes = 32;
    private const int LongestStay = 60_000; // in the hall: the way into the room takes some seconds

    // Honest guests say up to fifty things a second, in 6 kB; the host says thousands while a level is made. All of it goes to all.
    private static readonly Quota quotaOfGuest = new(PerSecond: 200, BytesPerSecond: 32 * 1024);
    private static readonly Quota quotaOfHost = new(PerSecond: 2000, BytesPerSecond: 256 * 1024);

    private readonly PacketWriter writer = new();
    private readonly Outbox box = new(peer);
    private readonly byte[] challenge = RandomNumberGenerator.GetBytes(ChallengeBytes);
    private readonly long arrived = Environment.TickCount64;
    private readonly Lock telling = new(); // the host's game and the port have threads of their own
    private bool isKnown;
    private bool hasEntered;
    private double used;
    private long lastHeard;
    private int faults;
    private Lobby? news;
    private long lobbyTold;

    /// <summary>What a player may say. Who was silent may say as much at once as in ten seconds: his game may have stood still.</summary>
    private sealed record Quota(int PerSecond, int BytesPerSecond)
    {
        public const double Reserve = 10.0;

        /// <summary>Seconds of his time that a message takes.</summary>
        public double CostOf(int bytes) => Math.Max(1.0 / PerSecond, (double)bytes / BytesPerSecond);
    }

    /// <summary>Asks for a signature under a number that was never used before.</summary>
    public void Challenge()
    {
        Begin(ToPlayer.Challenge);
        writer.Write(port.Region);
        writer.Write(challenge);
        Send();
    }

    public void Leave()
    {
        hall.Desk.Leave(this);
        if (isKnown)
            NotePlayers();
    }

    /// <summary>Takes a message from the player. Whoever sends too much, or too much nonsense, is thrown out.</summary>
    public void Take(ReadOnlySpan<byte> message)
    {
        var reader = new PacketReader(message);
        if (MaySay(message.Length) && Take(ref reader))
            return;

        if (++faults <= MostFaults && isKnown)
            return;

        if (!isKnown)
            port.Noted?.Invoke($"no proof of who he is: {message.Length} bytes, and the first is {(message.IsEmpty ? -1 : message[0])}");

        Dismiss(RoomFault.Nonsense);
    }

    public void LookAround(long now)
    {
        if (!hasEntered && now - arrived > LongestStay)
            Dismiss(RoomFault.LineDead);

        TellLobby(now);
        if (hall.Desk.IsHost(this))
            hall.HostPing = peer.RoundTripTime;
        else if (hasEntered && hall.HostPing > 0)
            peer.Send([(byte)ToPlayer.HostPing, .. BitConverter.GetBytes(hall.HostPing)], DeliveryMethod.Unreliable);
    }

    public void Hear(int sender, byte[] message, bool isSure)
    {
        Begin(ToPlayer.Hear);
        writer.Write(sender);
        writer.WriteRest(message);
        if (isSure || writer.Length > peer.GetMaxSinglePacketSize(DeliveryMethod.Unreliable))
            box.Send(writer.Written);
        else
            peer.Send(writer.Written, DeliveryMethod.Unreliable);
    }

    public void Enter(int number)
    {
        hasEntered = true;
        Begin(ToPlayer.Enter);
        writer.Write(number);
        Send();
    }

    public void Meet(IReadOnlyList<RoomPlayer> players)
    {
        Begin(ToPlayer.Meet);
        writer.Write(players);
        Send();
    }

    /// <summary>A few times a second, and only what holds by then: a host may change his lobby as often as he likes.</summary>
    public void Read(Lobby lobby) => TellLobby(Environment.TickCount64, lobby);

    public void Dismiss(RoomFault cause)
    {
        if (cause == RoomFault.Nonsense)
            port.Noted?.Invoke("threw a player out");

        peer.Disconnect([(byte)cause]);
    }

    private void TellLobby(long now, Lobby? latest = null)
    {
        lock (telling)
        {
            news = latest ?? news;
            if (news is null || now - lobbyTold < LobbyTime)
                return;

            var words = new PacketWriter();
            words.Write((byte)ToPlayer.Read);
            words.Write(news);
            box.Send(words.Written);
            (news, lobbyTold) = (null, now);
        }
    }

    private bool MaySay(int bytes)
    {
        long now = Environment.TickCount64;
        used = Math.Max(used - ((now - lastHeard) / 1000.0), 0.0);
        lastHeard = now;
        double cost = (hall.Desk.IsHost(this) ? quotaOfHost : quotaOfGuest).CostOf(bytes);
        if (used + cost > Quota.Reserve)
            return false;

        used += cost;
        return true;
    }

    private bool Take(ref PacketReader reader)
    {
        var kind = (ToDesk)reader.ReadByte();
        if (!isKnown)
            return kind == ToDesk.Proof && Prove(ref reader);

        switch (kind)
        {
            case ToDesk.Enter: hall.Desk.Enter(this); break;
            case ToDesk.Beat: break;
            case ToDesk.Say: return Say(ref reader);
            case ToDesk.Forget: hall.Desk.Forget(this, reader.ReadInt()); break;
            case ToDesk.SetOpen: hall.Desk.SetOpen(this, reader.ReadBool()); break;
            case ToDesk.SetData: hall.Desk.SetData(this, reader.ReadEntries()); break;
            case ToDesk.Expel: hall.Desk.Expel(this, reader.ReadInt()); break;
            default: return false;
        }

        return reader.IsComplete;
    }

    private bool Say(ref PacketReader reader)
    {
        var delivery = (Delivery)reader.ReadByte();
        int viewId = reader.ReadInt();
        ReadOnlySpan<byte> message = reader.ReadRest();
        if (reader.Failed || delivery > Delivery.OthersMaybe)
            return false;

        hall.Desk.Say(this, message, delivery, viewId);
        return true;
    }

    private bool Prove(ref PacketReader reader)
    {
        ReadOnlySpan<byte> signature = reader.ReadBytes();
        if (!reader.IsComplete || !PlayerIdentity.IsSigned(Frames.ToSign(hall.Key, challenge), signature, publicKey))
            return false;

        isKnown = true;
        RoomFault fault = hall.IsEmpty && port.IsFullFor(hall.Origin)
            ? RoomFault.ServerFull
            : hall.Desk.Join(this, PlayerIdentity.IdOf(publicKey), name);
        if (fault != RoomFault.None)
        {
            Dismiss(fault);
            return true;
        }

        port.Keep(peer);
        NotePlayers();
        return true;
    }

    private void NotePlayers() => port.Noted?.Invoke($"{port.PlayerCount} players in {port.RoomCount} rooms");

    private void Begin(ToPlayer kind)
    {
        writer.Clear();
        writer.Write((byte)kind);
    }

    private void Send() => box.Send(writer.Written);
}
