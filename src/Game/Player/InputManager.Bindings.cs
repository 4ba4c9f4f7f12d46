namespace Morvane;

public sealed partial class InputManager
{
    public Dictionary<InputKey, List<string>> defaultBindingPaths = [];
    public Dictionary<InputKey, bool> defaultInputToggleStates = [];
    public Dictionary<InputPercentSetting, int> defaultInputPercentSettings = [];

    public InputAction? GetAction(InputKey key) => inputActions.GetValueOrDefault(key);

    public InputAction? GetMovementAction() => GetAction(InputKey.Movement);

    public int GetMovementBindingIndex(MovementDirection direction) =>
        movementBindingIndices.GetValueOrDefault(direction, -1);

    public void InputToggleRebind(InputKey key, bool toggle) => inputToggle[key] = toggle;

    public void Rebind(InputKey key, string path) { }

    public void RebindMovementKey(MovementDirection direction, string path) { }

    public void ResetKeyToDefault(InputKey key) { }

    /// <summary>The path of the control that is bound to a key.</summary>
    public string? GetKeyString(InputKey key) => null;

    public string? GetMovementKeyString(MovementDirection direction) => null;

    /// <summary>Fills in what the player presses for tags such as "[jump]".</summary>
    public string InputDisplayReplaceTags(string text) => text;

    public void SaveDefaultKeyBindings() { }

    public void SaveCurrentKeyBindings() { }

    public void LoadKeyBindings(string filename) { }
}
