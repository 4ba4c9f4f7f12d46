namespace Morvane;

/// <summary>The root of a page of the menu.</summary>
[Pending]
public sealed class MenuPage : Component
{
    public enum PageState { Opening, Active, Closing, Inactive, Activating, Closed }

    public MenuPageIndex menuPageIndex;
    [Authored] public Label menuHeader = null!;
    public string menuHeaderName = "";
    public bool popUpAnimation;
    public PageState currentPageState;
    public bool stateStart = true;
    public float stateTimer;
    public bool pageActive;
    public float pageActiveTimer;
    public MenuSelectionBox? selectionBox;
    public List<MenuSelectableElement> selectableElements = [];
    public float bottomElementYPos;
    public List<MenuSettingElement> settingElements = [];
    public int currentActiveSettingElement = -1;
    public float activeSettingElementTimer;
    public int scrollBoxes;
    public bool pageIsOnTopOfOtherPage;
    public MenuPage? pageUnderThisPage;
    public bool addedPageOnTop;
    public MenuPage? parentPage;
    public Signal onPageEnd = new();

    public void PageStateSet(PageState pageState) => (currentPageState, stateTimer, stateStart) = (pageState, 0f, true);

    public bool SettingElementActiveCheckFree(int id) =>
        currentActiveSettingElement == -1 || currentActiveSettingElement == id;

    /// <summary>Keeps the page for one element, as while a key is chosen. Lapses unless it is repeated.</summary>
    public void SettingElementActiveSet(int id) { }

    /// <summary>Hides the HUD for this frame.</summary>
    public void LockAndHide() { }
}
