/*
 * Turns one English word into a list of sound names. Convert cleans the word and asks Lookup for
 * an exception; only when that gives null does ApplyRules walk through the letters. FitsRight and
 * FitsLeft test the context of a rule by calling themselves for the rest of the pattern. Both
 * tables are parsed once, when the class is first used, and a malformed entry there makes every
 * use of the class fail.
 */
using System.Text;

namespace Morvane.Engine;

/// <summary>
/// English spelling to sounds: a list of exceptions, then rules. A rule is "left[letters]right=sounds" and the first
/// that fits wins. In a context: # vowels, ^ one consonant, : any consonants, + a front vowel (e i y), . a voiced
/// consonant, % a suffix (e, ed, er, es, ing, ely, est), space the end of the word.
/// </summary>
internal static class LetterToSound
{
    /// <summary>
    /// Tried in order, with the bare stem before the one that gets its e back: "making" looks for
    /// "mak", then "make".
    /// </summary>
    private static readonly (string Ending, string Stem)[] endings =
        [("'s", ""), ("s", ""), ("ing", ""), ("ing", "e"), ("ed", ""), ("ed", "e")];

    private static readonly string[] suffixes = ["ing", "ely", "est", "ers", "er", "es", "ed", "e"];

    private static readonly Dictionary<string, string[]> exceptions = ParseExceptions(SpellingData.Exceptions);
    private static readonly ILookup<char, Rule> rules = ParseRules(SpellingData.Rules);

    private readonly record struct Rule(string Left, string Letters, string Right, string[] Sounds);

    /// <summary>The sounds of a word; none when it has no letters.</summary>
    public static List<string> Convert(string word)
    {
        // Drops everything but a to z and apostrophes. The exceptions may hold an apostrophe
        // inside a word, so only the rules get the text without it.
        var clean = new StringBuilder();
        foreach (char letter in word.ToLowerInvariant())
        {
            if (letter is (>= 'a' and <= 'z') or '\'')
                clean.Append(letter);
        }

        string text = clean.ToString().Trim('\'');
        return text.Length == 0 ? [] : Lookup(text) ?? ApplyRules(text.Replace("'", "", StringComparison.Ordinal));
    }

    /// <summary>An exception, also with a plural, past or -ing ending.</summary>
    private static List<string>? Lookup(string text)
    {
        // A new list, so a caller that adds to it leaves the table alone.
        if (exceptions.TryGetValue(text, out string[]? known))
            return [.. known];

        foreach ((string ending, string restored) in endings)
        {
            // The stem must keep three letters: "making" is split, "being" is not.
            if (text.Length >= ending.Length + 3 && text.EndsWith(ending, StringComparison.Ordinal)
                && exceptions.TryGetValue(text[..^ending.Length] + restored, out string[]? stem))
            {
                return [.. stem, .. SoundsOf(ending, stem[^1])];
            }
        }

        return null;
    }

    /// <summary>
    /// The last sound of the stem decides: "ed" is T after K, D after N, and IH D after T. The
    /// narrower cases must stand before the general ones.
    /// </summary>
    private static string[] SoundsOf(string ending, string before) => ending switch
    {
        "ing" => ["IH", "NG"],
        "ed" when before is "T" or "D" => ["IH", "D"],
        "ed" => [before is "P" or "K" or "F" or "S" or "SH" or "CH" or "TH" ? "T" : "D"],
        _ when before is "S" or "Z" or "SH" or "CH" or "JH" => ["IH", "Z"],
        _ => [before is "P" or "T" or "K" or "F" or "TH" ? "S" : "Z"],
    };

    private static List<string> ApplyRules(string text)
    {
        List<string> sounds = [];
        // The spaces stand for the edges of the word, so a rule can ask for them like any letter.
        string word = $" {text} ";
        for (int at = 1; at < word.Length - 1;)
        {
            // A letter that no rule fits is skipped without a sound, which also keeps the loop
            // moving.
            int next = at + 1;
            foreach (Rule rule in rules[word[at]])
            {
                if (string.CompareOrdinal(word, at, rule.Letters, 0, rule.Letters.Length) != 0
                    || !FitsRight(word, at + rule.Letters.Length, rule.Right, 0)
                    || !FitsLeft(word, at - 1, rule.Left, rule.Left.Length - 1))
                {
                    continue;
                }

                sounds.AddRange(rule.Sounds);
                // Only the letters in brackets are used up; the context stays for the next rule.
                next = at + rule.Letters.Length;
                break;
            }

            at = next;
        }

        return sounds;
    }

    private static bool IsVowel(char letter) => letter is 'a' or 'e' or 'i' or 'o' or 'u' or 'y';

