namespace Morvane.Engine;

/// <summary>How the window is shown.</summary>
public enum WindowMode { FullScreen, Borderless, Windowed }

/// <summary>How a screen that can be turned is held.</summary>
public enum ScreenOrientation { LandscapeLeft, Portrait }

/// <summary>What a world asks of the program around it. A run without a window keeps the wishes and does nothing.</summary>
public sealed class ProgramWishes
{
    private string copied = "";

    public ProgramWishes() => (ReadClipboard, WriteClipboard) = (() => copied, text => copied = text);

    public WindowMode WindowMode { get; set; } = WindowMode.Windowed;

    public (int Width, int Height) WindowSize { get; set; } = (1280, 720);

    /// <summary>The sizes that fit the monitor, largest first.</summary>
    public IReadOnlyList<(int Width, int Height)> WindowSizes { get; set; } = [(1280, 720)];

    /// <summary>The pixels that the game has in the window as it is now.</summary>
    public (int Width, int Height) ShownSize { get; set; } = (1280, 720);

    /// <summary>Frames a second at most; 0 for no limit.</summary>
    public int FrameCap { get; set; } = 60;

    public bool HasVerticalSync { get; set; }

    /// <summary>Frames run unthrottled and nothing is drawn.</summary>
    public bool IsLoading { get; set; }

    /// <summary>Nobody sees the game behind a canvas. It is drawn just often enough to be ready, so that the time goes on.</summary>
    public bool IsCovered { get; set; }

    public bool WantsToQuit { get; set; }

    /// <summary>What other programs have copied. A window shares it with them; without one it holds the game's own.</summary>
    public Func<string> ReadClipboard { get; set; }

    public Action<string> WriteClipboard { get; set; }

    /// <summary>Null where there is nothing that could show a page.</summary>
    public IWebView? WebView { get; set; }

    /// <summary>Writes the last lines of the log to a file. Null where nobody keeps them.</summary>
    public Action<string>? WriteLog { get; set; }

    /// <summary>A window stays as it is.</summary>
    public ScreenOrientation Orientation { get; set; }
}
