namespace Morvane;

/// <summary>Opens pages of the web over the game.</summary>
public sealed class WebViewManager : YSingleton<WebViewManager>
{
    /// <summary>The page that is open now.</summary>
    public WebPage? webView;

    /// <summary>The open page wants an upright screen.</summary>
    public bool isPortrait;

    /// <summary>A page that is already open gives way.</summary>
    public void OpenView(string url, bool isPortrait)
    {
        CloseWebView();
        webView = WebPage.Open(url, Forget);
        this.isPortrait = isPortrait;
        if (webView is not null && isPortrait)
            SetScreenOrientation(ScreenOrientation.Portrait);
    }

    public void CloseWebView() => webView?.Close();

    /// <summary>True while a page is open.</summary>
    public bool CheckApplicationPause() => webView is not null;

    public void SetScreenOrientation(ScreenOrientation orientation) => World.Program.Orientation = orientation;

    private void Forget()
    {
        webView = null;
        if (isPortrait)
            SetScreenOrientation(ScreenOrientation.LandscapeLeft);
    }
}
