namespace Morvane.Engine;

/// <summary>One control of an action, such as "&lt;Keyboard&gt;/w". Players may put another one in its place.</summary>
public sealed class InputBinding
{
    private readonly int direction;
    private DeviceKey[] keys;

    /// <param name="path">The control as the game comes.</param>
    /// <param name="part">Which part of a joined control it is, such as "Up"; empty for a plain one.</param>
    /// <param name="direction">Of a wheel: 1 takes up only, -1 down only, 0 both.</param>
    public InputBinding(string path, string part = "", int direction = 0)
    {
        (Path, Part, this.direction) = (path, part, direction);
        keys = FindKeys();
    }

    /// <inheritdoc cref="InputBinding(string, string, int)" path="/param[@name='path']"/>
    public string Path { get; }

    /// <inheritdoc cref="InputBinding(string, string, int)" path="/param[@name='part']"/>
    public string Part { get; }

    /// <summary>As the player chose it; null or empty for none.</summary>
    public string? OverridePath
    {
        get;
        set
        {
            field = value;
            keys = FindKeys();
        }
    }

    /// <summary>As <see cref="EffectivePath"/>; for one direction of a wheel, the path of this direction alone.</summary>
    public string OwnPath => EffectivePath == ControlPaths.Scroll && keys.Length == 1 ? ControlPaths.Of(keys[0]) : EffectivePath;

    public string EffectivePath => string.IsNullOrEmpty(OverridePath) ? Path : OverridePath;

    public bool Uses(DeviceKey key) => Array.IndexOf(keys, key) >= 0;

    public bool IsHeld(DeviceInput devices)
    {
        foreach (DeviceKey key in keys)
        {
            if (devices.IsHeld(key))
                return true;
        }

        return false;
    }

    public bool WentDown(DeviceInput devices)
    {
        foreach (DeviceKey key in keys)
        {
            if (devices.HasGoneDown(key))
                return true;
        }

        return false;
    }

    private DeviceKey[] FindKeys()
    {
        if (EffectivePath != ControlPaths.Scroll)
            return ControlPaths.KeysOf(EffectivePath);

        return direction switch
        {
            0 => [DeviceKey.WheelUp, DeviceKey.WheelDown],
            > 0 => [DeviceKey.WheelUp],
            _ => [DeviceKey.WheelDown],
        };
    }
}

/// <summary>Something that a player can do with the controls that are bound to it.</summary>
public sealed class InputAction(string name, params InputBinding[] bindings)
{
    public IReadOnlyList<InputBinding> Bindings { get; } = bindings;

    /// <summary>For messages and debuggers.</summary>
    public override string ToString() => name;

    public bool IsHeld(DeviceInput devices)
    {
        foreach (InputBinding binding in bindings)
        {
            if (binding.IsHeld(devices))
                return true;
        }

        return false;
    }

    public bool WentDown(DeviceInput devices)
    {
        foreach (InputBinding binding in bindings)
        {
            if (binding.WentDown(devices))
                return true;
        }

        return false;
    }
}
