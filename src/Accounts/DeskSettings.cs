namespace Morvane.Accounts;

/// <summary>What whoever runs a desk may write into its folder as "desk.json". All of it may be missing.</summary>
internal sealed partial class DeskSettings
{
    private const string FileName = "desk.json";

    /// <summary>Unless somebody names another level, the shop hides nothing from new players.</summary>
    private static readonly string[] levels = ["shieldLevel_Linux", "shieldLevel_Windows", "shieldLevel_OSX"];

    /// <summary>What every player may read, such as the newest version.</summary>
    public Dictionary<string, string> TitleData { get; set; } = [];

    public static DeskSettings Read(string folder)
    {
        DeskSettings settings = ReadFile(folder);
        foreach (string level in levels)
            settings.TitleData.TryAdd(level, "0");

        return settings;
    }

    private static DeskSettings ReadFile(string folder)
    {
        string file = Path.Combine(folder, FileName);
        if (folder.Length == 0 || !File.Exists(file))
            return new DeskSettings();

        try
        {
            return Json.TryRead<DeskSettings>(File.ReadAllBytes(file))
                ?? throw new DeskException($"{FileName} is damaged.", 500);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DeskException($"{FileName} can't be read: {error.Message}", 500);
        }
    }
}
