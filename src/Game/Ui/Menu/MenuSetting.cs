namespace Morvane;

/// <summary>Gives a control an id on its page, so that it can keep the page for itself.</summary>
[Pending]
public sealed class MenuSettingElement : Component
{
    public MenuPage? parentPage;
    public int settingElementID;
}
