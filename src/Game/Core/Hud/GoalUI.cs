namespace Morvane;

/// <summary>How many extraction points are done.</summary>
[Pending]
public sealed class GoalUI : VexoUI
{
    public static GoalUI instance => World.Find<GoalUI>();

    [Authored] public Label Text = null!;
}
