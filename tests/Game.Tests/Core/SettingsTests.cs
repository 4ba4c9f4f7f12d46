using static Morvane.DataDirector;

namespace Morvane.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly string data = Directory.CreateTempSubdirectory("morvane-").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    [Fact]
    public void SettingsSurvive_AlsoThoseOfANewerGame()
    {
        using (var game = new TestGame(dataPath: data))
        {
            Assert.Equal((1, 35, 0), (Fetch(Setting.HighFPS), Fetch(Setting.AimSensitivity), Fetch(Setting.AmbienceVolume)));
            instance.SettingValueSet(Setting.AimSensitivity, 50);
            instance.ColorSetBody(4);
            instance.SaveSettings();
        }

        string file = Path.Combine(data, "SettingsData.es3");
        File.WriteAllText(file, File.ReadAllText(file).Replace("\"Gamma\"", "\"HeadBobbing\": 7, \"Gamma\"", StringComparison.Ordinal));
        using (var game = new TestGame(dataPath: data))
        {
            Assert.Equal((50, 4), (Fetch(Setting.AimSensitivity), instance.ColorGetBody()));
            instance.ResetSettingTypeToDefault(SettingType.Gameplay);
            instance.ResetSettingTypeToDefault(SettingType.Graphics);
            Assert.Equal((35, 20), (Fetch(Setting.AimSensitivity), Fetch(Setting.CameraSmoothing)));
            Assert.Equal((1, 1), (Fetch(Setting.HighFPS), Fetch(Setting.WindowMode))); // as on the first start
            instance.RunsPlayedAdd();
        }

        Assert.Contains("\"HeadBobbing\": 7", File.ReadAllText(file));
    }

    [Fact]
    public void DamagedFilesDontStopTheGame()
    {
        foreach (string file in (string[])["SettingsData.es3", "effect", "CurrentKeyBindings.es3", "preferences.json"])
            File.WriteAllText(Path.Combine(data, file), "{ \"Settings\": ");

        using var game = new TestGame(dataPath: data);
        game.Run(0.1f);

        Assert.Equal((75, 3), (Fetch(Setting.MasterVolume), StatsManager.instance.GetRunStatLives()));
        Assert.Equal(4, Directory.GetFiles(data, "*.damaged1").Length);
    }

    [Fact]
    public void AFileWithoutSettingsKeepsThePlayersColor()
    {
        File.WriteAllText(Path.Combine(data, "SettingsData.es3"), "{ \"PlayerBodyColor\": \"3\" }");

        using var game = new TestGame(dataPath: data);

        Assert.Equal((3, 75), (instance.ColorGetBody(), Fetch(Setting.MasterVolume)));
    }

    private static int Fetch(Setting setting) => instance.SettingValueFetch(setting);
}
