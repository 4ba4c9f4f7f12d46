using System.Globalization;

namespace Morvane.Engine;

/// <summary>Writes a text of <see cref="World.Texts"/> on the label of its object.</summary>
public sealed class LocalText : Component
{
    private (string Table, string Entry) shown;

    public string Table { get; set; } = "InGame";

    /// <summary>The key; empty leaves the label as it is.</summary>
    public string Entry { get; set; } = "";

    /// <summary>What stands at the places {0}, {1} and so on. <see cref="Refresh"/> takes them over.</summary>
    public IReadOnlyList<object> Arguments { get; set; } = [];

    public void Refresh()
    {
        shown = (Table, Entry);
        if (Entry.Length == 0)
            return;

        string text = World.Texts.Get(Table, Entry);
        Object.Get<Label>().Text =
            Arguments.Count > 0 ? string.Format(CultureInfo.InvariantCulture, text, [.. Arguments]) : text;
    }

    protected internal override void Enabled() => Refresh();

    protected internal override void Update()
    {
        if (shown != (Table, Entry))
            Refresh();
    }
}
