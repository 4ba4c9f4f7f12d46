namespace Morvane;

/// <summary>Where things are on the screen, and which parts of the HUD show. Hiding lasts a moment: repeat it.</summary>
public static partial class VexoFunc
{
    /// <summary>Is a place in the picture? The paddings widen it on each side, in parts of its size.</summary>
    public static bool OnScreen(Vector3 position, float paddWidth, float paddHeight)
    {
        Vector3 seen = AssetManager.instance.mainCamera.Project(position);
        return seen.Z > 0f
            && seen.X > -paddWidth && seen.X < 1f + paddWidth
            && seen.Y > -paddHeight && seen.Y < 1f + paddHeight;
    }

    public static void UIHideAim() => Aim.instance?.SetState(Aim.State.Hidden);

    public static void UIHideHealth() => HealthUI.instance?.Hide();

    public static void UIHideEnergy() => EnergyUI.instance?.Hide();

    public static void UIHideInventory() => InventoryUI.instance?.Hide();

    public static void UIHideHaul() => HaulUI.instance?.Hide();

    public static void UIHideGoal() => GoalUI.instance?.Hide();

    public static void UIHideCurrency() => CurrencyUI.instance?.Hide();

    public static void UIHideShopCost() => ShopCostUI.instance?.Hide();

    public static void UIShowSpectate()
    {
        bool isWatching = SpectateCamera.instance is { currentState: SpectateCamera.State.Normal };
        bool isOver = Arena.instance is { currentState: Arena.States.GameOver };
        if (IsMultiplayer() && isWatching && !isOver && SpectateNameUI.instance is { Text.Text: not "" } name)
            name.Show();
    }

    public static void HUDSpectateSetName(string name) => SpectateNameUI.instance?.SetName(name);
}
