using System.Diagnostics.CodeAnalysis;

namespace Morvane.Engine;

/// <summary>
/// Questions that wait for an answer. All who ask take turns, first by where they come from, so that nobody who asks without end
/// keeps others waiting, nor who asks what takes long: each origin has the same time.
/// </summary>
/// <param name="most">More are dropped.</param>
/// <param name="mostOfOrigin">More of one origin, too.</param>
/// <param name="mostOfAsker">And of one program.</param>
/// <param name="clock">Tells how long an answer takes.</param>
public sealed class TurnQueue<T>(
    int most = int.MaxValue, int mostOfOrigin = int.MaxValue, int mostOfAsker = int.MaxValue, TimeProvider? clock = null)
{
    /// <summary>Whose answer takes longer sits out as many turns.</summary>
    private static readonly TimeSpan turn = TimeSpan.FromMilliseconds(1);

    private readonly TimeProvider clock = clock ?? TimeProvider.System;
    private readonly Dictionary<object, Origin> origins = [];
    private readonly Queue<Origin> turns = [];
    private readonly Lock gate = new();
    private int count;
    private Origin? served;
    private long servedSince;

    private sealed class Origin(object name)
    {
        public object Name => name;

        /// <summary>What his answers took, less what his turns have given him since.</summary>
        public TimeSpan Owed { get; set; }

        public Dictionary<object, Queue<T>> Askers { get; } = [];

        public Queue<object> Turns { get; } = [];

        public int Count { get; set; }
    }

    /// <summary>From any thread. False if it is too much.</summary>
    public bool TryAdd(object origin, object asker, T question)
    {
        lock (gate)
        {
            bool isKnown = origins.TryGetValue(origin, out Origin? own);
            own ??= new Origin(origin);

            if (!own.Askers.TryGetValue(asker, out Queue<T>? questions))
                questions = [];

            if (count >= most || own.Count >= mostOfOrigin || questions.Count >= mostOfAsker)
                return false;

            if (!isKnown)
            {
                origins[origin] = own;
                turns.Enqueue(own);
            }

            if (questions.Count == 0)
            {
                own.Askers[asker] = questions;
                own.Turns.Enqueue(asker);
            }

            questions.Enqueue(question);
            own.Count++;
            count++;
            return true;
        }
    }

    /// <summary>For one thread, which calls <see cref="EndTurn"/> after the answer.</summary>
    public bool TryTake([MaybeNullWhen(false)] out T question)
    {
        lock (gate)
        {
            question = default;
            if (count == 0)
                return false;

            Origin origin = FindNext();
            object asker = origin.Turns.Dequeue();
            Queue<T> questions = origin.Askers[asker];
            question = questions.Dequeue();
            origin.Count--;
            count--;
            if (questions.Count > 0)
                origin.Turns.Enqueue(asker);
            else
                origin.Askers.Remove(asker);

            (served, servedSince) = (origin, clock.GetTimestamp());
            return true;
        }
    }

    public void EndTurn()
    {
        lock (gate)
            served!.Owed += clock.GetElapsedTime(servedSince);
    }

    /// <summary>Who asks nothing more is forgotten once he owes nothing.</summary>
    private Origin FindNext()
    {
        while (true)
        {
            Origin origin = turns.Dequeue();
            origin.Owed = origin.Owed > turn ? origin.Owed - turn : TimeSpan.Zero;
            if (origin.Owed == TimeSpan.Zero && origin.Count == 0)
            {
                origins.Remove(origin.Name);
                continue;
            }

            turns.Enqueue(origin);
            if (origin.Owed == TimeSpan.Zero)
                return origin;
        }
    }
}
