using System.ComponentModel;
using System.Diagnostics;

namespace Morvane.Engine.Desktop;

/// <summary>The browser that the player has chosen for his system. No command line is put together for it.</summary>
internal sealed class Browser : IWebView
{
    public bool Open(Uri page)
    {
        ProcessStartInfo start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }
            : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [page.AbsoluteUri]);
        try
        {
            Process.Start(start)?.Dispose();
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
