using System.Reflection;

namespace Morvane;

/// <summary>What whoever builds the game decides, such as <c>-p:SavePassword=...</c>.</summary>
internal static class BuildSetting
{
    /// <summary>Empty if the build was given none.</summary>
    public static string Get(string name) => typeof(BuildSetting).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>()
        .FirstOrDefault(setting => setting.Key == name)?.Value ?? "";
}
