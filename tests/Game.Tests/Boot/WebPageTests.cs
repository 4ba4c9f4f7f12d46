namespace Morvane.Tests;

/// <summary>Pages of the web, which are shown by the player's own browser.</summary>
public sealed class WebPageTests : IDisposable, IWebView
{
    private readonly TestGame game = new TestGame("MainMenu").Begin();
    private readonly List<string> opened = [];

    public WebPageTests()
    {
        game.World.Program.WebView = this;
        game.Run(0.5f);
    }

    private static WebViewManager Pages => WebViewManager.Instance;

    public void Dispose() => game.Dispose();

    bool IWebView.Open(Uri page)
    {
        opened.Add(page.AbsoluteUri);
        return true;
    }

    [Fact]
    public void OnlyPagesOfTheWeb_AreHandedToTheSystem()
    {
        string[] harmful = ["", "example.org", "file:///etc/passwd", "javascript:alert(1)", "/bin/sh", "--help", "ssh://example.org"];
        Assert.DoesNotContain(true, harmful.Select(WebLink.Open));
        Pages.OpenView("file:///etc/passwd", false);
        Assert.False(Pages.CheckApplicationPause());
        Assert.Empty(opened);

        Assert.True(WebLink.Open("https://example.org/a b?c=\"d\";e"));
        Assert.Equal(["https://example.org/a%20b?c=%22d%22;e"], opened);
    }

    [Fact]
    public void ACardWaits_UntilThePlayerIsDone()
    {
        Pages.OpenView("http://example.org/", true);
        game.Run(0.5f);
        Assert.True(Pages.CheckApplicationPause());
        Assert.Equal(ScreenOrientation.Portrait, game.World.Program.Orientation);

        game.Tap(DeviceKey.Escape);
        Assert.False(Pages.CheckApplicationPause());
        Assert.Equal(ScreenOrientation.LandscapeLeft, game.World.Program.Orientation);
        game.Run(0.5f);
        Assert.Equal(MenuPageIndex.Main, MenuManager.instance.currentMenuPage?.menuPageIndex);
    }

    [Fact]
    public void ThePlayerFindsHisLog()
    {
        DirectoryInfo folder = Directory.CreateTempSubdirectory("morvane");
        using (TestGame kept = new TestGame("MainMenu", dataPath: folder.FullName).Begin())
        {
            List<string> written = [];
            (kept.World.Program.WebView, kept.World.Program.WriteLog) = (this, written.Add);
            kept.Press(DeviceKey.LeftShift);
            kept.Press(DeviceKey.LeftCtrl);
            kept.Tap(DeviceKey.F12);
            string file = Path.Combine(folder.FullName, "Player.log");
            Assert.Equal((file, new Uri(file).AbsoluteUri), (Assert.Single(written), Assert.Single(opened)));
        }

        folder.Delete(recursive: true);
    }

    [Fact]
    public void WhoOpensAPage_HearsOnceThatItIsClosed()
    {
        int closed = 0;
        WebPage page = WebPage.Open("https://example.org/", () => closed++)!;
        page.Close();
        page.Close();
        game.Run(0.1f);
        Assert.Equal(1, closed);

        WebPage.Open("https://example.org/", () => closed++);
        GameCanvasManager.Instance.BackHome();
        game.Run(0.1f);
        Assert.Equal(2, closed);
    }

    [Fact]
    public void WithoutABrowser_TheAddressIsOnTheClipboard()
    {
        game.World.Program.WebView = null;
        Assert.NotNull(WebPage.Open("https://example.org/bill"));
        Assert.Equal("https://example.org/bill", game.World.Program.ReadClipboard());
    }
}
