namespace Morvane.Tests;

public sealed class VersionTests
{
    [Fact]
    public void AnnouncementsHaveOnlyTheSectionsThatSaySomething()
    {
        using var game = new TestGame();
        var notes = new Version { title = "v2", newList = ["A pail", "A [b]"], fixList = ["Doors"] };
        notes.Discord();
        Assert.Equal(
            "@Tester\n# __Morvane v2 is now up on the tester branch!__ :taxman_laugh:\n\n## NEW\n> - A pail\n> - A [b]"
            + "\n\n## FIXES\n> - Doors\n\n# __Thanks for helping us test! :smile~1:__",
            game.World.Program.ReadClipboard());
        notes.Steam();
        Assert.Equal(
            "[hr][/hr][b][list]\n[*][url=#NEW]NEW[/url]\n[*][url=#FIXES]FIXES[/url]\n[/list][/b]"
            + "\n[hr][/hr][h2=NEW]NEW[/h2][list]\n[*]A pail\n[*]A [b][/list]"
            + "\n[hr][/hr][h2=FIXES]FIXES[/h2][list]\n[*]Doors[/list]\n[hr][/hr]",
            game.World.Program.ReadClipboard());

        new Version().Steam();
        Assert.Equal("[hr][/hr][b][list]\n[/list][/b]\n[hr][/hr]", game.World.Program.ReadClipboard());
    }
}
