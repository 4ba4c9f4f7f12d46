using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Morvane.Engine;

/// <summary>Puts an open question to others, some times within a second, and hands over every answer.</summary>
internal static class Asker
{
    private const int Times = 3;
    private const int Interval = 330;
    private const int Buffer = 2048;

    /// <summary>True stops the asking.</summary>
    public delegate bool Hear(IPEndPoint from, ref PacketReader words);

    /// <summary>All who may hold a room near by: on this computer and in its networks.</summary>
    public static List<IPEndPoint> Neighbours()
    {
        List<IPAddress> addresses = [IPAddress.Loopback, IPAddress.Broadcast, .. NetworksOf().Select(static own => own.Broadcast)];
        return
        [
            .. from address in addresses.Distinct()
               from port in Enumerable.Range(Invitation.FirstPort, Invitation.LastPort - Invitation.FirstPort + 1)
               select new IPEndPoint(address, port),
        ];
    }

    /// <summary>The address under which friends in the same house reach this computer; null without a network.</summary>
    public static IPAddress? OwnAddress() => NetworksOf().Select(static own => own.Address).FirstOrDefault();

    /// <exception cref="LobbyException">There is no such address.</exception>
    public static async Task<IPEndPoint> FindAsync(string address, int port)
    {
        try
        {
            IPAddress[] found = await Dns.GetHostAddressesAsync(address);
            return new IPEndPoint(found.OrderBy(static one => one.AddressFamily != AddressFamily.InterNetwork).First(), port);
        }
        catch (Exception error) when (error is SocketException or InvalidOperationException or ArgumentException)
        {
            throw new LobbyException(NetworksOf().Any() ? RoomFault.SilentAddress : RoomFault.NoNetwork, address);
        }
    }

    /// <summary>Asks until somebody has said enough or the time is over.</summary>
    /// <param name="places">Whom to ask.</param>
    /// <param name="kind">What.</param>
    /// <param name="words">What belongs to the question.</param>
    /// <param name="hear">Takes the answers, on any thread but one at a time.</param>
    /// <param name="patience">Milliseconds to wait after the last time.</param>
    public static async Task AskAsync(
        IReadOnlyList<IPEndPoint> places, Ask kind, byte[] words, Hear hear, int patience = Interval)
    {
        uint number = BitConverter.ToUInt32(System.Security.Cryptography.RandomNumberGenerator.GetBytes(4));
        byte[] question = Question.Write(kind, number, words);
        using var done = new CancellationTokenSource();
        using Socket old = Open(AddressFamily.InterNetwork);
        using Socket? fresh = places.Any(static place => place.AddressFamily == AddressFamily.InterNetworkV6)
            ? Open(AddressFamily.InterNetworkV6)
            : null;
        var gate = new Lock();
        Task listening = Task.WhenAll(ListenAsync(old), fresh is null ? Task.CompletedTask : ListenAsync(fresh));
        for (int time = 0; time < Times && !done.IsCancellationRequested; time++)
        {
            foreach (IPEndPoint place in places)
                Send(place.AddressFamily == AddressFamily.InterNetwork ? old : fresh!, question, place);

            await Task.WhenAny(listening, Task.Delay(time == Times - 1 ? patience : Interval));
        }

        await done.CancelAsync();
        await listening;

        async Task ListenAsync(Socket socket)
        {
            byte[] buffer = new byte[Buffer];
            IPEndPoint anywhere = Anywhere(socket.AddressFamily);
            while (!done.IsCancellationRequested)
            {
                try
                {
                    SocketReceiveFromResult got = await socket.ReceiveFromAsync(buffer, SocketFlags.None, anywhere, done.Token);
                    if (Take(buffer.AsSpan(0, got.ReceivedBytes), (IPEndPoint)got.RemoteEndPoint))
                        await done.CancelAsync();
                }
                catch (OperationCanceledException)
                {
                    return;
                }
                catch (SocketException)
                {
                    // nobody listens on a port that was asked: others may
                }
            }
        }

        bool Take(ReadOnlySpan<byte> datagram, IPEndPoint from)
        {
            if (!Question.IsAnswer(datagram, kind, number))
                return false;

            lock (gate)
            {
                var reader = new PacketReader(datagram[Question.Head..]);
                return hear(from, ref reader);
            }
        }
    }

    private static Socket Open(AddressFamily family)
    {
        bool isOld = family == AddressFamily.InterNetwork;
        var socket = new Socket(family, SocketType.Dgram, ProtocolType.Udp) { EnableBroadcast = isOld };
        socket.Bind(Anywhere(family));
        return socket;
    }

    private static IPEndPoint Anywhere(AddressFamily family) =>
        new(family == AddressFamily.InterNetwork ? IPAddress.Any : IPAddress.IPv6Any, 0);

    private static void Send(Socket socket, byte[] question, IPEndPoint place)
    {
        try
        {
            socket.SendTo(question, place);
        }
        catch (SocketException)
        {
            // no way there, such as a broadcast without a network
        }
    }

    private static IEnumerable<(IPAddress Address, IPAddress Broadcast)> NetworksOf() =>
        from card in NetworkInterface.GetAllNetworkInterfaces()
        where card.OperationalStatus == OperationalStatus.Up && card.NetworkInterfaceType != NetworkInterfaceType.Loopback
        let way = card.GetIPProperties()
        orderby way.GatewayAddresses.Count descending
        from own in way.UnicastAddresses
        where own.Address.AddressFamily == AddressFamily.InterNetwork
        select (own.Address, BroadcastOf(own.Address, own.IPv4Mask));

    private static IPAddress BroadcastOf(IPAddress address, IPAddress mask)
    {
        byte[] all = address.GetAddressBytes();
        byte[] network = mask.GetAddressBytes();
        for (int i = 0; i < all.Length; i++)
            all[i] |= (byte)~network[i];

        return new IPAddress(all);
    }
}
