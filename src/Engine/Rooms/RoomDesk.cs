namespace Morvane.Engine;

/// <summary>How a desk reaches one player. The calls come from any thread, one after another.</summary>
public interface IDeskGuest
{
    /// <summary>Somebody has said something. It must arrive, unless it only may.</summary>
    void Hear(int sender, byte[] message, bool isSure);

    /// <summary>The player is in the room now, under this number.</summary>
    void Enter(int number);

    /// <summary>Who is in the room now.</summary>
    void Meet(IReadOnlyList<RoomPlayer> players);

    /// <summary>The lobby has changed.</summary>
    void Read(Lobby lobby);

    /// <summary>It is over for this player.</summary>
    void Dismiss(RoomFault cause);
}

/// <summary>
/// The rules of one lobby and its room: who is in, under which number, who may say what to whom, and what those who come
/// later must learn. It knows neither sockets nor the game, and may be called from any thread.
/// </summary>
/// <remarks>One joins the lobby first, as if one stood in a hall, and enters the room from there. The host is the first.</remarks>
public sealed class RoomDesk(string id, string name, bool isPublic = true, int places = Room.MostPlayers)
{
    private const int LastNumber = 99; // above it scenes number their views
    private const int MostData = 16;
    private const int LongestData = 256;

    private readonly Lock gate = new();
    private readonly List<Seat> seats = [];
    private readonly KeptMessages kept = new();
    private readonly Dictionary<string, string> data = [];
    private IReadOnlyList<RoomPlayer> players = [];
    private int lastNumber = Room.MasterPlayer;
    private bool isOpen = true;
    private bool hasEnded;

    private sealed class Seat(IDeskGuest guest, RoomPlayer player)
    {
        public IDeskGuest Guest => guest;

        /// <summary>The number is 0 until he enters the room.</summary>
        public RoomPlayer Player { get; set; } = player;
    }

    /// <summary>The lobby as it is now.</summary>
    public Lobby Lobby { get; private set; } = new(id, name, 0, places) { IsPublic = isPublic };

    /// <summary>The host has left, and with him the room.</summary>
    public bool HasEnded
    {
        get
        {
            lock (gate)
                return hasEnded;
        }
    }

    /// <summary>Why nobody could join now.</summary>
    public RoomFault Refusal
    {
        get
        {
            lock (gate)
            {
                return hasEnded || (seats.Count > 0 && players.Count == 0) ? RoomFault.UnknownCode // its host isn't in yet
                    : !isOpen ? RoomFault.Closed
                    : seats.Count >= places ? RoomFault.Full
                    : RoomFault.None;
            }
        }
    }

    /// <summary>Takes a player into the lobby. His id must have been checked.</summary>
    public RoomFault Join(IDeskGuest guest, string playerId, string playerName)
    {
        lock (gate)
        {
            if (seats.Find(seat => seat.Player.Id == playerId) is { } older)
            {
                if (older == seats[0])
                    return RoomFault.OwnRoom;

                Remove(older);
                older.Guest.Dismiss(RoomFault.Replaced);
            }

            if (Refusal is not RoomFault.None and var fault)
                return fault;

            seats.Add(new Seat(guest, new RoomPlayer(0, FindName(playerName), playerId)));
            TellLobby();
            return RoomFault.None;
        }
    }

    /// <summary>Whoever is called like somebody who is here gets a number, or nobody would know of whom the game speaks.</summary>
    private string FindName(string wanted)
    {
        string name = ForeignText.Clean(wanted, ForeignText.LongestName);
        for (int number = 2; seats.Exists(seat => seat.Player.Name == name); number++)
            name = $"{ForeignText.Clean(wanted, ForeignText.LongestName - 2)} {number}";

        return name;
    }

    /// <summary>Leads a player from the lobby into the room, and tells him all that he has missed.</summary>
    public void Enter(IDeskGuest guest)
    {
        lock (gate)
        {
            if (Find(guest) is not { Player.Number: 0 } seat)
                return;

            if (!isOpen && seat != seats[0])
            {
                Remove(seat);
                guest.Dismiss(RoomFault.Closed);
                return;
            }

            seat.Player = seat.Player with { Number = seat == seats[0] ? Room.MasterPlayer : NextNumber() };
            players = [.. players, seat.Player];
            guest.Enter(seat.Player.Number);
            TellPlayers();
            kept.Replay((sender, message) => guest.Hear(sender, message, isSure: true));
        }
    }

