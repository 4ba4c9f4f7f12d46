namespace Morvane.Desktop;

/// <summary>
/// The folder of one running game. Two games at once would write over each other's run, so the second gets a folder of its
/// own inside, which begins as a copy.
/// </summary>
internal sealed class PlayerFolder : IDisposable
{
    private const string LockName = "running";
    private const int MostGames = 8;

    /// <summary>The second game is another player, with a key and a name of his own, who may join the first.</summary>
    private static readonly string[] notCopied = [LockName, "sounds.cache", "preferences.json", PlayerIdentity.FileName];

    private readonly FileStream? held;

    private PlayerFolder(string path, FileStream? held) => (Path, this.held) = (path, held);

    public string Path { get; }

    /// <summary>Answers the folder itself where nothing can be written: then there is nothing to lose.</summary>
    public static PlayerFolder Take(string folder)
    {
        try
        {
            for (int game = 1; game <= MostGames; game++)
            {
                string own = game == 1 ? folder : System.IO.Path.Combine(folder, $"game {game}");
                bool isNew = !Directory.Exists(own);
                Directory.CreateDirectory(own);
                if (Hold(own) is not { } held)
                    continue;

                if (isNew && game > 1)
                    Copy(folder, own);

                return new PlayerFolder(own, held);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The folder {folder} can't be used: {error.Message}");
        }

        return new PlayerFolder(folder, null);
    }

    public void Dispose() => held?.Dispose();

    /// <summary>Null while another game holds the folder. The system lets go of it even when a game is killed.</summary>
    private static FileStream? Hold(string folder)
    {
        string file = System.IO.Path.Combine(folder, LockName);
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }

    private static void Copy(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from))
        {
            string name = System.IO.Path.GetFileName(file);
            if (!notCopied.Contains(name) && !name.EndsWith(".new", StringComparison.Ordinal))
                File.Copy(file, System.IO.Path.Combine(to, name));
        }
    }
}
