namespace Morvane;

/// <summary>Small files that the player keeps at the desk, one at a time.</summary>
public static partial class PlayFabStatic
{
    private const string OneAtATime =
        "This example overly restricts file operations for safety. Careful consideration must be made when doing multiple "
        + "file operations in parallel to avoid conflict.";

    /// <summary>0 while no file is under way.</summary>
    public static int GlobalFileLock => State.FilesUnderWay;

    public static string ActiveFileName => State.ActiveFile;

    /// <summary>What <see cref="UploadFile"/> sends.</summary>
    public static byte[]? upLoadData
    {
        get => State.Uploaded;
        set => State.Uploaded = value;
    }

    /// <summary>What <see cref="LoadFiles"/> has brought.</summary>
    public static byte[]? downLoadData => State.Downloaded;

    /// <summary>Fetches a file into <see cref="downLoadData"/>.</summary>
    /// <exception cref="InvalidOperationException">Another file is under way.</exception>
    public static void LoadFiles(string fileName)
    {
        Begin(fileName);
        Step<string[]>("listFiles", new { name = fileName }, files =>
        {
            Log.Info($"Loading {files.Length} files");
            if (files.Contains(fileName))
                Step<byte[]>("readFile", new { name = fileName }, data => (State.Downloaded, State.FilesUnderWay) = (data, 0));
            else
                State.FilesUnderWay = 0;
        });
    }

    /// <summary>Sends <see cref="upLoadData"/>. A transfer that was cut off before is given up first.</summary>
    /// <exception cref="InvalidOperationException">Another file is under way.</exception>
    public static void UploadFile(string fileName)
    {
        Begin(fileName);
        Step<string>(
            "announceFile", new { name = fileName }, link => Send(fileName, link), refusal =>
            {
                if (refusal.StatusCode != AccountDesk.UploadPending)
                {
                    Fail(refusal);
                    return;
                }

                Step<bool>("dropFile", new { name = fileName }, _ =>
                {
                    State.FilesUnderWay = 0;
                    UploadFile(fileName);
                });
            });
    }

    public static void UploadFile_Data(string fileName, string path, Action<bool>? onDone) { }

    public static void DownloadFile_Data(string fileName, string path, Action<bool>? onDone, Component host) { }

    private static void Send(string name, string link) =>
        Step<bool>("sendFile", new { name, link, data = upLoadData ?? [] }, _ =>
            Step<bool>("takeOverFile", new { name, link }, _ =>
            {
                Log.Info("File upload success: " + name);
                State.FilesUnderWay = 0;
            }));

    private static void Begin(string fileName)
    {
        if (GlobalFileLock != 0)
            throw new InvalidOperationException(OneAtATime);

        (State.ActiveFile, State.FilesUnderWay) = (fileName, 1);
    }

    private static void Step<T>(string function, object payload, Action<T> onAnswer, Action<DeskException>? onRefusal = null)
    {
        if (Client is { } client)
            client.Call(State, function, payload, onAnswer, onRefusal ?? Fail);
        else
            Fail(new DeskException("Nobody is logged in.", 401));
    }

    private static void Fail(DeskException refusal)
    {
        Log.Warning(refusal.Message);
        State.FilesUnderWay = 0;
    }
}
