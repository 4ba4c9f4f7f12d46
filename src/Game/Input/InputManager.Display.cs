namespace Morvane;

public sealed partial class InputManager
{
    private const string Unassigned = "Unassigned";

    private static readonly MovementDirection[] movementOrder =
        [MovementDirection.Up, MovementDirection.Left, MovementDirection.Down, MovementDirection.Right];

    public Dictionary<string, InputKey> tagDictionary = new()
    {
        ["[move]"] = InputKey.Movement,
        ["[jump]"] = InputKey.Jump,
        ["[grab]"] = InputKey.Grab,
        ["[grab2]"] = InputKey.Rotate,
        ["[sprint]"] = InputKey.Sprint,
        ["[crouch]"] = InputKey.Crouch,
        ["[map]"] = InputKey.Map,
        ["[inventory1]"] = InputKey.Inventory1,
        ["[inventory2]"] = InputKey.Inventory2,
        ["[inventory3]"] = InputKey.Inventory3,
        ["[tumble]"] = InputKey.Tumble,
        ["[interact]"] = InputKey.Interact,
        ["[push]"] = InputKey.Push,
        ["[pull]"] = InputKey.Pull,
        ["[chat]"] = InputKey.Chat,
        ["[talk]"] = InputKey.PushToTalk,
        ["[menu]"] = InputKey.Menu,
    };

    /// <summary>What the player presses, as the settings page shows it.</summary>
    public string InputDisplayGet(InputKey key, MenuKeybind.KeyType keyType, MovementDirection direction) =>
        keyType == MenuKeybind.KeyType.MovementKey ? DisplayDirection(direction) : DisplayKey(key);

    /// <summary>What stands on the stamp for a key; null for one that has none.</summary>
    public static string? StampOf(InputKey key) => key switch
    {
        InputKey.Movement => "STICK",
        InputKey.Grab => "GRAB",
        InputKey.Jump => "JUMP",
        InputKey.Crouch => "DUCK",
        InputKey.Sprint => "RUN",
        InputKey.Interact => "USE",
        InputKey.Tumble => "FALL",
        InputKey.Map => "MAP",
        InputKey.PushToTalk => "TALK",
        InputKey.Inventory1 => "1",
        InputKey.Inventory2 => "2",
        InputKey.Inventory3 => "3",
        InputKey.Rotate => "TURN",
        InputKey.Push => "PUSH",
        InputKey.Pull => "PULL",
        _ => null,
    };

    /// <summary>Fills in what the player presses for tags such as "[jump]".</summary>
    public string InputDisplayReplaceTags(string text)
    {
        if (!World.Setup.HasTouch && IsOnWheel(InputKey.Push) && IsOnWheel(InputKey.Pull))
            text = text.Replace("[push] [pull]", $"[{DisplayKey(InputKey.Scroll)}]", StringComparison.Ordinal);

        foreach ((string tag, InputKey key) in tagDictionary)
        {
            if (text.Contains(tag, StringComparison.Ordinal))
                text = text.Replace(tag, $"[{DisplayControl(key)}]");
        }

        return text;
    }

    private bool IsOnWheel(InputKey key) => GetKeyString(key)?.Contains("scroll", StringComparison.Ordinal) == true;

    private string DisplayControl(InputKey key) => World.Setup.HasTouch && StampOf(key) is { } stamp ? stamp
        : key == InputKey.Movement ? DisplayMovement()
        : DisplayKey(key);

    /// <summary>Of a wheel that is bound in one direction, this direction.</summary>
    private string DisplayKey(InputKey key) => GetAction(key)?.Bindings[0].OwnPath is { } path ? Display(path) : Unassigned;

    private string DisplayMovement() => string.Join(' ', movementOrder.Select(DisplayDirection));

    private string DisplayDirection(MovementDirection direction) =>
        GetMovementKeyString(direction) is { } path ? Display(path) : Unassigned;

    private string Display(string path)
    {
        if (ControlPaths.KeysOf(path) is [var key] && World.Input.Labels.GetValueOrDefault(key) is { } label)
            return label;

        string text = ControlPaths.Readable(path);
        if (text.EndsWith("Scroll/Y", StringComparison.Ordinal))
            text = "Mouse Scroll";
        else if (path.Contains("Mouse", StringComparison.Ordinal))
            text = MouseText(path);

        return text.ToUpperInvariant();
    }

    private static string MouseText(string path)
    {
        ReadOnlySpan<string> buttons = ["left", "right", "middle", "back", "forward"];
        foreach (string button in buttons)
        {
            if (path.Contains(button + "Button", StringComparison.Ordinal))
                return "Mouse " + button;
        }

        return path.Contains("scroll", StringComparison.Ordinal) ? "Mouse " + ControlPaths.Readable(path).Replace('/', ' ')
            : "Mouse Button";
    }
}
