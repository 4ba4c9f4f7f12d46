using System.Security.Cryptography;

namespace Morvane.Accounts;

/// <summary>Passes messages between players who are on a line at the same time. Nothing of it is kept.</summary>
internal sealed class MatchHall
{
    private const int MostInMatch = 16, MostMatches = 500, MostOfOne = 4, MostListed = 100, LargestMessage = 4 * 1024, LongestWish = 500;
    private const int InviteCode = 1;

    private readonly Dictionary<DeskVisitor, MatchPresence> present = [];
    private readonly Dictionary<string, List<DeskVisitor>> matches = [];
    private readonly List<Ticket> tickets = [];

    private sealed record Ticket(string Id, DeskVisitor Owner, MatchWish Wish);

    /// <summary>From now on he can be reached.</summary>
    public MatchPresence Enter(DeskVisitor visitor, string name) =>
        present[visitor] = new MatchPresence(NewId(), visitor.Id, name);

    public void Leave(DeskVisitor visitor)
    {
        foreach (string match in matches.Keys.Where(id => matches[id].Contains(visitor)).ToArray())
            Leave(visitor, match);

        tickets.RemoveAll(ticket => ticket.Owner == visitor);
        present.Remove(visitor);
    }

    /// <summary>Null if the question belongs elsewhere.</summary>
    public string? Answer(DeskVisitor visitor, DeskQuestion question, string body)
    {
        if (question is < DeskQuestion.CreateMatch or > DeskQuestion.RemoveMatchmaker)
            return null;

        if (!present.ContainsKey(visitor))
            throw new DeskException("Connect first.", 409);

        return question switch
        {
            DeskQuestion.CreateMatch => Json.Write(Join(visitor, Create())),
            DeskQuestion.JoinMatch => Json.Write(Join(visitor, Json.Read<string>(body))),
            DeskQuestion.LeaveMatch => Json.Write(Leave(visitor, Json.Read<string>(body))),
            DeskQuestion.SendMatchState => Json.Write(Send(visitor, Json.Read<MatchWords>(body))),
            DeskQuestion.AddMatchmaker when body.Length > LongestWish => // it is compared with all others
                throw new DeskException("Nobody wishes for so much.", 413),
            DeskQuestion.AddMatchmaker => Json.Write(Look(visitor, Json.Read<MatchWish>(body))),
            DeskQuestion.ListMatches => Json.Write(List(Json.Read<MatchSearch>(body))),
            _ => Json.Write(Forget(visitor, Json.Read<string>(body))),
        };
    }

    /// <summary>Tells a player about a match that waits for him. False if he isn't there.</summary>
    public bool Invite(string friend, string from, string name, string match)
    {
        string text = Json.Write(new DeskNotification(InviteCode, $"{name} waits for you.", match, from));
        DeskVisitor[] lines = [.. present.Keys.Where(visitor => visitor.Id == friend)];
        foreach (DeskVisitor line in lines)
            line.Told(new DeskNews(DeskNewsKind.Notification, text));

        return lines.Length > 0;
    }

    private static string NewId() => RandomNumberGenerator.GetHexString(32, lowercase: true);

    private string Create()
    {
        // Who was put together doesn't always come.
        foreach (string id in matches.Count < MostMatches ? [] : matches.Keys.Where(id => matches[id].Count == 0).ToArray())
            matches.Remove(id);

        if (matches.Count >= MostMatches)
            throw new DeskException("The house is full.", 503);

        string fresh = NewId();
        matches[fresh] = [];
        return fresh;
    }

    private DeskMatch Join(DeskVisitor visitor, string id)
    {
        if (!matches.TryGetValue(id, out List<DeskVisitor>? members))
            throw new DeskException("Match not found", 404);

        if (!members.Contains(visitor))
        {
            if (members.Count >= MostInMatch || matches.Values.Count(match => match.Contains(visitor)) >= MostOfOne)
                throw new DeskException("The match is full.", 409);

            Tell(members, DeskNewsKind.Presence, new MatchPresenceEvent(id, [present[visitor]], []));
            members.Add(visitor);
        }

        return new DeskMatch(id, PresencesOf(members));
    }

