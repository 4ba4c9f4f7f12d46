using System.Text;

namespace Morvane;

/// <summary>What is new in a release, and the texts that announce it.</summary>
public sealed class Version
{
    public string title = "v0.0.0";
    public List<string> newList = [];
    public List<string> changesList = [];
    public List<string> balancingList = [];
    public List<string> fixList = [];

    private List<(string Name, List<string> Entries)> Sections
    {
        get
        {
            List<(string Name, List<string> Entries)> all =
                [("NEW", newList), ("CHANGES", changesList), ("BALANCING", balancingList), ("FIXES", fixList)];
            return all.FindAll(static section => section.Entries.Count > 0);
        }
    }

    /// <summary>Copies the text for the testers' chat.</summary>
    public void Discord()
    {
        var text = new StringBuilder($"@Tester\n# __Morvane {title} is now up on the tester branch!__ :taxman_laugh:");
        foreach ((string name, List<string> entries) in Sections)
        {
            text.Append($"\n\n## {name}");
            foreach (string entry in entries)
                text.Append($"\n> - {entry}");
        }

        text.Append("\n\n# __Thanks for helping us test! :smile~1:__");
        World.Current.Program.WriteClipboard(text.ToString());
    }

    /// <summary>Copies the text for the page in the store.</summary>
    public void Steam()
    {
        var text = new StringBuilder("[hr][/hr][b][list]");
        foreach ((string name, _) in Sections)
            text.Append($"\n[*][url=#{name}]{name}[/url]");

        text.Append("\n[/list][/b]");
        foreach ((string name, List<string> entries) in Sections)
        {
            text.Append($"\n[hr][/hr][h2={name}]{name}[/h2][list]");
            foreach (string entry in entries)
                text.Append($"\n[*]{entry}");

            text.Append("[/list]");
        }

        text.Append("\n[hr][/hr]");
        World.Current.Program.WriteClipboard(text.ToString());
    }
}
