namespace Morvane;

/// <summary>Binds a slider to a setting that is kept with the keys, as the speed of the mouse.</summary>
public sealed class MenuInputPercentSetting : Component
{
    public InputPercentSetting setting;

    public int Fetch() => InputManager.instance.inputPercentSettings.GetValueOrDefault(setting);

    public void Store(int percent) => InputManager.instance.inputPercentSettings[setting] = percent;
}
