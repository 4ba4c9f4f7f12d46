namespace Morvane;

/// <summary>Masks crude words. What players type about themselves passes here before others see it.</summary>
public static class SensitiveWordUtil
{
    private static WordFilter Words => World.Current.Words;

    /// <summary>Takes the list; null for none. Only the first one counts.</summary>
    public static void InitSensitiveWordMap(string? list)
    {
        if (list is not null)
            Words.Read(list);
    }

    public static string ReplaceSensitiveWords(string text) => Words.Mask(text);

    /// <inheritdoc cref="WordFilter.Measure"/>
    public static int SearchSensitiveWord(string text, int startIndex) => Words.Measure(text, startIndex);

    public static List<string> GetAllSensitiveWords(string text) => [.. Words.Find(text).Select(found => text[found])];

    public static bool IsSymbol(char letter) => WordFilter.IsSymbol(letter);
}

/// <summary>Shows the player at once what others will read of what he has typed into its field.</summary>
public sealed class CheckSensitiveWord : Component
{
    public MenuTextField? inputText;

    public void TextInputOnEndEdit(string txt) => inputText?.SetText(SensitiveWordUtil.ReplaceSensitiveWords(txt));

    protected override void FirstFrame()
    {
        inputText = Object.Find<MenuTextField>();
        inputText?.onEndEdit += () => TextInputOnEndEdit(inputText.text);
    }
}
