using System.Collections.Concurrent;

namespace Morvane.Engine;

/// <summary>
/// This player's line to a lobby, and from there into its room. What comes from the desk waits here until the game takes it,
/// in order, whichever thread brought it.
/// </summary>
public abstract class LobbyLine : IRoomLine, IDeskGuest
{
    /// <summary>The region of a room on its host's own computer.</summary>
    public const string Yard = "YARD";

    private readonly ConcurrentQueue<News> coming = [];
    private volatile IReadOnlyList<RoomPlayer> players = [];
    private volatile Lobby lobby = new("", "", 0, 0);
    private volatile ConnectionState state = ConnectionState.Connected;

    /// <summary>A message, a new list of players, or the end.</summary>
    private readonly record struct News(int Sender, byte[]? Message, IReadOnlyList<RoomPlayer>? Players, RoomFault Fault);

    /// <summary>The lobby as it is now.</summary>
    public Lobby Lobby => lobby;

    /// <summary>What a friend needs to join.</summary>
    public abstract Invitation Invitation { get; }

    /// <summary>Where the room lies: the name of the server, or <see cref="Yard"/>.</summary>
    public abstract string Region { get; }

    public ConnectionState State => state;

    public RoomFault Fault { get; private set; }

    public int Player { get; private set; }

    public IReadOnlyList<RoomPlayer> Players => players;

    public bool IsOpen
    {
        set => Open(value);
    }

    public virtual int Ping => 0;

    public virtual float Silence => 0f;

    /// <summary>Goes from the lobby into the room.</summary>
    public abstract void Enter();

    /// <summary>The host changes what he tells those who join.</summary>
    public abstract void SetData(IReadOnlyDictionary<string, string> entries);

    /// <summary>Says that the host is still there.</summary>
    public abstract void Beat();

    public abstract void Send(ReadOnlySpan<byte> message, Delivery delivery, int viewId);

    public abstract void Forget(int viewId);

    public abstract void Expel(int player);

    public bool TryReceive(out int sender, out byte[] message)
    {
        (sender, message) = (0, []);
        if (!coming.TryDequeue(out News next))
            return false;

        if (next.Message is not null)
        {
            (sender, message) = (next.Sender, next.Message);
            return true;
        }

        if (next.Players is not null)
            players = next.Players;
        else
            End(next.Fault);

        return false; // the room looks around before it takes more
    }

    public void Close()
    {
        if (state == ConnectionState.Disconnected)
            return;

        End(RoomFault.None);
        Leave();
    }

    void IDeskGuest.Hear(int sender, byte[] message, bool isSure) => coming.Enqueue(new News(sender, message, null, default));

    void IDeskGuest.Enter(int number) => Player = number;

    /// <summary>Only who has this list is in the room: on a bad line it comes some frames after his number.</summary>
    void IDeskGuest.Meet(IReadOnlyList<RoomPlayer> present)
    {
        if (state == ConnectionState.Connected)
            (players, state) = (present, ConnectionState.InRoom);
        else
            coming.Enqueue(new News(0, null, present, default));
    }

    void IDeskGuest.Read(Lobby now) => lobby = now;

    void IDeskGuest.Dismiss(RoomFault cause)
    {
        if (state == ConnectionState.InRoom)
            coming.Enqueue(new News(0, null, null, cause));
        else
            End(cause);
    }

    protected abstract void Open(bool opens);

    /// <summary>Tells the desk that this player goes.</summary>
    protected abstract void Leave();

    private void End(RoomFault cause)
    {
        if (state != ConnectionState.Disconnected)
            (Fault, state) = (cause, ConnectionState.Disconnected);
    }
}

/// <summary>A line to a desk in this program.</summary>
public class LocalLobbyLine(RoomDesk desk, string region, Invitation invitation) : LobbyLine
{
    public override Invitation Invitation => invitation;

    public override string Region => region;

    public override void Enter() => desk.Enter(this);

    public override void SetData(IReadOnlyDictionary<string, string> entries) => desk.SetData(this, entries);

    public override void Beat() { } // the desk would notice if this program stopped

    public override void Send(ReadOnlySpan<byte> message, Delivery delivery, int viewId) =>
        desk.Say(this, message, delivery, viewId);

    public override void Forget(int viewId) => desk.Forget(this, viewId);

    public override void Expel(int player) => desk.Expel(this, player);

    protected override void Open(bool opens) => desk.SetOpen(this, opens);

    protected override void Leave() => desk.Leave(this);
}
