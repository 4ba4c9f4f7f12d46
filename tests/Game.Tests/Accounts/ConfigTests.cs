namespace Morvane.Tests;

/// <summary>Tables may be delivered by a server: whatever is wrong with one, the game goes on without it.</summary>
public sealed class ConfigTests : IDisposable
{
    private readonly string table = "config/Test" + Guid.NewGuid().ToString("N");
    private readonly TestGame game = new TestGame("MainMenu").Begin();

    private string Place => Path.Combine(AppContext.BaseDirectory, "Resources", table + ".json");

    public void Dispose()
    {
        game.Dispose();
        File.Delete(Place);
    }

    [Theory]
    [InlineData("[]", 0)]
    [InlineData("""[{"ProductID": "header"}]""", 0)]
    [InlineData("""[{}, {"ProductID": "a", "Price": 3, "Unknown": [1]}, null, {"DiscountRate": null}]""", 2)]
    public void ATableHasItsRows_WithoutTheHeader(string text, int rows)
    {
        File.WriteAllText(Place, text);
        Assert.Equal(rows, GameConfigManager.Instance.LoadConfigData<ShopConfig>(table).Count);
    }

    [Theory]
    [InlineData(null, "Config file not found at Resources/config/Test")]
    [InlineData("""[{}, {"Price": "much"}]""", "Failed to parse JSON from Resources/config/Test")]
    [InlineData("<html>", "Failed to parse JSON from Resources/config/Test")]
    public void WhatCantBeReadIsReported(string? text, string line)
    {
        if (text is not null)
            File.WriteAllText(Place, text);

        // Test worlds throw what others only log.
        Assert.StartsWith(line, Assert.Throws<InvalidOperationException>(
            () => GameConfigManager.Instance.LoadConfigData<ShopConfig>(table)).Message, StringComparison.Ordinal);
    }

    [Fact]
    public void LookingUpWhatIsntThereAnswersSo()
    {
        GameConfigManager tables = GameConfigManager.Instance;
        Assert.Equal(-1, tables.GetExpForLevel(3));
        Assert.Null(tables.GetItem("nothing"));
        tables.Announcements = [New("1987-01-01", "1987-02-01"), New("1987-01-20", "1987-01-21 12:00")];
        Assert.Equal(
            [2, 1, 0], ((int[])[20, 22, 60]).Select(day => tables.GetActiveAnnouncements(new DateTime(1987, 1, 1).AddDays(day - 1)).Count));

        static AnnouncementConfig New(string start, string end) => new() { StartTime = start, EndTime = end };
    }
}
