namespace Morvane.Engine;

/// <summary>Small values that a player's machine remembers. They reach the disk with a flush, and when the game ends.</summary>
public sealed class Preferences
{
    private const string FileName = "preferences.json";

    private readonly DataFolder data;
    private Dictionary<string, string>? values;
    private bool hasChanged;

    internal Preferences(DataFolder data) => this.data = data;

    private Dictionary<string, string> Values => values ??= data.Read<Dictionary<string, string>>(FileName, "values", []);

    public int GetInt(string key, int fallback = 0) =>
        Values.TryGetValue(key, out string? text) && int.TryParse(text, out int value) ? value : fallback;

    public string GetString(string key, string fallback = "") => Values.GetValueOrDefault(key, fallback);

    public void Set(string key, int value) => Set(key, value.ToString());

    public void Set(string key, string value)
    {
        hasChanged |= !Values.TryGetValue(key, out string? old) || old != value;
        Values[key] = value;
    }

    public bool Has(string key) => Values.ContainsKey(key);

    public void Delete(string key) => hasChanged |= Values.Remove(key);

    /// <summary>Writes what has changed.</summary>
    public void Flush()
    {
        if (hasChanged)
            data.Write(FileName, "values", Values);

        hasChanged = false;
    }
}
