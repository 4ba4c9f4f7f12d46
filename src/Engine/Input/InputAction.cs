namespace Morvane.Engine;

/// <summary>One control of an action, such as "&lt;Keyboard&gt;/w". Players may put another one in its place.</summary>
public sealed class InputBinding(string path, string part = "")
{
    /// <summary>As the game came.</summary>
    public string Path { get; } = path;

    /// <summary>Which part of a joined control it is, such as "Up"; empty for a plain one.</summary>
    public string Part { get; } = part;

    /// <summary>As the player chose it; null or empty for none.</summary>
    public string? OverridePath { get; set; }

    public string EffectivePath => string.IsNullOrEmpty(OverridePath) ? Path : OverridePath;
}

/// <summary>Something that a player can do with the controls that are bound to it.</summary>
public sealed class InputAction(string name, params InputBinding[] bindings)
{
    public string Name { get; } = name;

    public IReadOnlyList<InputBinding> Bindings { get; } = bindings;
}
