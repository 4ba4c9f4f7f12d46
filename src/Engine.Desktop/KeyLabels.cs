using System.Runtime.InteropServices;

namespace Morvane.Engine.Desktop;

/// <summary>
/// What is printed on the keys of this keyboard. The window library names a key by its place, as if all keyboards had the letters of
/// an American one; the X server knows them.
/// </summary>
internal static partial class KeyLabels
{
    private const uint CoreKeyboard = 0x100;
    private const int StateSize = 32;

    /// <summary>Keys in the order of their codes. Digits are read as digits everywhere, though some keyboards want Shift.</summary>
    private static readonly (int FirstCode, DeviceKey[] Keys)[] rows =
    [
        (20, [DeviceKey.Minus, DeviceKey.Equals]),
        (24, [DeviceKey.Q, DeviceKey.W, DeviceKey.E, DeviceKey.R, DeviceKey.T, DeviceKey.Y, DeviceKey.U, DeviceKey.I, DeviceKey.O,
            DeviceKey.P, DeviceKey.LeftBracket, DeviceKey.RightBracket]),
        (38, [DeviceKey.A, DeviceKey.S, DeviceKey.D, DeviceKey.F, DeviceKey.G, DeviceKey.H, DeviceKey.J, DeviceKey.K, DeviceKey.L,
            DeviceKey.Semicolon, DeviceKey.Quote, DeviceKey.Backquote]),
        (51, [DeviceKey.Backslash, DeviceKey.Z, DeviceKey.X, DeviceKey.C, DeviceKey.V, DeviceKey.B, DeviceKey.N, DeviceKey.M,
            DeviceKey.Comma, DeviceKey.Period, DeviceKey.Slash]),
        (94, [DeviceKey.BesideLeftShift]),
    ];

    /// <summary>Keys that wait for the letter on which their accent goes.</summary>
    private static readonly Dictionary<nuint, string> accents = new()
    {
        [0xfe50] = "`",
        [0xfe51] = "´",
        [0xfe52] = "^",
        [0xfe53] = "~",
        [0xfe57] = "¨",
        [0xfe58] = "°",
        [0xfe5b] = "¸",
    };

    /// <summary>None where nobody can be asked: then keys keep their names.</summary>
    public static Dictionary<DeviceKey, string> Read()
    {
        Dictionary<DeviceKey, string> labels = [];
        try
        {
            nint display = OperatingSystem.IsLinux() ? XOpenDisplay(null) : 0;
            if (display == 0)
                return labels;

            Read(display, labels);
            _ = XCloseDisplay(display);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            labels.Clear();
        }

        return labels;
    }

    private static void Read(nint display, Dictionary<DeviceKey, string> labels)
    {
        Span<byte> state = stackalloc byte[StateSize];
        int layout = XkbGetState(display, CoreKeyboard, ref state[0]) == 0 ? state[0] : 0;
        foreach ((int firstCode, DeviceKey[] keys) in rows)
        {
            for (int i = 0; i < keys.Length; i++)
            {
                // Up to here a symbol's number is that of its character. Who writes in another alphabet has Latin letters as well.
                nuint symbol = XkbKeycodeToKeysym(display, (byte)(firstCode + i), layout, 0);
                if (symbol is > ' ' and <= 0xff)
                    labels[keys[i]] = char.ToUpperInvariant((char)symbol).ToString();
                else if (accents.TryGetValue(symbol, out string? accent))
                    labels[keys[i]] = accent;
            }
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XkbGetState(nint display, uint device, ref byte state);

    [LibraryImport("libX11.so.6")]
    private static partial nuint XkbKeycodeToKeysym(nint display, byte code, int layout, int level);
}
