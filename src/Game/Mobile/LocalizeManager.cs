namespace Morvane;

/// <summary>Looks up the words of the interface. The key is the English text, and stands in where a text is missing.</summary>
public static class LocalizeManager
{
    public static string GetLocalizeStringByKey(string key, string tableName) =>
        World.Current.Texts.Get(tableName, key);
}
