using System.Security.Cryptography;
using System.Text.Json;

namespace Morvane.Engine;

/// <summary>A file that a server offers in place of one that came with the game.</summary>
/// <param name="Path">As in the folder of resources.</param>
/// <param name="Label">What it is fetched with.</param>
/// <param name="Size">In bytes.</param>
/// <param name="Hash">SHA-256 in hexadecimal digits.</param>
public sealed record ContentFile(string Path, string Label, int Size, string Hash);

/// <summary>
/// What a server offers: texts, tables and lists of words, never anything that runs. The maker of the game has signed it, so
/// it doesn't matter who hands it over.
/// </summary>
public sealed class ContentList
{
    public const string FileName = "catalog.json", SignatureName = "catalog.sig";

    internal const int MostBytes = 1 << 20;
    private const int MostBytesInAll = 10 * MostBytes;

    private static readonly JsonSerializerOptions format = new() { WriteIndented = true };

    private ContentList(Signed content, string mark) => (Number, Files, Mark) = (content.Number, content.Files, mark);

    /// <summary>Rises with each list, so that nobody can bring an old one back.</summary>
    public long Number { get; }

    public IReadOnlyList<ContentFile> Files { get; }

    /// <summary>Tells lists apart.</summary>
    public string Mark { get; }

    /// <summary>Reads a list that may come from anybody. Null unless the owner of the key has signed it and all of it is allowed.</summary>
    public static ContentList? TryRead(ReadOnlySpan<byte> text, ReadOnlySpan<byte> signature, ReadOnlySpan<byte> publicKey)
    {
        if (!PlayerIdentity.IsSigned(text, signature, publicKey))
            return null;

        try
        {
            return JsonSerializer.Deserialize<Signed>(text) is { Files: not null } content && IsAllowed(content.Files)
                ? new ContentList(content, Convert.ToHexStringLower(SHA256.HashData(text)))
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Writes and signs the list of a folder, for whoever publishes the game. Each folder in it is a label.</summary>
    public static void Write(string folder, PlayerIdentity publisher, long number)
    {
        var files = new List<ContentFile>();
        foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (path is FileName or SignatureName)
                continue;

            byte[] bytes = File.ReadAllBytes(file);
            string label = path.Contains('/', StringComparison.Ordinal) ? path[..path.IndexOf('/', StringComparison.Ordinal)] : "";
            files.Add(new ContentFile(path, label, bytes.Length, Convert.ToHexStringLower(SHA256.HashData(bytes))));
        }

        if (!IsAllowed(files))
            throw new InvalidDataException("Only .json and .txt files are delivered, of 1 MB each and 10 MB in all.");

        byte[] text = JsonSerializer.SerializeToUtf8Bytes(new Signed(number, files), format);
        File.WriteAllBytes(Path.Combine(folder, FileName), text);
        File.WriteAllBytes(Path.Combine(folder, SignatureName), publisher.Sign(text));
    }

    /// <summary>Whether these bytes are the ones that were signed.</summary>
    internal static bool IsGenuine(ContentFile file, ReadOnlySpan<byte> bytes) =>
        bytes.Length == file.Size && Convert.ToHexStringLower(SHA256.HashData(bytes)) == file.Hash;

    private static bool IsAllowed(List<ContentFile> files) =>
        files.TrueForAll(IsAllowed) && files.Sum(static file => (long)file.Size) <= MostBytesInAll;

    private static bool IsAllowed(ContentFile? file) =>
        file is { Path: not null, Label: not null, Hash.Length: 64, Size: >= 0 and <= MostBytes }
        && file.Hash.All(char.IsAsciiHexDigitLower)
        && !file.Path.Split('/').Any(static part => part is "" or "." or "..") && !file.Path.AsSpan().ContainsAny('\\', ':')
        && (file.Path.EndsWith(".json", StringComparison.Ordinal) || file.Path.EndsWith(".txt", StringComparison.Ordinal));

    private sealed record Signed(long Number, List<ContentFile> Files);
}
