namespace Morvane.Accounts;

/// <summary>What a desk says unasked.</summary>
public enum DeskNewsKind { Presence, State, Matched, Notification }

/// <param name="Kind">What it is about.</param>
/// <param name="Text">The message of that kind, as JSON.</param>
public sealed record DeskNews(DeskNewsKind Kind, string Text);

/// <summary>Somebody on a line. Who calls twice is there twice.</summary>
public sealed record MatchPresence(string SessionId, string UserId, string Username);

/// <summary>Some who send each other messages through the desk.</summary>
public sealed record DeskMatch(string Id, MatchPresence[] Presences);

/// <summary>Matches of so many players, and no more than a limit.</summary>
public sealed record MatchSearch(int MinSize, int MaxSize, int Limit, bool Authoritative, string Query);

/// <summary>A message to all others in a match.</summary>
public sealed record MatchWords(string MatchId, long OpCode, byte[] Data);

/// <summary>A wish to be put together with others. The query has words such as "mode:calm", which theirs must fulfil.</summary>
public sealed record MatchWish(
    int MinCount, int MaxCount, string Query, Dictionary<string, double> NumericProperties, Dictionary<string, string> StringProperties);

/// <summary>Who has come into a match, and who has left it.</summary>
public sealed record MatchPresenceEvent(string MatchId, MatchPresence[] Joins, MatchPresence[] Leaves);

public sealed record MatchState(string MatchId, long OpCode, byte[] Data, MatchPresence Sender);

/// <summary>Those who were looking for each other, and the match that waits for them.</summary>
public sealed record MatchmakerMatched(string Ticket, string MatchId, MatchPresence[] Users);

public sealed record DeskNotification(int Code, string Subject, string Content, string SenderId);
