using System.Diagnostics.CodeAnalysis;
using System.Net;

namespace Morvane.Engine;

/// <summary>
/// Open questions that wait for an answer. Whoever has had the fewest in this second comes next, so that nobody who asks
/// without end keeps others waiting.
/// </summary>
internal sealed class QuestionQueue
{
    private const int Most = 1024, MostOfOrigin = 128, MostOfProgram = 4;

    private readonly List<Entry> waiting = [];
    private readonly Dictionary<object, int> answered = [];
    private readonly Lock gate = new();
    private long second;

    private readonly record struct Entry(IPAddress Origin, IPEndPoint From, byte[] Question);

    /// <summary>
    /// Whoever shares a way into the network: an address, or the half of a long one that is the same for a whole house.
    /// </summary>
    public static IPAddress OriginOf(IPAddress address)
    {
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();

        byte[] bytes = address.GetAddressBytes();
        bytes.AsSpan(Math.Min(bytes.Length, 8)).Clear();
        return new IPAddress(bytes);
    }

    /// <summary>From any thread. What is too much of one is dropped.</summary>
    public void Add(IPEndPoint from, byte[] question)
    {
        IPAddress origin = OriginOf(from.Address);
        lock (gate)
        {
            if (waiting.Count < Most && waiting.Count(one => one.Origin.Equals(origin)) < MostOfOrigin
                && waiting.Count(one => one.From.Equals(from)) < MostOfProgram)
            {
                waiting.Add(new Entry(origin, from, question));
            }
        }
    }

    public bool TryTake([NotNullWhen(true)] out IPEndPoint? from, out byte[] question)
    {
        lock (gate)
        {
            (from, question) = (null, []);
            if (waiting.Count == 0)
                return false;

            long now = Environment.TickCount64 / 1000;
            if (now != second)
            {
                second = now;
                answered.Clear();
            }

            Entry next = waiting.MinBy(one => (answered.GetValueOrDefault(one.Origin), answered.GetValueOrDefault(one.From)));
            waiting.Remove(next);
            (from, question) = (next.From, next.Question);
            answered[next.Origin] = answered.GetValueOrDefault(next.Origin) + 1;
            answered[from] = answered.GetValueOrDefault(from) + 1;
            return true;
        }
    }
}
