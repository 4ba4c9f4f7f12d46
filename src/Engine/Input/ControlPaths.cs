using System.Text;

namespace Morvane.Engine;

/// <summary>
/// The paths under which bindings name keys, such as "&lt;Keyboard&gt;/leftShift". They are stored in binding files.
/// </summary>
public static class ControlPaths
{
    private const string Keyboard = "<Keyboard>/";
    private const string Mouse = "<Mouse>/";

    private static readonly Dictionary<DeviceKey, string> pathsByKey = Enum.GetValues<DeviceKey>()
        .Where(key => key != DeviceKey.None)
        .ToDictionary(key => key, FindPath);

    private static readonly Dictionary<string, DeviceKey[]> keysByPath = pathsByKey
        .Select(entry => (Path: entry.Value, Keys: new[] { entry.Key }))
        .Concat([
            (Keyboard + "ctrl", [DeviceKey.LeftCtrl, DeviceKey.RightCtrl]),
            (Keyboard + "shift", [DeviceKey.LeftShift, DeviceKey.RightShift]),
            (Keyboard + "alt", [DeviceKey.LeftAlt, DeviceKey.RightAlt]),
        ])
        .ToDictionary(entry => entry.Path, entry => entry.Keys, StringComparer.OrdinalIgnoreCase);

    /// <summary>The wheel as one control that goes both ways.</summary>
    public static string Scroll => Mouse + "scroll/y";

    /// <summary>The path that a binding of this key gets.</summary>
    public static string Of(DeviceKey key) => pathsByKey.GetValueOrDefault(key, "");

    /// <summary>The keys of a path; each of them will do. None for a path that names no key.</summary>
    public static DeviceKey[] KeysOf(string path) => keysByPath.GetValueOrDefault(path, []);

    /// <summary>The path as players read it, without the device: "Left Shift".</summary>
    public static string Readable(string path)
    {
        ReadOnlySpan<char> control = path.AsSpan(path.IndexOf('/') + 1);
        var text = new StringBuilder();
        for (int i = 0; i < control.Length; i++)
        {
            bool startsWord = i == 0 || control[i - 1] == '/';
            if (!startsWord && char.IsUpper(control[i]) && char.IsLower(control[i - 1]))
                text.Append(' ');

            text.Append(startsWord ? char.ToUpperInvariant(control[i]) : control[i]);
        }

        return text.ToString();
    }

    private static string FindPath(DeviceKey key) => key switch
    {
        DeviceKey.MouseLeft => Mouse + "leftButton",
        DeviceKey.MouseRight => Mouse + "rightButton",
        DeviceKey.MouseMiddle => Mouse + "middleButton",
        DeviceKey.MouseBack => Mouse + "backButton",
        DeviceKey.MouseForward => Mouse + "forwardButton",
        DeviceKey.WheelUp => Mouse + "scroll/up",
        DeviceKey.WheelDown => Mouse + "scroll/down",
        >= DeviceKey.Digit0 and <= DeviceKey.Digit9 => Keyboard + (key - DeviceKey.Digit0),
        >= DeviceKey.F1 and <= DeviceKey.F12 => Keyboard + key,
        _ => Keyboard + char.ToLowerInvariant(key.ToString()[0]) + key.ToString()[1..],
    };
}
