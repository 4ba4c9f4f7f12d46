using System.Text.Json;

namespace Morvane.Engine;

/// <summary>The words of the interface, by table and key: "Texts/en/InGame.json" holds the English ones of "InGame".</summary>
public sealed class TextTables
{
    private readonly ResourceFolder resources;
    private readonly Dictionary<string, Dictionary<string, string>> tables = [];

    internal TextTables(ResourceFolder resources) => this.resources = resources;

    /// <summary>The key itself when its text is missing.</summary>
    public string Get(string table, string key)
    {
        if (!tables.TryGetValue(table, out Dictionary<string, string>? texts))
            tables[table] = texts = Load(table);

        return texts.GetValueOrDefault(key, key);
    }

    private Dictionary<string, string> Load(string table) =>
        resources.Read($"Texts/en/{table}.json", static text => JsonSerializer.Deserialize<Dictionary<string, string>>(text)) ?? [];
}
