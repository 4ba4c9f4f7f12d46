namespace Morvane;

/// <summary>The name of the player who is being watched.</summary>
[Pending]
public sealed class SpectateNameUI : VexoUI
{
    public static SpectateNameUI instance => World.Find<SpectateNameUI>();

    [Authored] public Label Text = null!;
    public string spectateName = "";

    public void SetName(string name) => spectateName = name;
}
