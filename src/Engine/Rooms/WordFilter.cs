namespace Morvane.Engine;

/// <summary>
/// Finds listed words in what people type, also with blanks and signs between their letters. Only digits, plain letters
/// and the scripts of the Far East count, and capitals are other letters than small ones.
/// </summary>
public sealed class WordFilter
{
    private Node root = new();

    /// <summary>A list was read. It stays as it is then.</summary>
    public bool IsReady { get; private set; }

    /// <summary>Whether a letter is passed over.</summary>
    public static bool IsSymbol(char letter) => !(char.IsAsciiLetterOrDigit(letter) || letter is >= '\u2E80' and <= '\u9FFF');

    /// <summary>Takes words that end with "\r\n".</summary>
    public void Read(string list)
    {
        if (IsReady)
            return;

        (IsReady, root) = (true, new Node());
        foreach (string word in list.Split("\r\n", StringSplitOptions.RemoveEmptyEntries))
        {
            Node node = root;
            foreach (char letter in word)
            {
                if (!IsSymbol(letter))
                    node = node.Grow(letter);
            }

            node.IsEnd |= !IsSymbol(word[^1]);
        }
    }

    /// <summary>How many letters of a text a listed word takes from a place on; 0 if there is none.</summary>
    public int Measure(string text, int start)
    {
        Node node = root;
        bool isFound = false;
        for (int i = start; i < text.Length; i++)
        {
            if (IsSymbol(text[i]))
                continue;

            if (!node.Next.TryGetValue(text[i], out Node? next))
                return isFound ? i - start : 0;

            if (next.IsEnd)
                isFound = true;
            else
                node = next;
        }

        return isFound ? text.Length - start : 0;
    }

    /// <summary>Where listed words stand, in the order of the text.</summary>
    public IEnumerable<Range> Find(string text)
    {
        for (int i = 0; i < text.Length;)
        {
            int length = Measure(text, i);
            if (length > 0)
                yield return i..(i + length);

            i += Math.Max(length, 1);
        }
    }

    /// <summary>The same text with an asterisk for each letter of a listed word.</summary>
    public string Mask(string text)
    {
        char[]? masked = null;
        foreach (Range found in Find(text))
            (masked ??= text.ToCharArray()).AsSpan(found).Fill('*');

        return masked is null ? text : new string(masked);
    }

    private sealed class Node
    {
        public Dictionary<char, Node> Next { get; } = [];

        public bool IsEnd { get; set; }

        public Node Grow(char letter) => Next.TryGetValue(letter, out Node? next) ? next : Next[letter] = new Node();
    }
}
