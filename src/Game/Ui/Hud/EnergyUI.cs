namespace Morvane;

/// <summary>The local player's stamina.</summary>
[Pending]
public sealed class EnergyUI : VexoUI
{
    public static EnergyUI instance => World.Find<EnergyUI>();

    [Authored] public Label Text = null!;
    [Authored] public Label textEnergyMax = null!;
    [Authored] public HudBar energySlider = null!;
}
