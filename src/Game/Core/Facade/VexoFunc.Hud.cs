/*
 * Gives static access to the HUD: HudSpace converts positions, MenuPointer answers for menus, and
 * most other calls go to the instance of one HUD element. Those element calls use ?. on the
 * instance, so a call made while the element is null is dropped without any sign to the caller.
 * Reading the pointer has no such guard and needs a current world with a canvas.
 */
namespace Morvane;

public static partial class VexoFunc
{
    /// <summary>The height of the HUD in its own units.</summary>
    public static float UIMulti() => HudSpace.Area.Extent.Y;

    /// <summary>
    /// The padding is handed on in the units of the caller; nothing is scaled here.
    /// </summary>
    public static bool OnScreen(Vector3 position, float paddWidth, float paddHeight) =>
        HudSpace.IsInPicture(position, paddWidth, paddHeight);

    public static Vector3 UIWorldToCanvasPosition(Vector3 _worldPosition) => HudSpace.FromWorld(_worldPosition);

    /// <summary>
    /// The position is read as a place in the window. A place in the level has to go through
    /// UIWorldToCanvasPosition instead, and since both take a Vector3 the compiler will not notice
    /// a mix-up.
    /// </summary>
    public static Vector2 UIPositionToUIPosition(Vector3 position) => HudSpace.FromWindow(position);

    /// <summary>Where the pointer is on the HUD, from its lower left corner.</summary>
    public static Vector2 UIMousePosToUIPos() => World.Current.Canvas.Pointer;

    public static Vector2 UIGetRectTransformPositionOnScreen(
        Rectangle rectTransform, bool withScreenMultiplier = true) =>
        HudSpace.PlaceOnPage(rectTransform);

    /// <summary>The pointer, seen from the lower left corner of an element.</summary>
    public static Vector2 UIMouseGetLocalPositionWithinRectTransform(Rectangle rectTransform) =>
        rectTransform.PointFromCorner(UIMousePosToUIPos());

    /// <summary>
    /// The page may be null, for elements that belong to none. MenuGetSelectableID makes a fitting
    /// menuID from the id of the element's object.
    /// </summary>
    public static bool UIMouseHover(
        MenuPage? parentPage, Rectangle rectTransform, string menuID, float xPadding = 0f, float yPadding = 0f) =>
        MenuPointer.IsOver(parentPage, rectTransform, menuID, xPadding, yPadding);

    /// <summary>Names an element of a menu while it lives.</summary>
    public static string MenuGetSelectableID(SceneObject gameObject) => gameObject.Id.ToString();

    /// <summary>
    /// A scale that is left out arrives as (0, 0) and not as (1, 1), so MenuPointer.Highlight has
    /// to be able to take zero as its input.
    /// </summary>
    public static void MenuSelectionBoxTargetSet(
        MenuPage parentPage, Rectangle rectTransform, Vector2 customOffset = default, Vector2 customScale = default) =>
        MenuPointer.Highlight(parentPage, rectTransform, customOffset, customScale);

    public static float MenuGetPitchFromYPos(Rectangle rectTransform) => MenuPointer.PitchAt(rectTransform);

    /// <summary>
    /// The aim is hidden by switching its state, where the other elements have a Hide method of
    /// their own.
    /// </summary>
    public static void UIHideAim() => Aim.instance?.SetState(Aim.State.Hidden);

    public static void UIHideTumble() => TumbleUI.instance?.Hide();

    public static void UIHideWorldSpace() => WorldSpaceUIParent.instance?.Hide();

    public static void UIHideValuableDiscover() => ValuableDiscover.instance?.Hide();

    public static void UIHideHealth() => HealthUI.instance?.Hide();

    public static void UIHideEnergy() => EnergyUI.instance?.Hide();

    public static void UIHideInventory() => InventoryUI.instance?.Hide();

    public static void UIHideHaul() => HaulUI.instance?.Hide();

    public static void UIHideGoal() => GoalUI.instance?.Hide();

    public static void UIHideCurrency() => CurrencyUI.instance?.Hide();

    public static void UIHideShopCost() => ShopCostUI.instance?.Hide();

    /// <summary>
    /// Both ends are passed on unconverted. For places in the level use UIShowArrowWorldPosition,
    /// which calls a different method of the arrow.
    /// </summary>
    public static void UIShowArrow(Vector3 startPosition, Vector3 endPosition, float rotation) =>
        ArrowUI.instance?.ArrowShow(startPosition, endPosition, rotation);

    public static void UIShowArrowWorldPosition(Vector3 startPosition, Vector3 endPosition, float rotation) =>
        ArrowUI.instance?.ArrowShowWorldPos(startPosition, endPosition, rotation);

    /// <summary>
    /// If there is no BigMessageUI yet, the message is lost; it is not kept for later.
    /// </summary>
    public static void UIBigMessage(string message, string emoji, float size, Color colorMain, Color colorFlash) =>
        BigMessageUI.instance?.BigMessage(message, emoji, size, colorMain, colorFlash);

    /// <summary>What the players should do next, by the key of the text.</summary>
    public static void UIFocusText(string message, Color colorMain, Color colorFlash, float time = 3f) =>
        MissionUI.instance?.MissionText(message, colorMain, colorFlash, time);

    /// <summary>
    /// The enemy flag is fixed to false here, so text about an enemy has to call ItemInfoUI
    /// directly.
    /// </summary>
    public static void UIItemInfoText(ItemAttributes? itemAttributes, string message) =>
        ItemInfoUI.instance?.ItemInfoText(itemAttributes, message, enemy: false);

    /// <summary>
    /// No condition is checked at this point; whether a name appears is up to WatchedName.
    /// </summary>
    public static void UIShowSpectate() => WatchedName.Show();

    public static void HUDSpectateSetName(string name) => SpectateNameUI.instance?.SetName(name);
}
