using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Security.Cryptography;

namespace Morvane.Engine;

/// <summary>What one friend tells another: a code, and an address if they aren't in one house.</summary>
/// <param name="Code">The id of the lobby.</param>
/// <param name="Address">A name or number of a computer; empty to ask around.</param>
/// <param name="Port">Where that computer listens.</param>
public sealed record Invitation(string Code, string Address = "", int Port = Invitation.FirstPort)
{
    public const int FirstPort = 7350;
    public const int LastPort = 7360;

    /// <summary>No vowels, so that no rude word comes about, and nothing that is misread.</summary>
    private const string Letters = "BCDFGHJKLMNPQRSTVWXZ23456789";

    private const int Half = 4;

    /// <summary>The address under which friends in the same house reach this computer; null without a network.</summary>
    public static string? OwnAddress() => Asker.OwnAddress()?.ToString();

    public static string NewCode() => Join(RandomNumberGenerator.GetString(Letters, 2 * Half));

    /// <summary>
    /// Reads CODE or CODE@ADDRESS[:PORT] as a person types or pastes it: case, dashes and spaces don't matter.
    /// </summary>
    public static bool TryRead(string text, [NotNullWhen(true)] out Invitation? invitation)
    {
        invitation = null;
        int at = text.IndexOf('@');
        string code = string.Concat((at < 0 ? text : text[..at]).ToUpperInvariant().Where(char.IsAsciiLetterOrDigit));
        if (code.Length > 2 * Half)
            code = code[^(2 * Half)..]; // the host's screen shows the region before it

        if (code.Length != 2 * Half || code.Any(letter => !Letters.Contains(letter)))
            return false;

        if (at < 0)
            invitation = new Invitation(Join(code));
        else if (TryReadAddress(text[(at + 1)..], out string address, out int port))
            invitation = new Invitation(Join(code), address, port);

        return invitation is not null;
    }

    /// <summary>Reads ADDRESS[:PORT]. A numeric address of the new kind stands in brackets if a port follows.</summary>
    public static bool TryReadAddress(string text, out string address, out int port)
    {
        (address, port) = (text.Trim().ToLowerInvariant(), FirstPort);
        int colon = address.LastIndexOf(':');
        bool hasPort = colon >= 0 && (address.IndexOf(':') == colon || address[colon - 1] == ']');
        if (hasPort)
        {
            if (!int.TryParse(address.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out port))
                return false;

            address = address[..colon];
        }

        address = address.Trim('[', ']');
        return port is > 0 and <= ushort.MaxValue && Uri.CheckHostName(address) != UriHostNameType.Unknown;
    }

    /// <summary>ADDRESS[:PORT]; empty without an address.</summary>
    public string Place => Port == FirstPort || Address.Length == 0 ? Address
        : Address.Contains(':') ? $"[{Address}]:{Port}"
        : $"{Address}:{Port}";

    public override string ToString() => Address.Length == 0 ? Code : $"{Code}@{Place}";

    private static string Join(string code) => $"{code[..Half]}-{code[Half..]}";
}
