/*
 * Reaches each HUD element through its static instance and does nothing when that instance is
 * null, so callers need not know which elements the scene has. UIShowSpectate is the one method
 * that decides something itself: it looks at the session, the camera, the name and the arena
 * before it shows the name. The name it tests belongs to the same element that HUDSpectateSetName
 * writes to.
 */
namespace Morvane;

/// <summary>The elements of the HUD by name. What hides them lasts a moment: repeat it.</summary>
public static partial class VexoFunc
{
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

    public static void UIShowArrow(Vector3 startPosition, Vector3 endPosition, float rotation) =>
        ArrowUI.instance?.ArrowShow(startPosition, endPosition, rotation);

    public static void UIShowArrowWorldPosition(Vector3 startPosition, Vector3 endPosition, float rotation) =>
        ArrowUI.instance?.ArrowShowWorldPos(startPosition, endPosition, rotation);

    public static void UIBigMessage(string message, string emoji, float size, Color colorMain, Color colorFlash) =>
        BigMessageUI.instance?.BigMessage(message, emoji, size, colorMain, colorFlash);

    /// <summary>What the players should do next, by the key of the text.</summary>
    public static void UIFocusText(string message, Color colorMain, Color colorFlash, float time = 3f) =>
        MissionUI.instance?.MissionText(message, colorMain, colorFlash, time);

    public static void UIItemInfoText(ItemAttributes? itemAttributes, string message) =>
        ItemInfoUI.instance?.ItemInfoText(itemAttributes, message, enemy: false);

    /// <summary>Names whom a dead player watches.</summary>
    public static void UIShowSpectate()
    {
        // The order counts: outside multiplayer the camera is not touched, and its state is asked
        // only after IsAlive has confirmed that it is there.
        bool isWatching = IsMultiplayer()
            && SpectateCamera.instance.IsAlive()
            && SpectateCamera.instance.CheckState(SpectateCamera.State.Normal);
        // The first pattern fails on a missing element, a null name and an empty name alike. The
        // second one holds when there is no arena at all, so only an existing arena in GameOver
        // keeps the name away.
        if (isWatching
            && SpectateNameUI.instance is { spectateName.Length: > 0 } name
            && Arena.instance is not { currentState: Arena.States.GameOver })
        {
            // The pattern above has already ruled out null for this variable.
            name.Show();
        }
    }

    public static void HUDSpectateSetName(string name) => SpectateNameUI.instance?.SetName(name);
}
