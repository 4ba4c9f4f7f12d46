namespace Morvane;

/// <summary>A sign over a doorway, read from the room that its z axis points into.</summary>
public sealed class WaySign : Component
{
    /// <summary>Shown while the way leads through this door.</summary>
    [Authored] public SceneObject face = null!;
    [Authored] public Label word = null!;

    private const float ToPoint = 1f;

    private LevelPoint? before;
    private LevelPoint? behind;

    /// <summary>Does the way to the goal lead through its door?</summary>
    public bool IsLit => face.IsActive;

    /// <summary>Lights up if the goal is nearer behind the door than before it.</summary>
    /// <param name="goal">What the sign says.</param>
    /// <param name="lengths">The way that remains from each waypoint.</param>
    public void Follow(string goal, Dictionary<LevelPoint, float> lengths)
    {
        before ??= FindPoint(ToPoint);
        behind ??= FindPoint(-ToPoint);
        word.Text = goal;
        face.IsActive = before is not null && behind is not null
            && lengths.TryGetValue(before, out float here) && lengths.TryGetValue(behind, out float there) && there < here;
    }

    protected override void FirstFrame() => WayFinder.instance.signs.Add(this);

    /// <summary>The waypoint at the door, on one of its sides.</summary>
    private LevelPoint? FindPoint(float side)
    {
        Vector3 place = Transform.Position with { Y = 0f } + Transform.Forward * side;
        foreach (LevelPoint point in LevelGenerator.Instance.LevelPathPoints)
        {
            if (point.ModuleConnect && Vector3.Distance(point.Transform.Position with { Y = 0f }, place) < ToPoint * 0.8f)
                return point;
        }

        return null;
    }
}
