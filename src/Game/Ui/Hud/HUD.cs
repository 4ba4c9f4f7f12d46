namespace Morvane;

/// <summary>Everything that lies over the picture in play. Goes away as a whole for outros and cutscenes.</summary>
public sealed class HUD : Component
{
    public static HUD instance => World.Find<HUD>();

    [Authored] public SceneObject hideParent = null!;
    public bool hidden;

    public void Hide() => SetHidden(true);

    public void Show() => SetHidden(false);

    /// <summary>For a moment nothing tells how the local player fares and what he has. For who is dead, or not there yet.</summary>
    public static void HideOwn()
    {
        Aim.instance?.SetState(Aim.State.Hidden);
        HealthUI.instance?.Hide();
        EnergyUI.instance?.Hide();
        InventoryUI.instance?.Hide();
    }

    /// <summary>For a moment there are no sums of money.</summary>
    public static void HideSums()
    {
        HaulUI.instance?.Hide();
        GoalUI.instance?.Hide();
        CurrencyUI.instance?.Hide();
        ShopCostUI.instance?.Hide();
    }

    protected override void Update() => hideParent.Get<Rectangle>().Opacity = FadeOverlay.Clearness;

    private void SetHidden(bool hides)
    {
        hidden = hides;
        hideParent.IsActive = !hides;
    }
}
