namespace Morvane;

/// <summary>Binds a slider below it to a percentage of the settings.</summary>
public sealed class GameMenuSlider : Component
{
    /// <summary>Positions like 0.53 lie a little below their hundredth.</summary>
    private const float Rounding = 0.001f;

    public MenuSlider? valueSlider;
    public DataDirector.Setting setting;
    public Signal? setOptionEvent;

    protected override void FirstFrame()
    {
        valueSlider = Object.FindBelow<MenuSlider>();
        if (valueSlider is null)
            return;

        FetchSetting();
        valueSlider.onChange += Store;
    }

    /// <summary>Shows what is stored, which is no change.</summary>
    public void FetchSetting()
    {
        valueSlider!.SetBar(DataDirector.instance.SettingValueFetch(setting) / 100f);
        valueSlider.SetBarScaleInstant();
        valueSlider.prevCurrentValue = valueSlider.currentValue;
    }

    private void Store()
    {
        DataDirector.instance.SettingValueSet(setting, (int)(valueSlider!.settingsValue * 100f + Rounding));
        setOptionEvent?.Raise();
    }
}

/// <summary>Binds a switch below it to a setting that is on or off.</summary>
public sealed class GameMenuToggle : Component
{
    public MenuTwoOptions? valueToggle;
    public DataDirector.Setting setting;
    public Signal? setOptionEvent;

    protected override void Created()
    {
        valueToggle = Object.FindBelow<MenuTwoOptions>();
        if (valueToggle is null)
            return;

        valueToggle.customEvents = true;
        valueToggle.fetchSetting += () =>
            valueToggle.startSettingFetch = DataDirector.instance.SettingValueFetch(setting) == 1;
        valueToggle.onOption1 += () => Store(1);
        valueToggle.onOption2 += () => Store(0);
    }

    private void Store(int value)
    {
        DataDirector.instance.SettingValueSet(setting, value);
        setOptionEvent?.Raise();
    }
}
