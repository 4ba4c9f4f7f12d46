namespace Morvane;

/// <summary>
/// What there is to do at an extraction point, in the order in which it is done. The step whose turn it is shines: so one sees that
/// a closed machine waits for a hand on its button. The first one of a level opens by itself, and doesn't ask for that.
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

    private (int Done, int Seconds) shown;

    protected override void Update()
    {
        int due = point.currentState switch
        {
            ExtractionPoint.State.Idle => point.isLocked || point.OpensByItself ? -1 : 0,
            ExtractionPoint.State.Active or ExtractionPoint.State.Cancel => 1,
            ExtractionPoint.State.Complete => steps.Count,
            _ => 2,
        };
        bool isLit = due != 0 || World.Time % (2f * BlinkTime) < BlinkTime;
        for (int i = 0; i < steps.Count; i++)
            steps[i].Color = i < due ? done : i == due && isLit ? shine : (shine * Dim).WithAlpha(1f);

        var now = (due, (int)MathF.Ceiling(point.TimeToTube));
        if (now != shown)
            Write(shown = now);
    }

    private void Write((int Done, int Seconds) state)
    {
        for (int i = 0; i < steps.Count; i++)
            steps[i].Text = i < state.Done ? $"<sprite name=check> {results[i]}" : $"{i + 1} {Tasks[i]}";

        if (state.Done < 0 && point.OpensByItself)
            steps[0].Text = "";

        if (state.Seconds > 0)
            steps[^1].Text += $" {state.Seconds}"; // or who stands beside it thinks that it waits for him to go
    }
}
