namespace Morvane;

/// <summary>Work on another thread, which a routine of the game looks at from time to time.</summary>
internal sealed class RemoteWork<T>
{
    private volatile bool isDone;

    public bool IsDone => isDone;

    /// <summary>Null if it went well.</summary>
    public string? Fault { get; private set; }

    /// <summary>What came out; nothing as long as it isn't done, and after a fault.</summary>
    public T? Value { get; private set; }

    public static RemoteWork<T> Start(Func<Task<T>> work)
    {
        var started = new RemoteWork<T>();
        _ = started.RunAsync(work);
        return started;
    }

    private async Task RunAsync(Func<Task<T>> work)
    {
        try
        {
            Value = await Task.Run(work);
        }
        catch (Exception error) when (error is HttpRequestException or IOException or UnauthorizedAccessException or TaskCanceledException
            or UriFormatException)
        {
            Fault = error.Message;
        }

        isDone = true;
    }
}
