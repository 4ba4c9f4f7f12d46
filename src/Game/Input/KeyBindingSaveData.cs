namespace Morvane;

/// <summary>What a binding file holds, by the names of keys and settings: a newer game may know more of them.</summary>
public sealed class KeyBindingSaveData
{
    public Dictionary<string, List<string>> bindingOverrides { get; set => field = value ?? []; } = [];

    public Dictionary<string, bool> inputToggleStates { get; set => field = value ?? []; } = [];

    public Dictionary<string, int> inputPercentSettings { get; set => field = value ?? []; } = [];
}
