namespace Morvane.Accounts;

/// <summary>A line to a desk on another computer.</summary>
public sealed class FarDesk : IDeskLine
{
    private const int Silent = 503;

    private readonly TimeSpan patience;
    private readonly Lock gate = new();
    private readonly Dictionary<int, TaskCompletionSource<DeskFrame>> waiting = [];
    private SealedLine line = null!;
    private int lastNumber;

    private FarDesk(TimeSpan patience) => this.patience = patience;

    public byte[] Place => line.Place;

    public bool IsOpen { get; private set; } = true;

    public Action<DeskNews> Told { get; set; } = static _ => { };

    public Action Lost { get; set; } = static () => { };

    /// <summary>Calls the desk of a server.</summary>
    /// <param name="address">Where it is, as ADDRESS[:PORT].</param>
    /// <param name="patience">So long each answer may take.</param>
    /// <exception cref="DeskException">It is silent.</exception>
    public static FarDesk Call(string address, TimeSpan patience)
    {
        if (!Invitation.TryReadAddress(address, out string host, out int port))
            throw new DeskException($"{address} is no address.", Silent);

        try
        {
            var desk = new FarDesk(patience);
            desk.line = SealedLine.OpenAsync(host, port, desk.Hear, desk.Lose, patience).GetAwaiter().GetResult();
            return desk;
        }
        catch (LobbyException fault)
        {
            throw new DeskException($"{address} {TextOf(fault.Fault)}.", Silent);
        }
    }

    public string Ask(DeskQuestion question, string body)
    {
        if (body.Length > DeskFrame.Largest)
            throw new DeskException("That is too much to say.", 413);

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

    private static string TextOf(RoomFault fault) => fault switch
    {
        RoomFault.OtherBuild => "has another version of the game",
        RoomFault.ServerFull => "has no place left",
        RoomFault.NoNetwork => "can't be reached without a network",
        _ => "doesn't answer",
    };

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
