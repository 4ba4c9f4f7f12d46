using System.Text;

namespace Morvane.Engine;

/// <summary>
/// The files that were delivered to a player. Each lies under its hash, so that one in use is never written over. A list
/// counts from the start after it came.
/// </summary>
public sealed class DeliveredFolder
{
    /// <summary>Its place in the player's folder.</summary>
    public const string Name = "delivered";

    private const string MarkName = "catalog_laster.hash";

    private readonly string folder;
    private readonly byte[] publicKey;
    private readonly Dictionary<string, ContentFile> files = [];

    /// <param name="dataPath">The player's folder.</param>
    /// <param name="publicKey">Of whoever may deliver.</param>
    public DeliveredFolder(string dataPath, byte[] publicKey)
    {
        (folder, this.publicKey) = (Path.Combine(dataPath, Name), publicKey);
        if (ReadList() is not { } list)
            return;

        Current = list;
        foreach (ContentFile file in list.Files)
            files[file.Path] = file;

        Tidy();
    }

    /// <summary>The list that counts now; null for none.</summary>
    public ContentList? Current { get; }

    /// <summary>A delivered text; null if there is none, or if it was changed since.</summary>
    public string? ReadText(string path) =>
        files.TryGetValue(path, out ContentFile? file) ? ReadText(file) : null;

    /// <summary>Lets what came with the game count until the next start, which asks for a newer list again.</summary>
    public void SetAside(string path) => files.Remove(path);

    public string? ReadText(ContentFile file) => Read(file) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    public bool Has(ContentFile file) => Read(file) is not null;

    /// <summary>Keeps a file if it is the one that was signed.</summary>
    public bool Keep(ContentFile file, byte[] bytes)
    {
        if (!ContentList.IsGenuine(file, bytes))
            return false;

        Write(file.Hash, bytes);
        return true;
    }

    /// <summary>Lets a list count from the next start on. It must be newer, and all of its files here.</summary>
    public bool Accept(byte[] text, byte[] signature)
    {
        if (ContentList.TryRead(text, signature, publicKey) is not { } list || list.Number <= (ReadList()?.Number ?? 0)
            || !list.Files.All(Has))
        {
            return false;
        }

        // One file, so that a list never stands beside the signature of another.
        Write(ContentList.FileName, [.. BitConverter.GetBytes(signature.Length), .. signature, .. text]);
        Write(MarkName, Encoding.ASCII.GetBytes(list.Mark));
        return true;
    }

    /// <summary>Removes what earlier lists have left, before anybody reads it.</summary>
    private void Tidy()
    {
        HashSet<string> needed = [ContentList.FileName, MarkName, .. files.Values.Select(static file => file.Hash)];
        try
        {
            foreach (string file in Directory.GetFiles(folder).Where(file => !needed.Contains(Path.GetFileName(file))))
                File.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // the next start tries again
        }
    }

    private ContentList? ReadList()
    {
        try
        {
            byte[] all = File.ReadAllBytes(Path.Combine(folder, ContentList.FileName));
            int length = all.Length > 4 ? BitConverter.ToInt32(all) : -1;
            return length >= 0 && length <= all.Length - 4
                ? ContentList.TryRead(all.AsSpan(4 + length), all.AsSpan(4, length), publicKey)
                : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private byte[]? Read(ContentFile file)
    {
        try
        {
            byte[] bytes = File.ReadAllBytes(Path.Combine(folder, file.Hash));
            return ContentList.IsGenuine(file, bytes) ? bytes : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private void Write(string name, byte[] bytes)
    {
        Directory.CreateDirectory(folder);
        WholeFile.Write(Path.Combine(folder, name), bytes);
    }
}
