namespace Morvane;

/// <summary>Looks up the words of the interface. The key is the English text, and stands in where a text is missing.</summary>
public static class LocalizeManager
{
    public static string GetLocalizeStringByKey(string key, string tableName) =>
        World.Current.Texts.Get(tableName, key);

    /// <summary>Gives a bound label another entry; an empty one means the text that it shows.</summary>
    public static void RefreshLocalizeString(Label element, string entry, params object[] arguments)
    {
        if (element.Object.Find<LocalText>() is not { } binding)
            return;

        binding.Entry = entry.Length > 0 ? entry : element.Text;
        if (arguments.Length > 0)
            binding.Arguments = arguments;

        binding.Refresh();
    }
}
