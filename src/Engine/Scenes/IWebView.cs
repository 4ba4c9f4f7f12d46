namespace Morvane.Engine;

/// <summary>Shows pages of the web. The program has the player's own browser for it.</summary>
public interface IWebView
{
    /// <summary>False if nothing could be started that would show it.</summary>
    bool Open(Uri page);
}
