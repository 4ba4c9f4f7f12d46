using System.Text.Json;

namespace Morvane;

/// <summary>
/// The part of a desk on which players talk to each other: matches, their messages, and the search for others. It hears as
/// long as it is connected.
/// </summary>
public sealed class DeskSocket
{
    private readonly DeskClient client;

    internal DeskSocket(DeskClient client)
    {
        this.client = client;
        client.Told += Take;
        client.Lost += Lose;
    }

    public Signal Connected = new();

    public Signal Closed = new();

    public Signal<string> ReceivedError = new();

    public Signal<MatchPresenceEvent> ReceivedMatchPresence = new();

    public Signal<MatchState> ReceivedMatchState = new();

    public Signal<MatchmakerMatched> ReceivedMatchmakerMatched = new();

    public Signal<DeskNotification> ReceivedNotification = new();

    public bool IsConnected { get; private set; }

    internal void Connect(Component asker, Action<DeskException> onRefusal) =>
        client.Ask<MatchPresence>(asker, DeskQuestion.Connect, "", _ =>
        {
            IsConnected = true;
            Connected.Raise();
        }, onRefusal);

    public void CreateMatch(Component asker, Action<DeskMatch> onDone, Action<DeskException> onRefusal) =>
        client.Ask(asker, DeskQuestion.CreateMatch, "", onDone, onRefusal);

    public void JoinMatch(Component asker, string id, Action<DeskMatch> onDone, Action<DeskException> onRefusal) =>
        client.Ask(asker, DeskQuestion.JoinMatch, id, onDone, onRefusal);

    public void LeaveMatch(Component asker, string id, Action<bool> onDone, Action<DeskException> onRefusal) =>
        client.Ask(asker, DeskQuestion.LeaveMatch, id, onDone, onRefusal);

    public void SendMatchState(Component asker, MatchWords words, Action<DeskException> onRefusal) =>
        client.Ask<bool>(asker, DeskQuestion.SendMatchState, words, static _ => { }, onRefusal);

    /// <summary>Answers with a ticket. The result comes as <see cref="ReceivedMatchmakerMatched"/>.</summary>
    public void AddMatchmaker(Component asker, MatchWish wish, Action<string> onDone, Action<DeskException> onRefusal) =>
        client.Ask(asker, DeskQuestion.AddMatchmaker, wish, onDone, onRefusal);

    public void RemoveMatchmaker(Component asker, string ticket, Action<bool> onDone, Action<DeskException> onRefusal) =>
        client.Ask(asker, DeskQuestion.RemoveMatchmaker, ticket, onDone, onRefusal);

    private void Lose()
    {
        if (!IsConnected)
            return;

        IsConnected = false;
        Closed.Raise();
    }

    private void Take(DeskNews news)
    {
        try
        {
            switch (news.Kind)
            {
                case DeskNewsKind.Presence: Raise(ReceivedMatchPresence, news.Text); break;
                case DeskNewsKind.State: Raise(ReceivedMatchState, news.Text); break;
                case DeskNewsKind.Matched: Raise(ReceivedMatchmakerMatched, news.Text); break;
                case DeskNewsKind.Notification: Raise(ReceivedNotification, news.Text); break;
            }
        }
        catch (JsonException error)
        {
            ReceivedError.Raise(error.Message);
        }
    }

    private static void Raise<T>(Signal<T> signal, string text)
    {
        if (JsonSerializer.Deserialize<T>(text) is { } message)
            signal.Raise(message);
    }
}
