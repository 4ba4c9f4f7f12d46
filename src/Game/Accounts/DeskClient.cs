using System.Collections.Concurrent;
using System.Text.Json;

namespace Morvane;

/// <summary>
/// Asks the desk of accounts, in this program or on another computer. It works on a thread of its own, for answers wait for
/// the disk or the network; they arrive with <see cref="Receive"/>.
/// </summary>
public sealed class DeskClient
{
    /// <summary>A desk that was silent is left alone for so many milliseconds: who asks much shall not wait for each answer.</summary>
    private const int Rest = 1000;

    private static readonly JsonSerializerOptions format = new() { IncludeFields = true, RespectNullableAnnotations = true };

    private readonly Func<IDeskLine> call;
    private readonly bool hasThread;
    private readonly Queue<Action> questions = [];
    private readonly ConcurrentQueue<Action> answers = [];
    private volatile IDeskLine? line;
    private volatile bool isClosed;
    private (PlayerIdentity Identity, string Name)? player;
    private long silentUntil;
    private bool isWorking;

    private DeskClient(Func<IDeskLine> call, bool hasThread) => (this.call, this.hasThread) = (call, hasThread);

    /// <summary>Whether the desk belongs to somebody else.</summary>
    public bool IsFar { get; private init; }

    /// <summary>Brings what the desk says unasked.</summary>
    internal Signal<DeskNews> Told = new();

    /// <summary>The line is dead. The next question opens another one.</summary>
    internal Signal Lost = new();

    /// <summary>A desk in this program, without any socket.</summary>
    /// <param name="folder">Where it keeps accounts; empty for nowhere.</param>
    /// <param name="shopTable">What it sells.</param>
    /// <param name="hasThread">It works beside the game.</param>
    public static DeskClient Here(string folder, string shopTable, bool hasThread)
    {
        var desk = new Lazy<AccountDesk>(() => new AccountDesk(folder, shopTable));
        return new DeskClient(() => desk.Value.Welcome(), hasThread);
    }

    /// <summary>The desk of a server.</summary>
    /// <param name="address">Where it is.</param>
    /// <param name="timeout">Seconds that it has for each answer.</param>
    public static DeskClient At(string address, float timeout) =>
        new(() => FarDesk.Call(address, TimeSpan.FromSeconds(timeout)), hasThread: true) { IsFar = true };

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
        Ask(asker, () => Read<T>(Open().Ask(question, text)), onAnswer, onRefusal);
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

    /// <summary>Shows the desk who the player is, now and on every later line.</summary>
    public void SignIn(
        Component asker, PlayerIdentity identity, string name, Action<DeskSession> onDone, Action<DeskException> onRefusal) => Ask(
            asker, () =>
            {
                player = null;
                IDeskLine open = Open();
                DeskSession session = open.SignIn(identity, name);
                player = (identity, name);
                return session;
            }, onDone, onRefusal);

    /// <summary>Delivers what has been answered.</summary>
    public void Receive()
    {
        for (int count = answers.Count; count > 0 && answers.TryDequeue(out Action? answer); count--)
            answer();
    }

    /// <summary>Ends a line to somebody else's desk at once; one in this program first finishes what it was asked.</summary>
    internal void Close()
    {
        isClosed = true;
        if (IsFar)
            line?.Close();
    }

    private static T Read<T>(string answer)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(answer, format) ?? throw new DeskException("The desk said nothing.", 502);
        }
        catch (JsonException)
        {
            throw new DeskException("The desk makes no sense.", 502);
        }
    }

    private void Ask<T>(Component asker, Func<T> ask, Action<T> onAnswer, Action<DeskException> onRefusal) => Enqueue(() =>
    {
        Action answer;
        try
        {
            T result = ask();
            answer = () => onAnswer(result);
        }
        catch (DeskException refusal)
        {
            answer = () => onRefusal(refusal);
        }
        catch (Exception error)
        {
            // A mistake of the desk must not end the game: here it has a thread of its own.
            answer = () =>
            {
                Log.Warning($"The desk has failed: {error}", asker);
                onRefusal(new DeskException("That was too much for the desk.", 500));
            };
        }

        answers.Enqueue(() =>
        {
            if (asker.IsAlive())
                answer();
        });
    });

    /// <summary>The open line, or a new one on which the desk knows the player already.</summary>
    private IDeskLine Open()
    {
        if (line is { IsOpen: true } open)
            return open;

        if (isClosed || Environment.TickCount64 < silentUntil)
            throw new DeskException("The desk is silent.", 503);

        try
        {
            IDeskLine fresh = call();
            fresh.Told = news => answers.Enqueue(() => Told.Raise(news));
            fresh.Lost = () => answers.Enqueue(Lost.Raise);
            line = fresh;
            if (player is { } known)
                fresh.SignIn(known.Identity, known.Name);

            return fresh;
        }
        catch
        {
            if (line is { IsOpen: true } unsigned)
                unsigned.Close(); // on it the desk would refuse whatever is asked

            silentUntil = Environment.TickCount64 + Rest;
            throw;
        }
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

        // A program that ends waits until all is written here, but for no server.
        new Thread(Work) { Name = "Account desk", IsBackground = IsFar }.Start();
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
