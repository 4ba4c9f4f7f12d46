using System.Net;
using LiteNetLib;

namespace Morvane.Engine;

/// <summary>
/// This player's line to a desk on another computer, or in another program. What comes is read on the library's threads; the
/// game takes it when it is ready.
/// </summary>
internal sealed class NetworkLine : LobbyLine
{
    private readonly SealedCall call;
    private readonly RoomKey key;
    private readonly PlayerCard card;
    private readonly Invitation invitation;
    private readonly PacketWriter writer = new();
    private readonly Lock writing = new();
    private readonly TaskCompletionSource<LobbyLine> arrival = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private NetPeer? peer;
    private volatile string region = "";
    private volatile int hostPing;

    private NetworkLine(RoomKey key, PlayerCard card, Invitation invitation)
    {
        (this.key, this.card, this.invitation) = (key, card, invitation);
        var events = new EventBasedNetListener();
        events.NetworkReceiveEvent += (_, reader, _, _) => Take(reader.GetRemainingBytesSpan());
        events.PeerDisconnectedEvent += (_, info) => Lose(info);
        call = new SealedCall(events, key);
    }

    public override Invitation Invitation => invitation;

    public override string Region => region;

    public override int Ping => (peer?.RoundTripTime ?? 0) + hostPing;

    public override float Silence => (peer?.TimeSinceLastPacket ?? 0f) / 1000f;

    private IDeskGuest Guest => this;

    /// <summary>Connects and shows who the player is. Done when he stands in the lobby.</summary>
    public static Task<LobbyLine> JoinAsync(IPEndPoint place, RoomKey key, PlayerCard card, Invitation invitation)
    {
        var line = new NetworkLine(key, card, invitation);
        line.Connect(place);
        return line.arrival.Task;
    }

    public override void Enter() => Send(ToDesk.Enter, static _ => { });

    public override void SetData(IReadOnlyDictionary<string, string> entries) =>
        Send(ToDesk.SetData, words => words.Write(entries));

    public override void Beat() => Send(ToDesk.Beat, static _ => { });

    public override void Forget(int viewId) => Send(ToDesk.Forget, words => words.Write(viewId));

    public override void Expel(int player) => Send(ToDesk.Expel, words => words.Write(player));

    public override void Send(ReadOnlySpan<byte> message, Delivery delivery, int viewId)
    {
        lock (writing)
        {
            writer.Clear();
            writer.Write((byte)ToDesk.Say);
            writer.Write((byte)delivery);
            writer.Write(viewId);
            writer.WriteRest(message);
            bool isShort = writer.Length <= peer!.GetMaxSinglePacketSize(DeliveryMethod.Unreliable);
            bool isSure = delivery != Delivery.OthersMaybe || !isShort;
            peer.Send(writer.Written, isSure ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);
        }
    }

    protected override void Open(bool opens) => Send(ToDesk.SetOpen, words => words.Write(opens));

    /// <summary>The farewell leaves at once, for the program may end.</summary>
    protected override void Leave()
    {
        peer?.Disconnect();
        call.End();
    }

    private void Connect(IPEndPoint place)
    {
        lock (writing) // the first answer waits until the peer is known here
        {
            writer.Write(Frames.Version);
            writer.Write(card.Identity.PublicKey);
            writer.Write(card.Name);
            peer = call.Begin(place, writer.Written);
        }
    }

    private void Send(ToDesk kind, Action<PacketWriter> write)
    {
        lock (writing)
        {
            writer.Clear();
            writer.Write((byte)kind);
            write(writer);
            peer?.Send(writer.Written, DeliveryMethod.ReliableOrdered);
        }
    }

    private void Take(ReadOnlySpan<byte> message)
    {
        var reader = new PacketReader(message);
        switch ((ToPlayer)reader.ReadByte())
        {
            case ToPlayer.Hear:
                int sender = reader.ReadInt();
                Guest.Hear(sender, reader.ReadRest().ToArray(), isSure: true);
                break;

            case ToPlayer.Challenge:
                region = ForeignText.Clean(reader.ReadString(), ForeignText.LongestLobbyName);
                byte[] signature = card.Identity.Sign(Frames.ToSign(key, reader.ReadBytes()));
                Send(ToDesk.Proof, words => words.Write(signature));
                break;

            case ToPlayer.HostPing: hostPing = (int)Math.Min(reader.ReadUInt(), RoomPort.DeadTime); break;
            case ToPlayer.Enter: Guest.Enter(reader.ReadInt()); break;
            case ToPlayer.Meet: Guest.Meet(reader.ReadPlayers()); break;
            case ToPlayer.Read:
                Guest.Read(reader.ReadLobby());
                arrival.TrySetResult(this);
                break;
        }
    }

    private void Lose(DisconnectInfo info)
    {
        if (info.Reason == DisconnectReason.DisconnectPeerCalled)
            return;

        ReadOnlySpan<byte> words = info.AdditionalData is { EndOfData: false } data ? data.GetRemainingBytesSpan() : [];
        RoomFault fault = words.Length == 1 && Enum.IsDefined((RoomFault)words[0]) ? (RoomFault)words[0] : RoomFault.LineDead;
        Guest.Dismiss(fault);
        arrival.TrySetException(new LobbyException(fault));
        call.End();
    }
}