    private bool Leave(DeskVisitor visitor, string id)
    {
        if (!matches.TryGetValue(id, out List<DeskVisitor>? members) || !members.Remove(visitor))
            return false;

        if (members.Count == 0)
            matches.Remove(id);

        Tell(members, DeskNewsKind.Presence, new MatchPresenceEvent(id, [], [present[visitor]]));
        return true;
    }

    private bool Send(DeskVisitor visitor, MatchWords words)
    {
        if (!matches.TryGetValue(words.MatchId, out List<DeskVisitor>? members) || !members.Contains(visitor))
            throw new DeskException("Match not found", 404);

        if (words.Data.Length > LargestMessage)
            throw new DeskException("That is too much to say.", 413);

        var state = new MatchState(words.MatchId, words.OpCode, words.Data, present[visitor]);
        Tell(members.Where(member => member != visitor), DeskNewsKind.State, state);
        return true;
    }

    private DeskMatch[] List(MatchSearch search) =>
    [
        .. matches.Where(match => !search.Authoritative && match.Value.Count >= search.MinSize
                && (search.MaxSize == 0 || match.Value.Count <= search.MaxSize))
            .Take(Math.Clamp(search.Limit, 1, MostListed))
            .Select(match => new DeskMatch(match.Key, PresencesOf(match.Value))),
    ];

    /// <summary>Puts players together as soon as enough of them want each other.</summary>
    private string Look(DeskVisitor visitor, MatchWish wish)
    {
        if (wish.MinCount < 2 || wish.MaxCount < wish.MinCount || wish.MaxCount > MostInMatch)
            throw new DeskException("Nobody can be found for that.", 400);

        if (tickets.Count(ticket => ticket.Owner == visitor) >= MostOfOne)
            throw new DeskException("Looking already.", 409);

        var fresh = new Ticket(NewId(), visitor, wish);
        List<Ticket> group = [fresh];
        foreach (Ticket other in tickets)
        {
            if (group.Count < group.Min(static one => one.Wish.MaxCount) && other.Wish.MaxCount > group.Count
                && group.TrueForAll(one => one.Owner != other.Owner && Fits(one.Wish, other.Wish) && Fits(other.Wish, one.Wish)))
            {
                group.Add(other);
            }
        }

        if (group.Exists(one => one.Wish.MinCount > group.Count))
        {
            tickets.Add(fresh);
            return fresh.Id;
        }

        string match = Create();
        MatchPresence[] users = PresencesOf(group.Select(static one => one.Owner));
        foreach (Ticket one in group)
        {
            tickets.Remove(one);
            Tell([one.Owner], DeskNewsKind.Matched, new MatchmakerMatched(one.Id, match, users));
        }

        return fresh.Id;
    }

    private bool Forget(DeskVisitor visitor, string ticket) =>
        tickets.RemoveAll(one => one.Owner == visitor && one.Id == ticket) > 0;

    private static bool Fits(MatchWish wish, MatchWish other)
    {
        foreach (string word in wish.Query.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] pair = word.Split(':', 2);
            if (word != "*" && (pair.Length < 2 || PropertyOf(other, pair[0]) != pair[1]))
                return false;
        }

        return true;
    }

    private static string? PropertyOf(MatchWish wish, string name) =>
        wish.StringProperties.GetValueOrDefault(name)
        ?? (wish.NumericProperties.TryGetValue(name, out double number)
            ? number.ToString(System.Globalization.CultureInfo.InvariantCulture)
            : null);

    private MatchPresence[] PresencesOf(IEnumerable<DeskVisitor> visitors) => [.. visitors.Select(visitor => present[visitor])];

    private static void Tell<T>(IEnumerable<DeskVisitor> visitors, DeskNewsKind kind, T what)
    {
        var news = new DeskNews(kind, Json.Write(what));
        foreach (DeskVisitor visitor in visitors)
            visitor.Told(news);
    }
}
