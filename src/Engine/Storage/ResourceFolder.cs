namespace Morvane.Engine;

/// <summary>Texts, tables and presets that came with the game, by path. Nothing outside its folder can be read.</summary>
public sealed class ResourceFolder
{
    private static readonly string root = Path.Combine(AppContext.BaseDirectory, "Resources") + Path.DirectorySeparatorChar;

    private readonly SortedList<string, object> presets = new(StringComparer.Ordinal);

    /// <summary>What came later and counts in place of what came with the game; null for nothing.</summary>
    public DeliveredFolder? Delivered { get; set; }

    /// <summary>Names the delivered files that count now; empty for none.</summary>
    public string DeliveredMark => Delivered?.Current?.Mark ?? "";

    /// <summary>The text of a file, or null.</summary>
    public string? ReadText(string path)
    {
        if (Delivered?.ReadText(path) is { } newer)
            return newer;

        string place = Path.GetFullPath(Path.Combine(root, path));
        return place.StartsWith(root, StringComparison.Ordinal) && File.Exists(place) ? File.ReadAllText(place) : null;
    }

    /// <summary>Registers a preset of this world. Presets are compared by identity.</summary>
    public T Add<T>(string path, T preset) where T : class
    {
        presets.Add(path, preset);
        return preset;
    }

    /// <summary>The preset of a path, or null.</summary>
    public T? Find<T>(string path) where T : class => presets.GetValueOrDefault(path) as T;

    /// <summary>All presets of a type below a folder, ordered by path: their index may travel.</summary>
    public List<T> All<T>(string folder) where T : class
    {
        List<T> found = [];
        foreach ((string path, object preset) in presets)
        {
            if (preset is T match && path.StartsWith(folder, StringComparison.Ordinal))
                found.Add(match);
        }

        return found;
    }
}
