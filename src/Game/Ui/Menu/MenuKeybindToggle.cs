namespace Morvane;

/// <summary>Chooses whether an action lasts while its key is held, or until the key is pressed again.</summary>
public sealed class MenuKeybindToggle : Component
{
    public InputKey inputKey;

    public void ToggleRebind1() => InputManager.instance.InputToggleRebind(inputKey, true);

    public void ToggleRebind2() => InputManager.instance.InputToggleRebind(inputKey, false);

    public void FetchSetting() =>
        Object.Get<MenuTwoOptions>().startSettingFetch = InputManager.instance.InputToggleGet(inputKey);
}
