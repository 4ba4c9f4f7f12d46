namespace Morvane;

/// <summary>What a binding file holds.</summary>
public sealed class KeyBindingSaveData
{
    public Dictionary<InputKey, List<string>> bindingOverrides { get; set; } = [];

    public Dictionary<InputKey, bool> inputToggleStates { get; set; } = [];

    public Dictionary<InputPercentSetting, int> inputPercentSettings { get; set; } = [];
}
