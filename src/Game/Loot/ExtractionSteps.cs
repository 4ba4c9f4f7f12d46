namespace Morvane;

/// <summary>
/// What there is to do at an extraction point, in the order in which it is done. The step whose turn it is shines: so one sees that
/// a closed machine waits for a hand on its button. What is done is ticked off: the first one of a level opens by itself.
/// </summary>
public sealed class ExtractionSteps : Component
{
    private const float BlinkTime = 0.6f;
    private const float Dim = 0.4f;

    [Authored] public ExtractionPoint point = null!;
    [Authored] public Color shine;

    /// <summary>Of what is done.</summary>
    [Authored] public Color done;

    /// <summary>One for the closed machine, one for the open one, one for the tube.</summary>
    public List<Label> steps = [];

    public static readonly string[] Tasks = ["PRESS", "FILL", "STAND\nCLEAR"];

    /// <summary>What the machine is by then. Its words must not ask for what it has done by itself.</summary>
    private static readonly string[] results = ["ON", "FULL", "PAID"];

    private int shown;

    protected override void Update()
    {
        int due = point.currentState switch
        {
            ExtractionPoint.State.Idle => point.isLocked ? -1 : 0,
            ExtractionPoint.State.Active or ExtractionPoint.State.Cancel => 1,
            ExtractionPoint.State.Complete => steps.Count,
            _ => 2,
        };
        bool isLit = due != 0 || World.Time % (2f * BlinkTime) < BlinkTime;
        for (int i = 0; i < steps.Count; i++)
            steps[i].Color = i < due ? done : i == due && isLit ? shine : (shine * Dim).WithAlpha(1f);

        if (due != shown)
            TickOff(shown = due);
    }

    private void TickOff(int count)
    {
        for (int i = 0; i < steps.Count; i++)
            steps[i].Text = i < count ? $"<sprite name=check> {results[i]}" : $"{i + 1} {Tasks[i]}";
    }
}
