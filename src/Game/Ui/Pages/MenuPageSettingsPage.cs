namespace Morvane;

/// <summary>A page of settings. It saves them when it closes.</summary>
public sealed class MenuPageSettingsPage : Component
{
    public MenuPage menuPage = null!;
    public DataDirector.SettingType settingType;

    /// <summary>They have been saved.</summary>
    public bool saveSettings;

    public void SaveSettings() => DataDirector.instance.SaveSettings();

    public void ResetSettings() => Reset(settingType, Object);

    /// <summary>Brings a group back to its defaults, on the sheet that shows it and in the game.</summary>
    internal static void Reset(DataDirector.SettingType type, SceneObject sheet)
    {
        DataDirector.instance.ResetSettingTypeToDefault(type);
        switch (type)
        {
            case DataDirector.SettingType.Audio: AudioManager.instance.UpdateAll(); break;
            case DataDirector.SettingType.Gameplay: GameplayManager.instance.UpdateAll(); break;
            case DataDirector.SettingType.Graphics: GraphicsManager.instance.UpdateAll(); break;
        }

        ShowStored(sheet);
    }

    /// <summary>Lets all rows of a sheet read their setting again.</summary>
    internal static void ShowStored(SceneObject sheet)
    {
        foreach (MenuSlider slider in sheet.AllBelow<MenuSlider>())
            slider.FetchSetting();

        foreach (GameMenuSlider slider in sheet.AllBelow<GameMenuSlider>())
            slider.FetchSetting();

        foreach (MenuTwoOptions options in sheet.AllBelow<MenuTwoOptions>())
            options.StartFetch();
    }

    protected override void Created() => menuPage = Object.Get<MenuPage>();

    protected override void Update()
    {
        if (menuPage.currentPageState == MenuPage.PageState.Closing)
            SaveOnce();
    }

    /// <summary>The page may go before it could be seen closing.</summary>
    protected override void Destroyed() => SaveOnce();

    private void SaveOnce()
    {
        if (saveSettings || !DataDirector.instance.IsAlive())
            return;

        saveSettings = true;
        SaveSettings();
    }
}

/// <summary>The buttons of the page of key bindings.</summary>
public sealed class MenuPageSettingsControls : Component
{
    public MenuPage menuPage = null!;

    public void ResetControls()
    {
        InputManager.instance.LoadKeyBindings("DefaultKeyBindings.es3");
        SaveControls();
        foreach (MenuKeybind row in Object.AllBelow<MenuKeybind>())
            row.UpdateBindingDisplay();

        foreach (MenuTwoOptions hold in Object.AllBelow<MenuTwoOptions>())
            hold.StartFetch();
    }

    public void SaveControls() => InputManager.instance.SaveCurrentKeyBindings();

    protected override void Created() => menuPage = Object.Get<MenuPage>();

    protected override void Destroyed()
    {
        if (InputManager.instance.IsAlive())
            SaveControls();
    }
}
