using System.Net;
using System.Security.Cryptography;

namespace Morvane.Engine;

/// <summary>
/// Lobbies on this computer, in the same house, and on every server that the player knows. No server is needed: whoever hosts
/// on his own computer opens a port there.
/// </summary>
/// <param name="firstPort">The first port that a host tries; 0 takes any, and then only those find it who know it.</param>
/// <param name="lastPort">The last one.</param>
public sealed class NetworkLobbies(int firstPort = Invitation.FirstPort, int lastPort = Invitation.LastPort)
    : ILobbies, IDisposable
{
    private const int FarPatience = 1200;

    private const int NearPatience = 330;

    private readonly List<RoomPort> ports = [];

    public IReadOnlyList<string> Servers { get; set; } = [];

    /// <summary>How many times longer than usual a single answer may take. Players would rather hear at once that there is none.</summary>
    public int Patience { get; set; } = 1;

    public async Task<LobbyLine> HostAsync(LobbyWish wish, PlayerCard host)
    {
        World? world = World.Running;
        string code = Invitation.NewCode();
        RoomKey key = await Task.Run(() => RoomKey.FromCode(code));
        return wish.Server.Length == 0 ? HostHere(wish, host, code, key, text => world?.Write(LogLevel.Warning, text, null))
            : await HostThereAsync(wish, host, code, key);
    }

    public async Task<LobbyLine> JoinAsync(Invitation invitation, PlayerCard player)
    {
        RoomKey key = await Task.Run(() => RoomKey.FromCode(invitation.Code));
        IPEndPoint place = await FindAsync(invitation, key);
        bool isFar = invitation.Address.Length > 0 || !IsNear(place);
        return await NetworkLine.JoinAsync(
            place, key, player, isFar ? invitation : invitation with { Address = place.Address.ToString(), Port = place.Port });
    }

    public async Task<IReadOnlyList<Lobby>> FindAsync(int most)
    {
        Dictionary<IPAddress, List<Lobby>> told = [];
        await Asker.AskAsync(await FindPlacesAsync(), Ask.WhoIsOpen, [], Take);

        // One of each address, then a second one: whoever invents thousands hides nobody.
        IEnumerable<(int Index, Lobby Lobby)> inTurn = told.Values.SelectMany(static lobbies => lobbies.Index());
        return [.. inTurn.OrderBy(static one => one.Index).Select(static one => one.Lobby).DistinctBy(static one => one.Id).Take(most)];

        bool Take(IPEndPoint from, ref PacketReader words)
        {
            if (words.ReadInt() != Frames.Version)
                return false;

            words.ReadString();
            if (!told.TryGetValue(from.Address, out List<Lobby>? found))
                told[from.Address] = found = [];

            while (words.HasMore && found.Count < most)
            {
                var lobby = new Lobby(
                    words.ReadString(), ForeignText.Clean(words.ReadString(), ForeignText.LongestLobbyName),
                    words.ReadInt(), words.ReadInt());
                if (!words.Failed && found.TrueForAll(known => known.Id != lobby.Id))
                    found.Add(lobby);
            }

            return false;
        }
    }

    /// <summary>Waits until all who must hear it were told that it is over.</summary>
    public void Dispose()
    {
        RoomPort[] open;
        lock (ports)
            open = [.. ports];

        foreach (RoomPort port in open)
            port.Close(RoomFault.HostLeft);
    }

    private static bool IsNear(IPEndPoint place) => IPAddress.IsLoopback(place.Address);

    private HostLine HostHere(LobbyWish wish, PlayerCard host, string code, RoomKey key, Action<string> failed)
    {
        var port = new RoomPort(LobbyLine.Yard, firstPort, lastPort) { Failed = failed };
        lock (ports)
            ports.Add(port);

        var desk = new RoomDesk(code, wish.Name, wish.IsPublic, wish.MaxPlayers);
        port.Add(desk, key, IPAddress.Loopback);
        var invitation = new Invitation(code, (Asker.OwnAddress() ?? IPAddress.Loopback).ToString(), port.Port);
        var line = new HostLine(desk, invitation, () => Close(port));
        desk.Join(line, host.Identity.Id, host.Name);
        return line;
    }

    /// <summary>The farewells take a moment, for which the game doesn't wait.</summary>
    private void Close(RoomPort port) => Task.Run(() =>
    {
        port.Dispose();
        lock (ports)
            ports.Remove(port);
    });

    /// <summary>Anybody can say that he has the room. Who knows its key can prove it.</summary>
    private async Task<IPEndPoint> FindAsync(Invitation invitation, RoomKey key)
    {
        bool isAsked = invitation.Address.Length > 0;
        IReadOnlyList<IPEndPoint> places = isAsked
            ? [await Asker.FindAsync(invitation.Address, invitation.Port)]
            : await FindPlacesAsync();
        byte[] challenge = RandomNumberGenerator.GetBytes(RoomKey.Length);
        var question = new PacketWriter();
        question.Write(key.Mark);
        question.Write((ReadOnlySpan<byte>)challenge);
        IPEndPoint? holder = null;
        var fault = RoomFault.UnknownCode;
        bool wasHeard = false;
        await Asker.AskAsync(
            places, Ask.WhoHas, question.Written.ToArray(), Take, Patience * (isAsked ? FarPatience : NearPatience));
        if (holder is not null && fault == RoomFault.None)
            return holder;

        throw isAsked && !wasHeard ? new LobbyException(RoomFault.SilentAddress, invitation.Address)
            : new LobbyException(fault == RoomFault.UnknownCode && !isAsked && Asker.OwnAddress() is null ? RoomFault.NoNetwork : fault);

        bool Take(IPEndPoint from, ref PacketReader words)
        {
            wasHeard = true;
            int version = words.ReadInt();
            byte said = words.ReadByte();
            if (said == (byte)RoomFault.UnknownCode || words.Failed)
                return isAsked;

            if (version != Frames.Version)
            {
                fault = RoomFault.OtherBuild; // unless somebody else has it
                return isAsked;
            }

            if (!words.ReadBytes().SequenceEqual(key.Prove([.. challenge, said])))
                return false;

            (holder, fault) = (from, (RoomFault)said);
            return true;
        }
    }

    /// <summary>
    /// Whoever may hold a room. Names are looked up side by side, and not for long: without a way out of the house each takes ten
    /// seconds, and friends in it mustn't wait for them.
    /// </summary>
    private async Task<List<IPEndPoint>> FindPlacesAsync()
    {
        Task<IPEndPoint?>[] searches = [.. Servers.Select(FindServerAsync)];
        await Task.WhenAny(Task.WhenAll(searches), Task.Delay(Patience * FarPatience));
        IEnumerable<Task<IPEndPoint?>> done = searches.Where(static search => search.IsCompletedSuccessfully);
        return [.. Asker.Neighbours(), .. done.Select(static search => search.GetAwaiter().GetResult()).OfType<IPEndPoint>()];
    }

    /// <summary>Null if it has moved, or there is no network: others may still answer.</summary>
    private static async Task<IPEndPoint?> FindServerAsync(string server)
    {
        try
        {
            return Invitation.TryReadAddress(server, out string address, out int port) ? await Asker.FindAsync(address, port) : null;
        }
        catch (LobbyException)
        {
            return null;
        }
    }

    private async Task<LobbyLine> HostThereAsync(LobbyWish wish, PlayerCard host, string code, RoomKey key)
    {
        if (!Invitation.TryReadAddress(wish.Server, out string address, out int port))
            throw new LobbyException(RoomFault.SilentAddress, wish.Server);

        IPEndPoint place = await Asker.FindAsync(address, port);
        RoomFault fault = await MakeRoomAsync(wish, place, code, key);
        if (fault != RoomFault.None)
            throw new LobbyException(fault, wish.Server);

        return await NetworkLine.JoinAsync(place, key, host, new Invitation(code, address, port));
    }

    private async Task<RoomFault> MakeRoomAsync(LobbyWish wish, IPEndPoint place, string code, RoomKey key)
    {
        var fault = RoomFault.SilentAddress;
        byte[] publicKey = [];
        bool wantsPassword = false;
        await Asker.AskAsync([place], Ask.WhatServer, [], TakeServer, Patience * FarPatience);
        if (fault != RoomFault.None)
            return fault;

        byte[] letter = await Task.Run(() => Write(wish, code, key, publicKey, wantsPassword));
        fault = RoomFault.SilentAddress;
        await Asker.AskAsync([place], Ask.MakeRoom, letter, TakeResult, Patience * FarPatience);
        return fault;

        bool TakeServer(IPEndPoint from, ref PacketReader words)
        {
            int version = words.ReadInt();
            publicKey = words.ReadBytes().ToArray();
            wantsPassword = words.ReadBool();
            bool isFull = words.ReadBool();
            fault = version != Frames.Version || words.Failed ? RoomFault.OtherBuild
                : isFull ? RoomFault.ServerFull
                : wantsPassword && wish.Password.Length == 0 ? RoomFault.WantsPassword
                : RoomFault.None;
            return true;
        }

        bool TakeResult(IPEndPoint from, ref PacketReader words)
        {
            fault = (RoomFault)words.ReadByte();
            return true;
        }
    }

    /// <summary>The wish for a room, which only the server can read.</summary>
    private static byte[] Write(LobbyWish wish, string code, RoomKey key, byte[] publicKey, bool wantsPassword)
    {
        var words = new PacketWriter();
        words.Write(code);
        words.Write(wish.Name);
        words.Write(wish.IsPublic);
        words.Write(wish.MaxPlayers);
        words.Write(key.Bytes);

        return ServerSecret.Write(
            publicKey, wantsPassword ? RoomKey.Stretch(wish.Password, "server") : [], ServerSecret.RoomPurpose, words.Written);
    }

    /// <summary>The host's own line: the desk lies in his game, and goes with him.</summary>
    private sealed class HostLine(RoomDesk desk, Invitation invitation, Action close)
        : LocalLobbyLine(desk, LobbyLine.Yard, invitation)
    {
        protected override void Leave()
        {
            base.Leave();
            close();
        }
    }
}
