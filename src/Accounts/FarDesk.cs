namespace Morvane.Accounts;

/// <summary>A line to a desk on another computer.</summary>
public sealed class FarDesk : IDeskLine
{
    private const int Silent = 503;

    /// <summary>So long a question waits for its answer.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(5);

    private readonly Lock gate = new();
    private readonly Dictionary<int, TaskCompletionSource<DeskFrame>> waiting = [];
    private SealedLine line = null!;
    private int lastNumber;

    private FarDesk() { }

    public byte[] Place => line.Place;

    public bool IsOpen { get; private set; } = true;

    public Action<DeskNews> Told { get; set; } = static _ => { };

    public Action Lost { get; set; } = static () => { };

    /// <exception cref="DeskException">It is silent.</exception>
    public static FarDesk Call(string address)
    {
        if (!Invitation.TryReadAddress(address, out string host, out int port))
            throw new DeskException($"{address} is no address.", Silent);

        try
        {
            var desk = new FarDesk();
            desk.line = SealedLine.OpenAsync(host, port, desk.Hear, desk.Lose).GetAwaiter().GetResult();
            return desk;
        }
        catch (LobbyException fault)
        {
            throw new DeskException($"{address} doesn't answer: {fault.Fault}", Silent);
        }
    }

    public string Ask(DeskQuestion question, string body)
    {
        var answer = new TaskCompletionSource<DeskFrame>(TaskCreationOptions.RunContinuationsAsynchronously);
        int number;
        lock (gate)
        {
            if (!IsOpen)
                throw new DeskException("The line is dead.", Silent);

            waiting[number = ++lastNumber] = answer;
        }

        line.Send(new DeskFrame(number, (int)question, body).Write());
        if (!answer.Task.Wait(patience))
            Close(); // what comes too late must not be taken for something else

        DeskFrame frame = answer.Task.GetAwaiter().GetResult();
        return frame.Kind == DeskFrame.Fine ? frame.Text : throw new DeskException(frame.Text, frame.Kind);
    }

    public void Close()
    {
        line.Close();
        Lose();
    }

    private void Hear(ReadOnlyMemory<byte> message)
    {
        if (DeskFrame.Read(message.Span) is not { } frame)
            return;

        if (frame.Number == 0)
        {
            Told(new DeskNews((DeskNewsKind)frame.Kind, frame.Text));
            return;
        }

        lock (gate)
        {
            if (waiting.Remove(frame.Number, out TaskCompletionSource<DeskFrame>? answer))
                answer.SetResult(frame);
        }
    }

    private void Lose()
    {
        lock (gate)
        {
            if (!IsOpen)
                return;

            IsOpen = false;
            foreach ((int number, TaskCompletionSource<DeskFrame> answer) in waiting)
                answer.SetResult(new DeskFrame(number, Silent, "The desk is silent."));

            waiting.Clear();
        }

        Lost();
    }
}
