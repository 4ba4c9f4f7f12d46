using System.Text.Json;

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
    public string? ReadText(string path) => Delivered?.ReadText(path) ?? ReadOwnText(path);

    /// <summary>
    /// Makes something of a file in JSON; null if there is none. One that was delivered with a mistake in it is set aside, and
    /// what came with the game counts.
    /// </summary>
    public T? Read<T>(string path, Func<string, T?> make) where T : class
    {
        if (Delivered?.ReadText(path) is { } newer)
        {
            try
            {
                if (make(newer) is { } made)
                    return made;
            }
            catch (JsonException error)
            {
                Delivered.SetAside(path);
                Log.Warning($"The delivered file '{path}' can't be read and was set aside: {error.Message}");
            }
        }

        return ReadOwnText(path) is { } own ? make(own) : null;
    }

    private static string? ReadOwnText(string path)
    {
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