    /// <summary>Passes on what a player says.</summary>
    public void Say(IDeskGuest guest, ReadOnlySpan<byte> said, Delivery delivery, int viewId)
    {
        lock (gate)
        {
            if (Find(guest) is not { Player.Number: > 0 and var sender })
                return;

            byte[] message = said.ToArray();
            if (delivery == Delivery.OthersAndLater)
                kept.Add(viewId, sender, message);

            foreach (Seat seat in seats)
            {
                int number = seat.Player.Number;
                if (number != 0 && number != sender && (delivery != Delivery.Master || number == Room.MasterPlayer))
                    seat.Guest.Hear(sender, message, delivery != Delivery.OthersMaybe);
            }
        }
    }

    /// <summary>The master says that a view is gone.</summary>
    public void Forget(IDeskGuest guest, int viewId)
    {
        lock (gate)
        {
            if (IsHost(guest))
                kept.Forget(viewId);
        }
    }

    /// <summary>The lobby is this player's.</summary>
    public bool IsHost(IDeskGuest guest)
    {
        lock (gate)
            return seats.Count > 0 && seats[0].Guest == guest;
    }

    /// <summary>The host has had enough of what a player's program says.</summary>
    public void Expel(IDeskGuest guest, int player)
    {
        lock (gate)
        {
            if (!IsHost(guest) || seats.Find(seat => seat.Player.Number == player) is not { } expelled || expelled == seats[0])
                return;

            Remove(expelled);
            expelled.Guest.Dismiss(RoomFault.Nonsense);
        }
    }

    /// <summary>The host opens or closes the room.</summary>
    public void SetOpen(IDeskGuest guest, bool opens)
    {
        lock (gate)
        {
            if (IsHost(guest))
                isOpen = opens;
        }
    }

    /// <summary>The host changes what he tells those who join.</summary>
    public void SetData(IDeskGuest guest, IReadOnlyDictionary<string, string> entries)
    {
        lock (gate)
        {
            if (!IsHost(guest))
                return;

            foreach ((string key, string value) in entries)
            {
                if (key.Length + value.Length <= LongestData && (data.Count < MostData || data.ContainsKey(key)))
                    data[key] = value;
            }

            TellLobby();
        }
    }

    /// <summary>A player goes, or his line is dead. When the host does, it ends for everybody.</summary>
    public void Leave(IDeskGuest guest)
    {
        lock (gate)
        {
            if (Find(guest) is not { } seat)
                return;

            if (seat == seats[0])
                End(RoomFault.HostLeft, except: seat);
            else
                Remove(seat);
        }
    }

    /// <summary>Sends everybody home.</summary>
    public void End(RoomFault cause)
    {
        lock (gate)
            End(cause, except: null);
    }

    private void End(RoomFault cause, Seat? except)
    {
        hasEnded = true;
        Seat[] present = [.. seats];
        seats.Clear();
        players = [];
        foreach (Seat seat in present)
        {
            if (seat != except)
                seat.Guest.Dismiss(cause);
        }
    }

    private void Remove(Seat seat)
    {
        seats.Remove(seat);
        TellLobby();
        if (seat.Player.Number == 0)
            return;

        kept.ForgetThingsOf(seat.Player.Number); // his number will be another's
        players = [.. players.Where(player => player != seat.Player)];
        TellPlayers();
    }

    private Seat? Find(IDeskGuest guest) => seats.Find(seat => seat.Guest == guest);

    /// <summary>A number rests as long as possible before it is used again.</summary>
    private int NextNumber()
    {
        do
        {
            lastNumber = lastNumber == LastNumber ? Room.MasterPlayer + 1 : lastNumber + 1;
        }
        while (players.Any(player => player.Number == lastNumber));

        return lastNumber;
    }

    private void TellPlayers()
    {
        foreach (Seat seat in seats)
        {
            if (seat.Player.Number != 0)
                seat.Guest.Meet(players);
        }
    }

    private void TellLobby()
    {
        Lobby = Lobby with
        {
            PlayerCount = seats.Count,
            HostId = seats[0].Player.Id,
            Players = [.. seats.Select(static seat => seat.Player)],
            Data = new Dictionary<string, string>(data),
        };
        foreach (Seat seat in seats)
            seat.Guest.Read(Lobby);
    }
}
