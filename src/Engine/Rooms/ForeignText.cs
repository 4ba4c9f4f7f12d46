using System.Globalization;
using System.Text;

namespace Morvane.Engine;

/// <summary>What other people have typed: names, rooms, chat. All of it passes here before it is kept or shown.</summary>
public static class ForeignText
{
    public const int LongestName = 10;
    public const int LongestLobbyName = 24;

    /// <summary>Cuts a text, and takes out what breaks lines, hides or turns letters round.</summary>
    public static string Clean(string text, int longest)
    {
        var clean = new StringBuilder();
        int letters = 0;
        foreach (Rune letter in text.Trim().EnumerateRunes())
        {
            bool isVisible = Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format
                or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
                or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);
            if (isVisible && letter != Rune.ReplacementChar && letters++ < longest)
                clean.Append(letter.ToString());
        }

        return clean.ToString().TrimEnd();
    }

    /// <summary>As <see cref="Clean"/>, without crude words, and fit for a rich text.</summary>
    public static string Show(string text, int longest)
    {
        string clean = Clean(text, longest);
        return RichText.Escape(World.Running?.Words.Mask(clean) ?? clean);
    }
}
