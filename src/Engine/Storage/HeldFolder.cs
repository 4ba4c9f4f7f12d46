namespace Morvane.Engine;

/// <summary>Keeps a folder for one program: two would write over each other's files.</summary>
public static class HeldFolder
{
    public const string FileName = "running";

    /// <summary>
    /// Null while another program has it; the system lets go of it even when that one is killed. To read is enough, and can be done on a
    /// disk that takes nothing.
    /// </summary>
    public static FileStream? Take(string folder)
    {
        string file = Path.Combine(folder, FileName);
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }
}
