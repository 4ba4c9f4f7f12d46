using System.Reflection;

namespace Morvane;

/// <summary>The one file in which the run and the wallet live, so that neither can be ahead of the other.</summary>
public static class SaveFile
{
    public const string Name = "effect";

    /// <summary>Set by the build: <c>-p:SavePassword=...</c>.</summary>
    private static readonly string password = typeof(SaveFile).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>()
        .First(setting => setting.Key == "SavePassword").Value!;

    public static bool Has(string key) => World.Current.Data.HasKey(Name, key, password);

    public static T Read<T>(string key, T fallback) => World.Current.Data.Read(Name, key, fallback, password);

    /// <summary>Writes all values or none.</summary>
    public static void Write(IReadOnlyDictionary<string, object> values) =>
        World.Current.Data.Write(Name, values, password);
}
