namespace Morvane.Engine;

/// <summary>
/// The files that a player keeps. Each holds typed values under keys. A write goes to a temporary file that then
/// replaces the old one; a damaged file is set aside, logged, and counts as missing.
/// </summary>
[Pending]
public sealed class DataFolder(string path)
{
    public string Path { get; } = path;

    public bool Exists(string file) => false;

    public bool HasKey(string file, string key) => false;

    /// <summary>Reads one value, or answers the fallback.</summary>
    /// <param name="file">The name of the file.</param>
    /// <param name="key">The key in it.</param>
    /// <param name="fallback">What counts when file or key is missing.</param>
    /// <param name="password">Set for files that are encrypted.</param>
    public T Read<T>(string file, string key, T fallback, string password = "") => fallback;

    /// <summary>Writes one or several values at once; other keys of the file stay.</summary>
    public void Write(string file, IReadOnlyDictionary<string, object> values, string password = "") { }

    public void Delete(string file) { }
}

/// <summary>Small values that a player's machine remembers.</summary>
[Pending]
public sealed class Preferences
{
    public int GetInt(string key, int fallback = 0) => fallback;

    public float GetFloat(string key, float fallback = 0f) => fallback;

    public string GetString(string key, string fallback = "") => fallback;

    public void Set(string key, int value) { }

    public void Set(string key, float value) { }

    public void Set(string key, string value) { }

    public bool Has(string key) => false;

    public void Delete(string key) { }

    public void Flush() { }
}

/// <summary>Texts, tables and presets that came with the game, by path. Nothing outside its folder can be read.</summary>
[Pending]
public sealed class ResourceFolder
{
    private readonly Dictionary<string, object> presets = [];

    /// <summary>The text of a file, or null.</summary>
    public string? ReadText(string path) => null;

    /// <summary>Registers a preset of this world. Presets are compared by identity.</summary>
    public T Add<T>(string path, T preset) where T : class
    {
        presets.Add(path, preset);
        return preset;
    }

    public T? Find<T>(string path) where T : class => presets.GetValueOrDefault(path) as T;

    /// <summary>All presets of a type below a folder, ordered by path: their index may travel.</summary>
    public List<T> All<T>(string folder) where T : class => [.. presets
        .Where(entry => entry.Key.StartsWith(folder, StringComparison.Ordinal) && entry.Value is T)
        .OrderBy(entry => entry.Key, StringComparer.Ordinal)
        .Select(entry => (T)entry.Value)];
}

/// <summary>The words of the interface, by table and key.</summary>
[Pending]
public sealed class TextTables
{
    public string Language { get; set; } = "en";

    /// <summary>Raised when the language changes.</summary>
    public Signal onLanguage = new();

    /// <summary>The text in the present language; the key itself when it is missing.</summary>
    public string Get(string table, string key) => key;
}
