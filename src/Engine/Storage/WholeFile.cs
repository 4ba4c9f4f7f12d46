namespace Morvane.Engine;

/// <summary>Files that are there whole or not at all, whatever happens to the program or the disk.</summary>
public static class WholeFile
{
    /// <summary>Replaces a file once all of the new one is on the disk.</summary>
    /// <param name="place">Its path.</param>
    /// <param name="data">All of it.</param>
    /// <param name="isSecret">Only this user may read it.</param>
    public static void Write(string place, ReadOnlySpan<byte> data, bool isSecret = false)
    {
        string fresh = place + ".new";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (isSecret && !OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        using (var stream = new FileStream(fresh, options))
        {
            stream.Write(data);
            stream.Flush(flushToDisk: true);
        }

        File.Move(fresh, place, overwrite: true);
    }

    /// <summary>Keeps a file that can't be understood under another name, so that nothing is lost for good.</summary>
    public static void SetAside(string place)
    {
        int number = 1;
        while (File.Exists($"{place}.damaged{number}"))
            number++;

        File.Move(place, $"{place}.damaged{number}");
    }
}
