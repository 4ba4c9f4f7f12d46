using System.Diagnostics.CodeAnalysis;

namespace Morvane.Engine;

/// <summary>
/// Questions that wait for an answer. All who ask take turns, first by where they come from, so that nobody who asks without end
/// keeps others waiting.
/// </summary>
/// <param name="most">More are dropped.</param>
/// <param name="mostOfOrigin">More of one origin, too.</param>
/// <param name="mostOfAsker">And of one program.</param>
public sealed class TurnQueue<T>(int most = int.MaxValue, int mostOfOrigin = int.MaxValue, int mostOfAsker = int.MaxValue)
{
    private readonly Dictionary<object, Origin> origins = [];
    private readonly Queue<Origin> turns = [];
    private readonly Lock gate = new();
    private int count;

    private sealed class Origin(object name)
    {
        public object Name => name;

        public Dictionary<object, Queue<T>> Askers { get; } = [];

        public Queue<object> Turns { get; } = [];

        public int Count { get; set; }
    }

    /// <summary>From any thread. False if it is too much.</summary>
    public bool TryAdd(object origin, object asker, T question)
    {
        lock (gate)
        {
            if (!origins.TryGetValue(origin, out Origin? own))
                own = new Origin(origin);

            if (!own.Askers.TryGetValue(asker, out Queue<T>? questions))
                questions = [];

            if (count >= most || own.Count >= mostOfOrigin || questions.Count >= mostOfAsker)
                return false;

            if (own.Count == 0)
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

    public bool TryTake([MaybeNullWhen(false)] out T question)
    {
        lock (gate)
        {
            question = default;
            if (!turns.TryDequeue(out Origin? origin))
                return false;

            object asker = origin.Turns.Dequeue();
            Queue<T> questions = origin.Askers[asker];
            question = questions.Dequeue();
            origin.Count--;
            count--;
            if (questions.Count > 0)
                origin.Turns.Enqueue(asker);
            else
                origin.Askers.Remove(asker);

            if (origin.Count > 0)
                turns.Enqueue(origin);
            else
                origins.Remove(origin.Name);

            return true;
        }
    }
}
