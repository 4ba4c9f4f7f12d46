namespace Morvane;

/// <summary>
/// Opens, stacks and closes the pages of the menu, and knows which element the pointer belongs to. Lives as long as the
/// program; its pages go with the scene.
/// </summary>
[Pending]
public sealed partial class MenuManager : Component
{
    public enum MenuState { Open, Closed }

    public enum MenuClickEffectType { Action, Confirm, Deny, Dud, Tick }

    /// <summary>The template of a kind of page.</summary>
    public sealed record MenuPages(MenuPageIndex menuPageIndex, string menuPage);

    public static MenuManager instance => World.Find<MenuManager>();

    public List<MenuPages> menuPages = [];
    public MenuPage? currentMenuPage;
    public MenuPageIndex currentMenuPageIndex;
    public int currentMenuState = (int)MenuState.Closed;
    public bool stateStart;
    public List<MenuPage> allPages = [];
    public List<MenuPage> inactivePages = [];
    public List<MenuPage> addedPagesOnTop = [];
    public List<MenuSelectionBox> selectionBoxes = [];
    public MenuSelectionBox? activeSelectionBox;

    /// <summary>The element that owns the hover; empty when none does.</summary>
    public string currentMenuID = "";

    public float menuHover;

    /// <summary>Where the present press began, in canvas units; zero while nothing is pressed.</summary>
    public Vector2 mouseHoldPosition;

    public Vector3 soundPosition;
    public int screenUIWidth = 720;
    public int screenUIHeight = 405;
    public bool pagePopUpScheduled;
    public string pagePopUpScheduledHeaderText = "";
    public Color pagePopUpScheduledHeaderColor;
    public string pagePopUpScheduledBodyText = "";
    public string pagePopUpScheduledButtonText = "";

    public void SetState(int state) => (currentMenuState, stateStart) = (state, true);

    public void StateSet(int state) => currentMenuState = state;

    public void MenuHover() => menuHover = 0.1f;

    public void SelectionBoxAdd(MenuSelectionBox box) { }

    public void SelectionBoxRemove(MenuSelectionBox box) { }

    public MenuSelectionBox? SelectionBoxGetCorrect(MenuPage page, MenuScrollBox? scrollBox) => null;

    public void SetActiveSelectionBox(MenuSelectionBox box) => activeSelectionBox = box;
}
