using System.Security.Cryptography;
using LiteNetLib;

namespace Morvane.Engine;

/// <summary>
/// A player's line, seen from the desk. First he shows that he is who he says; then what he says is passed on, within limits.
/// </summary>
internal sealed class Visitor(RoomPort port, RoomPort.Hall hall, NetPeer peer, byte[] publicKey, string name) : IDeskGuest
{
    private const int MostBytesPerSecond = 512 * 1024;
    private const int MostPerSecond = 1000; // the host says thousands of things while a level is made
    private const int MostFaults = 50;
    private const int ChallengeBytes = 32;
    private const int LongestStay = 60_000; // in the hall: the way into the room takes some seconds

    private readonly PacketWriter writer = new();
    private readonly byte[] challenge = RandomNumberGenerator.GetBytes(ChallengeBytes);
    private readonly long arrived = Environment.TickCount64;
    private bool isKnown;
    private bool hasEntered;
    private long second;
    private int bytes;
    private int messages;
    private int faults;

    /// <summary>Asks for a signature under a number that was never used before.</summary>
    public void Challenge()
    {
        Begin(ToPlayer.Challenge);
        writer.Write(port.Region);
        writer.Write(challenge);
        Send(DeliveryMethod.ReliableOrdered);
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
        long now = Environment.TickCount64 / 1000;
        if (now != second)
            (second, bytes, messages) = (now, 0, 0);

        bytes += message.Length;
        messages++;
        bool isTooMuch = bytes > MostBytesPerSecond || (messages > MostPerSecond && !hall.Desk.IsHost(this));
        var reader = new PacketReader(message);
        if (!isTooMuch && Take(ref reader))
            return;

        if (++faults > MostFaults || !isKnown)
            Dismiss(RoomFault.Nonsense);
    }

    public void LookAround(long now)
    {
        if (!hasEntered && now - arrived > LongestStay)
            Dismiss(RoomFault.LineDead);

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
        bool isShort = writer.Length <= peer.GetMaxSinglePacketSize(DeliveryMethod.Unreliable);
        Send(isSure || !isShort ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);
    }

    public void Enter(int number)
    {
        hasEntered = true;
        Begin(ToPlayer.Enter);
        writer.Write(number);
        Send(DeliveryMethod.ReliableOrdered);
    }

    public void Meet(IReadOnlyList<RoomPlayer> players)
    {
        Begin(ToPlayer.Meet);
        writer.Write(players);
        Send(DeliveryMethod.ReliableOrdered);
    }

    public void Read(Lobby lobby)
    {
        Begin(ToPlayer.Read);
        writer.Write(lobby);
        Send(DeliveryMethod.ReliableOrdered);
    }

    public void Dismiss(RoomFault cause)
    {
        if (cause == RoomFault.Nonsense)
            port.Noted?.Invoke("threw a player out");

        peer.Disconnect([(byte)cause]);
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

    private void Send(DeliveryMethod method) => peer.Send(writer.Written, method);
}
