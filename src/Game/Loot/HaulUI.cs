namespace Morvane;

/// <summary>Shows the haul in the active extraction point against its goal.</summary>
[Pending]
public sealed class HaulUI : VexoUI
{
    public static HaulUI instance => World.Find<HaulUI>();

    public Label Text = null!;
    public int prevHaulValue;
    public int currentHaulValue;
}