    private static bool IsConsonant(char letter) => letter is >= 'a' and <= 'z' && !IsVowel(letter);

    /// <summary>
    /// True once the whole pattern is used up. `at` moves right through the word while `index`
    /// moves through the pattern.
    /// </summary>
    private static bool FitsRight(string word, int at, string pattern, int index)
    {
        if (index == pattern.Length)
            return true;

        char letter = at < word.Length ? word[at] : ' ';
        switch (pattern[index])
        {
            // Takes the whole run of vowels and gives none back, so a vowel or + straight after #
            // can never fit.
            case '#':
                return IsVowel(letter) && FitsRight(word, SkipWhile(word, at, 1, IsVowel), pattern, index + 1);
            case ':':
                // Tries the longest run first, then gives back one consonant at a time, down to
                // none. With ":t" on "st" the run takes both letters and returns the t, which then
                // fits.
                for (int end = SkipWhile(word, at, 1, IsConsonant); end >= at; end--)
                {
                    if (FitsRight(word, end, pattern, index + 1))
                        return true;
                }

                return false;
            case '%':
                return Array.Exists(suffixes, suffix => FitsSuffix(word, at, suffix, pattern, index));
            default:
                return Fits(letter, pattern[index]) && FitsRight(word, at + 1, pattern, index + 1);
        }
    }

    private static bool FitsSuffix(string word, int at, string suffix, string pattern, int index)
    {
        int end = at + suffix.Length;
        // The suffix must end the word. Matching goes on at the closing space, so a pattern may
        // still name that space.
        return string.CompareOrdinal(word, at, suffix, 0, suffix.Length) == 0
            && end < word.Length && word[end] == ' ' && FitsRight(word, end, pattern, index + 1);
    }

    /// <summary>
    /// The mirror of FitsRight: both word and pattern are read from right to left, starting next to
    /// the brackets. There is no case for %, which works only on the right.
    /// </summary>
    private static bool FitsLeft(string word, int at, string pattern, int index)
    {
        if (index < 0)
            return true;

        char letter = at >= 0 ? word[at] : ' ';
        switch (pattern[index])
        {
            case '#':
                return IsVowel(letter) && FitsLeft(word, SkipWhile(word, at, -1, IsVowel), pattern, index - 1);
            case ':':
                for (int end = SkipWhile(word, at, -1, IsConsonant); end <= at; end++)
                {
                    if (FitsLeft(word, end, pattern, index - 1))
                        return true;
                }

                return false;
            default:
                return Fits(letter, pattern[index]) && FitsLeft(word, at - 1, pattern, index - 1);
        }
    }

    private static bool Fits(char letter, char symbol) => symbol switch
    {
        '^' => IsConsonant(letter),
        '+' => letter is 'e' or 'i' or 'y',
        '.' => letter is 'b' or 'd' or 'v' or 'g' or 'j' or 'l' or 'm' or 'n' or 'r' or 'w' or 'z',
        _ => letter == symbol,
    };

    /// <summary>
    /// Gives the first index that fails the test, which may be -1 or the length of the word. From
    /// the s of " street " going right over consonants it stops at 4, the first e.
    /// </summary>
    private static int SkipWhile(string word, int at, int step, Func<char, bool> test)
    {
        while (at >= 0 && at < word.Length && test(word[at]))
            at += step;

        return at;
    }

    private static Dictionary<string, string[]> ParseExceptions(string text)
    {
        Dictionary<string, string[]> result = [];
        const StringSplitOptions clean = StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries;
        foreach (string entry in text.Split([',', '\n'], clean))
        {
            string[] parts = entry.Split('=');
            // Several words before one = share their sounds. A word listed twice throws.
            foreach (string word in parts[0].Split(' '))
                result.Add(word, parts[1].Split(' '));
        }

        return result;
    }

    /// <summary>
    /// Lines without a bracket are passed over. A lookup keeps the order of the lines under each
    /// letter, and "the first that fits wins" depends on it.
    /// </summary>
    private static ILookup<char, Rule> ParseRules(string text) => text
        .Split('\n')
        .Where(static line => line.Contains('['))
        .Select(ParseRule)
        .ToLookup(static rule => rule.Letters[0]);

    private static Rule ParseRule(string line)
    {
        int open = line.IndexOf('[');
        int close = line.IndexOf(']');
        int equals = line.IndexOf('=');
        string[] sounds = line[(equals + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        // "#[s]e=Z" gives "#", "s", "e" and Z. The contexts are not trimmed, because a space in
        // them has a meaning. Nothing after the = makes the letters silent.
        return new Rule(line[..open], line[(open + 1)..close], line[(close + 1)..equals], sounds);
    }
}
