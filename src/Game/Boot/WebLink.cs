using System.Diagnostics.CodeAnalysis;

namespace Morvane;

/// <summary>Addresses that may have come from outside. Only pages of the web are opened: all else could start a program.</summary>
public static class WebLink
{
    public static bool TryRead(string address, [NotNullWhen(true)] out Uri? page) =>
        Uri.TryCreate(address, UriKind.Absolute, out page) && (page.Scheme == Uri.UriSchemeHttps || page.Scheme == Uri.UriSchemeHttp);

    /// <summary>Opens a page in the player's browser; false if it is none, or there is no browser.</summary>
    public static bool Open(string address)
    {
        if (!TryRead(address, out Uri? page))
        {
            Log.Warning($"This is no page of the web: {address}");
            return false;
        }

        return World.Current.Program.WebView?.Open(page) ?? false;
    }
}
