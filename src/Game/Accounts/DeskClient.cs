using System.Collections.Concurrent;
using System.Text.Json;

namespace Morvane;

/// <summary>
/// Asks the desk of accounts in this program. It works on a thread of its own, for its answers wait for the disk; they
/// arrive with <see cref="Receive"/>. Without a folder it works at once, so that tests repeat.
/// </summary>
public sealed class DeskClient
{
    private static readonly JsonSerializerOptions format = new() { IncludeFields = true };

    private readonly DeskVisitor line;
    private readonly bool hasThread;
    private readonly Queue<Action> questions = [];
    private readonly ConcurrentQueue<Action> answers = [];
    private bool isWorking;

    internal DeskClient(string folder, string shopTable)
    {
        line = new AccountDesk(folder, shopTable).Welcome();
        hasThread = folder.Length > 0;
    }

    /// <summary>Asks something; just one of the callbacks comes in a later frame, or none if the asker is gone by then.</summary>
    /// <param name="asker">Whoever waits for the answer.</param>
    /// <param name="question">What is asked.</param>
    /// <param name="body">Its argument.</param>
    /// <param name="onAnswer">Gets the answer.</param>
    /// <param name="onRefusal">Gets the reason.</param>
    public void Ask<T>(
        Component asker, DeskQuestion question, object body, Action<T> onAnswer, Action<DeskException> onRefusal)
    {
        string text = JsonSerializer.Serialize(body, format);
        Enqueue(() =>
        {
            Action answer;
            try
            {
                T result = JsonSerializer.Deserialize<T>(line.Ask(question, text), format)!;
                answer = () => onAnswer(result);
            }
            catch (DeskException refusal)
            {
                answer = () => onRefusal(refusal);
            }

            answers.Enqueue(() =>
            {
                if (asker.IsAlive())
                    answer();
            });
        });
    }

    /// <summary>Calls one of the desk's functions: those that <see cref="AccountDesk"/> adds by name.</summary>
    /// <param name="asker">Whoever waits for the answer.</param>
    /// <param name="function">Its name.</param>
    /// <param name="payload">Its argument, such as <c>new { code }</c>.</param>
    /// <param name="onAnswer">Gets the answer.</param>
    /// <param name="onRefusal">Gets the reason.</param>
    public void Call<T>(
        Component asker, string function, object payload, Action<T> onAnswer, Action<DeskException> onRefusal) =>
        Ask(asker, DeskQuestion.Call, new FunctionCall(function, JsonSerializer.Serialize(payload, format)), onAnswer, onRefusal);

    internal void SignIn(Component asker, PlayerIdentity identity, string name, Action<DeskSession> onDone, Action<DeskException> onRefusal) =>
        Ask(asker, DeskQuestion.SignIn, new SignInQuestion(identity.PublicKey, identity.Sign(line.Challenge), name), onDone, onRefusal);

    /// <summary>Delivers what has been answered.</summary>
    internal void Receive()
    {
        for (int count = answers.Count; count > 0 && answers.TryDequeue(out Action? answer); count--)
            answer();
    }

    private void Enqueue(Action question)
    {
        if (!hasThread)
        {
            question();
            return;
        }

        lock (questions)
        {
            questions.Enqueue(question);
            if (isWorking)
                return;

            isWorking = true;
        }

        // In the foreground: a program that ends waits until all is written.
        new Thread(Work) { Name = "Account desk" }.Start();
    }

    private void Work()
    {
        while (true)
        {
            Action? question;
            lock (questions)
            {
                if (!questions.TryDequeue(out question))
                {
                    isWorking = false;
                    return;
                }
            }

            question();
        }
    }
}
