namespace Morvane;

/// <summary>The upgrades of this player.</summary>
[Pending]
public sealed class StatsUI : VexoUI
{
    public static StatsUI instance => World.Find<StatsUI>();

    [Authored] public Label Text = null!;
    [Authored] public Label textNumbers = null!;
    [Authored] public Label upgradesHeader = null!;
    [Authored] public SceneObject scanlineObject = null!;
    public Dictionary<string, int> playerUpgrades = [];
    public float showStatsTimer;

    /// <summary>Reads the upgrades anew.</summary>
    public void Fetch() { }

    /// <summary>Shows the list for some seconds.</summary>
    public void ShowStats() { }
}
