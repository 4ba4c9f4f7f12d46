namespace Morvane;

/// <summary>The one file in which the run and the wallet live, so that neither can be ahead of the other.</summary>
public static class SaveFile
{
    public const string Name = "effect";

    /// <summary>Set by the build: <c>-p:SavePassword=...</c>.</summary>
    private static readonly string password = BuildSetting.Get("SavePassword");

    public static bool Has(string key) => World.Current.Data.HasKey(Name, key, password);

    public static T Read<T>(string key, T fallback) => World.Current.Data.Read(Name, key, fallback, password);

    /// <summary>Writes all values or none.</summary>
    public static void Write(IReadOnlyDictionary<string, object> values) => Write(World.Current.Data, Name, values);

    // Runs that were put aside are sealed alike, in places of their own.
    internal static bool Has(DataFolder place, string file, string key) => place.HasKey(file, key, password);

    internal static T Read<T>(DataFolder place, string file, string key, T fallback) =>
        place.Read(file, key, fallback, password);

    internal static void Write(DataFolder place, string file, IReadOnlyDictionary<string, object> values) =>
        place.Write(file, values, password);
}
