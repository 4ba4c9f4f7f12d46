namespace Morvane;

/// <summary>The hub from which the pages of settings open.</summary>
[Pending]
public sealed class MenuPageSettings : Component
{
    public static MenuPageSettings instance => World.Find<MenuPageSettings>();

    public MenuPage menuPage = null!;

    public void ButtonEventGameplay() { }

    public void ButtonEventAudio() { }

    public void ButtonEventControls() { }

    public void ButtonEventGraphics() { }

    public void ButtonEventBack() { }
}

/// <summary>The buttons of the page of key bindings.</summary>
[Pending]
public sealed class MenuPageSettingsControls : Component
{
    public MenuPage menuPage = null!;

    public void ResetControls() { }

    public void SaveControls() { }
}

/// <summary>A page of settings. It saves them when it closes.</summary>
[Pending]
public sealed class MenuPageSettingsPage : Component
{
    public MenuPage menuPage = null!;
    public DataDirector.SettingType settingType;
    public bool saveSettings;

    public void SaveSettings() { }

    public void ResetSettings() { }
}
