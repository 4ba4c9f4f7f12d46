/*
 * Translates the window library's keys and mouse buttons into the game's own names. The table of
 * keys is filled once, when the class is first used: exceptions written by hand, then the digits,
 * then whatever both enums call by the same name. After that a lookup only reads the dictionary.
 */
using Raylib_cs;

namespace Morvane.Engine.Desktop;

/// <summary>The game's names for the keys of the window library.</summary>
internal static class KeyNames
{
    /// <summary>The library has two codes for the key that American keyboards lack, and no name.</summary>
    private const KeyboardKey World1 = (KeyboardKey)161, World2 = (KeyboardKey)162;

    /// <summary>
    /// Two codes may share one name, as World1 and World2 do, so the table can't simply be turned
    /// round.
    /// </summary>
    private static readonly Dictionary<KeyboardKey, DeviceKey> special = new()
    {
        [World1] = DeviceKey.BesideLeftShift,
        [World2] = DeviceKey.BesideLeftShift,
        [KeyboardKey.Up] = DeviceKey.UpArrow,
        [KeyboardKey.Down] = DeviceKey.DownArrow,
        [KeyboardKey.Left] = DeviceKey.LeftArrow,
        [KeyboardKey.Right] = DeviceKey.RightArrow,
        [KeyboardKey.LeftControl] = DeviceKey.LeftCtrl,
        [KeyboardKey.RightControl] = DeviceKey.RightCtrl,
        [KeyboardKey.Equal] = DeviceKey.Equals,
        [KeyboardKey.Apostrophe] = DeviceKey.Quote,
        [KeyboardKey.Grave] = DeviceKey.Backquote,
        [KeyboardKey.KpEnter] = DeviceKey.NumpadEnter,
        [KeyboardKey.KpAdd] = DeviceKey.NumpadPlus,
        [KeyboardKey.KpSubtract] = DeviceKey.NumpadMinus,
        [KeyboardKey.KpMultiply] = DeviceKey.NumpadMultiply,
        [KeyboardKey.KpDivide] = DeviceKey.NumpadDivide,
        [KeyboardKey.KpDecimal] = DeviceKey.NumpadPeriod,
    };

    /// <summary>
    /// Must stay below special: static fields are set in the order of the text, and Collect would
    /// otherwise copy a null dictionary and throw.
    /// </summary>
    private static readonly Dictionary<KeyboardKey, DeviceKey> all = Collect();

    public static IReadOnlyList<(MouseButton Button, DeviceKey Name)> Buttons { get; } =
    [
        (MouseButton.Left, DeviceKey.MouseLeft), (MouseButton.Right, DeviceKey.MouseRight),
        (MouseButton.Middle, DeviceKey.MouseMiddle), (MouseButton.Back, DeviceKey.MouseBack),
        (MouseButton.Forward, DeviceKey.MouseForward),
    ];

    /// <summary>None for keys that the game doesn't know.</summary>
    public static DeviceKey Of(KeyboardKey key) => all.GetValueOrDefault(key);

    private static Dictionary<KeyboardKey, DeviceKey> Collect()
    {
        Dictionary<KeyboardKey, DeviceKey> names = new(special);
        // Counts on both enums having their digits in a row: for 7, Zero + 7 becomes Digit0 + 7.
        for (int digit = 0; digit <= 9; digit++)
        {
            names[KeyboardKey.Zero + digit] = DeviceKey.Digit0 + digit;
            names[KeyboardKey.Kp0 + digit] = DeviceKey.Numpad0 + digit;
        }

        // The others are called the same.
        foreach (KeyboardKey key in Enum.GetValues<KeyboardKey>())
        {
            // Entries made above win, for a key is matched by name only if it has none yet. A key
            // without a counterpart stays out of the table.
            if (!names.ContainsKey(key) && Enum.TryParse(key.ToString(), ignoreCase: true, out DeviceKey name))
                names[key] = name;
        }

        return names;
    }
}
