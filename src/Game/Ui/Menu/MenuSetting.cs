namespace Morvane;

/// <summary>Binds a control to a setting.</summary>
public sealed class MenuSetting : Component
{
    public DataDirector.Setting setting;
    public string settingName = "";
    public int settingValue;

    public void FetchValues()
    {
        settingValue = DataDirector.instance.SettingValueFetch(setting);
        settingName = DataDirector.instance.SettingNameGet(setting) ?? "";
    }
}

/// <summary>Gives a control an id on its page, so that it can keep the page for itself.</summary>
public sealed class MenuSettingElement : Component
{
    public MenuPage? parentPage;
    public int settingElementID;

    protected override void FirstFrame()
    {
        parentPage = Object.FindAbove<MenuPage>();
        if (parentPage is null)
            return;

        parentPage.settingElements.Add(this);
        settingElementID = parentPage.settingElements.Count;
    }

    protected override void Destroyed() => parentPage?.settingElements.Remove(this);
}
