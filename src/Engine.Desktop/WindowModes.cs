using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>Gives the window the size and mode that the world wishes, whenever the wishes change.</summary>
internal sealed class WindowModes(ProgramWishes wishes)
{
    /// <summary>From the smallest up. The game takes the middle one: that of its first window, but on a huge monitor.</summary>
    private static readonly (int Width, int Height)[] sizes = [(960, 540), (1280, 720), (1920, 1080), (3840, 2160)];

    private WindowMode mode = WindowMode.Windowed;
    private (int Width, int Height) size = wishes.WindowSize;
    private bool hasVerticalSync;

    /// <summary>Offers the sizes that fit the monitor.</summary>
    public void OfferSizes()
    {
        int monitor = Raylib.GetCurrentMonitor();
        (int width, int height) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        List<(int, int)> fitting = [.. sizes.Where(size => size.Width <= width && size.Height <= height)];
        wishes.WindowSizes = fitting.Count > 0 ? fitting : [sizes[0]];
    }

    public void Toggle() =>
        wishes.WindowMode = wishes.WindowMode == WindowMode.Windowed ? WindowMode.Borderless : WindowMode.Windowed;

    public void Follow()
    {
        if (wishes.HasVerticalSync != hasVerticalSync)
        {
            hasVerticalSync = wishes.HasVerticalSync;
            if (hasVerticalSync)
                Raylib.SetWindowState(ConfigFlags.VSyncHint);
            else
                Raylib.ClearWindowState(ConfigFlags.VSyncHint);
        }

        // A picture as small as ours gains nothing from changing the monitor's own mode.
        if (wishes.WindowMode != mode)
        {
            bool wasWindowed = mode == WindowMode.Windowed;
            mode = wishes.WindowMode;
            if (wasWindowed != (mode == WindowMode.Windowed))
                Raylib.ToggleBorderlessWindowed();
        }

        if (wishes.WindowSize == size || mode != WindowMode.Windowed)
            return;

        size = wishes.WindowSize;
        Raylib.SetWindowSize(size.Width, size.Height);
    }
}
