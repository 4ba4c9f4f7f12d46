using System.Globalization;
using System.Runtime.InteropServices;

namespace Morvane.Desktop;

/// <summary>Leaves a readable report in the player's folder when the program fails.</summary>
internal static class CrashReport
{
    /// <summary>Writes the report and answers where it lies; null when even that isn't possible.</summary>
    public static string? Write(string folder, Exception error, IEnumerable<string> lastLines)
    {
        string time = DateTime.UtcNow.ToString("yyyy-MM-dd HH.mm.ss", CultureInfo.InvariantCulture);
        string file = Path.Combine(folder, $"crash {time}.txt");
        string text =
            $"""
            Morvane {typeof(CrashReport).Assembly.GetName().Version} failed at {time} UTC.
            {RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}, {RuntimeInformation.FrameworkDescription}

            {error}

            Last lines of the log:
            {string.Join('\n', lastLines)}
            """;
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllText(file, text);
            return file;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
